import { BuffMark, UnitType } from '../../../src/dataEnum/scriptArguments';
import { AttrVOCodeType as Code } from '../../../src/proto/codes';
import { bringsEnergy, lends, lendsOthers, tellsItsDeath, turns } from './buffScripts';
import {
  allPlants,
  blessing,
  curse,
  every,
  first,
  itself,
  neighbours,
  random,
  shoots,
} from './rows';
import * as it from './skillScripts';

const { SMALL, BOSS, BIG } = UnitType;
const { FROZEN } = BuffMark;

const bell = blessing(502, 1400, [turns([Code.ASPD_PER_GAIN, Code.ASPD_PER])], {
  again: 'each giver',
  look: '12009',
});
const tulip = [shoots(501, first), every(502, 1500, neighbours, [it.gives(bell)])];

const shines = blessing(602, 0, [bringsEnergy(Code.SP_POINT, Code.SP_TIME)], { again: 'stays' });
const sunny = [shoots(601, random), every(602, 5000, itself, [it.gives(shines)])];

/** Monsters touched by it may leave more energy. The report of their death names this buff. */
export const petals = curse(1101, 6000, [tellsItsDeath()], { look: '12022' });
const lotus = [shoots(1101, first, [it.gives(petals)])];

/** Grows by itself, and raises any plant of its level. */
const sprout = [shoots(1701, random, [it.lifts(Code.GROWUP_TIME)])];

/** Up to three of them speed up their neighbours, depending on the levels of all mints. */
const chill = curse(2201, 1500, [lends(Code.FROZEN)], { marks: FROZEN, look: '12006' });
const fresh = blessing(2202, 0, [turns([Code.ASPD_PER_GAIN, Code.ASPD_PER])], {
  again: 'stays',
  look: '12023',
});
const refreshed = blessing(2203, 2000, [turns([Code.ASPD_PER_GAIN, Code.ASPD_PER])], {
  look: '12023',
});
const mint = [
  shoots(2201, first, [it.gives(chill)]),
  every(2202, 1500, itself, [it.alone([1, 2, 3], fresh, refreshed)]),
];

const cheers = blessing(2602, 1400, [lendsOthers(Code.HURT)], {
  again: 'each giver',
  look: '12012',
});
const strawberry = [shoots(2601, random), every(2602, 1500, allPlants, [it.gives(cheers)])];

/** Luck for everybody, with an occasional lucky strike. Merges with any plant of its level. */
const luck = [turns([Code.CRIT_AROUND, Code.CRIT], [Code.CRIT_AROUND, Code.CRIT_DMG])];
const lucky = blessing(3402, 1400, luck, { again: 'each giver', look: '12010' });
/** In co-op, only the luckiest clover counts. */
const luckiest = blessing(3403, 2000, luck, { look: '12010' });
const clover = [
  shoots(3401, random, [
    it.strikesLucky(
      { chance: [Code.CRIT_AROUND, 0.5], takes: Code.ATK_NOW_HP, effect: '14010' },
      [SMALL, 60],
      [BIG, 20],
      [BOSS, 3],
    ),
    it.mergesWithAll(),
  ]),
  every(3402, 1500, allPlants, [it.givesInModes(lucky, luckiest)]),
];

/** Plants that help the others, by number. */
export const supporters = {
  5: tulip,
  6: sunny,
  11: lotus,
  17: sprout,
  22: mint,
  26: strawberry,
  34: clover,
};
