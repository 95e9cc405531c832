import { beforeEach, vi } from 'vitest';
import { lobbyOf } from '../../../server/battle/Lobby';
import { Might } from '../../../server/battle/Might';
import type { Side } from '../../../server/battle/Side';
import type { Feature } from '../../../server/Feature';
import { features } from '../../../server/features';
import { GameServer } from '../../../server/GameServer';
import { MemoryStore } from '../../../server/store/MemoryStore';
import { MatchType } from '../../../src/proto/codes';
import { type Message, SC10200, SC10212, SC10221 } from '../../../src/proto/ProtoMessages';
import { ServerClock } from '../../game/ServerClock';
import { Fighter, play } from '../Fighter';

export let clock: ServerClock;
export let server: GameServer;
let store: MemoryStore;

/** Starts the server again with what it has stored, and perhaps with one more feature. */
export function restart(...more: Feature[]): void {
  server = new GameServer(clock, [...features, ...more], store);
}

// Each test has a server of its own, and controls its time.
beforeEach(() => {
  vi.spyOn(console, 'warn').mockImplementation(() => {});
  // In these tests monsters die without plants.
  vi.spyOn(Might.prototype, 'possible', 'get').mockReturnValue(Number.POSITIVE_INFINITY);
  vi.spyOn(Might.prototype, 'work', 'get').mockReturnValue(Number.POSITIVE_INFINITY);
  clock = new ServerClock();
  store = new MemoryStore();
  restart();
});

export const join = (account: string) => new Fighter(server, clock, account);

export const ids = (messages: readonly Message[]) => messages.map((message) => message.getPid());

export function sideOf(fighter: Fighter): Side {
  const seat = lobbyOf(server).seatOf(fighter.player);
  const side = seat?.room?.sideOf(seat);
  if (!side) throw new Error('No battle');
  return side;
}

/** Rose against a neighbour. */
export function fightNeighbour(): Fighter {
  const rose = join('Rose');
  rose.search();
  play(clock, [rose], () => rose.has(SC10200));
  return rose;
}

/** Two players who have searched for a battle at the same time. */
export function fightEachOther(guards: readonly number[] = []): [Fighter, Fighter] {
  const [rose, basil] = [join('Rose'), join('Basil')];
  for (const fighter of [rose, basil]) {
    fighter.guards = guards;
    fighter.search();
  }
  play(clock, [rose, basil], () => basil.has(SC10212));
  return [rose, basil];
}

/** The server's state, as sent to a client on a new connection. */
export function state(fighter: Fighter) {
  fighter.battle?.cut();
  fighter.openBattleLine();
  const { roles, plants, mons } = fighter.last(SC10221);
  const own = roles.find(({ role_id }) => role_id === fighter.id);
  return { own, plants, mons };
}

export const COOP = MatchType.BATTLE_TYPE_COORDINATION;

/** Unlocks whatever needs trophies. */
export function raise(fighter: Fighter, trophies: number): void {
  Object.assign(fighter.player.assets, { score: trophies, max_score: trophies });
}
