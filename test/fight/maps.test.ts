/*
 * Plays the map as a player would: dragging, merging and calling plants, losing the connection,
 * and using maps of several modes again. A finger is imitated on the nodes, server messages are
 * received by hand, and time moves on with battle.step. The outcome is read from the plants on
 * their cells and from the messages the client has sent, where 10205 goes out when plants merge.
 * Because takeSent is also used to throw away earlier messages, a test sees what came after its
 * preparations.
 */
import { expect, test, vi } from 'vitest';
import { Alignment, fitScreen } from '../../engine';
import { drag, finger, spotOf } from '../../engine/testing';
import { Config } from '../../src/Config';
import { ActionFlagType } from '../../src/dataEnum/FightSkillEnum';
import { assetsMgr, fightProtoMgr } from '../../src/fight';
import { MapType } from '../../src/fight/enums';
import { PlayRole } from '../../src/fight/roles/PlayRole';
import { MatchType } from '../../src/proto/codes';
import { protoLib } from '../../src/proto/ProtoLib';
import {
  SC10210,
  SC10211,
  SC10215,
  SC10216,
  SC10217,
  SC10224,
} from '../../src/proto/ProtoMessages';
import { gameUtil } from '../../src/util/gameUtil';
import { PoolType } from '../../src/util/PoolType';
import { prefabPool } from '../../src/util/PrefabPool';
import { OWN } from './battleMessage';
import { addPlant, plantOn } from './field';
import { type Battle, openBattle } from './openBattle';

const { MAP_SELF, MAP_TARGET } = MapType;
const DAISY = 10101;
const CACTUS = 10201;

/** The player's plants: kind and level by cell. */
function place(battle: Battle, plants: Record<number, [bid: number, lev: number]>): void {
  // Object keys are strings, so the cell has to be made a number again.
  for (const [cell, [bid, lev]] of Object.entries(plants)) {
    addPlant(battle, { cell: Number(cell), bid, lev });
  }
  // Until they have popped up.
  battle.step(800);
  // Throws away what was sent so far, so later checks see the messages of the drag alone.
  battle.takeSent();
}

/**
 * Gives the levels on these cells, in the order asked for. An empty cell and a hidden plant both
 * count as undefined.
 */
const kindsOn = (...cells: number[]) =>
  cells.map((cell) => {
    const plant = assetsMgr.getPlayRole(cell);
    return plant?.getVisible() ? plant.getData()?.lev : undefined;
  });

test.each([
  ['an equal plant: they merge', [DAISY, 1], { x: 0, y: 0 }, [undefined, 2]],
  ['just beside it: the nearest match is used', [DAISY, 1], { x: 50, y: -60 }, [undefined, 2]],
  ['another kind: it goes back', [CACTUS, 1], { x: 0, y: 0 }, [1, 1]],
  ['another level: it goes back', [DAISY, 2], { x: 0, y: 0 }, [1, 2]],
  ['far outside: it goes back', [DAISY, 1], { x: 0, y: -250 }, [1, 1]],
] as const)('a plant is dropped on %s', async (_where, [bid, lev], off, levels) => {
  const battle = await openBattle();
  place(battle, { 12: [DAISY, 1], 14: [bid, lev] });
  const plant = plantOn(12);
  const home = plant.node.position;
  // The offset is added to the middle of the target, so { x: 50, y: -60 } is a drop beside it.
  const to = spotOf(plantOn(14).node);
  drag(plant.node, { x: to.x + off.x, y: to.y + off.y });
  expect(kindsOn(12, 14)).toEqual(levels);
  // The message belongs to a merge: it must be there when cell 12 has become empty, and missing
  // when the plant went back.
  expect(battle.takeSent().includes(10205)).toBe(levels[0] === undefined);
  battle.step(300);
  if (levels[0] !== undefined) expect(plant.node.position).toEqual(home);
});

test.each([
  ['the system', () => finger.cancel()],
  ['a pause', () => assetsMgr.pauseFight(true)],
  [
    'the end of the battle',
    () => {
      assetsMgr.isEnd = true;
    },
  ],
])('%s ends the drag of a plant', async (_who, interrupt) => {
  const battle = await openBattle();
  place(battle, { 1: [DAISY, 1], 2: [DAISY, 1], 3: [CACTUS, 1] });
  const [plant, equal, other] = [plantOn(1), plantOn(2), plantOn(3)];
  const home = plant.node.position;
  finger.down(plant.node);
  finger.move(equal.node);
  // While a plant is held, those it can't merge with are masked. The equal one under the finger
  // stays clear.
  expect([equal.hasLevMask(), other.hasLevMask()]).toEqual([false, true]);
  interrupt();
  battle.step(300);
  expect([plant.node.position, other.hasLevMask()]).toEqual([home, false]);
  // The finger was still down during the interruption. Lifting it over the equal plant would merge
  // the two if the drag were still going on.
  finger.up(equal.node);
  expect(battle.takeSent()).not.toContain(10205);
});

test.each<[string, Parameters<typeof place>[1]]>([
  ['an empty cell', {}],
  ['another kind', { 13: [CACTUS, 1] }],
])('what is dropped on %s leaves the fitting plant next door alone', async (_, on) => {
  const battle = await openBattle();
  place(battle, { 11: [DAISY, 1], 14: [DAISY, 1], ...on });
  // The drop is 20 off the middle of cell 13, with the equal plant waiting on 14. A drop just
  // beside a plant can merge, as tested above, but here it is cell 13 that counts.
  const at = assetsMgr.getMapTypeNode(MAP_SELF)?.getPanelPosByGridIndex(13);
  drag(plantOn(11).node, { x: (at?.x ?? 0) + 20, y: at?.y ?? 0 });
  expect(kindsOn(11, 14)).toEqual([1, 1]);
});

test('a plant moving back reaches its cell, even if another is picked up meanwhile', async () => {
  const battle = await openBattle();
  place(battle, { 1: [DAISY, 1], 13: [CACTUS, 2], 15: [CACTUS, 1] });
  const { node } = plantOn(1);
  const home = node.position;
  // Different kinds don't merge, so the plant starts on its way back. After 20 ms it is still
  // moving when the next one is picked up.
  drag(node, spotOf(plantOn(15).node));
  battle.step(20);
  finger.down(plantOn(13).node);
  finger.up(spotOf(plantOn(13).node));
  battle.step(1000);
  expect(node.position).toEqual(home);
});

test("updates to a plant don't interrupt its drag, unless another plant takes its cell", async () => {
  const battle = await openBattle();
  place(battle, { 1: [DAISY, 1], 2: [DAISY, 1] });
  const [plant, equal] = [plantOn(1), plantOn(2)];
  const home = plant.node.position;
  finger.down(plant.node);
  finger.move(equal.node);
  const layer = plant.node.parent;
  // Sends the same plant again, with the same uid 101. It must stay under the finger, and in the
  // layer used for dragging.
  place(battle, { 1: [DAISY, 1] });
  expect([spotOf(plant.node), plant.node.parent]).toEqual([spotOf(equal.node), layer]);
  // Another uid means another plant, so the drag is over. The node is back on its cell without any
  // time passing.
  const other = { realm: 1, tid: 950, grid_id: 1, bid: CACTUS, lev: 1 };
  battle.receive(SC10211.of({ plants: [other] }));
  expect(plant.node.position).toEqual(home);
  finger.up(equal.node);
  expect(battle.takeSent()).not.toContain(10205);
});

test('calls are paid for at once, and outdated energy values from the server are ignored', async () => {
  const battle = await openBattle();
  const side = assetsMgr.getCharacterData();
  battle.map.onRollPlantHandler();
  battle.map.onRollPlantHandler();
  expect([side?.callTime, side?.sp]).toEqual([2, 90]);
  // This answers the first call, but two have been made, so its 500 would undo the second payment.
  // The next message has counted both calls, and its 95 is taken.
  battle.receive(SC10215.of({ realm: 1, sp: 500, call_time: 1 }));
  expect(side?.sp).toBe(90);
  battle.receive(SC10215.of({ realm: 1, sp: 95, call_time: 2 }));
  expect(side?.sp).toBe(95);
  expect(battle.map.spCostLabel.text).toBe(assetsMgr.getFightNumber(20));
});

test('anything created during matchmaking is used in the battle', async () => {
  const before = await openBattle();
  assetsMgr.unuse(false, true);
  before.step(50);
  assetsMgr.prepareBattle(MatchType.BATTLE_TYPE_AGAINST);
  // Preparation is spread over frames, so it gets 60 of them. The late update is run by hand in
  // each.
  for (let frame = 0; frame < 60; frame++) {
    before.step(20);
    gameUtil.stepLateUpdate();
  }
  const name = assetsMgr.getMapCls(MatchType.BATTLE_TYPE_AGAINST);
  // One map and eight plants are waiting. Opening the battle must take the map from there, which
  // leaves none.
  expect([prefabPool.size(name), prefabPool.size(PlayRole)]).toEqual([1, 8]);
  const battle = await openBattle();
  expect(prefabPool.size(name)).toBe(0);
  assetsMgr.callPlant();
  const plants = assetsMgr.getMapRoleTypeRoles(MAP_SELF, PoolType.TYPE_ROLE_PLAY) ?? [];
  expect(plants.some((plant) => plant?.getIsValid())).toBe(true);
  battle.step(100);
});

test('a bound plant stays where it is, and shakes', async () => {
  const battle = await openBattle();
  place(battle, { 12: [DAISY, 1] });
  const plant = plantOn(12);
  const home = plant.node.position;
  // This mask is what binds the plant.
  plant.setLevMask(true, ActionFlagType.BUFF_1013_MASK);
  finger.down(plant.node);
  battle.step(34);
  expect(plant.node.angle).not.toBe(0);
  // The finger moves far away, but the plant doesn't follow, and the shaking has ended by the next
  // check.
  finger.move({ x: 300, y: 300 });
  battle.step(400);
  expect([plant.node.position, plant.node.angle]).toEqual([home, 0]);
  finger.up({ x: 300, y: 300 });
});

test('a plant bound while being dragged goes back, wherever it is dropped', async () => {
  const battle = await openBattle();
  place(battle, { 12: [DAISY, 1], 14: [DAISY, 1] });
  const plant = plantOn(12);
  const home = plant.node.position;
  finger.down(plant.node);
  finger.move(plantOn(14).node);
  // The plant is bound in the middle of its drag, above an equal one. Without the mask, letting go
  // here would merge them.
  plant.setLevMask(true, ActionFlagType.BUFF_1013_MASK);
  finger.up(plantOn(14).node);
  battle.step(300);
  expect([plant.node.position, kindsOn(12, 14)]).toEqual([home, [1, 1]]);
  expect(battle.takeSent()).not.toContain(10205);
});

test("a plant that has been merged is gone, although the server hasn't confirmed it yet", async () => {
  const battle = await openBattle();
  place(battle, { 11: [DAISY, 1], 12: [DAISY, 1], 14: [DAISY, 1] });
  const [plant, merged] = [plantOn(11), plantOn(12)];
  // Noted before the drag, because the node leaves this place.
  const gap = spotOf(merged.node);
  drag(merged.node, spotOf(plantOn(14).node));
  expect([merged.getVisible(), battle.takeSent()]).toEqual([
    false,
    expect.arrayContaining([10205]),
  ]);
  // The server still reports a plant of level 2 as the base, and nothing about the merge. This
  // must not bring back the hidden plant.
  battle.receive(SC10210.of({ role_id: OWN, base_plants: [{ bid: DAISY, lev: 2 }] }));
  expect(merged.getVisible()).toBe(false);
  // Cell 12 looks empty now. The hidden plant there still has the right kind and level, but must
  // not be merged with; the one on 14 has risen to level 2 and doesn't fit either.
  drag(plant.node, gap);
  expect([plant.getVisible(), battle.takeSent().includes(10205)]).toEqual([true, false]);
});

test.each([
  ['onto another one', [0, 1]],
  ['beneath another one', [1, 0]],
] as const)('a plant is called and merged %s before the server has answered', async (_, order) => {
  const battle = await openBattle();
  place(battle, { 12: [DAISY, 1] });
  assetsMgr.callPlant();
  const plants = assetsMgr.getMapRoleTypeRoles(MAP_SELF, PoolType.TYPE_ROLE_PLAY) ?? [];
  // The called plant already has the uid that the answer below uses, so the answer refers to a
  // plant the client has shown before.
  const called = plants.find((plant) => plant?.getData()?.getUid() === 1001);
  if (!called) throw new Error('No plant was called');
  const cell = called.getData()?.gridId ?? 0;
  const cells = [cell, 12];
  battle.step(800);
  // The order picks which of the two is dragged: [0, 1] moves the called plant onto cell 12, [1,
  // 0] moves the plant from 12 onto the called one.
  const [from, to] = order.map((i) => cells[i] ?? 0) as [number, number];
  drag(plantOn(from).node, spotOf(plantOn(to).node));
  const answer = { realm: 1, tid: 1001, grid_id: cell, bid: DAISY, lev: 1 };
  expect(kindsOn(from, to)).toEqual([undefined, 2]);
  // The late answer describes the called plant as it was, on its own cell with level 1. Taking it
  // at its word would undo the merge.
  battle.receive(SC10211.of({ plants: [answer] }));
  expect(kindsOn(from, to)).toEqual([undefined, 2]);
});

test('if the server is silent, a weak connection is shown first, then the battle is given up', async () => {
  const battle = await openBattle();
  const lost = vi.spyOn(assetsMgr, 'showDisconnectTips').mockReturnValue();
  const { map } = battle;
  const icon = map.node.find('disconnectNode');
  battle.step(1000);
  // The silence is measured from this message: no icon after 1.4 seconds, the icon after 2.1, no
  // end after 9.1, but the end after 10.6.
  battle.receive(new SC10224());
  battle.step(1400);
  expect(icon?.active).toBe(false);
  battle.step(700);
  expect(icon?.active).toBe(true);
  battle.step(7000);
  expect(lost).not.toHaveBeenCalled();
  battle.step(1500);
  expect(lost).toHaveBeenCalledOnce();
  battle.takeSent();
  // Once the battle is given up, the client has to stop sending 10224 as well.
  battle.step(2000);
  expect(battle.takeSent()).not.toContain(10224);
  lost.mockRestore();
});

test('the start of a battle is announced once, even if the round is sent again', async () => {
  const battle = await openBattle();
  const banner = battle.map.node.find('tipBgNode');
  const heights = [1, 2].map(() => {
    // The same round is sent twice. One second later the banner is open the first time and closed
    // the second; the 4 seconds after that let it close in between.
    battle.receive(SC10217.of({ type: 2, bid: 101, round: 1, countdown: 2e9 }));
    battle.step(1000);
    const height = banner?.scaleY;
    battle.step(4000);
    return height;
  });
  expect(heights).toEqual([1, 0]);
});

test('a lost connection is retried every three seconds while the map stays open', async () => {
  const battle = await openBattle();
  const connect = vi.spyOn(fightProtoMgr, 'connectSocket').mockReturnValue();
  // A failed send is how the client learns that the connection is lost. The mocked connectSocket
  // keeps it from really connecting.
  const send = vi.spyOn(protoLib, 'send').mockReturnValue(false);
  const veil = battle.map.node.find('disconnectRootNode');
  battle.step(7000);
  expect([veil?.active, connect.mock.calls.length]).toEqual([true, 2]);
  send.mockReturnValue(true);
  // Longer than the three seconds between attempts, so a retry that hadn't stopped would raise the
  // count to 3.
  battle.step(4000);
  expect([veil?.active, connect.mock.calls.length]).toEqual([false, 2]);
  vi.restoreAllMocks();
});

test.each([
  ['versus', 2, { type: MatchType.BATTLE_TYPE_AGAINST }],
  ['co-op', 2, { type: MatchType.BATTLE_TYPE_COORDINATION }],
  ['adventure', 1, { type: MatchType.BATTLE_TYPE_ADVENTURE, risk_id: 3, map_bid: 4 }],
  ['union dungeon', 1, { type: MatchType.BATTLE_TYPE_CHAIN, risk_id: 1, map_bid: 2 }],
])(
  'the map for %s shows lives, and can be reused for a second battle',
  async (_mode, sides, values) => {
    // The second round repeats everything after the first battle was closed, so anything left over
    // on a reused map would show.
    for (let round = 0; round < 2; round++) {
      const battle = await openBattle(values);
      const { map } = battle;
      battle.receive(SC10217.of({ type: 1, bid: 101, round: 1 }));
      battle.receive(SC10216.of({ realm: 1, hp: 2 }));
      battle.step(200);
      // With 2 lives left, the third of the three hearts is grey.
      const hearts = map.getTypeNode(MAP_SELF)?._hp.map((heart) => heart._isGray);
      expect(hearts).toEqual([false, false, true]);
      const path = assetsMgr.getMap(MAP_SELF, 0);
      expect(path?.getTotalPixel()).toBeGreaterThan(500);
      assetsMgr.callPlant();
      const plants = assetsMgr.getMapRoleTypeRoles(MAP_SELF, PoolType.TYPE_ROLE_PLAY) ?? [];
      const [plant] = plants.filter((each) => each !== null && each !== undefined);
      // Goes the other way round: from where the plant stands on the screen back to a cell, which
      // must be the one in its data.
      const place = plant && map.getTypeNode(MAP_SELF)?.getSelectGridIndex(plant.node.toWorld());
      expect(place).toBe(plant?.getData()?.gridId);
      // Without a plant, both sides above would be undefined and equal. This makes that case fail.
      expect(place).toBeGreaterThan(0);
      expect([MAP_SELF, MAP_TARGET].filter((side) => map.getTypeNode(side))).toHaveLength(sides);
      battle.close();
    }
  },
);

test('cards stay in their slots when the screen is rotated, after a battle on another map', async () => {
  // The latest map is the last to be told the new size.
  await openBattle();
  await openBattle({ type: MatchType.BATTLE_TYPE_COORDINATION });
  const { map } = await openBattle();
  for (const [width, height, top] of [
    [390, 844, 50],
    [1024, 768, 0],
    [720, 1280, 0],
  ] as const) {
    // The new size has to be in Config before the screen is fitted to it.
    Config.init({ width, height });
    fitScreen(width, height);
    expect(map.node.find('bossBar')?.getComponent(Alignment)?.top).toBe(top);
    for (const side of [MAP_SELF, MAP_TARGET]) {
      const cards = assetsMgr.getMapRoleTypeRoles(side, PoolType.TYPE_ROLE_LEV) ?? [];
      const slots = map.getTypeNode(side)?.roleNodes.slice(0, cards.length);
      // Two empty lists would be equal, so there must be cards to compare.
      expect(cards.length).toBeGreaterThan(0);
      expect(cards.map((card) => card?.node.toWorld())).toEqual(slots?.map((s) => s.toWorld()));
    }
  }
});
