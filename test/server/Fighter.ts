import type { Connection } from '../../server/Connection';
import type { GameServer } from '../../server/GameServer';
import { MatchType } from '../../src/proto/codes';
import {
  CS10100,
  CS10160,
  CS10202,
  CS10208,
  CS10224,
  CS10238,
  CS10250,
  CS10252,
  CS10300,
  CS10317,
  type Message,
  protoRegister,
  SC10160,
  SC10200,
  SC10208,
  SC10212,
  SC10213,
  SC10214,
  SC10220,
  SC10221,
  SC10238,
  SC10390,
} from '../../src/proto/ProtoMessages';
import { kindOf } from '../../src/rules/battleKinds';
import { ByteArray } from '../../src/util/ByteBuffer';
import type { ServerClock } from '../game/ServerClock';
import { encode } from '../proto/randomMessages';

type MessageType<T> = new () => T;

/** A connection to the server that uses only the protocol. */
class Line {
  isClosed = false;
  private sequence = 0;
  private readonly connection: Connection;

  constructor(server: GameServer, receive: (message: Message) => void) {
    this.connection = server.connect({
      send: (frame) => {
        const reader = new ByteArray(frame);
        const message = protoRegister.getRegisterCls(reader.readShort() ?? 0);
        if (message?.decode(reader) && !this.isClosed) receive(message);
      },
      close: () => {
        this.isClosed = true;
      },
      address: { ip: 'localhost', port: 8080 },
    });
  }

  send(request: Message): void {
    if (this.isClosed) return;
    const writer = new ByteArray();
    writer.writeByte(this.sequence++ % 256);
    writer.writeShort(request.getPid());
    this.connection.receive(Buffer.concat([writer.bytes, encode(request)]));
  }

  cut(): void {
    this.isClosed = true;
    this.connection.closed();
  }
}

const BEAT_MS = 500;

/**
 * A client that uses only the protocol and answers like the real one: it connects to the battle,
 * opens its map at once, and speaks for the monsters when it leads.
 */
export class Fighter {
  readonly id: string;
  /** Everything sent to it, on either connection. */
  readonly inbox: Message[] = [];
  game: Line;
  battle: Line | null = null;
  /** It draws no frames, so it sends nothing. */
  isHidden = false;
  /** Monsters on the paths of these realms die as soon as they appear; the others get through. */
  guards: readonly number[] = [1, 2];
  /** The monsters it doesn't report. */
  mutes: readonly number[] = [];
  private invitation: SC10390 | null = null;
  private monsters = new Map<number, { realm: number; end: number }>();
  /** The realms for whose monsters it speaks. */
  private speaksFor: readonly number[] = [];
  /** The realms for which it speaks whoever leads. */
  private own: readonly number[] = [];
  private sinceBeat = 0;

  constructor(
    private readonly server: GameServer,
    private readonly clock: ServerClock,
    private readonly account: string,
  ) {
    this.game = this.connect();
    this.id = this.login();
  }

  /** As after a restart of the client. */
  login(): string {
    const { id, ticket } = this.server.accounts.admit(this.account);
    this.game = this.connect();
    const args = Object.entries({ account: id, ticket }).map(([key, val]) => ({ key, val }));
    this.game.send(CS10100.of({ args }));
    this.game.send(new CS10300());
    return id;
  }

  get player() {
    const player = this.server.accounts.player(this.id);
    if (!player) throw new Error('The account is gone');
    return player;
  }

  search(type = MatchType.BATTLE_TYPE_AGAINST): void {
    this.game.send(CS10250.of({ type }));
  }

  /** On the battle's connection. */
  ask(request: Message): void {
    this.battle?.send(request);
  }

  openBattleLine(): void {
    if (!this.invitation) throw new Error('Nobody has invited');
    this.battle = this.connect();
    const { ticket, srv_id } = this.invitation;
    this.battle.send(CS10160.of({ id: this.id, ticket, srv_id }));
  }

  leaveResult(): void {
    this.game.send(CS10252.of({ is_in_main: 1 }));
  }

  all<T extends Message>(type: MessageType<T>): T[] {
    return this.inbox.filter((message): message is T => message instanceof type);
  }

  /** The latest one. */
  last<T extends Message>(type: MessageType<T>): T {
    const message = this.all(type).at(-1);
    if (!message) throw new Error(`No ${type.name} has come`);
    return message;
  }

  has(type: MessageType<Message>): boolean {
    return this.all(type).length > 0;
  }

  /** The work of a frame. */
  step(ms: number): void {
    if (this.isHidden || !this.battle) return;
    this.sinceBeat += ms;
    if (this.sinceBeat >= BEAT_MS) {
      this.sinceBeat = 0;
      this.ask(new CS10224());
      this.game.send(new CS10317());
    }
    const now = this.clock.now();
    const gone = [...this.monsters].filter(
      ([, { realm, end }]) =>
        this.speaksFor.includes(realm) &&
        !this.mutes.includes(realm) &&
        (this.guards.includes(realm) || end <= now),
    );
    if (gone.length === 0) return;
    const mons = gone.map(([tid, { realm }]) => {
      this.monsters.delete(tid);
      // Killed by a plant of that side, or by nobody: then it got through.
      return { realm, tid, grid_id: this.guards.includes(realm) ? realm * 1_000_000 + 1 : 0 };
    });
    this.ask(CS10208.of({ mons }));
  }

  private connect(): Line {
    return new Line(this.server, (message) => this.receive(message));
  }

  private receive(message: Message): void {
    this.inbox.push(message);
    if (message instanceof SC10390) {
      this.invitation = message;
      if (!this.battle || this.battle.isClosed) this.openBattleLine();
    } else if (message instanceof SC10200 || message instanceof SC10221) this.enter(message);
    else if (message instanceof SC10212) this.meet(message.mons);
    else if (message instanceof SC10208) {
      for (const { tid } of message.mons) for (const each of tid) this.monsters.delete(each);
    } else if (message instanceof SC10214) this.speaksFor = [1, 2];
    else if (message instanceof SC10213) this.speaksFor = this.own;
    else if (message instanceof SC10238) this.ask(CS10238.of({ score: 1000 }));
    else if (message instanceof SC10220) this.monsters.clear();
    else if (message instanceof SC10160 && message.code % 2 === 0) this.battle = null;
  }

  private enter({ type, roles, mons }: SC10200 | SC10221): void {
    const isTogether = kindOf(type).form === 'coop';
    this.own = isTogether
      ? []
      : roles.flatMap(({ role_id, realm }) => (role_id === this.id ? realm : []));
    this.speaksFor = roles.some(({ is_master }) => is_master === 1) ? [1, 2] : this.own;
    this.monsters.clear();
    this.meet(mons);
    this.ask(new CS10202());
  }

  private meet(mons: SC10212['mons']): void {
    for (const { tid, realm, pos, attr } of mons) {
      const end = this.clock.now() + attr.mspd * (1 - pos / 10_000);
      this.monsters.set(tid, { realm, end });
    }
  }
}

/** Lets time pass for the server and its clients until the condition holds. */
export function play(
  clock: ServerClock,
  fighters: readonly Fighter[],
  isSo: () => boolean,
  most = 600_000,
): void {
  for (let passed = 0; !isSo(); passed += 50) {
    if (passed > most) throw new Error('Waited in vain');
    clock.advance(50);
    for (const fighter of fighters) fighter.step(50);
  }
}
