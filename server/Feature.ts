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
  /** The server's own address, as the client reached it. */
  readonly origin: string;
  /** The address from which it comes. */
  readonly sender?: string;
  readonly path: string;
  readonly query: URLSearchParams;
  /** By their names in small letters. */
  readonly headers?: Readonly<Record<string, string | string[] | undefined>>;
  readonly body: string;
}

/** What a place gives that is paid for instead of its video. */
export interface PaidReward {
  /** The code that refuses it, or nothing. */
  faultOf(player: Player): number | undefined;
  give(player: Player): void;
}

/** A feature's share of the server. See features/index.ts. */
export interface Feature {
  readonly requests?: Handlers<Player>;
  /** Kinds of things that belong here, for everybody's rewards. */
  readonly gives?: readonly Way[];
  /** Where diamonds may take the place of a video. */
  readonly videos?: { readonly [Place in AdTypeEnum]?: PaidReward };
  /** What it adds to all plants of a player; with a battle, also what holds only there. */
  bonuses?(player: Player, battle?: MatchType): readonly Bonus[];
  /** A player has done something that this feature may count. */
  hears?(player: Player, deed: Deed): void;
  /** The battles that players look for here, by `MatchType`. */
  readonly fights?: { readonly [type: number]: Fight };
  /** What it sells for money. */
  readonly charges?: readonly Charge[];
  /** The server begins. */
  start?(server: GameServer): void;
  /**
   * Sends the whole state that the client doesn't ask for by itself. It runs when the player enters the
   * game, and again when a lost line comes back, since anything may have been lost with it: then `isBack`
   * tells that the client still stands as it was.
   */
  enter?(player: Player, isBack: boolean): void;
  /** The player's line has ended, or another client has taken it over. */
  leaves?(player: Player): void;
  /** Midnight has come while the player is here. It sends what the new day, week or season has changed. */
  newDay?(player: Player): void;
  /** Web services by path. A text is sent as a page, bytes as a picture, anything else as JSON, nothing as an
   * empty body. */
  readonly web?: Readonly<Record<string, (request: WebRequest, server: GameServer) => unknown>>;
  /** The feature's part of the start-up check's answer. */
  settings?(request: WebRequest, server: GameServer): Record<string, unknown>;
}
