/*
 * Plays from the launcher to the gifts in the mail again and again, each time with the connection
 * cut at another place. `start` brings the one shared game back to the launcher as a new player,
 * and `play` lets `playOn` answer the views until `isSound` holds. Client and server must then
 * agree.
 */
import { expect, test } from 'vitest';
import { Game } from './Game';
import { cutLineEverywhere } from './lineCut';
import { type Acts, playOn } from './playOn';

/** Claims everything in the mail, until nothing is left. */
const takeGifts: Acts = {
  UIMain: ({ modules }) => modules.uiManager.open(modules.UIID.UIEmail),
  UIEmail(game) {
    if (game.find('EmailView/allBtn').live) game.tap('EmailView/allBtn');
    // Gives the gains time to open above the mail.
    game.step(300);
    // The gains may cover it.
    if (game.views().at(-2) === 'UIEmail') game.tap('EmailView/closeNode');
  },
};

function hasTakenGifts({ modules }: Game): boolean {
  const mails = [...modules.EmailModel.emailDate.values()];
  const gifts = mails.filter(({ attach }) => attach.bid_num.length > 0);
  // The length matters: `every` is true for an empty list, so mail that hasn't arrived would pass
  // as taken.
  return gifts.length > 0 && gifts.every(({ get_time }) => get_time > 0);
}

/** The client shows the server's state, and neither is waiting for anything. */
function isSound(game: Game): boolean {
  const { FightBoxModel, LoginWelfareModel, PlantModel, RoleModel, uiManager } = game.modules;
  const player = game.server.accounts.player(RoleModel.id);
  return (
    game.views().join() === 'UIMain,UIMessage' &&
    !uiManager.isOpening &&
    !!player?.connection &&
    player.name === 'Rosemary' &&
    RoleModel.name === player.name &&
    RoleModel.asset.gold === player.assets.gold &&
    hasTakenGifts(game) &&
    PlantModel.num > 0 &&
    LoginWelfareModel.loginWelfareList.length > 0 &&
    FightBoxModel.boxData.length > 0
  );
}

test('wherever the connection breaks, the player gets from the launcher into the garden, and receives the gifts in the mail', async () => {
  const game = await Game.start();
  game.untilOpen('UILoginSDK');
  const start = () => {
    game.beginAnew();
    game.untilOpen('UITopNotify');
    game.tap('Notify/confirmBtn');
    return game.network;
  };
  const UITopNotify = () => {
    // Replaces the usual tap on the confirm button, which would hide that the game hadn't
    // recovered by itself.
    throw new Error(`The network is back, and yet: ${game.text('Notify/desc')}`);
  };
  const play = () => {
    playOn(game, 'its gifts', () => isSound(game), { ...takeGifts, UITopNotify });
  };
  const games = cutLineEverywhere(start, play, 4);
  // Guards against a run that passes because hardly any cuts were tried.
  expect(games).toBeGreaterThan(50);
});
