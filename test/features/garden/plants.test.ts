/*
 * Plays the plant collection, the deck, the battlefields and plant purchases in a running game.
 * Tests send requests through the client's controllers or tap nodes, step the game so that answers
 * and windows can arrive, then compare the client's models, the words on screen and the server's
 * record of the player. A test starts from a new entry, and the helpers read the shared `game`
 * when they are called, so they work only once it has been set. Changes made straight on the
 * server's player stay unknown to the client until something sends them, which is why such edits
 * are followed by a request, a gain or an unlock message.
 */
import { beforeEach, expect, test } from 'vitest';
import { stoneId } from '../../../assets/data/plants';
import { searched } from '../../../server/battle/modes';
import { tellEvolutionChests } from '../../../server/features/garden/fossil';
import { gardenOf } from '../../../server/garden';
import { give } from '../../../server/rewards';
import { sendUnlocks } from '../../../server/unlocks';
import { MatchType } from '../../../src/proto/codes';
import { SC10303 } from '../../../src/proto/ProtoMessages';
import { enterMode, fightOn, leaveResult, win } from '../../game/fighting';
import { Game } from '../../game/Game';

/**
 * A plant's level is part of its id: the group is the id at level 1, and each level adds one.
 * BLOSSOM + 1 is 10102, level 2, and 10501 + 6 is level 7.
 */
const [BLOSSOM, CACTUS, PEPPER, PEA] = [10101, 10201, 10301, 11001];

let game: Game;
beforeEach(async () => {
  game = await Game.enterAnew(game);
});

const deck = () => game.modules.PlantModel.getGroups(1);
const levels = () => game.words(game.find('FightMain/deck'));
/**
 * A slot that has no `ready` node yields undefined, not false, so a missing mark cannot pass for a
 * hidden one.
 */
const ready = () =>
  game.find('FightMain/deck/slots').children.map((slot) => slot.child('ready')?.active);
const toast = () => game.text('Canvas/Message');

test('a plant levels up for cards and gold; without enough cards it says so', () => {
  const { PlantController, PlantModel, UIID, uiManager } = game.modules;
  expect([PlantModel.canUpgrade(BLOSSOM), PlantModel.canUpgrade(PEPPER)]).toEqual([true, false]);
  // The number is copied before the upgrade, because the assets are read again afterwards to find
  // the 50 that were paid.
  const { gold } = game.player.assets;
  PlantController.plantUpgrade(BLOSSOM);
  game.step(200);
  expect(PlantModel.getPlant(BLOSSOM)).toMatchObject({ bid: BLOSSOM + 1, num: 2 });
  expect(game.player.assets.gold).toBe(gold - 50);
  expect(levels()).toEqual(['2级', '1级', '1级', '1级', '1级']);
  uiManager.close(UIID.UIPlantUpgrade);

  PlantController.plantUpgrade(PEPPER);
  game.step(200);
  // The id carries the level, so an unchanged id means that PEPPER is still at level 1.
  expect(PlantModel.getPlant(PEPPER)?.bid).toBe(PEPPER);
  expect(toast()).toMatch(/卡片不足|Not enough cards/);
});

test("the main view's deck marks what can level up, and leads there", () => {
  const { PlantController, UIID, uiManager } = game.modules;
  expect(ready()).toEqual([true, false, false, false, false]);
  // Levelling up uses BLOSSOM's cards, so its mark must be gone when the deck is read again below.
  PlantController.plantUpgrade(BLOSSOM);
  game.untilOpen('UIPlantUpgrade');
  uiManager.close(UIID.UIPlantUpgrade);
  // Five cards are enough for CACTUS, which moves the mark from the first slot to the second.
  give(game.player, [[CACTUS, 5]]);
  game.takeGains();
  expect(ready()).toEqual([false, true, false, false, false]);
  // Tapping a single slot opens that plant's window, while the tap on the whole row further down
  // leads to the deck page.
  game.modules.tapNode(game.find('FightMain/deck/slots/slot2'));
  game.untilOpen('UIPlantTip');
  game.until('the next level', () => game.find('PlantTip/upgradeBtn/ready').live);
  uiManager.close(UIID.UIPlantTip);
  game.tap('FightMain/deck/slots');
  game.step(1000);
  expect(game.find('PlantMain/battleDeck').live).toBe(true);
});

test('plants in a deck swap places, and a new one replaces another', () => {
  const { PlantController } = game.modules;
  // PEPPER is already in the deck at index 2, so it trades places with BLOSSOM at index 0 and
  // nothing drops out.
  PlantController.plantBattle(PEPPER, 0);
  game.step(200);
  expect(deck()).toEqual([PEPPER, CACTUS, BLOSSOM, 10401, 10501]);
  // PEA is not in the deck yet, so CACTUS at index 1 has to leave it.
  PlantController.plantBattle(PEA, 1);
  game.step(200);
  expect(deck()).toEqual([PEPPER, PEA, BLOSSOM, 10401, 10501]);
  // The player doesn't own this plant yet.
  PlantController.plantBattle(13201, 1);
  // Sends a whole deck directly, with one plant five times. The refusal must leave the deck as it
  // was and explain itself in a message.
  PlantController.send10508([PEA, PEA, PEA, PEA, PEA]);
  game.step(200);
  expect(deck()).toEqual([PEPPER, PEA, BLOSSOM, 10401, 10501]);
  expect(toast()).toMatch(/重复|only once/);
});

test('battlefields: bought ones are owned, and one is in use', () => {
  const { PlantModel, SkinController } = game.modules;
  expect([PlantModel.getActiveSkins(), PlantModel.skinID]).toEqual([[101], 101]);
  game.player.assets.diamond = 900;
  // Both requests go out before any step, so using 105 relies on the purchase being handled first.
  SkinController.send10505(105);
  SkinController.skinUse(105);
  game.step(300);
  expect([PlantModel.getActiveSkins(), PlantModel.skinID]).toEqual([[101, 105], 105]);
  // 880 of the 900 diamonds were paid, and 101 drops to status 1, which is owned but not in use.
  expect([game.player.assets.diamond, PlantModel.getSkin(101)?.status]).toEqual([20, 1]);

  // With 20 diamonds left the purchase fails, and the message has to name the price.
  SkinController.skinBuy(103);
  game.step(100);
  expect(toast()).toContain('600');
});

test('a battlefield shows its price until it is owned, and its bonus', async () => {
  const { PlantSkinItem } = await import('../../../src/features/garden/battlefield/PlantSkinItem');
  const { resLoader } = await import('../../../src/core/resLoader');
  const { PlantModel } = game.modules;
  // The prefab is requested and given time to load before a cell is created from it.
  resLoader.loadRes('ui/prefabs/plant/PlantSkinItem', 'prefab');
  game.step(100);
  const cell = PlantSkinItem.create(game.find('Canvas'));
  // Reads the price, the shade and the lock together, as the three of them appear and disappear
  // with ownership.
  const state = () => [cell.asset, cell.shade, cell.lock.node].map(({ active }) => active);
  cell.init(103);
  expect([state(), cell.isNotUsed()]).toEqual([[true, true, true], false]);
  expect(cell.baojiNum.text).toMatch(/^\+[\d.]+%$/);
  // Changes just the model; the cell keeps its old look until it is told to update.
  PlantModel.updateSkin(103, 1, false);
  // The cell shows 103, so an update for 105 must not touch it, even though 103 is owned by now.
  cell.updateView(105);
  expect(state()).toEqual([true, true, true]);
  cell.updateView(103);
  expect([state(), cell.isNotUsed()]).toEqual([[false, false, false], true]);
});

/** Opens the window of a plant that has just been gained. */
function openPlant(
  group: number,
  state: Partial<{ bid: number; num: number; evolved: number }> = {},
) {
  const { PlantController, UIID, uiManager } = game.modules;
  const plant = gardenOf(game.player).plants.get(group);
  // Edits the server's own plant object. If the player lacks the plant, the changes go into a
  // throwaway object and the function returns undefined.
  Object.assign(plant ?? {}, state);
  // Asks for the plants again, since the client has not heard of the edit above.
  PlantController.send10500();
  game.step(200);
  uiManager.open(UIID.UIPlantTip, { group, direction: true });
  game.untilOpen('UIPlantTip');
  game.step(600);
  // This is the server's object, so callers can read its level and evolution after later requests.
  return plant;
}

const said = (path = 'PlantTip') => game.words(game.find(path));
/**
 * The second text under the attributes is the attack; the one after it is the gain from the next
 * level.
 */
const attack = () => said('attrsNode')[1];
const close = (...views: ('UIPlantTip' | 'UIPlantSource' | 'UIPlantDirBuy')[]) => {
  for (const view of views) game.modules.uiManager.close(game.modules.UIID[view]);
};

test("a plant's window shows the cost and effect of a level; two taps pay once, then the level is celebrated", () => {
  const SUNNY = 10601;
  const plant = openPlant(SUNNY, { num: 5 });
  game.player.assets.gold = 1000;
  // Two more points are needed for player level 2.
  game.player.exp = 16;
  expect(said('upgradeBtn')).toEqual(['升级', '75']);
  const [now, gain] = said('attrsNode').slice(1, 3).map(Number);
  game.tap('PlantTip/upgradeBtn');
  // No step lies between the two taps, so the second comes before the first is answered. Gold must
  // go from 1000 to 925 and no lower.
  game.tap('PlantTip/upgradeBtn');
  game.untilOpen('UIPlantUpgrade');
  // The values start to grow soon.
  game.step(100);
  expect([plant?.bid, game.player.assets.gold]).toEqual([SUNNY + 1, 925]);
  // The value is caught before it has grown: it still shows the old attack, with the gain beside
  // it.
  expect(said('PlantUpgrade')).toEqual(expect.arrayContaining(['2级', String(now), `+${gain}`]));
  game.step(500);
  game.tap('PlantUpgrade/dim');
  game.step(600);
  expect(game.views()).not.toContain('UIPlantUpgrade');
  expect(said('LevUpView')).toContain('2');
  game.tap('LevUpView/win');
  expect(attack()).toBe(String(Number(now) + Number(gain)));
  close('UIPlantTip');
});

test('bonuses for all plants are included in the attributes shown', () => {
  const HURT = 15;
  openPlant(10401);
  const before = Number(attack());
  close('UIPlantTip');
  const { PlantModel } = game.modules;
  const { attr } = PlantModel;
  // Guards the comparison below: an attack of 0 would pass it without any bonus, as 0 × 1.5 is
  // still 0.
  expect(before).toBeGreaterThan(9);
  // Keeps the bonuses already there and adds one of 500,000, which counts as 50%: an attack of 10
  // would show as 15.
  PlantModel.updateAttr([...(attr ?? []), { key: HURT, val: 500_000 }]);
  game.modules.uiManager.open(game.modules.UIID.UIPlantTip, { bid: 10401 });
  game.untilOpen('UIPlantTip');
  game.step(600);
  expect(Number(attack())).toBe(Math.round(before * 1.5));
  close('UIPlantTip');
});

test('a plant evolves from level 7 on with its stone; without one, the button leads to the chests', () => {
  const TULIP = 10501;
  // Returns the server's evolved value, whether the window is still open after the button, and the
  // panel's words. The words are read before the button is pressed, so they show the offer and not
  // its outcome.
  const evolve = (state: { bid: number }) => {
    const plant = openPlant(TULIP, state);
    game.tap('PlantTip/evolution');
    game.step(600);
    const shown = said('evolutionPanel');
    game.tap('PlantTip/upBtn');
    game.step(600);
    return [plant?.evolved, game.views().includes('UIPlantTip'), ...shown];
  };
  // TULIP + 5 is level 6, one short, so the panel names the required level and pressing the button
  // changes nothing.
  expect(evolve({ bid: TULIP + 5 })).toEqual(
    expect.arrayContaining([0, true, '植物达到7级开启进化', '0/1', '植物进化']),
  );
  close('UIPlantTip');
  // Level 7 is reached but the stone is missing. The button now offers to lead on, yet the window
  // stays and a message appears, because the chests are not open to this player.
  expect(evolve({ bid: TULIP + 6 })).toEqual(expect.arrayContaining([0, true, '前往']));
  expect(toast()).toContain('进化');
  close('UIPlantTip');
  // Opens the chests on the server and tells the client, so the same button can now leave the
  // window for them.
  game.player.assets.max_score = 700;
  sendUnlocks(game.player);
  tellEvolutionChests(game.player);
  expect(evolve({ bid: TULIP + 6 })).toEqual(expect.arrayContaining([0, false, '前往']));
  game.untilOpen('UIJumpGuide');
  expect(game.find('PlantMain/fossilDeck').live).toBe(true);
  // One stone completes the count to 1/1, and the same press now evolves the plant.
  give(game.player, [[stoneId(5), 1]]);
  game.takeGains();
  expect(evolve({ bid: TULIP + 6 })).toEqual(expect.arrayContaining([1, true, '1/1', '植物进化']));
  expect(said('PlantUpgrade')).toEqual(
    expect.arrayContaining(['已进化', expect.stringMatching(/^\+\d/)]),
  );
  game.tap('PlantUpgrade/dim');
  game.step(600);
  expect(said()).toContain('终极合成');
  expect(game.find('PlantTip/tabs').live).toBe(false);
  close('UIPlantTip');
});

test('arrows page through the collection; the last level and plants still to be found have no price', () => {
  const CACTUS_TOP = 10212;
  game.player.assets.max_score = 700;
  sendUnlocks(game.player);
  openPlant(CACTUS, { bid: CACTUS_TOP });
  expect([said('upgradeBtn'), game.find('PlantTip/reward').live]).toEqual([['Max'], false]);
  // Two steps left and two right: the third name repeats the first, and the fourth is the starting
  // plant, which makes three different names in four taps.
  const names = ['left', 'left', 'right', 'right'].map((arrow) => {
    game.tap(`PlantTip/${arrow}`);
    game.step(600);
    return game.text('PlantTip/plantName');
  });
  expect(names[2]).toBe(names[0]);
  expect(new Set(names).size).toBe(3);
  close('UIPlantTip');

  // This plant is not owned, so the window offers a way to find it in place of a level and its
  // price.
  game.modules.uiManager.open(game.modules.UIID.UIPlantTip, { bid: 12401 });
  game.untilOpen('UIPlantTip');
  game.step(600);
  expect(game.find('PlantTip/upgradePanel').live).toBe(false);
  game.tap('PlantTip/findBtn');
  game.untilOpen('UIPlantSource');
  expect(said('PlantSourceView/ways')).toEqual([
    '对战宝箱',
    '前往',
    '商店购买',
    '前往',
    '赛季奖励',
    '前往',
  ]);
  game.tapText('前往');
  game.step(600);
  expect(game.views().filter((view) => view.startsWith('UIPlant'))).toEqual([]);
});

test('a plant on sale is paid for once; without enough diamonds it says so', () => {
  const [RICE, ROSE] = [13201, 12401];
  const { UIID, uiManager } = game.modules;
  const buy = (bid: number, diamond: number) => {
    // Tops the player up, or takes away, by the difference, so that the balance is exactly
    // `diamond` before the purchase.
    give(game.player, [[1, diamond - game.player.assets.diamond]]);
    game.step(300);
    uiManager.open(UIID.UIPlantDirBuy, { bid, grey: true });
    game.untilOpen('UIPlantDirBuy');
    const [, price] = said('PlantDirBuyView').slice(-2);
    game.step(1000);
    game.tap('PlantDirBuyView/buyBtn');
    game.step(300);
    return [price, game.player.assets.diamond, game.views().includes('UIPlantDirBuy')];
  };
  // One diamond short of 200: nothing is paid and the window stays open.
  expect(buy(RICE, 199)).toEqual(['200', 199, true]);
  expect(said('Canvas/Message').join()).toMatch(/钻石不足/);
  close('UIPlantDirBuy');
  // 100 less the price of 80 leaves 20, and the window closes by itself.
  expect(buy(ROSE, 100)).toEqual(['80', 20, false]);
  game.takeGains();
  expect(game.modules.PlantModel.hasPlant(ROSE)).toBe(true);
});

test('a level whose answer was lost with the connection shows in the open window', () => {
  const { UIID, uiManager } = game.modules;
  const { sockets } = game.network;
  const TULIP = 10501;
  give(game.player, [
    [TULIP, 4000],
    [2, 9000],
  ]);
  game.takeGains();
  uiManager.open(UIID.UIPlantTip, { bid: TULIP, group: TULIP });
  game.untilOpen('UIPlantTip');
  game.step(300);
  const price = () => game.text('PlantTip/upgradeBtn/price');
  const before = price();
  // With this delay the request needs 100 to arrive, so a drop after 150 hits the answer on its
  // way back: the server has raised the level, but the client was not told.
  sockets.latency = 100;
  game.tap('PlantTip/upgradeBtn');
  game.step(150);
  sockets.connections.at(-1)?.drop();
  sockets.latency = 0;
  // Leaves time to connect again and to learn the new level, which shows as a higher price for the
  // next one.
  game.step(3000);
  expect(game.views()).not.toContain('UIPlantUpgrade');
  expect(Number(price())).toBeGreaterThan(Number(before));
  uiManager.close(UIID.UIPlantTip);
});

test('a new level is announced over the main view, and to no other player', () => {
  const { assetsMgr, RoleModel, UIID, uiManager } = game.modules;
  // Each call moves the game on by 1000 before looking, so two calls in a row also measure a
  // delay.
  const seen = () => {
    game.step(1000);
    return game.views().includes('UILevUp');
  };
  const upgrade = () => {
    uiManager.open(UIID.UIPlantUpgrade, { bid: BLOSSOM, new_bid: BLOSSOM });
    game.untilOpen('UIPlantUpgrade');
  };
  upgrade();
  // The level is waiting for the upgrade window to close when the connection is lost; it must not
  // be announced over the disconnect notice.
  RoleModel.levUp = true;
  assetsMgr.showDisconnectTips();
  game.untilOpen('UITopNotify');
  game.tap('Notify/confirmBtn');
  expect(seen()).toBe(false);
  // Another player enters while the flag from before may still be waiting. Closing an upgrade
  // window must not announce it to them.
  game.enter('Violet', 'Violet');
  upgrade();
  uiManager.close(UIID.UIPlantUpgrade);
  expect(seen()).toBe(false);
  upgrade();
  RoleModel.levUp = true;
  uiManager.close(UIID.UIPlantUpgrade);
  expect(seen()).toBe(true);
  uiManager.close(UIID.UILevUp);
  // The answer that opens the plant's window was lost.
  game.player.send(SC10303.of({ exp: 0, real_lev: (RoleModel.lev ?? 0) + 1 }));
  // No window opens to trigger the announcement, so it comes after a wait: not within the first
  // 1000, but within the second.
  expect(seen()).toBe(false);
  expect(seen()).toBe(true);
});

test('a new level is announced after a battle that began before it could be', () => {
  const { RoleModel, UIID, uiManager } = game.modules;
  // The upgrade window and the new level arrive just before a battle starts, which leaves no
  // moment to announce it over the main view.
  uiManager.open(UIID.UIPlantUpgrade, { bid: BLOSSOM, new_bid: BLOSSOM });
  game.player.send(SC10303.of({ exp: 0, real_lev: (RoleModel.lev ?? 0) + 1 }));
  game.untilOpen('UIPlantUpgrade');
  const mode = searched.get(MatchType.BATTLE_TYPE_AGAINST);
  if (mode) enterMode(game, mode);
  win(game);
  fightOn(game, false);
  leaveResult(game);
  game.untilOpen('UILevUp');
});
