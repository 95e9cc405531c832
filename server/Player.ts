import type { Message } from '../src/proto/ProtoMessages';
import { AssetVO } from '../src/proto/ProtoVO';
import type { Connection } from './Connection';
import type { GameServer } from './GameServer';

/** An account. What only one feature knows of it lies there, see `kept`. */
export class Player {
  /** Empty until the player has chosen one. */
  name = '';
  sex = 0;
  level = 1;
  exp = 0;
  readonly assets = Object.assign(new AssetVO(), {
    gold: 2000,
    diamond: 200,
    score: 50,
    max_score: 50,
    co_times: 5,
    co_max: 5,
  });
  /** Head adornments by type. */
  readonly worn = new Map<number, number>();
  /** Seconds. */
  readonly created: number;
  /** The client has what `enter` of the features sends. */
  entered = false;
  connection: Connection | null = null;

  constructor(
    readonly server: GameServer,
    /** 64 bits, as decimal text. */
    readonly id: string,
  ) {
    this.created = server.seconds;
  }

  /** Lost while the player is away: `enter` tells the state anew. */
  send(message: Message): void {
    this.connection?.send(message);
  }
}

/** What a feature keeps for each player: `const boxOf = kept(() => new Mailbox())`, then `boxOf(player)`. */
export function kept<T extends object>(make: (player: Player) => T): (player: Player) => T {
  const all = new WeakMap<Player, T>();
  return (player) => {
    const known = all.get(player) ?? make(player);
    all.set(player, known);
    return known;
  };
}
