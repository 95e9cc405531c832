import { BuffSpecialId, SkillSpecialId } from '../../../src/dataEnum/FightSkillEnum';
import { BuffMark, UnitType } from '../../../src/dataEnum/scriptArguments';
import { AttrVOCodeType as Code } from '../../../src/proto/codes';
import { circles, goesBackTo, poisons, stands, turns, wastes, weakens } from './buffScripts';
import { shield } from './called';
import {
  blessing,
  curse,
  every,
  everySoOften,
  first,
  firstOnes,
  itself,
  monstersWithin,
  onDemand,
  random,
  shoots,
} from './rows';
import * as it from './skillScripts';

const { SMALL, BOSS, BIG, GIANT } = UnitType;
const { FROZEN, POISONED, HELD } = BuffMark;

/** One thorn per level circles around it and pricks the monsters below. */
const thorns = circles({
  roundIn: Code.TURN_SPEED,
  hurts: Code.ATK_THORNS,
  orbit: 100,
  reach: 45,
  pause: 900,
});
const hugs = blessing(202, 0, [thorns], { again: 'stays', every: 100, look: '12019' });
const cactus = [shoots(201, first), every(202, 1000, itself, [it.gives(hugs)])];

const asleep = curse(401, 2500, [stands()], { chance: Code.PALSY, marks: HELD, look: '12004' });
const snoozeshroom = [shoots(401, random, [it.gives(asleep)])];

const smell = curse(1401, 2000, [turns([Code.MOVE_PER, Code.FROZEN])], { look: '12021' });
const garlic = [shoots(1401, first, [it.gives(smell)])];

/** Poison that accumulates and bursts out of dead monsters. */
const sour = curse(BuffSpecialId.BUFF_SOUR, 4000, [poisons(Code.ATK_POIS_1)], {
  upTo: 5,
  every: 500,
  marks: POISONED,
  look: '12002',
});
onDemand(SkillSpecialId.SKILL_SOUR_BURST, monstersWithin(110), [it.bursts(0.06)], {
  magic_res: [[0, '14003']],
});
const lemon = [shoots(2001, random, [it.gives(sour), it.hastens(POISONED, 500)])];

/** Everything around the first monster cries, slows down and loses health. */
const cries = curse(2101, 1300, [turns([Code.MOVE_PER, Code.FROZEN])], {
  marks: FROZEN,
  look: '12016',
});
const wipesTears = curse(2102, 1200, [turns([Code.MOVE_PER, Code.FROZEN])], {
  marks: FROZEN,
  look: '12016',
});
const weary = curse(
  2103,
  2500,
  [wastes([SMALL, 0.01], [BIG, 0.01], [BOSS, 0.002], [GIANT, 0.002])],
  { every: 1000 },
);
const onion = [
  shoots(
    2101,
    first,
    [
      it.floods(150, [SMALL, cries], [BIG, cries], [BOSS, wipesTears], [GIANT, wipesTears]),
      it.floods(150, [SMALL, weary], [BIG, weary], [BOSS, weary], [GIANT, weary]),
    ],
    { res: [[0, '14008']] },
  ),
];

/**
 * Blows the first monsters back to the start, each at most once in a while. Swaps places with a
 * plant of its level.
 */
const blown = curse(2702, 15000, [goesBackTo(0)], { once: true, again: 'stays' });
const holdsOn = curse(2703, 1500, [stands()], { marks: HELD, look: '12005' });
const maple = [
  shoots(2701, random, [it.tradesPlaces()]),
  everySoOften(
    2702,
    Code.WIND_TIME,
    firstOnes(3),
    [it.givesTypes([SMALL, blown], [BIG, blown], [BOSS, holdsOn], [GIANT, holdsOn])],
    { warning_res: [[0, '14007']], sound: 'wind' },
  ),
];

const peach = [
  shoots(2901, first),
  onDemand(2902, itself, [it.calls(shield.bid, Code.SHIELD_TIME, Code.SHIELD_TIME_LAST)]),
];

/** Stops monsters, and hits standing ones harder. */
const stares = curse(3101, 2000, [stands()], { chance: Code.PALSY, marks: HELD, look: '12015' });
const cherryDream = [
  shoots(3101, random, [it.gives(stares), it.harderOnMarked(HELD, Code.HURT_ADD)]),
];

/** Its targets take more damage from everybody. */
const cracked = curse(3501, 4000, [weakens(Code.DE_HURT, 1, 0.5)], { upTo: 3, look: '12013' });
const pine = [shoots(3501, first, [it.gives(cracked)])];

/** Plants that slow monsters down, by number. */
export const guards = {
  2: cactus,
  4: snoozeshroom,
  14: garlic,
  20: lemon,
  21: onion,
  27: maple,
  29: peach,
  31: cherryDream,
  35: pine,
};
