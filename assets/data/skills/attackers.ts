import { BuffMark, UnitType } from '../../../src/dataEnum/scriptArguments';
import { AttrVOCodeType as Code } from '../../../src/proto/codes';
import { hasSkills, lends, stands, turns } from './buffScripts';
import {
  atOnce,
  blessing,
  curse,
  every,
  first,
  itself,
  random,
  severalShots,
  shoots,
  shotInstead,
  state,
  strongest,
} from './rows';
import * as it from './skillScripts';

const { SMALL, BOSS, BIG, GIANT } = UnitType;
const { FROZEN, HELD } = BuffMark;

/** Loves me, loves me not: an odd number of daisies hits harder and is critical more often. */
const lovesMe = blessing(101, 0, [lends(Code.CRIT)], { again: 'stays', look: '12020' });
const daisy = [shoots(101, first, [it.oddOnes(Code.HURT_ODD, lovesMe)])];

/** Also burns monsters behind the target. One pepper of the top level sets all others on fire. */
const burns = state(301, 900, [], { look: '12001' });
const pepper = [
  shoots(301, first, [it.hurtsBehind(Code.ATK_FIRE, 90), it.allOnFire(60), it.gives(burns)]),
];

/** A blast that may stagger everything it hits. */
const staggers = curse(701, 500, [stands()], { marks: HELD, look: '12005' });
const pineapple = [
  shoots(701, first, [it.blasts(Code.ATK_FIRE, 110, Code.PALSY, staggers)], {
    res: [[0, '14005']],
  }),
];

const hibiscus = [shoots(801, random, [it.harderByCombo()])];

/** For bosses: its punches count double on them, and half as much again on giants. */
const aubergine = [
  shoots(901, strongest, [
    it.hurtsMore(Code.ATK, BOSS, GIANT),
    it.doubles(BOSS, GIANT),
    it.adds(0.5, BIG),
  ]),
];

/** Stronger next to others of its level; every third shot fires all three at once. */
const brother = blessing(1002, 1500, [turns([Code.ATK_PER_NUM, Code.ATK])], { look: '12008' });
const allThree = shotInstead(1003, severalShots(3), 1);
const peas = [
  shoots(1001, random, [it.eachTime(3, allThree)], atOnce),
  every(1002, 1000, itself, [it.perTwin(brother, 4)]),
];

const carrot = [shoots(1301, first, [it.harderFromAfar()])];

/** Jumps as far as its level; adjacent grapes strengthen each other. */
const bunch = blessing(1802, 1500, [lends(Code.ATK, 0.1)], { look: '12018' });
const grapes = [
  shoots(1801, first, [it.jumpsFar(Code.ATK, 0, 0.54, 0.46, 0.38, 0.31, 0.23, 0.15)]),
  every(1802, 1000, itself, [it.perNeighbour(bunch)]),
];

/** Every fourth shot pops along the line. */
const popcorn = shotInstead(1902, first, 1, [it.jumps(Code.ATK, 0, 0.8, 0.6, 0.4, 0.3)], {
  res: [[0, '14009']],
});
const corn = [shoots(1901, first, [it.harderFromAfar(), it.eachTime(4, popcorn)])];

/** The more admirers she has hit, the more often her thorns are critical. */
const rose = [shoots(2401, first, [it.growsByVictims(Code.CRIT, 0.01, 0.4)])];

/** Crushes monsters that can't move, and shakes those still unharmed. */
const melon = [
  shoots(2501, first, [
    it.crushes('14002', Code.FROZEN_HURT_MAX, Code.FROZEN_HURT_MIN, FROZEN, HELD),
    it.shakes(0.8, 0.08, SMALL, BIG),
  ]),
];

/** Two or more generals wear a monster down, hitting more and more of those behind it. */
const volley = shotInstead(3202, first, 1.4, [
  it.jumpsOn([Code.ATK, 0, 1.4, 1.4, 1.4, 1.4, 1.4, 1.4], 3, [Code.ATK, 0.7, 0.7, 0.7]),
]);
const rice = [
  shoots(3201, first, [
    it.spreadsByHits({
      plants: [2, 3, 4, 5, 6, 7, 8],
      hits: 8,
      step: 25,
      farthest: 120,
      hurts: Code.ATK_SPATTER,
    }),
    it.eachTime(8, volley),
  ]),
];

/** More flowers shoot at once as she grows, and combos make them hit harder. */
const flowers = (count: number) => shoots(3600 + count, severalShots(count), [it.harderByCombo()]);
const [one, two, three] = [flowers(1), flowers(2), flowers(3)];
const bloom = { bid: 3604 };
const shots = [one, one, two, two, three, three, three].map((shot) => [shot, bloom]);
const blooms = blessing(bloom.bid, 0, [hasSkills(...shots)], { again: 'stays' });
const bouquet = [one, every(bloom.bid, 1000, itself, [it.gives(blooms)])];

/** Plants that rely on their shots, by number. */
export const attackers = {
  1: daisy,
  3: pepper,
  7: pineapple,
  8: hibiscus,
  9: aubergine,
  10: peas,
  13: carrot,
  18: grapes,
  19: corn,
  24: rose,
  25: melon,
  32: rice,
  36: bouquet,
};
