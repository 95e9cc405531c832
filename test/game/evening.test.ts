/*
 * Plays one long evening on a single account, then restarts server and client and checks that
 * everything is still there. The helpers share the variable `game` and each carries out one errand
 * through the views, starting where the one before has left the client, so their order in the test
 * matters. `possessions` takes the snapshot that is compared before and after the restart. A last
 * battle shows that the raised plant, the changed deck and the chosen battlefield are used there
 * as well.
 */
import { expect, test } from 'vitest';
import type { Node } from '../../engine';
import { gain } from '../../server/assets';
import { give } from '../../server/rewards';
import { sendUnlocks } from '../../server/unlocks';
import { MapType } from '../../src/fight/enums';
import { PoolType } from '../../src/util/PoolType';
import { battleOf, leaveResult, sideOf, untilIn } from './fighting';
import { Game } from './Game';

const [BLOSSOM, BLOSSOM_STONE] = [10101, 6002];
const BEGINNER_DECK = [BLOSSOM, 10201, 10301, 10401, 10501];
const [KEYS, FRAGMENTS, FRAME, BATTLEFIELD] = [6000, 7001, 50202, 105];
const HURT = 15;

/**
 * Assigned again after the restart, so the helpers always act on the current client.
 */
let game: Game;

/**
 * The index counts only live children, so hidden ones don't shift it.
 */
const tapPart = (path: string, index: number) =>
  game.modules.tapNode(game.find(path).children.filter(({ live }) => live)[index] as Node);

/** Taps each one as soon as it is there. */
function tapThrough(...steps: readonly (readonly [view: string, path: string])[]): void {
  // The 600 ms give a view that has just opened time to settle before it is tapped. The path is
  // then awaited separately, since a part may appear later than its view.
  for (const [view, path] of steps) {
    game.untilOpen(view);
    game.step(600);
    game.until(path, () => game.find(path).live);
    game.tap(path);
  }
  game.step(600);
}

function winCards(): void {
  const { PlantModel } = game.modules;
  // The sum over all plants, because it doesn't matter which cards the chest holds.
  const cards = () => [...PlantModel.plants2.values()].reduce((sum, { num }) => sum + num, 0);
  const before = cards();
  game.tap('FightMain/fightNode/startBtn');
  untilIn(game);
  game.step(2000);
  const other = battleOf(game).sides.find((side) => side !== sideOf(game));
  // The opponent gives up, so the player wins at once and gets the chest that is opened below.
  if (other) battleOf(game).giveUp(other);
  game.untilOpen('UIResultPVP');
  leaveResult(game);
  tapPart('FightMain/boxLayout', 0);
  tapThrough(['UIBoxGain', 'BoxGain/box'], ['UIBoxGain', 'BoxGain/okNode']);
  expect(cards()).toBeGreaterThan(before);
}

/** What takes others weeks. */
function comeSomeWay(): void {
  // The score is raised first, so that `sendUnlocks` already finds the new one on the player.
  gain(game.player, { max_score: 2500 });
  sendUnlocks(game.player);
  give(game.player, [
    [1, 900],
    [2, 100_000],
    [BLOSSOM, 200],
    [BLOSSOM_STONE, 1],
    [KEYS, 5],
    [FRAGMENTS, 8],
    [FRAME, 1],
  ]);
  game.takeGains();
  tapThrough(['UIRewardPanel', 'RewardPanel/confirmBtn']);
}

function raiseUntilEvolved(): void {
  const celebrate = () => {
    tapThrough(['UIPlantUpgrade', 'PlantUpgrade/dim']);
    // This view doesn't follow every upgrade. Listing it among the steps would wait for it in
    // vain.
    if (game.views().includes('UILevUp')) tapThrough(['UILevUp', 'LevUpView/win']);
  };
  tapPart('PlantMain/battleDeck/items', 0);
  // Six upgrades, from level 1 to level 7, and only then the evolution.
  for (let level = 1; level < 7; level++) {
    tapThrough(['UIPlantTip', 'PlantTip/upgradeBtn']);
    celebrate();
  }
  tapThrough(['UIPlantTip', 'PlantTip/evolution'], ['UIPlantTip', 'PlantTip/upBtn']);
  celebrate();
  game.tap('PlantTip/closeNode');
}

/** Puts the rarest plant that isn't in any deck yet into the last slot of the second one. */
function fillSecondDeck(): void {
  game.modules.tapNode(game.find('PlantMain/groups').children[2] as Node);
  game.step(1000);
  tapPart('PlantMain/collectItems/label', 0);
  tapThrough(['UIPlantTip', 'PlantTip/useBtn']);
  game.untilOpen('UIPlantMainReplace');
  // The fifth slot, as the index starts at 0. The other four keep the beginner's plants, which the
  // test relies on.
  const slot = game.find('PlantMain/battleDeck/items').children[4] as Node;
  game.modules.drag(game.find('PlantMainReplace/itemNode'), slot);
  game.step(500);
}

function setGem(): void {
  game.tap('PlantMain/gemEntry');
  tapThrough(
    ['UIGemMain', 'GemMain/gemBase1/GemItem'],
    ['UIGemTips', 'GemTips/btn2'],
    ['UIGemTips', 'GemTips/closeNode'],
    ['UIGemMain', 'GemMain/closeNode'],
  );
}

function openEvolutionChest(): void {
  // The label means "evolution potion" and switches the plant view to the list whose first entry
  // is opened next.
  game.tapText('进化药剂');
  tapPart('PlantMain/fossilDeck/items', 0);
  tapThrough(
    ['UIFossilBox', 'FossilBox/open'],
    ['UIBoxGain', 'BoxGain/box'],
    ['UIBoxGain', 'BoxGain/okNode'],
    ['UIFossilBox', 'FossilBox/closeNode'],
  );
}

function buyBattlefield(): void {
  game.tapText('战场皮肤');
  game.step(1000);
  // The fourth of those not yet owned, which the test expects to be `BATTLEFIELD`.
  tapPart('PlantSkinMain/notCollectItems', 3);
  tapThrough(
    ['UICostTip', 'CostTip/confirmBtn'],
    ['UIObtainPlantSkin', 'ObtainPlantSkin/confirmBtn'],
    ['UIRewardPanel', 'RewardPanel/confirmBtn'],
  );
  game.tapText('使用');
}

function wearFrame(): void {
  game.tap('Main/headNode');
  tapThrough(['UIPersonalInfo', 'adornBtn'], ['UIHeadAdorn', 'HeadAdornInfo/tab2']);
  tapPart('HeadAdornInfo/listView/content', 1);
  tapThrough(['UIHeadAdorn', 'HeadAdornInfo/btnNode'], ['UIHeadAdorn', 'HeadAdornInfo/closeNode']);
  game.modules.uiManager.close(game.modules.UIID.UIPersonalInfo);
}

/**
 * Assets, plant and stones are copied, so later changes to the models' own objects can't alter a
 * snapshot taken before.
 */
function possessions() {
  const { FossilModel, PlantModel, RoleModel } = game.modules;
  return {
    assets: { ...RoleModel.asset },
    plant: { ...PlantModel.getPlant(BLOSSOM) },
    deck: PlantModel.groupID,
    decks: [PlantModel.getGroups(1), PlantModel.getGroups(2)],
    battlefield: PlantModel.skinID,
    frame: RoleModel.headAdorn?.get(2),
    bonuses: PlantModel.attr,
    stones: new Map(FossilModel.fossilArr),
  };
}

test('an evening: what was won, raised, set and bought is there the next day, and in battle', async () => {
  game = await Game.enter();
  winCards();
  comeSomeWay();
  game.tap('Main/ui_plant');
  game.step(1500);
  raiseUntilEvolved();
  fillSecondDeck();
  setGem();
  openEvolutionChest();
  buyBattlefield();
  game.tap('Main/ui_fight');
  game.step(1000);
  wearFrame();

  const evening = possessions();
  // Should the slot be missing, the 0 would pass the next check, but the comparison of the decks
  // after it would fail.
  const rarest = evening.decks[1]?.[4] ?? 0;
  expect(BEGINNER_DECK).not.toContain(rarest);
  // A plant's `bid` rises with its level, from 10101 at level 1 to 10107 at level 7, while the
  // decks go on listing the 10101 of level 1.
  expect(evening).toMatchObject({
    plant: { bid: BLOSSOM + 6, evolved: 1 },
    deck: 2,
    decks: [BEGINNER_DECK, [...BEGINNER_DECK.slice(0, 4), rarest]],
    battlefield: BATTLEFIELD,
    frame: FRAME,
  });
  expect(evening.bonuses).toContainEqual({ key: HURT, val: 4000 });

  // The server restarts as well, so the comparison covers what it has kept beyond its own run, and
  // not just what it had in memory.
  await game.restartServer();
  game = await game.restart();
  game.enter();
  expect(possessions()).toEqual(evening);
  // The labels mean "level 7" and "level 1": only the first plant of the deck has been raised.
  expect(game.words(game.find('FightMain/deck'))).toEqual(['7级', ...Array(4).fill('1级')]);

  game.tap('FightMain/fightNode/startBtn');
  untilIn(game);
  game.step(1000);
  const { assetsMgr } = game.modules;
  const cards = assetsMgr.getMapRoleTypeRoles(MapType.MAP_SELF, PoolType.TYPE_ROLE_LEV) ?? [];
  // In battle the first card carries the id of its level, 10107, unlike in the deck. The others
  // are at level 1, so their ids are the same in both.
  expect(cards.map((card) => card?.getData()?.getBid())).toEqual([
    BLOSSOM + 6,
    ...BEGINNER_DECK.slice(1, 4),
    rarest,
  ]);
  expect(assetsMgr.getCharacterData()?.skinId).toBe(BATTLEFIELD);
});
