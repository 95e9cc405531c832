import type { AdTypeEnum } from '../src/dataEnum/AdEDataEnum';
import type { MatchType } from '../src/proto/codes';
import type { Fight } from './battle/fights';
import type { Bonus } from './bonuses';
import type { Charge } from './charges';
import type { Deed } from './deeds';
import type { GameServer } from './GameServer';
import type { Handlers } from './Handlers';
import type { Player } from './Player';
import type { Way } from './rewards';

export interface WebRequest {
  /** The server's own address, as used by the client. */
  readonly origin: string;
  readonly path: string;
  readonly query: URLSearchParams;
  /** Names in lower case. */
  readonly headers?: Readonly<Record<string, string | string[] | undefined>>;
  readonly body: string;
}

/** What a place gives if it is paid for instead of its video. */
export interface PaidReward {
  /** The code that refuses it, or undefined. */
  faultOf(player: Player): number | undefined;
  give(player: Player): void;
}

/** A feature's part of the server. See features/index.ts. */
export interface Feature {
  readonly requests?: Handlers<Player>;
  /** The kinds of items that belong to this feature, so that any reward can include them. */
  readonly gives?: readonly Way[];
  /** Where diamonds can replace a video. */
  readonly videos?: { readonly [Place in AdTypeEnum]?: PaidReward };
  /** What it adds to all of a player's plants. With `battle`, includes what applies only there. */
  bonuses?(player: Player, battle?: MatchType): readonly Bonus[];
  /** A player has done something that this feature may count. */
  hears?(player: Player, deed: Deed): void;
  /** The battles that players can search for here, by `MatchType`. */
  readonly fights?: { readonly [type: number]: Fight };
  /** What it sells for money. */
  readonly charges?: readonly Charge[];
  /** The server starts. */
  start?(server: GameServer): void;
  /**
   * Sends the full state that the client doesn't request itself. Runs when the player enters the
   * game, and again after a lost connection, because anything may have been lost with it. In that
   * case `isBack` says that the client has kept its state.
   */
  enter?(player: Player, isBack: boolean): void;
  /** The player's connection has ended, or another client has taken over. */
  leaves?(player: Player): void;
  /** The server's own players are about to make progress: the last moment to count yesterday's places. */
  beforeProgress?(server: GameServer): void;
  /** Midnight has passed while the player is online. Sends what the new day has changed. */
  newDay?(player: Player): void;
  /**
   * Web services by path. A string is sent as a page, bytes as a picture, anything else as JSON,
   * and undefined as an empty body.
   */
  readonly web?: Readonly<Record<string, (request: WebRequest, server: GameServer) => unknown>>;
  /** The feature's part of the answer to the start-up check. */
  settings?(request: WebRequest, server: GameServer): Record<string, unknown>;
}
