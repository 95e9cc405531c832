/*
 * Drives the plant page as a player would: the library, the decks, suggested line-ups, the guide
 * and the battlefields. Each test enters a new game and opens the page, then taps, drags or calls
 * a controller and lets time pass before it reads the nodes again. The helpers look up decks,
 * slots and cards at every call, because the page may rebuild them after a change.
 */
import { beforeEach, expect, test } from 'vitest';
import { plants } from '../../../assets/data/plants';
import type { Node } from '../../../engine';
import { gainCards } from '../../../server/garden';
import { Game } from '../../game/Game';

const [BLOSSOM, PEPPER, PEA] = [10101, 10301, 11001];

let game: Game;
beforeEach(async () => {
  game = await Game.enterAnew(game);
  game.tap('Main/ui_plant');
  game.step(1500);
});

const deck = () => game.modules.PlantModel.getGroups(game.modules.PlantModel.groupID);
/**
 * The cards of a list are spread over layers, with texts, pictures and animations apart, so a test
 * reads the layer that holds what it is looking for.
 */
const layer = (list: string, name: string) => game.find(`PlantMain/${list}Items/${name}`);
const texts = (list: string) => layer(list, 'label').children.map((part) => game.words(part));
const slots = () => game.find('PlantMain/battleDeck/items').children;

test('the library lists owned plants and those still to find, rarest first', () => {
  expect(game.text('PlantMain/libray')).toBe('获得的植物：8');
  expect(game.text('PlantMain/libray2')).toBe(`未获得的植物：${plants.length - 8}`);
  expect(texts('collect')).toHaveLength(8);
  // The plant has 4 cards and needs 2 for its next level. It is the one that glints further down.
  expect(texts('collect').at(-1)).toEqual(['1级', '4/2']);
  const { drag } = game.modules;
  // Drag below the locked part.
  drag({ x: 360, y: 500 }, { x: 360, y: 800 });
  game.step(500);
  expect(texts('notCollect')[0]).toEqual(['传说']);
  // One plant can level up, and glints.
  expect(layer('collect', 'anim').children).toHaveLength(1);

  game.tap('PlantMain/sortNode');
  // The button reverses the order: the first plant to be found was a legendary one and is now a
  // common one.
  game.step(200);
  expect(texts('notCollect')[0]).toEqual(['普通']);
});

test('changes to a plant show at once, in the deck and in the library', () => {
  // A single card is all this plant needs, as 1/1 says, so the number of glinting plants goes from
  // one to two.
  gainCards(game.player, PEPPER, 1);
  game.takeGains();
  expect(layer('collect', 'anim').children).toHaveLength(2);
  expect(game.words(slots()[2] as Node)).toContain('1/1');
});

test('a tap on any plant opens its window', () => {
  const close = () => {
    game.tap('PlantTip/closeNode');
    game.step(300);
  };
  // The first card of the deck and the first of the library lead to the same kind of window. It is
  // closed in between so that the second tap reaches the page.
  for (const part of [slots()[0], layer('collect', 'label').children[0]]) {
    game.modules.tapNode(part as Node);
    game.untilOpen('UIPlantTip');
    close();
  }
  const view = game.find('PlantMainEntry/scrollView');
  game.modules.drag(view, { x: 360, y: 1150 });
  game.step(500);
  const { y } = view.toWorld();
  // Picks a card within 200 of the middle of the scroll view, where a tap can reach it. The first
  // child might have been scrolled out of sight.
  const inView = (part: Node) => Math.abs(part.toWorld().y - y) < 200;
  game.modules.tapNode(layer('notCollect', 'plant').children.find(inView) as Node);
  game.untilOpen('UIPlantTip');
});

test("a new plant's mark disappears everywhere once the player has looked at it", () => {
  const { PlantController, UIID, uiManager } = game.modules;
  const NEW = 11201;
  const isMarked = (part: Node | undefined) => !!part?.find('new')?.live;
  const marks = () => {
    game.step(500);
    return [isMarked(slots()[4]), layer('collect', 'mid').children.some(isMarked)];
  };
  gainCards(game.player, NEW, 1);
  game.takeGains();
  // Puts the plant into the last slot, so that its mark can be observed in the deck and in the
  // library at once.
  PlantController.plantBattle(NEW, 4);
  expect(marks()).toEqual([true, true]);
  // Opening the window counts as looking at the plant. After its close both marks must be gone,
  // not just the one on the card that was used.
  uiManager.open(UIID.UIPlantTip, { group: NEW });
  game.untilOpen('UIPlantTip');
  uiManager.close(UIID.UIPlantTip);
  expect(marks()).toEqual([false, false]);
});

test('a popup over a card offers what can be done with the plant', () => {
  const { makeCell, PlantUseView, resources } = game.modules;
  const prefab = 'ui/prefabs/plant/PlantUse';
  // The prefab has to be loaded before makeCell can build the popup from it directly.
  resources.load(prefab, 'prefab');
  game.step(500);
  const [first, second] = slots() as [Node, Node];
  const popup = (group: number, card: Node) => {
    const made = makeCell(PlantUseView, prefab, game.find('Main'));
    made.bindArgs({ group }, card);
    game.step(200);
    return made;
  };
  const cactus = popup(10201, second);
  expect(game.words(cactus.node)).toEqual(expect.arrayContaining(['信息', '参战']));
  cactus.close();
  const blossom = popup(BLOSSOM, first);
  expect(game.words(blossom.node)).toEqual(expect.arrayContaining(['升级', '50', '参战']));
  game.modules.tapNode(blossom.node.find('useNode') as Node);
  game.untilOpen('UIPlantMainReplace');
  // The popup has to remove itself when its button is used, or it would stay above the view for
  // choosing a slot.
  expect(blossom.node.destroyed).toBe(true);
});

test('a tap on a deck selects it', () => {
  game.modules.tapNode(game.find('PlantMain/groups').children[2] as Node);
  game.step(1000);
  // Decks count from zero, so the third child is deck 2.
  expect(game.modules.PlantModel.groupID).toBe(2);
});

test('a plant is dragged or put into the deck; dropped anywhere else, it stays out', () => {
  // The target is passed as a function and looked up late, because some targets, such as the
  // description, belong to the view that is opened here. The library must be hidden while a slot
  // is being chosen and come back afterwards, whether the plant went in or not.
  const put = (to: () => Node, byTap = false) => {
    game.modules.PlantController.plantUse({ group: PEA });
    game.untilOpen('UIPlantMainReplace');
    expect(game.find('PlantMain/librayNode').live).toBe(false);
    if (byTap) game.modules.tapNode(to());
    else game.modules.drag(game.find('PlantMainReplace/itemNode'), to());
    game.step(500);
    expect(game.views()).not.toContain('UIPlantMainReplace');
    expect(game.find('PlantMain/librayNode').live).toBe(true);
    return deck();
  };
  // A copy, so that changes to the deck can't alter what the later results are compared with.
  const before = [...(deck() ?? [])];
  const slot = (index: number) => () => slots()[index] ?? game.find('PlantMain');
  expect(put(() => game.find('PlantMainReplace/desc'))).toEqual(before);
  // The newcomer takes the place of the second plant, which leaves the deck.
  expect(put(slot(1))).toEqual([BLOSSOM, PEA, ...before.slice(2)]);
  // The plant is already in slot 1. Moving it to slot 4 swaps the two, so the former last plant
  // goes to slot 1 and nobody leaves the deck.
  expect(put(slot(4), true)).toEqual([BLOSSOM, before[4], ...before.slice(2, 4), PEA]);
  // From another panel, the page switches to the deck. Anything else closes the view.
  game.tapText('推荐组合');
  game.step(1000);
  game.modules.PlantController.plantUse({ group: PEA });
  game.untilOpen('UIPlantMainReplace');
  game.step(500);
  expect(game.find('PlantMain').x).toBe(0);
  // Closing the view from outside must bring the library back too, just as a drop does.
  game.modules.uiManager.close(game.modules.UIID.UIPlantMainReplace);
  game.step(200);
  expect(game.find('PlantMain/librayNode').live).toBe(true);
});

test('after a swap in the deck, only the plants involved are animated', () => {
  // Brings the plant into the deck and lets that animation end, so that the second call is a swap
  // between slots 4 and 1.
  game.modules.PlantController.plantBattle(PEA, 4);
  game.step(1000);
  game.modules.PlantController.plantBattle(PEA, 1);
  game.step(60);
  // After 60 ms the animation is still running: the two slots involved are not fully opaque, while
  // the other three have never faded.
  expect(slots().map(({ opacity }) => opacity === 255)).toEqual([true, false, true, true, false]);
  game.step(500);
  expect(slots().every(({ opacity }) => opacity === 255)).toBe(true);
});

test('a line-up says what is missing, and becomes the deck if it is complete', () => {
  const { PlantModel } = game.modules;
  const best = [12801, 12901, 13001, 13101, 13201];
  game.tapText('推荐组合');
  game.step(2000);
  // Five plants that the player doesn't have in full, so the line-up can be shown but not used.
  PlantModel.rankCombinationData([{ score: 1, plant_bids: best }]);
  game.step(1000);
  const card = () => game.find('PlantCombMain/sugNode').children[0]?.name;
  expect(game.words(game.find('PlantCombMain/sugNode'))).toContain('排行榜第1名组合');
  // Below it, there is a suggestion for each purpose that has any.
  const below = game.find('PlantCombMain/libray').children.filter(({ live }) => live);
  // Cuts the last two digits off the name, which leaves one name for each purpose.
  const purposes = below.map(({ name }) => name.replace(/\d\d$/, ''));
  expect(purposes).toEqual(['PlantComb1']);
  game.tap(`PlantCombMain/${card()}/battleBtn`);
  game.step(100);
  expect(game.text('Canvas/Message')).toContain('未拥有');

  // Without the best players' line-ups, those from the data are suggested.
  PlantModel.rankCombinationData([]);
  game.step(1000);
  // The row is kept for the end, where the deck is compared with its plants.
  const [row] = PlantModel.getSugByPos(1);
  expect(game.find('PlantCombMain/sugNode/PlantComb101/descBtn').live).toBe(true);
  const shown = () => ['itemView', 'descView'].map((page) => game.find(`PlantComb101/${page}`).x);
  game.tap('PlantComb101/descBtn');
  game.step(700);
  // The pages are 700 wide and slide together: the plants leave to the left as the description
  // comes in, and the way back reverses this.
  expect(shown()).toEqual([-700, 0]);
  game.tap('PlantComb101/backBtn');
  game.step(700);
  expect(shown()).toEqual([0, 700]);
  // The player's own plant can be upgraded from here.
  const [first] = game.find('PlantComb101/items').children as [Node];
  expect(game.words(first)).toContain('1级');
  game.modules.tapNode(first);
  game.untilOpen('UIPlantTip');
  game.step(500);
  game.tap('PlantTip/upgradeBtn');
  game.untilOpen('UIPlantUpgrade');
  game.step(2000);
  game.tap('PlantUpgrade');
  game.step(500);
  game.tap('PlantTip/closeNode');
  game.step(300);
  // The card on the line-up is the same node as before, so it has to follow the upgrade made in
  // another window.
  expect(game.words(first)).toContain('2级');
  game.tap('PlantCombMain/PlantComb101/battleBtn');
  game.step(1000);
  // The deck now holds a plant at level 2, and still matches the line-up from the data.
  expect(PlantModel.isSameGroups(row?.zuhe ?? [])).toBe(true);
  // The page switches to the deck.
  expect(game.words(slots()[0] as Node)).toContain('2级');
});

test('the battle guide has a first and a last page', () => {
  game.tapText('推荐组合');
  game.step(1000);
  expect(game.find('PlantCombMain/tipsBtn/RedPoint').live).toBe(true);
  game.tap('PlantCombMain/tipsBtn');
  game.untilOpen('UIPlantGuide');
  const turn = (button: string) => {
    game.tap(`PlantGuideView/${button}`);
    game.step(500);
    return game.text('PlantGuideView/leaf');
  };
  // No arrow leads beyond the first or the last page.
  const leads = (button: string) => game.find(`PlantGuideView/${button}`).live;
  // The entries are evaluated from left to right, so the left arrow is checked before and after
  // the page is turned. It is hidden on page 1 and appears on page 2.
  expect([leads('leftBtn'), turn('rightBtn'), leads('leftBtn')]).toEqual([false, '2/5', true]);
  // Three more turns lead from page 2 to page 5, the last, where the right arrow is gone.
  for (let i = 0; i < 3; i++) turn('rightBtn');
  expect(game.text('PlantGuideView/leaf')).toBe('5/5');
  expect([leads('rightBtn'), turn('leftBtn')]).toEqual([false, '4/5']);
  game.tap('PlantGuideView/closeNode');
  game.step(300);
  // Once read, it stays read.
  expect(game.find('PlantCombMain/tipsBtn/RedPoint').live).toBe(false);
});

test('bubbles show the bonuses of a level, and the plants that a chest may hold', () => {
  const { tapNode, uiManager, UIID } = game.modules;
  game.tapText('植物信息');
  game.step(1000);
  tapNode(game.find('PlantMain/attrBtn'));
  // The window is on its way but not open yet, and the manager must already count it.
  expect(uiManager.awaited).toBe(1);
  game.untilOpen('UIPlantDescTipView');
  const level = ['当前加成', '暴击伤害: 1%', '下级加成', '暴击伤害: 2%'];
  expect(game.words(game.find('PlantDescTip'))).toEqual(level);
  game.tap('PlantDescTip');
  game.step(300);
  for (const count of [5, 6]) {
    const items = Array.from({ length: count }, (_, i) => [10101 + 100 * i]);
    uiManager.open(UIID.UIPlantShowTip, {
      items,
      title: 'skin101',
      node: game.find('Main/ui_plant'),
    });
    game.untilOpen('UIPlantShowTip');
    // Plants in one row share the same height, so the number of different heights is the number of
    // rows. Five still fit into one, and the sixth starts another.
    const rows = new Set(game.find('PlantShowTip/items').children.map(({ y }) => y));
    expect(rows.size).toBe(count > 5 ? 2 : 1);
    game.tap('PlantShowTip');
    game.step(300);
  }
});

test('a bought battlefield moves to the owned ones, with the one in use at the top', () => {
  game.player.assets.diamond = 900;
  game.tapText('战场皮肤');
  game.step(1000);
  // Inactive cells are left out, since they would count as battlefields although the player
  // doesn't see them.
  const names = (list: string) =>
    game
      .find(`PlantSkinMain/${list}`)
      .children.filter(({ active }) => active)
      .map((cell) => game.words(cell)[0]);
  expect([names('collectedItems').length, names('notCollectItems').length]).toEqual([0, 5]);
  game.modules.SkinController.send10505(105);
  game.step(500);
  expect([names('collectedItems').length, names('notCollectItems').length]).toEqual([1, 4]);
  // The display of the new battlefield and the reward panel behind it cover the page. Both have to
  // be confirmed before the button for using it can be tapped.
  game.tap('ObtainPlantSkin/confirmBtn');
  game.untilOpen('UIRewardPanel');
  game.tap('RewardPanel/confirmBtn');
  game.step(500);
  game.tapText('使用');
  game.step(1000);
  expect(game.modules.PlantModel.skinID).toBe(105);
});
