/*
 * Checks the attribute records of units: a stored base, and layers of temporary changes that are
 * added to it on reading and dropped at the end of a frame. The last test covers copying and
 * changing a plant's skills.
 */
import { expect, test } from 'vitest';
import '../../src/fight/battle';
import { RunAttrType } from '../../src/fight/enums';
import { BasePlayerData } from '../../src/fight/roleData/BasePlayerData';
import { PlayRoleData } from '../../src/fight/roleData/PlayRoleData';
import { AttrVO, AttrVOCodeType, CAttrVO } from '../../src/proto/ProtoVO';

const { DEFAULT, CALC_HURT, RATIO, ALL } = RunAttrType;
const { ATK, CRIT, HP_MAX, ASPD } = AttrVOCodeType;

/**
 * Ratios are stored in millionths, so a crit of 100_000 reads as 0.1, while atk is a plain number.
 */
function record(values: Partial<AttrVO> = { atk: 20, crit: 100_000 }): BasePlayerData {
  const data = new BasePlayerData();
  data.attr = Object.assign(new AttrVO(), values);
  return data;
}

test('changes add up until the next frame', () => {
  const data = record();
  data.changeRunAttr(CRIT, 0.05);
  data.changeRunAttr(CRIT, 0.05);
  // The second argument multiplies a whole set of changes: atk gets 3 × 2, giving 26, and crit
  // 2000 millionths, giving 0.1 + 0.05 + 0.05 + 0.002.
  data.changeRunAttr({ atk: 3, crit: 1000 }, 2);
  expect([data.getAttrSub(CRIT), data.getAttrSub(ATK)]).toEqual([0.202, 26]);
  expect(data.getAttrSub(CRIT, 0, true)).toBe(0.1);
  data.lateUpdate();
  expect([data.getAttrSub(CRIT), data.getAttrSub(ATK), data.getRunAttr()]).toEqual([0.1, 20, null]);
});

test('a sum over all layers can exclude some', () => {
  const data = record();
  data.changeRunAttr(ATK, 1);
  data.changeRunAttr(ATK, 2, CALC_HURT);
  // This goes to the RATIO layer, so the sum is 20 + 1 + 2 + 4, and 21 without the two excluded
  // layers.
  data.setRunAttrVal(ATK, 4);
  expect(data.getAllAttrSub(ATK)).toBe(27);
  expect(data.getAllAttrSub(ATK, [CALC_HURT, RATIO])).toBe(21);
  const sum = new AttrVO();
  expect([data.copyAttr(sum), sum.atk, sum.crit]).toEqual([true, 27, 100_000]);
  data.clearRunAttr(ALL);
  expect([DEFAULT, CALC_HURT, RATIO].map((layer) => data.getRunAttr(layer))).toEqual([
    null,
    null,
    null,
  ]);
});

test('maximum health stays exact', () => {
  // This number is one above 2 to the power of 53, which a double can't hold, hence the string.
  // The fraction of 2.9 is dropped.
  const data = record({ hp_max: '9007199254740993' });
  data.changeRunAttr(HP_MAX, 1000);
  data.changeRunAttr(HP_MAX, 2.9);
  expect(data.getAllAttrSub(HP_MAX)).toBe('9007199254741995');
});

test('adding nothing creates no layer, and attributes that monsters lack return the fallback', () => {
  const data = record();
  data.attr = new CAttrVO();
  data.changeRunAttr(ATK, 0);
  data.changeRunAttr(ATK, '0');
  data.setRunAttrVal(ATK, 0);
  expect([data.getRunAttr(), data.getRunAttr(RATIO)]).toEqual([null, null]);
  expect([data.getAttrSub(ATK, 7), data.getAttrSub(ASPD, 7)]).toEqual([7, 0]);
  data.changeRunAttr(ATK, 5);
  // A change takes the place of the fallback and isn't added to it: 5, not 12.
  expect(data.getAttrSub(ATK, 7)).toBe(5);
});

test('a plant copies the skills of another', () => {
  const [from, to] = [new PlayRoleData(), new PlayRoleData()];
  from.attr = Object.assign(new AttrVO(), { atk: 20 });
  from.changeSkill([101, 102]);
  from.lev = 3;
  to.copySkill(from);
  // Changing the source afterwards shows that the copy has its own attributes.
  from.attr.atk = 1;
  expect([to.getAttrSub(ATK), to.skills, to.lev]).toEqual([20, [101, 102], 3]);
  // Skill 102 is already there and isn't doubled. Removing 101 a second time changes nothing and
  // returns false.
  expect([to.updateSkills([102, 103]), to.updateSkills(101, false)]).toEqual([true, true]);
  expect([to.skills, to.updateSkills(101, false)]).toEqual([[102, 103], false]);
});
