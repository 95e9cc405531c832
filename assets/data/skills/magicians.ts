import { BuffSpecialId, BulletPlayerType } from '../../../src/dataEnum/FightSkillEnum';
import { UnitType } from '../../../src/dataEnum/scriptArguments';
import { AttrVOCodeType as Code } from '../../../src/proto/codes';
import { looksLike } from './buffScripts';
import { coconut, mine, sandstorm } from './called';
import {
  blessing,
  first,
  itself,
  onDemand,
  severalShots,
  shoots,
  shotInstead,
  strongest,
  whenItHits,
} from './rows';
import * as it from './skillScripts';

const { BIG } = UnitType;

/** Hits harder the more energy its side has, and absorbs some from the strongest monster. */
const pumpkin = [
  shoots(
    1201,
    strongest,
    [it.hurtsByHealth(Code.ATK_NOW_HP), it.hurtsByEnergy(Code.SP_ABSORB, 0.004), it.countsShots()],
    { bullet_type: BulletPlayerType.LASER, colour1: 'ff8a1f' },
  ),
];

/** The two cherries alternate: the second bang counts double. */
const second = shotInstead(1502, first, 2);
const cherries = [shoots(1501, first, [it.eachTime(2, second)])];

const spud = [
  shoots(1601, first),
  onDemand(1602, itself, [it.calls(mine.bid, Code.ROCK_TIME, Code.CALL_MINE)]),
];

/** Anything may come out of the hat. Turns into a copy of a plant of its level. */
const topHat = blessing(BuffSpecialId.BUFF_LIGHT_CHANGE_SHAPE, 0, [looksLike('1023a')], {
  again: 'stays',
});
const magician = [
  shoots(2301, severalShots(1), [
    it.triesItsLuck(0, 6),
    it.showsOff({
      hits: 5,
      adds: 0.1,
      hurts: Code.ATK_SPATTER,
      reach: [60, 90, 120, 150, 170, 170, 170],
      wears: topHat,
    }),
    it.copies(),
  ]),
];

const palmNut = [
  shoots(2801, first),
  onDemand(2802, itself, [
    it.calls(coconut.bid, Code.ROCK_TIME, Code.CALL_ROCK),
    it.callsAtMerge(3, 4, 5, 6, 7),
  ]),
];

/** Each throw raises the chance that the next one kills a small monster. Moves anywhere. */
const ninja = [
  shoots(
    3001,
    strongest,
    [it.hurts(Code.ATK_THORNS), it.harderOn(Code.HURT_BOSS, BIG), it.goesAnywhere()],
    { is_death: 1 },
  ),
  whenItHits(3002, itself, [it.readies(Code.DEATH, 0.01)]),
];

const palm = [
  shoots(3301, first),
  onDemand(3302, itself, [it.calls(sandstorm.bid, Code.SAND_TIME, Code.SAND_TIME_LAST)]),
];

/** Plants with special tricks, by number. */
export const magicians = {
  12: pumpkin,
  15: cherries,
  16: spud,
  23: magician,
  28: palmNut,
  30: ninja,
  33: palm,
};
