/*
 * Plays random sessions with several mishaps in each, and checks that all of them end in the main
 * view with the client matching the server. playOn acts as the player and keeps asking isOver,
 * which not only decides about the end but also causes the mishaps. The dice are seeded with the
 * number of the run, so that number and the diary in an error message help to repeat a failure.
 * One client lives through all the runs.
 */
import { expect, test } from 'vitest';
import { dice } from '../dice';
import { Game } from './Game';
import { type Acts, playOn } from './playOn';

const RUNS = 25;

/** What can happen to a connection and to the player using it. */
const mishaps = {
  drop({ network }: Game) {
    network.sockets.connections.at(-1)?.drop();
  },
  dropUnnoticed(game: Game) {
    const line = game.network.sockets.connections.at(-1);
    // Without this handler the server isn't told of the loss and goes on treating the old line as
    // connected.
    if (line) line.onClose = null;
    mishaps.drop(game);
  },
  loseNetwork(game: Game, ms: number) {
    const { sockets } = game.network;
    sockets.offline = true;
    mishaps.drop(game);
    game.step(ms);
    sockets.offline = false;
  },
  loseAnswers(game: Game, ms: number) {
    const { carry } = game.network;
    // Messages in both directions vanish during this time and are not delivered later.
    game.network.carry = () => {};
    game.step(ms);
    game.network.carry = carry;
  },
  leave(game: Game, ms: number) {
    game.hide();
    game.step(10 * ms);
    game.show();
  },
  leaveAndLoseNetwork(game: Game, ms: number) {
    game.hide();
    mishaps.loseNetwork(game, 10 * ms);
    game.show();
  },
  sleep(game: Game, ms: number) {
    game.hide();
    // Unlike step in the other mishaps, pass lets the time go by without the device's own clock.
    game.pass(10 * ms);
    game.show();
  },
};

/** Nothing covers the main view, and the client has the server's state. */
function isSound(game: Game): boolean {
  // The check for an empty name is needed because two empty names would also be equal before the
  // role is created.
  const { EmailModel, FightBoxModel, LoginWelfareModel, PlantModel, RoleModel, ServerTime } =
    game.modules;
  const player = game.server.accounts.player(RoleModel.id);
  return (
    game.views().join() === 'UIMain,UIMessage' &&
    !!player?.connection &&
    player.name !== '' &&
    RoleModel.name === player.name &&
    RoleModel.asset.gold === player.assets.gold &&
    PlantModel.num > 0 &&
    FightBoxModel.boxData.length > 0 &&
    LoginWelfareModel.loginWelfareList.length > 0 &&
    EmailModel.emailDate.size > 0 &&
    Math.abs(ServerTime.nowInt - game.server.seconds) <= 1
  );
}

const acts: Acts = {
  UIEmail: (game) => game.tap('EmailView/closeNode'),
};

test('whatever happens to the connection and whenever, the player ends up in a sound garden', async () => {
  const game = await Game.start();
  game.untilOpen('UILoginSDK');
  for (let run = 1; run <= RUNS; run++) {
    const roll = dice(run);
    const diary: string[] = [];
    let left = 3 + roll(6);
    game.beginAnew();
    game.network.sockets.latency = 50 * roll(3);
    const isOver = () => {
      // Once no mishaps are left, nothing disturbs the game any more and only its soundness
      // counts.
      if (left === 0) return isSound(game);
      // A mishap happens at about one check in six, which spreads them over the whole session.
      if (roll(6) > 0) return false;
      left--;
      const [name, happen] = Object.entries(mishaps)[roll(7)] ?? [];
      diary.push(`${game.views().at(-2)}: ${name}`);
      happen?.(game, 10 + roll(3000));
      // Occasionally, the player reads their mails.
      const { UIID, uiManager } = game.modules;
      if (uiManager.isOpen(UIID.UIMain) && roll(2)) uiManager.open(UIID.UIEmail);
      return false;
    };
    try {
      playOn(game, 'the garden', isOver, acts);
    } catch (cause) {
      throw new Error(`Run ${run}, ${diary.join(', ')}`, { cause });
    }
  }
  expect(game.client.errors).toEqual([]);
});
