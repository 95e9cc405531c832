/*
 * Checks how plants and cards behave over time and under a finger. The tests for shooting go
 * through `shotsIn`, which replaces target search and skill action by stubs, lets the battle run
 * and counts the shots, so the plant's own timing is what gets measured. The tests for cards feed
 * in server messages, touch the card with `press` and look at the message numbers that the client
 * sends. The tests open their own battle, but `assetsMgr`, `uiManager` and the frame period are
 * shared, so whatever a test changes there it has to put back.
 */
import { expect, test, vi } from 'vitest';
import { finger, manualTime, spotOf } from '../../engine/testing';
import { ActionFlagType, SkillPlayType } from '../../src/dataEnum/FightSkillEnum';
import { assetsMgr } from '../../src/fight';
import { MapType } from '../../src/fight/enums';
import type { PlayRoleData } from '../../src/fight/roleData/PlayRoleData';
import type { LevRole } from '../../src/fight/roles/LevRole';
import type { PlayRole } from '../../src/fight/roles/PlayRole';
import type { SkillRow } from '../../src/fight/types';
import { SC10210, SC10215 } from '../../src/proto/ProtoMessages';
import { AttrVO } from '../../src/proto/ProtoVO';
import { UIID } from '../../src/ui/UIID';
import { uiManager } from '../../src/ui/uiManager';
import { PoolType } from '../../src/util/PoolType';
import { OWN } from './battleMessage';
import { addMonster, addPlant, type PlantValues } from './field';
import { type Battle, openBattle } from './openBattle';

const { MAP_SELF } = MapType;

/** A plant of the player's whose first skill shoots once a second at level 1. */
const plant = (battle: Battle, values: PlantValues = {}) =>
  addPlant(battle, { cell: 7, skills: [101], ...values, attr: { aspd: 1000, ...values.attr } });

/** How often a plant shoots at a monster that is always in range. */
function shotsIn(
  battle: Battle,
  shooter: PlayRole,
  ms: number,
  hear?: (skill: SkillRow) => void,
): number {
  let shots = 0;
  // The shooter is its own target, so no monster is needed and there is something in range at any
  // time.
  vi.spyOn(shooter, 'getTargetRoles').mockReturnValue([shooter]);
  vi.spyOn(shooter, '_doSkillAction').mockImplementation((_script, skill) => {
    // The stub stands in for the real action, so it has to note the time of the shot itself; the
    // next interval is counted from there. Its result is true for each shot, which reports the
    // skill as played.
    shooter.setSkillPlayMS(skill.bid);
    hear?.(skill);
    return ++shots > 0;
  });
  battle.step(ms);
  // Also ends spies that the caller set up before, such as the one on `skillRows`. A test that
  // calls this twice must set them again.
  vi.restoreAllMocks();
  return shots;
}

// With a base interval of 1000 ms, 3050 ms hold three shots and leave 50 ms for the frames.
// `aspd_per` counts in millionths: 500,000 halves the interval and gives six shots. At 900,000 an
// interval of 100 ms would give 30, but the limit keeps it at ten, about one in 300 ms.
test.each([
  ['at level 1', {}, 3],
  ['at level 3', { lev: 3 }, 9],
  ['hastened', { attr: { aspd_per: 500_000 } }, 6],
  ['hastened beyond the limit', { attr: { aspd_per: 900_000 } }, 10],
])('a plant shoots at the right rate: %s', async (_name, values, shots) => {
  const battle = await openBattle();
  expect(shotsIn(battle, plant(battle, values), 3050)).toBe(shots);
});

// `cd2` is the regular pause and `fcd1` replaces it before the first shot: with 100 and 1000,
// shots fall at about 100 and 1100 ms, so one by 1050 and two by 1200. `randomtime` is added to
// the first pause only: 500 + 1000 gives a first shot at 1500, none by 1450, and the second at
// 2000, so two by 2100.
test.each<[string, Partial<SkillRow>, number, number]>([
  ['after a fixed pause', { cd2: 500 }, 1050, 2],
  ['the first time after a pause of its own', { fcd1: 100, cd2: 1000 }, 1050, 1],
  ['and then in its rhythm', { fcd1: 100, cd2: 1000 }, 1200, 2],
  ['the first time after a random delay', { cd2: 500, randomtime: [1000, 1001] }, 1450, 0],
  ['and not again', { cd2: 500, randomtime: [1000, 1001] }, 2100, 2],
  ['never by itself without a pause', {}, 2000, 0],
  ['never for another moment', { cd2: 500, trigger_type: SkillPlayType.HIT }, 2000, 0],
])('a skill plays %s', async (_name, row, ms, shots) => {
  const battle = await openBattle();
  const own = plant(battle);
  const data = own.getData() as PlayRoleData;
  // Replaces the getter, so the plant has this single skill and its usual one adds no shots.
  vi.spyOn(data, 'skillRows', 'get').mockReturnValue([{ bid: 1, ...row } as SkillRow]);
  expect(shotsIn(battle, own, ms)).toBe(shots);
});

test('a skill takes the place of another one once', async () => {
  const battle = await openBattle();
  const own = plant(battle);
  // One shot uses up the whole entry despite the count of 3: the first shot is 1003, the second is
  // 101 again, and the entry is left empty rather than removed.
  own.setReplaceSkill(101, { count: 3, replaceSkillId: 1003 });
  const played: number[] = [];
  shotsIn(battle, own, 2100, ({ bid }) => played.push(bid));
  expect([played, own.getReplaceSkill(101)]).toEqual([
    [1003, 101],
    { count: 0, replaceSkillId: null },
  ]);
});

test('a side that is frozen stops shooting, and waits a full interval afterwards', async () => {
  const battle = await openBattle();
  const own = plant(battle);
  expect(shotsIn(battle, own, 1050)).toBe(1);
  assetsMgr.setMapTypeStopAction(MAP_SELF, true);
  // No shot is due for long before the thaw, yet none may follow at once: 400 ms later there is
  // still none, and the next comes within 1100 ms. The interval starts again when the side is
  // released.
  expect(shotsIn(battle, own, 2500)).toBe(0);
  assetsMgr.setMapTypeStopAction(MAP_SELF, false);
  expect(shotsIn(battle, own, 400)).toBe(0);
  expect(shotsIn(battle, own, 700)).toBe(1);
});

test('during a pause, nobody reloads', async () => {
  const battle = await openBattle();
  const shooter = plant(battle);
  expect(shotsIn(battle, shooter, 1050)).toBe(1);
  assetsMgr.pauseFight(true);
  battle.step(5000);
  assetsMgr.pauseFight(false);
  // The last shot was about 50 ms before the pause, so 850 ms of playing time have passed, less
  // than the interval of 1000. If the 5000 ms of the pause counted, the plant would shoot
  // immediately.
  expect(shotsIn(battle, shooter, 800)).toBe(0);
});

test('a plant counts its consecutive hits on a monster', async () => {
  const battle = await openBattle();
  const own = plant(battle);
  const a = addMonster(battle, { uid: 5001 });
  const b = addMonster(battle, { uid: 5002 });
  for (const target of [a, a, a]) own.addBeHurtCount(target);
  expect([own.getUidHurtCount(5001), own.getUidHurtCount(5002)]).toEqual([3, 0]);
  // A hit on another monster clears the count of the previous one, so at most one monster has a
  // count here.
  own.addBeHurtCount(b);
  expect([own.getUidHurtCount(5001), own.getUidHurtCount(5002)]).toEqual([0, 1]);
});

test('another plant on the same cell starts over', async () => {
  const battle = await openBattle();
  const own = plant(battle);
  // Leaves a time of play for skill 101. Together with the masks, the hits and the replaced skill
  // below, this is the state that must not pass to the next plant.
  shotsIn(battle, own, 1050);
  own.setLevMask(true, ActionFlagType.DRAG_MASK);
  own.setLevMask(true, ActionFlagType.BUFF_1013_MASK);
  own.addBeHurtCount(addMonster(battle, { uid: 5001 }));
  own.setReplaceSkill(101, { count: 3, replaceSkillId: 1003 });
  // The same object is used again for the new plant on the cell, so nothing is reset merely by
  // creating it.
  expect(plant(battle, { uid: 901, lev: 2 })).toBe(own);
  expect([own.getUidHurtCount(5001), own.getReplaceSkill(101)]).toEqual([0, null]);
  // NaN means that the skill hasn't been played yet. Both masks have to be gone, since one would
  // be enough for `hasLevMask`.
  expect([own.hasLevMask(), own.getSkillPlayMS(101), own.getLev()]).toEqual([false, Number.NaN, 2]);
  expect(assetsMgr._stopSkillIds).toEqual([]);
  battle.close();
  expect([own.getData(), own.node.live]).toEqual([null, false]);
});

const firstCard = () => assetsMgr.getMapRole(MAP_SELF, PoolType.TYPE_ROLE_LEV, 10101) as LevRole;

test('a card is levelled up by a tap, as soon as there is enough energy', async () => {
  const battle = await openBattle();
  const raised = { bid: 10101, lev: 2, base_attr: new AttrVO() };
  battle.receive(SC10210.of({ role_id: OWN, base_plants: [raised] }));
  const card = firstCard();
  const cost = card.getData()?.levCost ?? 0;
  expect(cost).toBeGreaterThan(0);
  // One unit of energy too few keeps the mask and sends nothing; the exact cost is enough.
  for (const [energy, sent] of [
    [cost - 1, []],
    [cost, [10204]],
  ] as const) {
    battle.receive(SC10215.of({ realm: 1, sp: energy }));
    const side = assetsMgr.getCharacterData();
    if (side) side.sp = energy;
    card.refreshGray(energy);
    // Discards what was sent before, so that the comparison below sees the messages of this press
    // alone.
    battle.takeSent();
    press(battle, card, 100);
    expect([card.hasLevMask(), battle.takeSent()]).toEqual([energy < cost, sent]);
  }
  battle.step(300);
  expect(card.node.angle).toBe(0);
  // Two quick presses pay once, until the card has been raised or no answer comes.
  press(battle, card, 100);
  expect(battle.takeSent()).not.toContain(10204);
  // The new level is the answer the card was waiting for. The energy is then raised so that the
  // higher cost can't be what stops the next press.
  battle.receive(SC10210.of({ role_id: OWN, base_plants: [{ ...raised, lev: 3 }] }));
  const side = assetsMgr.getCharacterData();
  if (side) side.sp = 1000;
  press(battle, card, 100);
  expect(battle.takeSent()).toContain(10204);
  // No answer follows the last press. After this time the card accepts taps again, otherwise the
  // check of the long press would prove nothing.
  battle.step(2000);
  // The tutorial has turned tips off: a long press still doesn't count as a tap.
  assetsMgr.canShowTips = false;
  press(battle, card, 900);
  assetsMgr.canShowTips = true;
  expect(battle.takeSent()).not.toContain(10204);
  // A busy phone draws few frames: if no tip has opened yet, the press was a tap.
  const time = manualTime();
  const { period } = time;
  // With a frame every 250 ms, a press of 500 ms spans about two frames. The period is put back
  // afterwards, as other tests use the same clock.
  time.period = 250;
  press(battle, card, 500);
  time.period = period;
  expect(battle.takeSent()).toContain(10204);
  // Level 5 is the highest: the card stays masked and no longer takes touches.
  battle.receive(SC10210.of({ role_id: OWN, base_plants: [{ ...raised, lev: 5 }] }));
  expect([card.isMax(), card.hasLevMask(), card.node.touches]).toEqual([true, true, null]);
});

test("energy requested by a card isn't spent on a call in the meantime", async () => {
  const battle = await openBattle();
  const raiseTo = (lev: number) =>
    battle.receive(SC10210.of({ role_id: OWN, base_plants: [{ bid: 10101, lev }] }));
  raiseTo(2);
  assetsMgr.callPlant();
  // Just enough for one upgrade, with a call available. The same message is received again after
  // the upgrade, so the difference between the two calls lies in the pending request, not in the
  // energy.
  const energy = SC10215.of({ realm: 1, sp: firstCard().getData()?.levCost, call_time: 1 });
  battle.receive(energy);
  battle.takeSent();
  press(battle, firstCard(), 100);
  // The request for the upgrade is on its way, so this call must send nothing. Once level 3 has
  // arrived, the same call sends 10203.
  assetsMgr.callPlant();
  expect(battle.takeSent()).toEqual([10204]);
  raiseTo(3);
  battle.receive(energy);
  assetsMgr.callPlant();
  expect(battle.takeSent()).toEqual([10203]);
});

function press(battle: Battle, unit: PlayRole | LevRole, ms: number): void {
  // Moves the unit away from its usual place. A test that needs it on its cell has to put it back.
  unit.node.setPosition(0, 0);
  finger.down(unit.node);
  battle.step(ms);
  finger.up(unit.node);
}

test("a long press opens the tip of a plant, a short one or a drag doesn't", async () => {
  const battle = await openBattle();
  // Keeps the tip from really opening and records the calls. The check further down covers all the
  // presses before it at once.
  const open = vi.spyOn(uiManager, 'open').mockImplementation(() => {});
  const own = plant(battle);
  // Just too short: 380 ms open nothing, while 450 ms do so at the end of this test.
  press(battle, own, 380);
  const at = spotOf(own.node);
  // Moving 30 units makes this a drag, so holding on for another 1000 ms must not count as a long
  // press.
  const aside = { x: at.x + 30, y: at.y };
  finger.down(at);
  finger.move(aside);
  battle.step(1000);
  finger.up(aside);
  // A busy phone draws few frames.
  const time = manualTime();
  const { period } = time;
  time.period = 500;
  press(battle, own, 600);
  // The finger is already up. This gives a tip that was only delayed by the slow frames time to
  // appear, which it must not.
  battle.step(3000);
  time.period = period;
  // Merged away, but not removed yet.
  own.setVisible(false);
  press(battle, own, 450);
  own.setVisible(true);
  // It would cover the result.
  assetsMgr.isEnd = true;
  press(battle, own, 450);
  assetsMgr.isEnd = false;
  expect(open).not.toHaveBeenCalled();
  // It stays on its cell.
  own.node.setPosition(own.getOriginalX(), own.getOriginalY());
  const panel = assetsMgr.getMapTypeNode(MAP_SELF);
  finger.down(own.node);
  // The panel takes hold of the plant as soon as it is touched, and still has it after the tip has
  // opened.
  expect(panel?._curPlayRole).toBe(own);
  battle.step(450);
  expect(open.mock.lastCall).toMatchObject([UIID.UIPlantTip, { bid: 10101, card: { evo: false } }]);
  expect(panel?._curPlayRole).toBe(own);
  finger.up(own.node);
  // This test doesn't use `shotsIn`, so it has to release `uiManager.open` itself, or later tests
  // would still get the stub.
  vi.restoreAllMocks();
});
