import type { Skilled } from '../../assets/data/computerPlayers';
import { event } from '../../engine';
import { ComputerPlayer } from '../../server/battle/ComputerPlayer';
import { adventure, type Mode, searched } from '../../server/battle/modes';
import { Room } from '../../server/battle/Room';
import { Seat } from '../../server/battle/Seat';
import type { Side } from '../../server/battle/Side';
import type { Connection } from '../../server/Connection';
import { gem } from '../../server/features/garden/gem';
import { GameServer } from '../../server/GameServer';
import { setDeck } from '../../server/garden';
import { EventMgr } from '../../src/core/EventMgr';
import { RoleModel } from '../../src/features/account/role/RoleModel';
import { assetsMgr, fightProtoMgr } from '../../src/fight';
import { MatchType } from '../../src/proto/codes';
import { protoLib } from '../../src/proto/ProtoLib';
import { type Message, protoRegister, SC10220 } from '../../src/proto/ProtoMessages';
import { ByteArray } from '../../src/util/ByteBuffer';
import { battleClient } from '../../test/fight/openBattle';
import { random as randomOf } from '../../test/game/random';
import { ServerClock } from '../../test/game/ServerClock';
import type { Client } from '../../test/game/startClient';
import { type Habits, Person } from './Person';
import { type Outcome, Watch } from './Watch';

/** How many frames are calculated as one: it hardly changes the fight and takes a third as long. */
const FRAMES = 4;
const SLICE_MS = (FRAMES * 1000) / 60;
/** No battle may last longer. */
const MOST_MS = 1_200_000;

/** What a thread receives. */
export interface Match {
  /** For the random numbers. */
  readonly seed: number;
  /** A mode, or the level of an adventure. */
  readonly battle: keyof typeof modes | number;
  /** The first is on the client's own side, and is the only one who may do nothing. */
  readonly fighters: readonly [Fighter, Fighter?];
  /** Stops after this many seconds. */
  readonly seconds?: number;
}

export interface Fighter {
  readonly deck: readonly { readonly bid: number; readonly evolved: number }[];
  /** Without it, the fighter does nothing. */
  readonly skill?: Skilled | Habits;
}

const actorOf = (side: Side, skill: Skilled | Habits) =>
  'wits' in skill
    ? new ComputerPlayer(side, skill, Math.random)
    : new Person(side, skill, Math.random);

const modes = {
  versus: MatchType.BATTLE_TYPE_AGAINST,
  coop: MatchType.BATTLE_TYPE_COORDINATION,
  dungeon: MatchType.BATTLE_TYPE_CHAIN,
} as const;

function modeOf(battle: Match['battle']): Mode {
  if (typeof battle === 'number') return adventure(battle);
  const mode = searched.get(modes[battle]);
  if (!mode) throw new Error(`There is no ${battle}`);
  return mode;
}

/** Whole battles between computer players, with the real client and the real server. */
export class Arena {
  private readonly clock = new ServerClock();
  /** Battles also pay gem fragments. */
  private readonly server = new GameServer(this.clock, [gem]);
  private inbox: Uint8Array[] = [];

  private constructor(private readonly client: Client) {}

  static async open(): Promise<Arena> {
    const client = await battleClient();
    client.time.period = SLICE_MS;
    // The numbers and effects aren't needed.
    Object.assign(assetsMgr, { showLabel() {}, showSP() {}, getFightTypeRes: () => null });
    return new Arena(client);
  }

  play({ battle, fighters, seed, seconds }: Match): Outcome {
    const { random } = Math;
    Math.random = randomOf(seed);
    try {
      return this.fight(modeOf(battle), fighters, seconds);
    } finally {
      Math.random = random;
      this.leave();
    }
  }

  private fight(
    mode: Mode,
    [own, other]: Match['fighters'],
    seconds = Number.POSITIVE_INFINITY,
  ): Outcome {
    const player = this.enter(own);
    const seat = new Seat(player, mode);
    this.connect(
      seat,
      this.server.connect({ send: (frame) => this.inbox.push(frame), close() {} }),
    );
    const others = other ? [new Seat(this.enter(other), mode)] : [];
    const room = new Room(mode, [seat, ...others], undefined, () => {});
    const { battle } = room;
    for (const silent of others) {
      silent.enter();
      // One client is enough for the fight; the server must not consider this one gone.
      silent.lastBeat = Number.POSITIVE_INFINITY;
    }
    const actors = battle.sides.flatMap((side, i) => {
      const skill = [own, other][i]?.skill;
      return skill ? actorOf(side, skill) : [];
    });
    const watch = new Watch(battle);
    const start = this.clock.now();
    while (!battle.isOver && battle.time < 1000 * seconds) {
      if (this.clock.now() - start > MOST_MS) throw new Error('A battle never ends');
      const { time } = battle;
      this.step();
      const passed = battle.time - time;
      // Look before they act: an actor who moves at once also had a move available.
      watch.look(passed);
      if (passed > 0 && !battle.isOver) for (const actor of actors) actor.act(passed);
    }
    const { outcome } = watch;
    if (!battle.isOver) room.dissolve();
    return outcome;
  }

  private enter({ deck }: Fighter) {
    const player = this.server.accounts.create('');
    setDeck(player, [...deck]);
    return player;
  }

  private connect(seat: Seat, line: Connection): void {
    RoleModel.id = seat.player.id;
    let sequence = 0;
    protoLib.send = (message: Message) => {
      const frame = new ByteArray();
      frame.writeByte(sequence++ % 256);
      frame.writeShort(message.getPid());
      message.encode(frame);
      line.receive(frame.bytes);
      return true;
    };
    fightProtoMgr.priorityInit();
    seat.take(line);
  }

  private step(): void {
    for (const frame of this.inbox.splice(0)) this.receive(new ByteArray(frame));
    this.client.time.step(SLICE_MS);
    this.clock.advance(SLICE_MS);
    if (this.client.errors.length > 0) throw this.client.errors.shift();
  }

  private receive(frame: ByteArray): void {
    const message = protoRegister.getRegisterCls(frame.readShort() ?? 0);
    // The result isn't needed.
    if (!message?.decode(frame) || message instanceof SC10220) return;
    EventMgr.emit(event<[Message]>(protoLib.getRegisterEventName(message.getPid())), message);
  }

  private leave(): void {
    this.inbox = [];
    assetsMgr.unuse();
    this.client.time.step(SLICE_MS);
  }
}
