import type { Message, SC10324 } from '../src/proto/ProtoMessages';
import { AssetVO, AssetVOCodeType } from '../src/proto/ProtoVO';
import type { Connection } from './Connection';
import type { GameServer } from './GameServer';
import type { Owner, Records } from './store/Records';
import { Ticket } from './Ticket';

const KIND = 'player/';

/** The contents of an opened box; `num` is the new total. */
export type BoxContents = Pick<SC10324, 'bid' | 'rewards'>;

const currencies = Object.keys(AssetVOCodeType)
  .filter((name) => Number.isNaN(Number(name)))
  .map((name) => name.toLowerCase());

/**
 * An account, with the data shared by several features. All fields are stored except `server` and
 * `connection`. Data used by a single feature are kept there, see `kept`.
 */
export class Player implements Owner {
  /** Empty until the player has chosen a name. */
  name = '';
  sex = 0;
  /** Whether the client's texts are in Chinese. */
  readsChinese = false;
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
  /** In seconds. */
  readonly created: number;
  /** From the account service, for the login on the game server. */
  readonly admission = new Ticket();
  /** From the game server's last login, for returning after a lost connection. */
  readonly session = new Ticket();
  /** The client has received what the features' `enter` sends. */
  entered = false;
  /**
   * Opened boxes that the client may not have received, and when, in ms. A later request proves that
   * the connection was still alive.
   */
  unseen: readonly (BoxContents & { readonly time: number })[] = [];
  /**
   * When the player's connection last began or ended, in seconds; for one of the server's own, when
   * they last did something with a player.
   */
  seen: number;
  /** The game's connection; a battle has one of its own. */
  connection: Connection | null = null;

  constructor(
    readonly server: GameServer,
    /** 64 bits, as decimal text. */
    readonly id: string,
    /** The login name. */
    readonly account: string,
  ) {
    this.created = this.seen = server.seconds;
    const { trophies = this.assets.score } = server.trial;
    this.assets.score = this.assets.max_score = trophies;
  }

  /** Everybody in the server's store. */
  static all(server: GameServer): Iterable<Player> {
    return server.records.loadAll<Player>(
      KIND,
      ({ id, account }) => new Player(server, id, account),
    );
  }

  /** The head adornments in the form used by messages. */
  get look(): { type1: number; adorn_id: number }[] {
    return [...this.worn].map(([type1, adorn_id]) => ({ type1, adorn_id }));
  }

  get records(): Records {
    return this.server.records;
  }

  get day(): number {
    return this.server.day;
  }

  /** Makes sure the player is stored before anybody is told. Requests and `send` do so anyway. */
  changed(): void {
    this.records.touch(KIND + this.id, () => {
      const { server: _server, connection: _connection, assets, ...record } = this;
      const amounts = currencies.map((name) => [name, assets.getSubVal(name)]);
      return { ...record, assets: Object.fromEntries(amounts) };
    });
  }

  /** A client has taken over the game's connection. */
  arrive(connection: Connection): void {
    this.leave();
    this.connection = connection;
    this.seen = this.server.seconds;
  }

  /** The connection has ended, or is about to pass to another client. */
  leave(): void {
    if (!this.connection) return;
    this.connection = null;
    this.seen = this.server.seconds;
    this.changed();
    this.server.tellFeatures('Leaving', (feature) => feature.leaves?.(this));
  }

  /** Dropped while the player is offline: `enter` sends the full state again. */
  send(message: Message): void {
    this.changed();
    this.connection?.send(message);
  }
}
