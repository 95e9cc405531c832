import type { CliModIndex } from '../src/dataEnum/ModEDataEnum';
import type { GameServer } from './GameServer';
import type { Handlers } from './Handlers';
import type { Player } from './Player';

export interface WebRequest {
  /** The server's own address, as the client reached it. */
  readonly origin: string;
  readonly path: string;
  readonly query: URLSearchParams;
  readonly body: string;
}

/** A feature's share of the server. See features/index.ts. */
export interface Feature {
  /** Features of the client that this one makes usable: they open. */
  readonly opens?: readonly CliModIndex[];
  readonly requests?: Handlers<Player>;
  /** The server begins. */
  start?(server: GameServer): void;
  /**
   * Sends the whole state that the client doesn't ask for by itself. It runs when the player enters the
   * game, and again when a lost line comes back, since anything may have been lost with it: then `isBack`
   * tells that the client still stands as it was.
   */
  enter?(player: Player, isBack: boolean): void;
  /** Web services by path. A text is sent as a page, anything else as JSON, nothing as an empty body. */
  readonly web?: Readonly<Record<string, (request: WebRequest, server: GameServer) => unknown>>;
  /** The feature's part of the start-up check's answer. */
  settings?(request: WebRequest): Record<string, unknown>;
}
