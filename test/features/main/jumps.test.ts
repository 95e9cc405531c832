/*
 * Follows jumps, which lead the player from a button or a hint to another page and point an arrow
 * at the target there. Most tests call the jump model with the id of a data row, wait for the
 * arrow's view, and compare its place on screen with that of the target. Which features are open
 * depends on the player's best score on the server, so tests that need them raise it and send the
 * unlocks before jumping. One test replaces the data rows to reach cases such as a target that
 * appears late.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { JumpEData } from '../../../assets/data/JumpEData';
import { tellEvolutionChests } from '../../../server/features/garden/fossil';
import { gardenOf } from '../../../server/garden';
import { sendUnlocks } from '../../../server/unlocks';
import type { JumpModel as Jumps } from '../../../src/features/main/jump/JumpModel';
import { battleOf, sideOf, untilIn } from '../../game/fighting';
import { Game } from '../../game/Game';

const TO_DECK = 2;
const TO_FIGHT = 3;

let game: Game;
let JumpModel: typeof Jumps;
beforeEach(async () => {
  game = await Game.enterAnew(game);
  // Assigned again before each test, after the game has been entered, so tests use this variable
  // and import just the type at the top.
  ({ JumpModel } = await import('../../../src/features/main/jump/JumpModel'));
});

const isPointing = () => game.views().includes('UIJumpGuide');

test('a jump goes to its destination, and an arrow points at the target for five seconds', () => {
  // Starts on another page with a window open, so the jump has to change the page and close the
  // window.
  game.tap('Main/ui_plant');
  game.step(1000);
  game.modules.uiManager.open(game.modules.UIID.UISetting);
  game.untilOpen('UISetting');
  JumpModel.jumpToBid(TO_FIGHT);
  expect(game.views()).not.toContain('UISetting');
  game.untilOpen('UIJumpGuide');
  game.step(1000);
  // Compares centres, as the arrow and the button differ in size: a box at x 100 with width 40 has
  // its centre at 120.
  const [arrow, button] = ['JumpGuide/guideNode', 'FightMain/fightNode'].map((path) => {
    const { x, y, width, height } = game.find(path).worldBox();
    return { x: x + width / 2, y: y + height / 2 };
  });
  expect(arrow?.x).toBeCloseTo(button?.x ?? 0, 0);
  // Together with the 1000 above this makes 5500, just past the five seconds.
  game.step(4500);
  expect(isPointing()).toBe(false);
});

test('the arrow disappears when anything else opens; without a target there is none', () => {
  const { uiManager, UIID } = game.modules;
  JumpModel.jumpToBid(TO_FIGHT);
  game.untilOpen('UIJumpGuide');
  uiManager.open(UIID.UISetting);
  game.untilOpen('UISetting');
  expect(isPointing()).toBe(false);
  JumpModel.jumpToBid(1);
  game.step(1000);
  expect(isPointing()).toBe(false);
});

test('a target outside a list is scrolled into view first, and waited for if it loads slowly', async () => {
  const { EDataUtil } = await import('../../../src/util/EDataUtil');
  const row = { bid: 99, event: 'MAIN_MAIN_MENU_SELECT', args: '{"id":2}', guide_args: '' };
  const list = 'Main/pages/pageView/content/2/PlantMainEntry/scrollView/content/PlantMain';
  // Replaces the lookup for any id, so the 99 used below needs no row in the real data.
  const jumps = vi.spyOn(EDataUtil, 'getJumpEData');
  const point = (guide: string, more = {}) => {
    jumps.mockReturnValue({ ...row, guide, ...more } as never);
    JumpModel.jumpToBid(99);
  };
  point(`${list}/librayNode/head2`);
  game.untilOpen('UIJumpGuide');
  const box = game.find('PlantMain/head2').worldBox();
  const view = game.find('PlantMainEntry/scrollView').worldBox();
  // The target's lower and upper edges must both lie inside the list's visible part, with one unit
  // of tolerance.
  expect([box.y >= view.y - 1, box.top <= view.top + 1]).toEqual([true, true]);

  // No node has this name yet, so the jump has to keep waiting without showing an arrow.
  point(`${list}/librayNode/later`);
  game.step(600);
  expect(isPointing()).toBe(false);
  // Renaming an existing node makes the target appear while the jump waits. The name is put back
  // afterwards, as the list is used again.
  game.find('PlantMain/head2').name = 'later';
  game.untilOpen('UIJumpGuide');
  game.find('PlantMain/later').name = 'head2';

  // The data can use only the checks that a class offers.
  point(list, { guide_args: '{"class":"PlantMain","check":"makeTabs"}' });
  game.step(1000);
  expect(isPointing()).toBe(false);
  jumps.mockRestore();
});

test('every jump with a target leads to where it is visible', async () => {
  const { SkinController } = await import(
    '../../../src/features/garden/battlefield/SkinController'
  );
  game.player.assets.max_score = 2500;
  sendUnlocks(game.player);
  tellEvolutionChests(game.player);
  // Adds the battlefield on the server; the request that follows lets the client know that it is
  // owned.
  gardenOf(game.player).skins.add(103);
  SkinController.send10504();
  game.step(1000);
  const seen = (part: string) => {
    const { x, y, width, height } = game.find(part).worldBox();
    return { x: x + width / 2, y: y + height / 2 };
  };
  const rows = Object.values(JumpEData.JumpEData ?? {}).filter(({ guide }) => guide);
  // Without this, an empty list of rows would pass the test, as the loop would check nothing.
  expect(rows.length).toBeGreaterThan(4);
  const screen = game.find('Canvas').worldBox();
  for (const { bid } of rows) {
    // Goes back to the same page before each jump, so none profits from where the last one ended.
    game.tap('Main/ui_fight');
    game.step(1000);
    JumpModel.jumpToBid(bid);
    game.until(`the arrow of jump ${bid}`, isPointing);
    game.step(1000);
    const { x, y } = seen('JumpGuide/guideNode');
    // The row's id is the message of the expectation, so a failure tells which jump missed the
    // screen.
    expect([x > screen.x, x < screen.right, y > screen.y, y < screen.top], String(bid)).toEqual(
      Array(4).fill(true),
    );
  }
});

test('no jump leads to a closed feature: the window stays, and a message says when it opens', () => {
  const [TO_SHOP, TO_TASKS, TO_ADVENTURE, TO_COOP] = [1, 7, 9, 15];
  const ways = [TO_SHOP, TO_TASKS, TO_ADVENTURE, TO_COOP];
  // Pairs whether a jump is possible with whether there is a message about it being closed;
  // exactly one of the two must hold for each way.
  const open = () => ways.map((way) => [JumpModel.canJump(way), !!JumpModel.closedTip(way)]);
  game.player.assets.max_score = game.player.assets.score = 20;
  sendUnlocks(game.player);
  game.step(500);
  expect(open()).toEqual(ways.map(() => [false, true]));
  game.modules.uiManager.open(game.modules.UIID.UISetting);
  game.untilOpen('UISetting');
  JumpModel.jumpToBid(TO_SHOP);
  game.step(100);
  expect(game.views()).toContain('UISetting');
  // The message names 150, the score still to be reached, while the player has 20.
  expect(game.words(game.find('Message')).join()).toContain('150');
  game.player.assets.max_score = 2500;
  sendUnlocks(game.player);
  game.step(500);
  expect(open()).toEqual(ways.map(() => [true, false]));
});

test('the way to a stronger deck starts at the plant that can level up', () => {
  const [BLOSSOM, PEPPER] = [10101, 10301];
  const { PlantController, PlantModel } = game.modules;
  // Moves BLOSSOM from the first place to the third. Left in first place, it could not be told
  // apart from an arrow that simply points at the first card.
  PlantController.plantBattle(PEPPER, 0);
  game.step(1000);
  expect([BLOSSOM, PEPPER].map((plant) => PlantModel.canUpgrade(plant))).toEqual([true, false]);
  JumpModel.jumpToBid(TO_DECK);
  game.untilOpen('UIJumpGuide');
  const cards = game.find('PlantMain/battleDeck/items').children;
  const third = cards[PlantModel.getGroups(1)?.indexOf(BLOSSOM) ?? 0]?.worldBox();
  const x = game.find('JumpGuide/guideNode').worldBox().x;
  // The arrow's left edge has to fall within the width of BLOSSOM's card.
  expect([x > (third?.x ?? 0), x < (third?.right ?? 0)]).toEqual([true, true]);
});

test("a jump from a battle's result leads over the main view", () => {
  game.tap('Main/ui_fight');
  game.step(1000);
  game.tap('FightMain/fightNode/startBtn');
  untilIn(game);
  // Giving up on the server ends the battle at once, so the result opens without playing it out.
  battleOf(game).giveUp(sideOf(game));
  game.untilOpen('UIResultPVP');
  game.step(3000);
  game.tap('PVPResult/hurtBtn');
  game.untilOpen('UIHurtCalcView');
  game.step(1000);
  game.tap('HurtCalcView/own/rootNode');
  game.untilOpen('UIPlantTip');
  game.tap('PlantTip/findBtn');
  game.untilOpen('UIPlantSource');
  game.tap('PlantSourceView/jumpBtn');
  game.untilOpen('UIMain');
  game.step(1000);
  for (const left of ['UIResultPVP', 'UIHurtCalcView', 'UIPlantSource']) {
    expect(game.views()).not.toContain(left);
  }
  // Leaving the result's windows is not enough: the battle's map must be gone as well.
  expect(game.modules.assetsMgr.getMapNode()).toBeNull();
});
