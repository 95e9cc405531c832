/*
 * Plays the renaming window, the name dice and the reset of the win rate as a player does, by
 * typing, tapping and reading labels. Each test enters its own game. Where loseAnswer is used, the
 * server has carried out a request but the client has not heard so, and the tests compare the two
 * sides after the connection is back.
 */
import { expect, test } from 'vitest';
import { gain } from '../../../server/assets';
import { Game } from '../../game/Game';
import { loseAnswer } from '../../game/lineCut';

test('the first change of name is free, the next has its price, and a refused name costs nothing', async () => {
  const game = await Game.enter('Rose', 'Rosemary');
  const { RoleModel, UIID, uiManager } = game.modules;
  const rename = (name: string) => {
    game.type('LoginCreateRoleView/editBox', name);
    game.tap('LoginCreateRoleView/confirmNode');
    game.step(200);
  };
  // Opens the window and returns the label of its button and whether the price icon shows. The
  // window stays open, so that rename can follow.
  const offer = () => {
    uiManager.open(UIID.UILoginCreateRole);
    game.untilOpen('UILoginCreateRole');
    const view = 'LoginCreateRoleView/';
    return [game.text(`${view}confirmNode/label`), game.find(`${view}assetIcon`).active];
  };
  expect(offer()).toEqual(['免费改名', false]);
  // An empty name and one with markup are both refused. The window stays open after them, which
  // lets the next call type again without a new offer.
  rename('');
  rename('<b>');
  expect([game.views().includes('UILoginCreateRole'), RoleModel.name]).toEqual([true, 'Rosemary']);
  rename('Thyme');
  expect([game.views().includes('UILoginCreateRole'), RoleModel.name]).toEqual([false, 'Thyme']);

  // Taken after the free change, so that the difference below is the price of the second change
  // alone.
  const before = RoleModel.asset.diamond;
  expect(offer()).toEqual(['50', true]);
  rename('Basil');
  expect([RoleModel.name, before - RoleModel.asset.diamond]).toEqual(['Basil', 50]);

  // The preselection is the player's current sex.
  const { Toggle } = await import('../../../engine');
  const isMale = () => game.find('LoginCreateRoleView/maleTog').getComponent(Toggle)?.checked;
  // A preselection drawn at random could be right by luck once, but nine times in a row with a
  // chance of 1 in 512.
  for (let opened = 0; opened < 9; opened++) {
    offer();
    expect(isMale()).toBe(RoleModel.sex === 0);
  }
});

test('the dice draws the two halves of a name independently', async () => {
  const game = await Game.enter();
  const { EditBox, UIID, uiManager } = game.modules;
  uiManager.open(UIID.UILoginCreateRole);
  game.untilOpen('UILoginCreateRole');
  const draw = () => {
    game.tap('LoginCreateRoleView/roll');
    return game.find('LoginCreateRoleView/editBox').getComponent(EditBox)?.text;
  };
  // Each list has about 20 halves.
  expect(new Set(Array.from({ length: 80 }, draw)).size).toBeGreaterThan(45);
});

test('players without wins and losses are not sold a new win rate', async () => {
  const game = await Game.enter();
  // Leaves the personal page open, so it has to be closed before the next call can tap the head
  // icon again.
  const canReset = () => {
    game.tap('Main/headNode');
    game.untilOpen('UIPersonalInfo');
    return game.find('PersonalInfoView/resetWinNode').live;
  };
  expect(canReset()).toBe(false);
  game.tap('PersonalInfoView/closeNode');
  game.step(500);
  // One win is enough to make a reset worthwhile, and the diamonds cover its price.
  gain(game.player, { win: 1, diamond: 500 });
  game.step(100);
  expect(canReset()).toBe(true);
  game.tap('PersonalInfoView/resetWinNode');
  game.untilOpen('UICostTip');
  game.tap('CostTip/confirmBtn');
  game.untilOpen('UINotify');
  expect([game.player.assets.win, game.find('PersonalInfoView/resetWinNode').live]).toEqual([
    0,
    false,
  ]);
});

test('a new win rate is paid only once and shows, even if its answer is lost with the connection', async () => {
  const game = await Game.enter();
  const { network, player } = game;
  gain(player, { win: 1 });
  game.step(100);
  game.tap('Main/headNode');
  game.untilOpen('UIPersonalInfo');
  game.tap('PersonalInfoView/resetWinNode');
  game.untilOpen('UICostTip');
  const { diamond } = player.assets;
  // This has to be set up right before the confirmation, so that the lost answer is the one to the
  // payment.
  loseAnswer(network);
  game.tap('CostTip/confirmBtn');
  game.step(5000);
  expect([player.assets.win, game.find('PersonalInfoView/resetWinNode').live]).toEqual([0, false]);
  // Sends the request again by hand. The record is already at zero, so the server must not charge
  // for it: the total stays at 100.
  game.modules.RoleController.send10393();
  game.step(500);
  expect(diamond - player.assets.diamond).toBe(100);
});

test('a changed name closes its window even if the answer is lost: the next change is no longer free', async () => {
  const game = await Game.enter();
  const { UIID, uiManager } = game.modules;
  const open = () => {
    uiManager.open(UIID.UILoginCreateRole);
    game.untilOpen('UILoginCreateRole');
  };
  const offer = () => game.text('LoginCreateRoleView/confirmNode/label');
  open();
  expect(offer()).toBe('免费改名');
  game.type('LoginCreateRoleView/editBox', 'Saffron');
  loseAnswer(game.network);
  game.tap('LoginCreateRoleView/confirmNode');
  // The answer is gone, so the window can close only because the client learns of the new name
  // after reconnecting.
  game.until('the end of the renaming', () => !game.views().includes('UILoginCreateRole'));
  expect(game.player.name).toBe('Saffron');
  // Even if the player is faster than the news of the price.
  open();
  // The window was opened before the price was known; the label has to correct itself while it is
  // open.
  game.step(1000);
  expect(offer()).toBe('50');
});
