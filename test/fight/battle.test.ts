/*
 * Runs a whole battle from server messages and checks what the client makes of them: decks,
 * monsters, plants, the clock, sounds and emojis. Each test opens a battle, feeds it messages or
 * calls, advances it where needed, and reads the result from the shared assetsMgr or the map's
 * nodes. Since that manager and the map outlive a single battle, several checks concern what is
 * carried over from one to the next.
 */
import { expect, onTestFinished, test, vi } from 'vitest';
import { Label, Sprite } from '../../engine';
import { AudioMgr } from '../../src/core/AudioMgr';
import { EventMgr } from '../../src/core/EventMgr';
import { SkillExtType } from '../../src/dataEnum/SkillEDataEnum';
import { ShopEvent } from '../../src/features/market/shop/ShopEvent';
import { ShopModel } from '../../src/features/market/shop/ShopModel';
import { assetsMgr } from '../../src/fight';
import { MapType } from '../../src/fight/enums';
import { EmojiTalk } from '../../src/fight/map/EmojiTalk';
import { SC10212, SC10217, SC10221, SC10243 } from '../../src/proto/ProtoMessages';
import { CAttrVO } from '../../src/proto/ProtoVO';
import { EDataUtil } from '../../src/util/EDataUtil';
import { PoolType } from '../../src/util/PoolType';
import { ServerTime } from '../../src/util/ServerTime';
import { battleMessage } from './battleMessage';
import { addPlant, BOSS } from './field';
import { openBattle } from './openBattle';

const { MAP_SELF, MAP_TARGET } = MapType;

/**
 * A side without a list for this kind counts as having none.
 */
const count = (side: MapType, kind: PoolType.TYPE_ROLE_LEV | PoolType.TYPE_ROLE_MONSTER) =>
  assetsMgr.getMapRoleTypeRoles(side, kind)?.length ?? 0;

test('a map opens with both decks, notifies the server, and closes', async () => {
  const battle = await openBattle();
  expect(battle.takeSent()).toContain(10202);
  const { TYPE_ROLE_LEV } = PoolType;
  expect([count(MAP_SELF, TYPE_ROLE_LEV), count(MAP_TARGET, TYPE_ROLE_LEV)]).toEqual([5, 5]);
  const { map } = battle;
  // Both parts are looked up anew at each call, so the same function serves before and after the
  // map is reused.
  const shown = () => [
    map.node.getComponentsInChildren(Sprite).find(({ node }) => node.name === 'bossFlagSprite')
      ?.frame?.path,
    map.node.getComponentsInChildren(Label).find(({ node }) => node.name === 'bossLabel')?.text,
  ];
  // The countdown is a point in server time, here 30 seconds ahead, not a duration.
  battle.receive(SC10217.of({ type: 1, bid: BOSS, round: 1, countdown: ServerTime.nowInt + 30 }));
  battle.step(500);
  expect(shown()).toEqual([expect.anything(), expect.stringMatching(/./)]);
  battle.close();
  expect([assetsMgr.getMapNode(), assetsMgr.dungId, map.node.live]).toEqual([null, 0, false]);
  // The closed map is used again for the next battle, so anything it still showed would appear
  // there.
  expect(await openBattle().then((again) => again.map)).toBe(map);
  // The next boss isn't known yet.
  expect(shown()).toEqual([undefined, '']);
});

test("the clock is set by a battle, but a delayed message doesn't set it back", async () => {
  ServerTime.init(5000, 8);
  await openBattle({ timestamp: 5030 });
  // A precision of -1 allows a difference of less than 5 seconds, so the clock can't pass for 5010
  // below.
  expect(ServerTime.nowInt).toBeCloseTo(5030, -1);
  await openBattle({ timestamp: 5010 });
  expect(ServerTime.nowInt).toBeCloseTo(5030, -1);
});

test('a call takes the next plant and a free cell', async () => {
  const battle = await openBattle();
  // Drops the messages sent while opening, so that the call's own is the only one left.
  battle.takeSent();
  assetsMgr.callPlant();
  const plants = assetsMgr.getMapRoleTypeRoles(MAP_SELF, PoolType.TYPE_ROLE_PLAY) ?? [];
  const [called] = plants.flatMap((plant) => plant?.getData() ?? []);
  // The first entry of the queue in the battle message has uid 1001 and the first plant of the
  // deck.
  expect([called?.getUid(), called?.getBid(), called?.lev]).toEqual([1001, 10101, 1]);
  expect(battle.takeSent()).toEqual([10203]);
  // The list holds the free cells, so the cell just taken must be gone from it.
  expect(assetsMgr._gridIndices).not.toContain(called?.gridId);
});

test('monsters enter on their side', async () => {
  const battle = await openBattle();
  const attr = Object.assign(new CAttrVO(), { hp_max: '100', mspd: 20000 });
  const monster = { bid: 101, hp: '100', type: 1, attr };
  // Realm 1 is the player's own and realm 2 the opponent's, so each side gets one monster.
  const mons = [
    { ...monster, realm: 1, tid: 5001 },
    { ...monster, realm: 2, tid: 5002 },
  ];
  battle.receive(SC10212.of({ mons }));
  battle.step(100);
  const { TYPE_ROLE_MONSTER } = PoolType;
  expect([count(MAP_SELF, TYPE_ROLE_MONSTER), count(MAP_TARGET, TYPE_ROLE_MONSTER)]).toEqual([
    1, 1,
  ]);
  expect(assetsMgr.getMonsterList(MAP_SELF)?.getData()?.getUid()).toBe(5001);
});

test('a new plant is heard, but not one in a battle that is resent', async () => {
  const battle = await openBattle();
  const heard = vi.spyOn(AudioMgr, 'playSoundByUrl');
  // The spy sits on a shared object. Restoring it here also works if an expectation fails.
  onTestFinished(() => heard.mockRestore());
  const { type, dung_id, dung_bid, roles } = battleMessage();
  const plants = [1, 2, 3].map((grid_id) => ({
    realm: 1,
    grid_id,
    tid: grid_id,
    bid: 10101,
    lev: 1,
  }));
  // This message repeats a running battle with its three plants, which have to stand there in full
  // size without a sound.
  battle.receive(SC10221.of({ type, dung_id, dung_bid, roles, plants }));
  battle.step(500);
  expect([assetsMgr.getPlayRole(3)?.node.scaleX, heard.mock.calls]).toEqual([1, []]);
  addPlant(battle, { cell: 4 });
  battle.step(500);
  expect(heard).toHaveBeenCalledOnce();
});

test('plants look evolved if their card is', async () => {
  const { roles } = battleMessage();
  const [card] = roles[0]?.base_plants ?? [];
  // Each battle message builds its own cards, so this change doesn't reach other tests. It
  // concerns the first card, 10101, and 10201 keeps its usual look.
  if (card) card.evo = 1;
  const battle = await openBattle({ roles });
  const looks = [10101, 10201].map((bid, i) => addPlant(battle, { cell: i + 1, bid })._rootURL);
  expect(looks).toEqual(['fight/evolved/1001', 'fight/model/1002']);
});

test('the server reports how often a plant has attacked', async () => {
  const battle = await openBattle();
  const plant = addPlant(battle, { cell: 3, uid: 777 });
  const ext = [{ key: SkillExtType.ATK_COUNT, val: 9 }];
  // The tid in the report is matched with the uid of the plant, 777.
  battle.receive(SC10243.of({ arr: [{ realm: 1, tid: 777, ext }] }));
  expect(plant).toMatchObject({ attkCount: 9 });
});

test('emojis bought during a battle can be sent at once', async () => {
  const { map } = await openBattle();
  const list = map.node.getComponentsInChildren(EmojiTalk)[0]?.node.child('emojiPanel');
  // The number is also required to be above zero below, as otherwise an unchanged list would pass.
  const sold = EDataUtil.getShopGoodStaticEData('buy_emoji_ids')?.length ?? 0;
  const before = list?.childCount ?? 0;
  ShopModel.getHighEmoji = true;
  EventMgr.emit(ShopEvent.BUY_EMOJI);
  // The flag belongs to the shared model, so it is reset before the expectation can fail.
  ShopModel.getHighEmoji = false;
  expect([sold > 0, list?.childCount]).toEqual([true, before + sold]);
});
