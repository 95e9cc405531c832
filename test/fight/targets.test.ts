/*
 * Checks which units a skill picks when a plant aims at a row of monsters. The tests build their
 * battle with `field`, describe the shot as a skill row with `aim`, and compare the answer of
 * `assetsMgr.getSkillTargets` or `caster.getTargetRoles` by uid or by count. Some of them first
 * change the field by hits, a blow back, a server message or removals, and let the battle step so
 * that the change takes effect. The last one follows a poisoned monster's death instead, up to the
 * damage beside it and the effect on the map.
 */
import { expect, test } from 'vitest';
import {
  ActionFlagType,
  SkillRangeType as Range,
  SkillTargetType as Side,
} from '../../src/dataEnum/FightSkillEnum';
import { assetsMgr } from '../../src/fight';
import { FightAnimEffect } from '../../src/fight/effect/FightAnimEffect';
import type { Monster, SkillRow, Unit } from '../../src/fight/types';
import { SC10213 } from '../../src/proto/ProtoMessages';
import { addMonster, addPlant } from './field';
import { openBattle } from './openBattle';

/** Four of the player's monsters, the first in front; the third has the most life. */
async function field() {
  const battle = await openBattle();
  const caster = addPlant(battle);
  // The uids run from 5001 at position 8000 to 5004 at position 2000, with 100, 200, 900 and 400
  // life. Front order and life order therefore differ, and a mix-up of the two shows in the
  // results.
  const monsters = [8000, 6000, 4000, 2000].map((pos, i) =>
    addMonster(battle, { uid: 5001 + i, pos, hp: i === 2 ? 900 : 100 * (i + 1) }),
  );
  battle.step(17);
  battle.step(17);
  return { battle, caster, monsters: monsters as [Monster, Monster, Monster, Monster] };
}

/**
 * The caster's own side is the default. A `num` of -1 asks for all instead of a number.
 */
const aim = (target_type: Range, num = 1, type = Side.SELF_MONSTER): SkillRow => ({
  bid: 1,
  type,
  target_type,
  num,
});
/**
 * Null becomes undefined while an empty list stays empty, so the table can tell "no answer" (the
 * row with plants) from "nobody found" (the other side's monsters).
 */
const uids = (units: readonly Unit[] | null) => units?.map((unit) => unit.getData()?.getUid());

test.each([
  ['those in the lead', aim(Range.FORWARD, 2), [5001, 5002]],
  ['all', aim(Range.FORWARD, -1), [5001, 5002, 5003, 5004]],
  ['the strongest', aim(Range.HP_MAX, 2), [5003, 5004]],
  ['those not hit yet, the last found first', aim(Range.NOT_HIT_NEXT_FORWARD, 2), [5004, 5002]],
  ['monsters of the other side', aim(Range.FORWARD, 2, Side.TARGET_MONSTER), []],
  ['monsters of both sides', aim(Range.FORWARD, 3, Side.ALL_MONSTER), [5001, 5002, 5003]],
  ['plants in a row', aim(Range.FORWARD, 1, Side.SELF_PLANT), undefined],
])('a skill aims at %s', async (_name, skill, wanted) => {
  const { caster, monsters } = await field();
  // Marks 5001 and 5003 as hit in each row of the table. Only the row for those not hit yet
  // depends on it: 5002 and 5004 remain, and 5004 comes first.
  monsters[0].addHitRole(caster);
  monsters[2].addHitRole(caster);
  expect(uids(assetsMgr.getSkillTargets(skill, caster))).toEqual(wanted);
});

test("random targets don't repeat until all have had a turn", async () => {
  const { caster, monsters } = await field();
  const skill = aim(Range.NOT_REPEAT_RANDOM, 3);
  const first = assetsMgr.getSkillTargets(skill, caster) ?? [];
  const second = assetsMgr.getSkillTargets(skill, caster) ?? [];
  // The lengths 3 and 1 add up to four, and together the lists cover all four monsters, so nobody
  // was picked twice. The second call returns fewer than the three asked for rather than starting
  // over.
  expect(new Set([...first, ...second])).toEqual(new Set(monsters));
  expect([first.length, second.length]).toEqual([3, 1]);
  expect(assetsMgr.getSkillTargets(skill, caster)).toHaveLength(3);
});

test('a monster that is blown back is last, even while the others stand still', async () => {
  const { battle, caster, monsters } = await field();
  for (const monster of monsters) monster.onActionFlag(ActionFlagType.STOP_MOVE);
  // Only 5001 may move again. It began in the lead at 8000, and must now rank behind 5003 at 4000.
  monsters[0].offActionFlag(ActionFlagType.STOP_MOVE);
  monsters[0].setResetRunStart(0);
  battle.step(100);
  expect(uids(assetsMgr.getSkillTargets(aim(Range.FORWARD, 2), caster))).toEqual([5002, 5003]);
});

test('the strongest monsters are those reported as such by the leading client', async () => {
  const { battle, caster } = await field();
  // Gives 5001 a life of 950 at 8000 and 5003 a life of 10 at 4000, which are their places in
  // `field`. 5004 isn't mentioned and keeps its 400, so it comes second.
  const mons = [5001, 5003].map((tid, i) => ({ tid, hp: ['950', '10'][i], pos: 8000 - 4000 * i }));
  battle.receive(SC10213.of({ type_mons: [{ map_type: 1, mons }] }));
  battle.step(17);
  expect(uids(assetsMgr.getSkillTargets(aim(Range.HP_MAX, 2), caster))).toEqual([5001, 5004]);
});

test('several shots go to the same monster if there are no others', async () => {
  const { battle, caster, monsters } = await field();
  for (const monster of monsters.slice(1)) assetsMgr.delMonster(monster);
  battle.step(17);
  expect(uids(caster.getTargetRoles(aim(Range.RANDOM_FIRST, 3)))).toEqual([5001, 5001, 5001]);
});

test('monsters that die poisoned burst, and damage those around them', async () => {
  const { battle, caster, monsters } = await field();
  // Stands 100 from the monster that will die at 6000. The leader at 8000 is 2000 away and must
  // keep its full life.
  const near = addMonster(battle, { uid: 5009, pos: 6100, hp: 1000 });
  monsters[1].addBuff(100010, assetsMgr.getSkillData(2001) as SkillRow, caster);
  battle.step(700);
  // Far more than its 200 life, so the monster dies while it still has the buff.
  monsters[1].changeHP(1_000_000, caster, null);
  battle.step(100);
  expect(Number(near.getHp())).toBeLessThan(1000);
  expect(monsters[0].getHp()).toBe('100');
  const effects = battle.map.effectNode.getComponentsInChildren(FightAnimEffect);
  expect(effects.map((effect) => effect._animName)).toContain('14003');
});
