/*
 * Feeds server messages to a client that has no server, moves its clock by hand, and compares
 * where monsters are, how healthy they are, which lists they are on and what the client reports.
 * The usual path is an entry built by monster(), delivered by send(), which also lets a frame
 * pass, and looked up again by find(). The client is shared by all battles, so each test opens a
 * new one, and tests that look at reports first empty the log of sent messages.
 */
import { expect, onTestFinished, test, vi } from 'vitest';
import { Label, resources } from '../../engine';
import { AudioMgr } from '../../src/core/AudioMgr';
import { ActionFlagType } from '../../src/dataEnum/FightSkillEnum';
import { assetsMgr } from '../../src/fight';
import { MapType, MonsterSortType } from '../../src/fight/enums';
import { BossMark } from '../../src/fight/looks/BossMark';
import type { Monster, MonsterEntry, Unit } from '../../src/fight/types';
import {
  CS10208,
  CS10209,
  CS10213,
  SC10212,
  SC10218,
  SC10220,
  SC10221,
  type Some,
} from '../../src/proto/ProtoMessages';
import { AttrVO, CAttrVO, MatchType } from '../../src/proto/ProtoVO';
import { uiManager } from '../../src/ui/uiManager';
import { PoolType } from '../../src/util/PoolType';
import { battleMessage } from './battleMessage';
import { addMonster, addPlant } from './field';
import { type Battle, battleClient, follow, openBattle } from './openBattle';

const { MAP_SELF, MAP_TARGET } = MapType;
/**
 * Milliseconds for the whole path: after 5000 of them a monster is halfway.
 */
const WALK = 10_000;

type Entry = Some<MonsterEntry>;
interface Traits {
  hp?: string;
  mspd?: number;
}

/**
 * Maximum health equals health, so a monster starts unhurt. The last argument is spread over the
 * rest, so an attr given there would replace health and speed altogether.
 */
const monster = (
  tid: number,
  { hp = '100', mspd = WALK }: Traits = {},
  more: Entry = {},
): Entry => ({
  realm: 1,
  tid,
  bid: 2001,
  hp,
  type: 1,
  attr: Object.assign(new CAttrVO(), { hp_max: hp, mspd }),
  ...more,
});

/**
 * One frame passes after the message. The cast hides that an entry of the other side comes back as
 * null, because find() searches only the own side.
 */
function send(battle: Battle, ...mons: Entry[]): Monster[] {
  battle.receive(SC10212.of({ mons }));
  battle.step(17);
  return mons.map(({ tid = 0 }) => find(tid) as Monster);
}

/**
 * Also null once a monster has moved on to the section shared by partners, which is a different
 * map type.
 */
const find = (tid: number): Monster | null =>
  assetsMgr.getMapRole(MAP_SELF, PoolType.TYPE_ROLE_MONSTER, tid);

/** Who has died, and who killed them; 0 stands for the end of the path. */
const deaths = (battle: Battle) =>
  battle.sent
    .splice(0)
    .flatMap((message) => (message instanceof CS10208 ? message.mons : []))
    .map(({ tid, grid_id }) => [tid, grid_id]);

test('a monster walks its whole path in the given time, is reported once and leaves', async () => {
  const battle = await openBattle();
  const [walker] = send(battle, monster(5001));
  const length = walker?.getMap()?.getTotalPixel() ?? 0;
  battle.step(WALK / 2);
  expect((walker?.getPixel() ?? 0) / length).toBeCloseTo(0.5, 1);
  // A grid index covers 50 pixels of the path, rounded down: at pixel 149 it is 2, at 150 it is 3.
  expect(walker?.getMapGridIndex()).toBe(Math.floor((walker?.getPixel() ?? 0) / 50));
  battle.sent.length = 0;
  // Stops about 200 ms before the end, where the monster must still exist; the 400 ms after that
  // carry it past the end.
  battle.step(WALK / 2 - 200);
  expect(find(5001)).toBe(walker);
  battle.step(400);
  expect([find(5001), assetsMgr.getMonsterList(MAP_SELF)]).toEqual([null, null]);
  expect(deaths(battle)).toEqual([[5001, 0]]);
});

test('monsters at the same position are drawn next to each other', async () => {
  const battle = await openBattle();
  // Same message and same speed, so all five keep the same distance along the path and only their
  // drawn places can differ.
  const crowd = send(battle, ...[1, 2, 3, 4, 5].map((i) => monster(5000 + i)));
  battle.step(4000);
  expect(new Set(crowd.map((each) => Math.round(each.getPixel()))).size).toBe(1);
  const ways = crowd.flatMap((a, i) =>
    crowd.slice(i + 1).map((b) => Math.hypot(a.seenX - b.seenX, a.seenY - b.seenY)),
  );
  // The smallest distance among all ten pairs.
  expect(Math.min(...ways)).toBeGreaterThan(20);
  // The next monster reuses one of their nodes, but not its position.
  for (const each of crowd) assetsMgr.delMonster(each);
  const [alone] = send(battle, monster(5006));
  battle.step(1500);
  expect(alone?.aside).toEqual({ x: 0, y: 0 });
});

test('monsters stand still while the page is hidden', async () => {
  const battle = await openBattle();
  const [walker] = send(battle, monster(5001));
  battle.step(1000);
  const before = walker?.getPixel() ?? 0;
  battle.hide(3000);
  battle.step(17);
  // A precision of -1 allows a difference of less than 5 pixels, enough for the one or two frames
  // around the pause.
  expect(walker?.getPixel()).toBeCloseTo(before, -1);
  battle.step(1000);
  // The next second covers about as much as the first, so the three hidden seconds aren't made up
  // for later either.
  expect((walker?.getPixel() ?? 0) - before).toBeCloseTo(before, -1);
});

test('the leading client moves monsters back, or lets them catch up', async () => {
  const battle = await openBattle();
  follow();
  // Too slow to move noticeably by itself, so each change of position below comes from a sync.
  const [walker] = send(battle, monster(5001, { mspd: 1e9 }));
  const length = walker?.getMap()?.getTotalPixel() ?? 0;
  const walked = (frames: number) => {
    battle.step(frames * 17);
    return Math.round(walker?.getPixel() ?? 0);
  };
  // Converts pixels to the ten-thousandths of the path used in messages.
  const sync = (pixel: number) => walker?.getData()?.syncPosAndHP((pixel / length) * 10000);
  sync(40);
  // Catching up takes at most 15 pixels a frame: 15, 30, then the remaining 10.
  expect([walked(1), walked(1), walked(1), walked(1)]).toEqual([15, 30, 40, 40]);
  sync(50);
  // Being only 10 pixels behind is tolerated, so it stays at 40.
  expect(walked(1)).toBe(40);
  sync(20);
  // Going back 20 pixels is carried out within two frames.
  expect(walked(2)).toBe(20);
  // Also while it can't walk by itself: applied later, this would be outdated.
  walker?.onActionFlag(ActionFlagType.STOP_MOVE);
  sync(60);
  // From 20, one frame brings it to 35 and the next ones to 50 and 60, although walking is
  // stopped.
  expect([walked(1), walked(3)]).toEqual([35, 60]);
  walker?.offActionFlag(ActionFlagType.STOP_MOVE);
  // Nothing is left over to be applied once it may walk again.
  expect(walked(2)).toBe(60);
});

test('a monster created halfway is at that position from the start', async () => {
  const battle = await openBattle();
  send(battle, monster(5001));
  battle.step(5000);
  battle.sent.length = 0;
  // Delivered without send(), so no frame passes before the report and the position must already
  // be set on creation.
  battle.receive(SC10212.of({ mons: [monster(5002, {}, { pos: 8000 })] }));
  assetsMgr.syncMonsters(0);
  // Turns ten-thousandths into tenths of the path: the walker after half its time gives 5, the new
  // monster at 8000 gives 8.
  const places = battle.sent
    .flatMap((message) => (message instanceof CS10213 ? message.type_mons : []))
    .flatMap(({ mons }) => mons.map(({ tid, pos }) => [tid, Math.round(pos / 1000)]));
  expect(places).toEqual([
    [5001, 5],
    [5002, 8],
  ]);
  // The list starts with the monster that is furthest along.
  expect(assetsMgr.getMonsterList(MAP_SELF)).toBe(find(5002));
});

test('a boss stays in front of anyone who passes it, and its health above everything', async () => {
  const battle = await openBattle();
  const [boss] = send(battle, monster(5001, { hp: '200', mspd: 1e9 }, { bid: 2101 }));
  // Crosses the path in 2 seconds, so it has overtaken the motionless boss after 500 ms.
  const [runner] = send(battle, monster(5002, { mspd: 2000 }));
  const lives = () =>
    battle.map.topNode.getComponentsInChildren(BossMark).map(({ progress }) => progress);
  expect(lives()).toEqual([1]);
  battle.step(500);
  expect(assetsMgr.getMonsterList(MAP_SELF)).toBe(runner);
  // Being first on the list doesn't decide the drawing order here: the boss keeps the higher z.
  expect(boss?.node.z).toBeGreaterThan(runner?.node.z ?? 0);
  boss?.changeHP(150, null, null);
  // 200 minus 150 leaves 50, a quarter of the maximum.
  expect(lives()).toEqual([0.25]);
  boss?.changeHP(50, null, null);
  battle.step(34);
  expect(lives()).toEqual([]);
});

test("damage is shown, doesn't revive anyone, and deaths are reported once", async () => {
  const battle = await openBattle();
  // The second health lies above 2 to the power of 53, where a number can't hold every integer.
  // Calculating with numbers instead of strings would miss the exact result ending in 993.
  const [first, second] = send(battle, monster(5001), monster(5002, { hp: '9007199254740995' }));
  second?.changeHP(2, null, null);
  expect(second?.getData()?.hp).toBe('9007199254740993');
  battle.sent.length = 0;
  first?.doPreHurt(60);
  // Announced damage adds up: 60 and 50 exceed the health of 100, so the monster counts as about
  // to die although its health is untouched.
  first?.doPreHurt(50);
  expect(first?.getPreDie()).toBe(true);
  // The last argument takes announced damage back, which leaves 50 and no expected death.
  first?.doPreHurt(60, false, true);
  expect(first?.getPreDie()).toBe(false);
  first?.changeHP(60, 1001, null);
  expect([first?.getIsValid(), first?.getData()?.hp]).toEqual([true, '40']);
  first?.changeHP('70', 1001, null);
  // The monster is already dead from the hit by 1001, so this one must change neither the killer
  // nor the number of reports.
  first?.changeHP('70', 1002, null);
  // Dead, but not removed yet; with false, the check ignores death. Removal follows within the
  // next two frames.
  expect([first?.getIsValid(), first?.getIsValid(false)]).toEqual([false, true]);
  battle.step(34);
  expect([find(5001), find(5002)]).toEqual([null, second]);
  expect(deaths(battle)).toEqual([[5001, 1001]]);
});

test('if another client is leading, dead monsters wait hidden and may be revived', async () => {
  const battle = await openBattle();
  follow();
  const [walker] = send(battle, monster(5001));
  battle.step(1000);
  const place = walker?.getPixel() ?? 0;
  walker?.changeHP(100, 1001, null);
  battle.step(400);
  // The server sends the same id again. The existing object must be kept, and stay hidden, instead
  // of a second one being created.
  send(battle, monster(5001));
  expect([find(5001), walker?.getVisible()]).toEqual([walker, false]);
  walker?.updateHP('40');
  battle.step(17);
  expect(walker?.getVisible()).toBe(true);
  // It continues where it died; the time spent hidden doesn't count as walking.
  expect((walker?.getPixel() ?? 0) - place).toBeLessThan(10);
});

test('the merged boss swallows its side, and reaches the start before anyone moves again', async () => {
  const battle = await openBattle();
  const [first, second] = send(battle, monster(5001), monster(5002));
  battle.step(1000);
  battle.sent.length = 0;
  // Type 2 makes this the merged boss; the bid alone, as in the test of the passing runner,
  // doesn't start an entrance.
  const [boss] = send(battle, monster(6001, { hp: '90000' }, { bid: 2101, type: 2 }));
  const shown = () => boss?.node.child('hpLabel')?.getComponent(Label)?.text;
  // The side is halted as soon as the boss arrives, while the boss itself is still invisible.
  expect([assetsMgr.getMapTypeStopAction(MAP_SELF), boss?.getVisible()]).toEqual([true, false]);
  battle.step(1300);
  // The swallowed monsters are gone from the map and their nodes are no longer live either.
  expect([find(5001), find(5002), first?.node.live, second?.node.live]).toEqual([
    null,
    null,
    false,
    false,
  ]);
  expect(boss?.getVisible()).toBe(true);
  battle.step(2900);
  const start = boss?.getMap()?.getPath()[0];
  expect([boss?.node.x, boss?.node.y]).toEqual([start?.x, start?.y]);
  // Being drawn at the start isn't enough: its distance along the path must be 0 too, or it would
  // jump when it begins to walk.
  expect(boss?.getPixel()).toBe(0);
  expect(shown()).toBe(assetsMgr.getFightNumber('90000'));
  battle.step(1000);
  expect(assetsMgr.getMapTypeStopAction(MAP_SELF)).toBe(false);
  expect(boss?.getPixel()).toBeGreaterThan(50);
  // Swallowed monsters aren't kills, so none of them may be reported.
  expect(deaths(battle)).toEqual([]);
});

test('the boss also swallows monsters that have died here but not yet on the leading client', async () => {
  const battle = await openBattle();
  // Only the leading role is given up. The battle stays a versus one, so side 2 keeps its own
  // path.
  assetsMgr.selfIsMaster = false;
  const there = { realm: 2 };
  send(battle, monster(5001, {}, there), monster(5002, {}, there));
  const onPath = () => assetsMgr.getMapRoleTypeRoles(MAP_TARGET, PoolType.TYPE_ROLE_MONSTER) ?? [];
  onPath()[0]?.changeHP(100, 1001, null);
  // The dead monster remains among the units of the map, since its death hasn't been confirmed.
  expect(onPath()).toHaveLength(2);
  send(battle, monster(6001, { hp: '90000' }, { ...there, bid: 2101, type: 2 }));
  battle.step(2000);
  expect(onPath().map((each) => each?.getData()?.getUid())).toEqual([6001]);
});

test('if a boss leaves during its entrance, its side resumes', async () => {
  const battle = await openBattle();
  const [boss] = send(battle, monster(6001, {}, { bid: 2101, type: 2 }));
  battle.step(500);
  // The entrance halts the whole side, so removing the boss in the middle must release it, or
  // nobody would ever walk again.
  assetsMgr.delMonster(boss ?? null);
  expect(assetsMgr.getMapTypeStopAction(MAP_SELF)).toBe(false);
});

test('a battle that ends while its boss enters leaves the music to the result', async () => {
  const battle = await openBattle();
  onTestFinished(() => void vi.restoreAllMocks());
  // Keeps windows from opening when the battle ends.
  vi.spyOn(uiManager, 'open').mockImplementation(() => {});
  send(battle, monster(6001, {}, { bid: 2101, type: 2 }));
  battle.step(500);
  battle.receive(SC10220.of({ roles: [] }));
  // Set up only after the end of the battle, so that music loaded for the entrance itself isn't
  // counted.
  const load = vi.spyOn(AudioMgr, 'loadMusic');
  // Longer than the rest of the entrance, which gives any delayed music change the time to show
  // up.
  battle.step(5000);
  expect([assetsMgr.getMapTypeStopAction(MAP_SELF), load.mock.calls]).toEqual([false, []]);
});

test('nobody passes a shield, and monsters that have met it walk on when it is gone', async () => {
  const battle = await openBattle();
  const [walker] = send(battle, monster(5001));
  battle.step(1000);
  battle.receive(SC10218.of({ calls: [{ realm: 1, tid: 7001, bid: 9003, pos: 3000 }] }));
  // Without the shield, this time would bring the walker from about 1000 to 6000, far beyond the
  // shield at 3000.
  battle.step(WALK / 2);
  const shield = assetsMgr.getMapRole(MAP_SELF, PoolType.TYPE_ROLE_MAP, 7001);
  const held = walker?.getPixel() ?? 0;
  expect(held).toBeLessThan(shield?.getPixel() ?? 0);
  battle.step(500);
  // Compares two moments, because a monster that is merely slow would also still be in front of
  // the shield.
  expect(walker?.getPixel()).toBeCloseTo(held);
  // Marked dead before it is deleted; the walker must notice that the way is free without any
  // further message.
  shield?.setDead(true);
  shield?.deleteSelf(0);
  battle.step(1000);
  expect(walker?.getPixel()).toBeGreaterThan(held + 100);
});

test('a coconut falls in front of the first monster on its own path', async () => {
  const battle = await openBattle({
    type: MatchType.BATTLE_TYPE_ADVENTURE,
    risk_id: 1,
    map_bid: 2,
  });
  // Keeps both monsters where they are put, so that the expected places can be calculated
  // afterwards.
  const still = { mspd: 1e9 };
  const [ahead, behind] = send(
    battle,
    monster(5001, still, { pos: 7000, path_id: 0 }),
    monster(5002, still, { pos: 2000, path_id: 1 }),
  );
  // The position sent is 0, so a place further along can only come from the monsters.
  const coconut = { realm: 1, bid: 9002, pos: 0 };
  battle.receive(
    SC10218.of({ calls: [0, 1].map((path_id) => ({ ...coconut, tid: 7001 + path_id, path_id })) }),
  );
  const coconuts = [7001, 7002].map((tid) =>
    assetsMgr.getMapRole(MAP_SELF, PoolType.TYPE_ROLE_MAP, tid),
  );
  // The coconut lies one width of the monster ahead of it. Each path is checked against its own
  // monster, though the one on path 0 is much further along.
  const before = (unit?: Unit | null) => (unit?.getPixel() ?? 0) + (unit?.getBoundWidth() ?? 0);
  expect(coconuts.map((each) => each?.getPixel())).toEqual([ahead, behind].map(before));
});

test('objects that are sent again stay where they were, even if nobody is walking there', async () => {
  const battle = await openBattle();
  const coconut = { realm: 1, tid: 7001, bid: 9002, pos: 1000, path_id: 0 };
  const placeOf = () => assetsMgr.getMapRole(MAP_SELF, PoolType.TYPE_ROLE_MAP, 7001)?.getPixel();
  const length = assetsMgr.getMap(MAP_SELF)?.getTotalPixel() ?? 0;
  battle.receive(SC10218.of({ calls: [coconut] }));
  // With no monster to fall in front of, a new object lands in the middle, whatever position was
  // sent.
  expect(placeOf()).toBe(length / 2);
  const { type, dung_id, dung_bid, roles } = battleMessage();
  // This message describes the whole battle again, so the position in it is where the object
  // already was: 1000 is a tenth of the path.
  battle.receive(SC10221.of({ type, dung_id, dung_bid, roles, calls: [coconut] }));
  expect(placeOf()).toBeCloseTo(length / 10);
});

test('partners share the path from where their paths meet', async () => {
  const { BATTLE_TYPE_COORDINATION: type } = MatchType;
  const battle = await openBattle({ type });
  // The partner's monster comes back as null, because send() looks only at the own side; it is
  // fetched from the other map below.
  const [own, other] = send(battle, monster(5001), monster(5002, {}, { realm: 2 }));
  const theirs = assetsMgr.getMapRole(MapType.MAP_TARGET, PoolType.TYPE_ROLE_MONSTER, 5002);
  expect([own?.getMapType(), other, theirs?.getMapType()]).toEqual([MAP_SELF, null, 2]);
  battle.step(WALK / 2);
  expect(assetsMgr.startSharePixel).toBe(500);
  // Both have passed pixel 500 and now report the same shared map.
  expect([own?.getMapType(), theirs?.getMapType()]).toEqual([0, 0]);
  const cell = own?.getMap()?.getGridByIndex(own.getMapGridIndex());
  expect(cell?.getMonsters()).toEqual([own, theirs]);
});

test.each([
  ['shots', 10101, 101],
  ['lasers', 11201, 1201],
])('a plant kills a monster with its %s', async (_name, bid, skill) => {
  const battle = await openBattle();
  // Slow enough to stay on the path while it is shot at.
  const [walker] = send(battle, monster(5001, { mspd: 60_000 }));
  const plant = addPlant(battle, { bid, skills: [skill], attr: { aspd: 1000 } });
  battle.sent.length = 0;
  const seen = new Set<string>();
  // Ends with the monster's death, or after 600 frames, about 10 seconds, so a harmless plant
  // fails the test instead of hanging it.
  for (let i = 0; i < 600 && find(5001); i++) {
    battle.step(17);
    seen.add(walker?.getData()?.hp ?? '');
  }
  // At least three different values, so the health sinks in steps and not in a single blow.
  expect(seen.size).toBeGreaterThan(2);
  expect(deaths(battle)).toEqual([[5001, plant.getData()?.getUid()]]);
});

test('a mine kills whoever steps on it, then is gone', async () => {
  const battle = await openBattle();
  addPlant(battle, { cell: 7, bid: 11601 });
  // The second monster remains at the start and shows that the mine hits only what is near it.
  const [victim, other] = send(battle, monster(5001), monster(5002, { mspd: 1e9 }));
  // As much attack as the monsters have health, so one explosion is enough.
  const attr = Object.assign(new AttrVO(), { atk: 100 });
  const call = { realm: 1, tid: 7001, bid: 9001, pos: 3000, plant_grid_id: 7, attr };
  battle.receive(SC10218.of({ calls: [{ ...call, cskill: [9001, 9011] }] }));
  battle.sent.length = 0;
  // A quarter of the path is still short of the mine at 3000; another tenth leads across it.
  battle.step(WALK * 0.25);
  expect(victim?.getIsValid()).toBe(true);
  battle.step(WALK * 0.1);
  expect([find(5001), find(5002)]).toEqual([null, other]);
  expect(assetsMgr.getMapRole(MAP_SELF, PoolType.TYPE_ROLE_MAP, 7001)).toBeNull();
  expect(battle.sent.flatMap((sent) => (sent instanceof CS10209 ? sent.tid : []))).toEqual([7001]);
});

test('on a slow phone, shots arrive just as quickly', async () => {
  const battle = await openBattle();
  const { time } = await battleClient();
  const msToHit = (period: number) => {
    // Milliseconds between two frames. The clock itself is still moved in steps of 10 ms, so the
    // measured time is equally fine in both runs.
    time.period = period;
    const [target] = send(battle, monster(5001, { hp: '1000', mspd: 1e9 }, { pos: 9000 }));
    const shooter = addPlant(battle, { skills: [101], attr: { aspd: 1000 } });
    let ms = 0;
    for (; target?.getHp() === '1000' && ms < 5000; ms += 10) battle.step(10);
    // Clears the field, so that the second run begins under the same conditions.
    for (const unit of [target, shooter]) unit?.putSelf2Pool();
    return ms;
  };
  const usual = msToHit(1000 / 60);
  const slow = msToHit(60);
  // The clock belongs to the client shared by all battles, so a slow frame rate left behind would
  // affect later tests.
  time.period = 1000 / 60;
  expect(usual).toBeGreaterThan(150);
  expect(Math.abs(slow - usual)).toBeLessThan(150);
});

test('in a crowd, only the first monster and bosses show their health', async () => {
  const battle = await openBattle();
  const still = { mspd: 1e9 };
  const boss = { bid: 2101 };
  // Four stand on one spot, the boss among them, and a fifth stands alone further back.
  const crowd = send(
    battle,
    ...[5001, 5002, 5003].map((tid) => monster(tid, still, { pos: 5000 })),
    monster(5004, still, { pos: 5000, ...boss }),
    monster(5005, still, { pos: 2000 }),
  );
  // Everyone is hurt a little, so full health can't be the reason for a hidden display.
  for (const unit of crowd) unit.changeHP(1, null, null);
  battle.step(17);
  const shown = (name: string) => crowd.map(({ node }) => node.child(name)?.opacity);
  // The single monster shows a bar. On the crowded spot only the boss shows its health, as a
  // number and not as a bar.
  expect(shown('life')).toEqual([0, 0, 0, 0, 255]);
  expect(shown('hpLabel')).toEqual([0, 0, 0, 255, 0]);
  expect(Math.max(...crowd.map(({ node }) => node.z))).toBe(crowd[3]?.node.z);
});

test("monsters that have left aren't on any list of the section shared by partners, and don't come back to one", async () => {
  const battle = await openBattle({ type: MatchType.BATTLE_TYPE_COORDINATION });
  const [first, second] = send(
    battle,
    ...[9400, 9300, 9200, 9100].map((pos, i) => monster(5001 + i, { mspd: 1e9 }, { pos })),
  );
  // Follows the links of one sort order. Each order has links of its own, so a monster may be
  // missing from one list and still be on the other.
  const listed = (sort: MonsterSortType): number[] => {
    const uids: number[] = [];
    let next = assetsMgr.getMonsterList(MapType.MAP_COMMON, sort);
    // The limit ends the loop if the links ever form a circle.
    for (; next && uids.length < 9; next = next.tail[sort] ?? null) {
      uids.push(next.getData()?.getUid() ?? 0);
    }
    return uids.sort();
  };
  const lists = () => [listed(MonsterSortType.POSITION), listed(MonsterSortType.HP)];
  expect(lists()).toEqual(Array(2).fill([5001, 5002, 5003, 5004]));
  first?.changeHP(100, 1001, null);
  battle.step(34);
  expect(lists()).toEqual(Array(2).fill([5002, 5003, 5004]));
  // Removed directly, without dying. The calls that follow would each normally re-sort a monster,
  // by health and by position, and must not link this one again.
  assetsMgr.delMonster(second ?? null, false);
  second?.changeHP(10, 1001, null);
  second?._setPixel(second.getPixel() - 100);
  expect(lists()).toEqual(Array(2).fill([5003, 5004]));
});

test("the sounds of a monster's abilities are loaded before they are used", async () => {
  const battle = await openBattle();
  addMonster(battle, { uid: 5100, skills: [6004] });
  battle.step(1000);
  // Asks the cache only, so the file has to be there already.
  expect(resources.cached('audios/fight/spell', 'audio')).toBeTruthy();
});
