import type { Message, SC10324 } from '../src/proto/ProtoMessages';
import { AssetVO, AssetVOCodeType } from '../src/proto/ProtoVO';
import type { Connection } from './Connection';
import type { GameServer } from './GameServer';
import type { Owner, Records } from './store/Records';
import { Ticket } from './Ticket';

const KIND = 'player/';

/** Of an opened box: `num` is the new total. */
export type BoxContents = Pick<SC10324, 'bid' | 'rewards'>;

const currencies = Object.keys(AssetVOCodeType)
  .filter((name) => Number.isNaN(Number(name)))
  .map((name) => name.toLowerCase());

/**
 * An account, with what several features know of it. All fields are stored but for `server` and
 * `connection`. What only one feature knows lies there, see `kept`.
 */
export class Player implements Owner {
  /** Empty until the player has chosen one. */
  name = '';
  sex = 0;
  /** His client's texts are in Chinese. */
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
  /** Seconds. */
  readonly created: number;
  /** From the account service, for the login on the game server. */
  readonly admission = new Ticket();
  /** From the game server's last login, for coming back after a lost line. */
  readonly session = new Ticket();
  /** The client has what `enter` of the features sends. */
  entered = false;
  /** Boxes that were opened since the client's last request. The next one shows that its line still stood. */
  unseen: readonly BoxContents[] = [];
  /** When his line began or ended last, in seconds. */
  seen: number;
  /** The line of the whole game; a battle's own line is none of it. */
  connection: Connection | null = null;

  constructor(
    readonly server: GameServer,
    /** 64 bits, as decimal text. */
    readonly id: string,
    /** The name that logs in. */
    readonly account: string,
  ) {
    this.created = this.seen = server.seconds;
    const { trophies = this.assets.score } = server.trial;
    this.assets.score = this.assets.max_score = trophies;
  }

  /** Everybody whom the server's store knows. */
  static all(server: GameServer): Iterable<Player> {
    return server.records.loadAll<Player>(
      KIND,
      ({ id, account }) => new Player(server, id, account),
    );
  }

  /** The head adornments as messages tell them. */
  get look(): { type1: number; adorn_id: number }[] {
    return [...this.worn].map(([type1, adorn_id]) => ({ type1, adorn_id }));
  }

  get records(): Records {
    return this.server.records;
  }

  get day(): number {
    return this.server.day;
  }

  /** Has the player stored before anybody hears of it. Requests and `send` do so by themselves. */
  changed(): void {
    this.records.touch(KIND + this.id, () => {
      const { server: _server, connection: _connection, assets, ...record } = this;
      const amounts = currencies.map((name) => [name, assets.getSubVal(name)]);
      return { ...record, assets: Object.fromEntries(amounts) };
    });
  }

  /** A client has the game's line now. */
  arrive(connection: Connection): void {
    this.leave();
    this.connection = connection;
    this.seen = this.server.seconds;
  }

  /** The line has ended, or is about to be somebody else's. */
  leave(): void {
    if (!this.connection) return;
    this.connection = null;
    this.seen = this.server.seconds;
    this.changed();
    this.server.tellFeatures('Leaving', (feature) => feature.leaves?.(this));
  }

  /** Lost while the player is away: `enter` tells the state anew. */
  send(message: Message): void {
    this.changed();
    this.connection?.send(message);
  }
}
