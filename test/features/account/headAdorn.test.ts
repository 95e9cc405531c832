/*
 * Checks which head adornments a player owns, wears and can preview, both through requests to the
 * server and through the window. The game is entered once and shared, so owned pieces, worn pieces
 * and marks carry over from one test to the next. Items are granted on the server side and reach
 * the client as messages, which is why the tests step the game before they read the models.
 */
import { beforeAll, expect, test } from 'vitest';
import type { Node } from '../../../engine';
import { give } from '../../../server/rewards';
import { Game } from '../../game/Game';

const FACE = 1;
const FRAME = 2;
const ICY_FRAME = 50202;
const [LOCKED, OWNED, WORN] = [0, 1, 2];

let game: Game;
beforeAll(async () => {
  game = await Game.enter();
});

test('players wear only what they own', () => {
  const { HeadAdornController, HeadAdornModel, RoleModel } = game.modules;
  // The lists arrive some time after entering, and nothing below works before all three kinds are
  // there.
  game.until('the pieces', () => HeadAdornModel.headAdornData.size === 3);
  const pieces = (type: number) => HeadAdornModel.headAdornData.get(type)?.info_list ?? [];
  const states = (type: number) => pieces(type).map(({ state }) => state);
  const [worn, owned] = pieces(FACE);
  expect(states(FACE).slice(0, 2)).toEqual([WORN, OWNED]);
  expect(states(FACE)).toContain(LOCKED);
  const marks = HeadAdornModel.getIsRed();
  expect(marks).toBeGreaterThan(0);

  HeadAdornController.onSend12601(owned?.id ?? 0, 1, FACE);
  HeadAdornController.send12602(owned?.id ?? 0, FACE);
  game.step(100);
  // Both objects were read before the requests, so this also checks that the answer updates the
  // pieces in place. Wearing one face turns the other from WORN to OWNED.
  expect([worn?.state, owned?.state]).toEqual([OWNED, WORN]);
  expect(RoleModel.headAdorn?.get(FACE)).toBe(owned?.id);
  expect(HeadAdornModel.getIsRed()).toBe(marks - 1);

  const locked = pieces(FRAME).find(({ state }) => state === LOCKED);
  // The server refuses a locked piece: neither its state nor the player's worn frame may change.
  HeadAdornController.onSend12601(locked?.id ?? 0, 1, FRAME);
  game.step(100);
  expect(locked?.state).toBe(LOCKED);
  expect(RoleModel.headAdorn?.get(FRAME)).not.toBe(locked?.id);
});

test("a plant's face comes with it, even if the plant was bought", () => {
  const { HeadAdornModel, PlantController } = game.modules;
  const [bought, given] = [11201, 11801];
  const stateOf = (plant: number) => {
    const { id } = HeadAdornModel.getAdorn(plant) ?? {};
    return HeadAdornModel.headAdornData.get(FACE)?.info_list.find((piece) => piece.id === id);
  };
  game.player.assets.diamond = 9999;
  PlantController.send10509(bought);
  // One plant is bought by a request, the other granted by the server, because both ways have to
  // bring the face along.
  give(game.player, [[given, 1]]);
  game.takeGains();
  for (const plant of [bought, given]) {
    expect(stateOf(plant)).toMatchObject({ state: OWNED, is_new: 1 });
  }
});

test('the window shows each kind, previewing the piece that was tapped on the player', () => {
  // The content node can hold children that are not visible, so only live ones count as cells.
  const cells = () => game.find('HeadAdornInfo/listView/content').children.filter((c) => c.live);
  const button = () => game.find('HeadAdornInfo/btnNode').live;
  give(game.player, [[ICY_FRAME, 1]]);
  game.takeGains();
  // The new frame is announced in the reward panel, whose button leads straight to the window with
  // the frames in front.
  game.untilOpen('UIRewardPanel');
  game.tap('RewardPanel/cheakBtn');
  game.untilOpen('UIHeadAdorn');
  game.step(700);
  expect([cells().length, game.text('HeadAdornInfo/tab2/RedPoint')]).toEqual([3, '1']);
  game.modules.tapNode(cells()[1] as Node);
  game.step(200);
  // Tapping the new piece counts as having seen it and removes the mark from its tab.
  expect(game.find('HeadAdornInfo/tab2/RedPoint').active).toBe(false);
  expect(game.text('HeadAdornInfo/btnNode')).toBe('穿戴');
  game.tap('HeadAdornInfo/btnNode');
  game.step(200);
  // A worn piece has nothing left to do, so its button disappears.
  expect(button()).toBe(false);
  expect(game.modules.RoleModel.headAdorn?.get(FRAME)).toBe(ICY_FRAME);
  game.tap('HeadAdornInfo/closeNode');
  game.tap('Main/headNode');
  game.untilOpen('UIPersonalInfo');
  game.tap('PersonalInfoView/adornBtn');
  game.untilOpen('UIHeadAdorn');
  game.step(700);
  // Opened from the personal page, the window starts with another kind, six cells instead of
  // three. The selected piece is already worn, hence no button.
  expect([cells().length, button()]).toEqual([6, false]);

  game.tap('HeadAdornInfo/tab3');
  game.step(700);
  expect([cells().length, game.text('HeadAdornInfo/bubble')]).toEqual([3, '简约气泡']);
  // Locked: the button leads to where it can be won.
  game.modules.tapNode(cells()[2] as Node);
  game.step(100);
  expect([game.find('HeadAdornInfo/condLabel').live, button()]).toEqual([true, true]);
});
