import type { Message } from '../src/proto/ProtoMessages';
import { Accounts } from './Accounts';
import { attempt } from './attempt';
import { battleEntry, battleRequests } from './battle/requests';
import { Connection, type Line } from './Connection';
import type { Feature, WebRequest } from './Feature';
import { features as allFeatures } from './features';
import { login } from './login';
import type { Player } from './Player';
import { MemoryStore } from './store/MemoryStore';
import { type Owner, Records } from './store/Records';
import type { Store } from './store/Store';
import { DAY, HOUR, LOOK_MS, type ServerTime, systemTime } from './time';

interface WebAnswer {
  readonly status: number;
  readonly type: string;
  readonly body: string | Uint8Array;
}

/** How many hours midnight is ahead of UTC. */
const ZONE = 8;
/** How many players are told of a new day at once, and the ms before the next ones. */
const [AT_ONCE, PAUSE_MS] = [2, 20];
/** Requests that arrive this soon after a box was opened may have crossed it on its way. */
const CROSSING_MS = 2000;

/** How a server deviates from normal, to make things quicker to test. */
export interface Trial {
  /** The lives of each side in a battle. */
  readonly lives?: number;
  /** In battles, neighbours do one thing, then rest, and give up once the player has merged. */
  readonly restful?: boolean;
  /** Neighbours don't send invitations. */
  readonly undisturbed?: boolean;
  /** New players start with this many trophies. */
  readonly trophies?: number;
  /** New players have completed the tutorial. */
  readonly isTaught?: boolean;
  /** Orders count as paid, since no store takes money. */
  readonly unpaid?: boolean;
  /** The client sells for videos what is otherwise sold for money. */
  readonly isForVideos?: boolean;
  /** How many hours midnight is ahead of UTC. */
  readonly zone?: number;
}

type Handler = (who: unknown, request: Message) => Message | undefined;

function tableOf(handlers: readonly (object | undefined)[]): ReadonlyMap<number, Handler> {
  const table = new Map<number, Handler>();
  for (const [id, handler] of handlers.flatMap((each) => Object.entries(each ?? {}))) {
    if (table.has(Number(id))) throw new Error(`Two features answer request ${id}`);
    table.set(Number(id), handler);
  }
  return table;
}

/** The game server without its transport, which passes it connections and web requests. */
export class GameServer implements Owner {
  /** The id under which features keep data for the server itself. */
  readonly id = 'server';
  readonly records: Records;
  readonly accounts: Accounts;
  private readonly entry = tableOf([login, battleEntry]);
  private readonly battle = tableOf([battleRequests]);
  private readonly requests: ReadonlyMap<number, Handler>;
  /** Requests without a handler that have already been logged. */
  private readonly unanswered = new Set<number>();

  constructor(
    readonly time: ServerTime = systemTime,
    readonly features: readonly Feature[] = allFeatures,
    store: Store = new MemoryStore(),
    readonly trial: Trial = {},
  ) {
    this.records = new Records(store);
    this.accounts = new Accounts(this);
    this.requests = tableOf(features.map((feature) => feature.requests));
    for (const feature of features) feature.start?.(this);
    this.awaitMidnight();
  }

  get seconds(): number {
    return Math.floor(this.time.now() / 1000);
  }

  /** The number of midnights so far. */
  get day(): number {
    return Math.floor((this.seconds + this.timezone) / DAY);
  }

  /** When the next day begins, in seconds. */
  get midnight(): number {
    return (this.day + 1) * DAY - this.timezone;
  }

  /** How many seconds midnight is ahead of UTC. */
  get timezone(): number {
    return (this.trial.zone ?? ZONE) * HOUR;
  }

  connect(line: Line): Connection {
    return new Connection(this, line);
  }

  /**
   * A request without a login closes the connection, which shows the client that it has to log in.
   * An error in a handler costs only that answer.
   */
  handle(connection: Connection, request: Message): void {
    const id = request.getPid();
    const entry = this.entry.get(id);
    const battle = this.battle.get(id);
    const handler = entry ?? battle ?? this.requests.get(id);
    if (!handler) {
      if (!this.unanswered.has(id)) console.warn(`No feature answers CS${id}`);
      this.unanswered.add(id);
      return;
    }
    const who = entry ? connection : battle ? connection.seat : connection.player;
    if (!who) {
      // A battle's connection may send requests before its login has arrived.
      if (!battle) connection.close();
      return;
    }
    const { player } = connection;
    if (player) {
      const arrived = this.time.now() - CROSSING_MS;
      player.unseen = player.unseen.filter(({ time }) => time >= arrived);
      player.changed();
    }
    attempt(`Request ${id} failed`, () => {
      const answer = handler(who, request);
      if (answer) connection.send(answer);
    });
  }

  /** Sends the state that the client doesn't request. */
  enter(player: Player): void {
    const isBack = player.entered;
    player.entered = true;
    this.tellFeatures('Entering', (feature) => feature.enter?.(player, isBack));
  }

  /** Players online at midnight are told what is new. `enter` informs the others. */
  private awaitMidnight(): void {
    const { day } = this;
    const left = this.midnight * 1000 - this.time.now();
    this.time.after(Math.min(left, LOOK_MS), () => {
      this.awaitMidnight();
      if (this.day === day) return;
      this.beginDay([...this.accounts.players()].flatMap(({ connection }) => connection ?? []));
    });
  }

  /** A few at a time, so that nobody's answer has to wait for everybody else's news. */
  private beginDay(lines: Connection[]): void {
    for (const { player } of lines.splice(0, AT_ONCE)) {
      if (player) this.tellFeatures('A new day', (feature) => feature.newDay?.(player));
    }
    if (lines.length > 0) this.time.after(PAUSE_MS, () => this.beginDay(lines));
  }

  /** Informs all features. An error in one of them affects only that one. */
  tellFeatures(what: string, tellOne: (feature: Feature) => void): void {
    for (const feature of this.features) {
      attempt(`${what} failed in a feature`, () => tellOne(feature));
    }
  }

  /** Undefined for paths that no feature serves. */
  answer(request: WebRequest): WebAnswer | undefined {
    const service = this.features.find(({ web }) => web && Object.hasOwn(web, request.path));
    const value = service?.web?.[request.path]?.(request, this);
    if (!service) return undefined;
    if (value instanceof Uint8Array) return { status: 200, type: 'image/png', body: value };
    return typeof value === 'string'
      ? { status: 200, type: 'text/html; charset=utf-8', body: value }
      : { status: 200, type: 'application/json', body: JSON.stringify(value) ?? '' };
  }

  /** The paths of all web services. */
  get paths(): string[] {
    return this.features.flatMap(({ web }) => Object.keys(web ?? {}));
  }
}
