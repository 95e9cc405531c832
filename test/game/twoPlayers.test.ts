/*
 * Lets two clients fight each other, or together, on one server, and compares what they see. For
 * each battle, meet brings both into it, fight plays it while a Dispute collects their accounts,
 * and goHome clears the way for the next. Both games are shared by all tests, so each battle has
 * to end with both players at home.
 */
import { beforeAll, expect, test, vi } from 'vitest';
import type { Battle } from '../../server/battle/Battle';
import { keepers } from '../../server/kept';
import { MatchType } from '../../src/proto/codes';
import { seenBooks } from './books';
import { Dispute } from './Dispute';
import { act, answerResult, battleOf, isHome, resultOf, seatOf } from './fighting';
import { Game } from './Game';
import { usual } from './playOn';
import { random } from './random';
import { shortenBattles } from './shortBattles';

const DELAY_MS = 150;
/** Two transmissions, and the frames at their ends. */
const NEWS_MS = 4 * DELAY_MS;
/** The time between the leader's reports on all monsters. */
const SYNC_MS = 5000;
const LEAVES_MS = 5000;

let rose: Game;
let basil: Game;
/**
 * Moves both clients together; stepping only one would let their battles drift apart.
 */
const pass = (ms: number) => rose.stepBeside([basil], ms);

beforeAll(async () => {
  // Comes before the first game, so that the logins draw from the repeatable numbers too.
  vi.spyOn(Math, 'random').mockImplementation(random(1));
  rose = await Game.enter('Rose', 'Rose');
  basil = await rose.beside();
  basil.enter('Basil', 'Basil');
  for (const { player, network } of [rose, basil]) {
    Object.assign(player.assets, { score: 500, max_score: 500 });
    network.sockets.latency = DELAY_MS;
  }
});

/** Both join the same battle, with Rose as the leader. */
function meet(type: MatchType): Battle {
  for (const each of [rose, basil]) {
    // Otherwise they wouldn't meet again today.
    Object.assign(keepers.get('beaten')?.(each.player as never) ?? {}, { ids: [] });
    each.modules.assetsMgr.doBattle(type);
    // Rose's search gets a head start of 500 ms, more than the 150 ms of the connection.
    pass(500);
  }
  for (let waited = 0; !(seatOf(rose)?.isHere && seatOf(basil)?.isHere); waited += 50) {
    expect(waited).toBeLessThan(10_000);
    pass(50);
  }
  expect(battleOf(basil)).toBe(battleOf(rose));
  return battleOf(rose);
}

/** The battle according to both clients, from Rose's point of view. */
function accounts() {
  // Basil's own side is the other one for Rose, so his are swapped.
  const here = seenBooks(rose);
  const there = seenBooks(basil);
  return [
    { own: here.own, other: here.other },
    { own: there.other, other: there.own },
  ] as const;
}

/** Plays to the end, with the leader away for a while in the middle. */
function fight(battle: Battle, away: number): void {
  const seat = seatOf(rose);
  // Clients have no such emoji.
  if (seat) seat.room?.emote(seat, 250);
  // Monsters may differ for 5000 + 600 ms, everything else for 600.
  const dispute = new Dispute((place) => (place.includes('monsters') ? SYNC_MS : 0) + NEWS_MS);
  for (let time = 0; !battle.isOver; time += 50) {
    expect(time).toBeLessThan(120_000);
    // With 0 this never holds, with 4000 from 5000 up to 8950, and with infinity until the end.
    const isAway = time >= LEAVES_MS && time < LEAVES_MS + away;
    if (isAway) rose.hide();
    else rose.show();
    if (time % 400 === 0) for (const each of isAway ? [basil] : [rose, basil]) act(each);
    pass(50);
    // Differences count only while Rose is really there. Those from before her absence are
    // forgotten, or they would seem to have lasted all along.
    if (!isAway && seatOf(rose)?.isHere) dispute.hear(time, ...accounts());
    else dispute.forget();
  }
  pass(1000);
}

function goHome(): void {
  // Rose may still be away when the battle ends.
  rose.show();
  for (let waited = 0; ![rose, basil].every(isHome); waited += 500) {
    expect(waited).toBeLessThan(60_000);
    for (const each of [rose, basil]) {
      answerResult(each);
      usual[each.views().findLast((view) => view !== 'UIMessage') ?? '']?.(each);
    }
    pass(500);
  }
}

const { BATTLE_TYPE_AGAINST, BATTLE_TYPE_COORDINATION } = MatchType;

test.each([
  ['versus', BATTLE_TYPE_AGAINST],
  ['co-op', BATTLE_TYPE_COORDINATION],
])(
  'in %s, two players far from the server see the same battle and its end, even if the leader leaves',
  (_, type) => {
    // Once for each type: a second time would wrap the shortened mode again and multiply the
    // monsters' energy by 9 instead of 3.
    shortenBattles(type, 'anybody');
    for (const away of [0, 4000, Number.POSITIVE_INFINITY]) {
      const battle = meet(type);
      fight(battle, away);
      // If Rose never came back, only Basil has seen the end.
      const present = away > 4000 ? [basil] : [rose, basil];
      const hasWon = ({ player }: Game) => !!battle.winners?.some((side) => side.player === player);
      for (const each of present) {
        expect(resultOf(each)).toBeDefined();
        // Nobody loses together.
        const isWin = type === BATTLE_TYPE_COORDINATION || hasWon(each);
        expect(each.modules.assetsMgr.isWin).toBe(isWin);
      }
      goHome();
    }
  },
);
