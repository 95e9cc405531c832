/*
 * Runs the whole server in memory and talks to it as a client does, in frames of bytes. Client
 * numbers and encodes the requests, and the answers are decoded into its inbox while the call is
 * still running, so ask can return them at once. Time stands still until a test moves it, and
 * delayed work waits in a list until a test runs it. Some tests also reach into the server's
 * players to set up or check their assets.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { careerOf } from '../../server/battle/career';
import { Code } from '../../server/Code';
import type { Connection } from '../../server/Connection';
import type { Feature } from '../../server/Feature';
import { winChest } from '../../server/features/battle/fightBox';
import { GameServer } from '../../server/GameServer';
import { keepers } from '../../server/kept';
import { openBox } from '../../server/openBox';
import type { Player } from '../../server/Player';
import { MemoryStore } from '../../server/store/MemoryStore';
import { systemTime } from '../../server/time';
import { ChestAction } from '../../src/dataEnum/ChestEnum';
import {
  CS10000,
  CS10001,
  CS10002,
  CS10003,
  CS10004,
  CS10005,
  CS10006,
  CS10007,
  CS10008,
  CS10100,
  CS10150,
  CS10300,
  CS10302,
  CS10311,
  CS10317,
  CS10393,
  CS10603,
  CS10605,
  CS10606,
  CS10607,
  CS10689,
  CS11007,
  CS16401,
  type Message,
  messageClasses,
  protoRegister,
} from '../../src/proto/ProtoMessages';
import { ByteArray } from '../../src/util/ByteBuffer';
import { brokenFrames, encode } from '../proto/randomMessages';

const { UNLOCK, QUEUE, VIDEO } = ChestAction;

/**
 * Not reset between tests: each one goes on from the time that the one before has reached. Tests
 * therefore have to reckon from now, not from a fixed date.
 */
let now = Date.UTC(2026, 0);
/**
 * In the order in which they were set, not in which they are due. Moving the time runs none of
 * them.
 */
let timers: { due: number; run: () => void }[] = [];
const time = {
  now: () => now,
  passed: () => now,
  after(ms: number, run: () => void) {
    const timer = { due: now + ms, run };
    timers.push(timer);
    // The function returned cancels the timer, as the server expects from its clock.
    return () => {
      timers = timers.filter((other) => other !== timer);
    };
  },
};

/** A client that uses only the protocol. */
class Client {
  closed = false;
  /** Messages since the last time. */
  private inbox: Message[] = [];
  private sequence = 0;
  private readonly connection: Connection;

  constructor(server: GameServer) {
    this.connection = server.connect({
      // Frames from the server carry no number, just the 16-bit id and the body. Those with an
      // unknown id, or that can't be decoded, are dropped and don't show up in the answers.
      send: (frame) => {
        const reader = new ByteArray(frame);
        const message = protoRegister.getRegisterCls(reader.readShort() ?? 0);
        if (message?.decode(reader)) this.inbox.push(message);
      },
      close: () => {
        this.closed = true;
      },
    });
  }

  /** Sends a request, or any bytes after the frame's number, and returns the answers. */
  ask(request: Message | Uint8Array): Message[] {
    // Raw bytes are sent as they are, so their first two take the place of the id; a message gets
    // its id written before it.
    const body = request instanceof Uint8Array ? request : encode(request);
    const writer = new ByteArray();
    // The number takes one byte and goes from 255 back to 0. It has to rise by one with each
    // frame, or the server closes the connection.
    writer.writeByte(this.sequence++ % 256);
    if (!(request instanceof Uint8Array)) writer.writeShort(request.getPid());
    this.connection.receive(Buffer.concat([writer.bytes, body]));
    return this.read();
  }

  read(): Message[] {
    // Empties the inbox and returns what was in it, so that no message is seen twice.
    return this.inbox.splice(0);
  }

  login(account: string, ticket: string) {
    const args = Object.entries({ account, ticket }).map(([key, val]) => ({ key, val }));
    // The first answer tells how the login went. Whatever else has come by then is taken out of
    // the inbox with it and is lost to later reads.
    return this.ask(CS10100.of({ args }))[0] as Message & { code: number; ticket: string };
  }
}

const ids = (messages: readonly Message[]) => messages.map((message) => message.getPid());

let server: GameServer;
beforeEach(() => {
  timers = [];
  server = new GameServer(time);
});

/** Logs in, and returns the ticket for reconnecting. */
function enter(name: string): { client: Client; id: string; ticket: string } {
  // Two tickets are in play: admit gives the one for logging in, and the answer to the login
  // brings the one that CS10150 needs to reconnect.
  const client = new Client(server);
  const { id, ticket } = server.accounts.admit(name);
  const { ticket: session } = client.login(id, ticket);
  return { client, id, ticket: session };
}

test('only the right ticket logs in, and only the latest one', () => {
  const { id, ticket } = server.accounts.admit('Rose');
  const other = server.accounts.admit('Basil');
  // An empty ticket, the ticket of another account, a missing and an unknown account, and the
  // right ticket with one character too many.
  const wrong = [
    [id, ''],
    [id, other.ticket],
    ['', ticket],
    ['99', ticket],
    [id, `${ticket}0`],
  ] as const;
  for (const [account, text] of wrong) {
    expect(new Client(server).login(account, text)).toMatchObject({
      code: Code.LOGIN_REFUSED,
      ticket: '',
    });
  }
  expect(new Client(server).login(id, ticket).code).toBe(Code.LOGGED_IN);
  // Admitting the same name again issues a new ticket. The old one, accepted a moment ago, is
  // refused from then on.
  server.accounts.admit('Rose');
  expect(new Client(server).login(id, ticket).code).toBe(Code.LOGIN_REFUSED);
});

test('a second login notifies the first client, whose ticket is no longer valid', () => {
  const first = enter('Rose');
  const second = enter('Rose');
  expect(first.client.read()).toMatchObject([{ _pid: 10370, code: 1 }]);
  // After the notice, the next request of the first client finds its connection closed.
  first.client.ask(new CS10302());
  expect(first.client.closed).toBe(true);
  const back = new Client(server);
  expect(back.ask(CS10150.of(first))).toMatchObject([{ code: Code.NOT_RECONNECTED }]);
  expect(back.ask(CS10150.of(second))).toMatchObject([{ code: Code.RECONNECTED }]);
  // The reconnected client takes over the session, so the connection that held it is closed.
  expect(second.client.closed).toBe(true);
});

test('another account on the same connection receives nothing of the first', () => {
  const { client, id } = enter('Rose');
  const other = server.accounts.admit('Basil');
  // There is no logout in between, so the login itself must detach the connection from the first
  // player.
  client.login(other.id, other.ticket);
  server.accounts.player(id)?.send(new CS10317());
  expect(client.read()).toEqual([]);
});

test('a reconnecting client gets the full state again', () => {
  const { client, id, ticket } = enter('Rose');
  // Messages that others write at that moment, and the end of the room that the client may still
  // show as open.
  const chat = [12004, 12107];
  const stateOf = (messages: readonly Message[]) =>
    ids(messages).filter((id) => !chat.includes(id));
  // The last answer to CS10300 doesn't come on a reconnect, so it is cut off, after the chat
  // messages have been filtered out. The reconnecting client gets 10150 first and then the same
  // ids in the same order.
  const state = stateOf(client.ask(new CS10300())).slice(0, -1);
  expect(state).toEqual(expect.arrayContaining([10301, 10302, 10303, 10327, 10392, 11300, 11350]));
  const back = new Client(server);
  expect(stateOf(back.ask(CS10150.of({ id, ticket })))).toEqual([10150, ...state]);
});

test('a connection without a login answers pings, and closes at any other request', () => {
  const client = new Client(server);
  expect(ids(client.ask(new CS10317()))).toEqual([10317]);
  // The array is filled from left to right, so closed is read after the request has been handled.
  expect([client.ask(new CS10302()), client.closed]).toEqual([[], true]);
});

test('a frame out of sequence closes the connection', () => {
  const close = vi.fn();
  const send = vi.fn();
  const connection = server.connect({ send, close });
  // The two bytes after the number are the id 10317, 0x284d in hex; a ping has no body.
  const ping = (sequence: number) => connection.receive(Uint8Array.of(sequence, 0x28, 0x4d));
  // Sends 0 to 255 and then 0 once more, which shows that the number may wrap. The server expects
  // 1 next, so another 0 closes the connection and gets no answer.
  for (let i = 0; i < 257; i++) ping(i % 256);
  expect([send.mock.calls.length, close.mock.calls.length]).toEqual([257, 0]);
  ping(0);
  expect([send.mock.calls.length, close.mock.calls.length]).toEqual([257, 1]);
});

// The values sit at the limits of their types, where a wrong sign or width would show. CS10002
// holds an unsigned byte, so -1 comes back as 255.
test.each<[Message, object]>([
  [CS10000.of({ test: '园丁 \u{1f33b}' }), { test: '园丁 \u{1f33b}' }],
  [CS10001.of({ test: -128 }), { test: -128 }],
  [CS10002.of({ test: -1 }), { test: 255 }],
  [CS10003.of({ test: 65_535 }), { test: 65_535 }],
  [CS10004.of({ test: -32_768 }), { test: -32_768 }],
  [CS10005.of({ test: 4_294_967_295 }), { test: 4_294_967_295 }],
  [CS10006.of({ test: -2_147_483_648 }), { test: -2_147_483_648 }],
  [CS10007.of({ test: '-9223372036854775808' }), { test: '-9223372036854775808' }],
  [CS10008.of({ args: [{ key: 'a', val: '' }] }), { args: [{ key: 'a', val: '' }] }],
])('$0._pid returns what was sent', (request, sent) => {
  expect(enter('Rose').client.ask(request)).toMatchObject([sent]);
});

test('a silent connection is closed', () => {
  const client = new Client(server);
  // A minute passes before the ping, so a deadline counted from connecting would be due 60 seconds
  // too early and fail the check below.
  now += 60_000;
  client.ask(new CS10317());
  const end = timers.findLast(({ due }) => due <= now + 90_000);
  expect(end?.due).toBe(now + 90_000);
  end?.run();
  expect(client.closed).toBe(true);
});

// Names are compared without regard to case or width: "basil" and a full-width B both collide with
// "Basil". A line break at the end does no harm, but a variation selector is refused, and so is
// the Hangul filler, which looks blank without counting as empty.
test.each([
  ['', 0, Code.NAME_EMPTY],
  ['   ', 0, Code.NAME_EMPTY],
  ['R', 0, Code.NAME_TOO_SHORT],
  ['x'.repeat(17), 0, Code.NAME_TOO_LONG],
  ['<b>Rose', 0, Code.NAME_WITH_WRONG_SIGNS],
  ['Rose\n', 0, Code.RENAMED],
  ['basil', 0, Code.NAME_TAKEN],
  ['\uff22asil', 0, Code.NAME_TAKEN],
  ['Basil\ufe0f', 0, Code.NAME_WITH_WRONG_SIGNS],
  ['\u3164\u3164', 0, Code.NAME_WITH_WRONG_SIGNS],
  ['Rosemary', 2, Code.BAD_REQUEST],
])('the name "%s" with sex %i gets code %i', (name, sex, code) => {
  // Another player has to own the name first, or the rows with a taken name would succeed.
  enter('other').client.ask(CS10311.of({ name: 'Basil' }));
  const { client } = enter('Rose');
  const answers = client.ask(CS10311.of({ name, sex }));
  expect(answers.at(-1)).toMatchObject({ code });
  // Odd codes mean success and even ones refusal. Only a success sends 10301 ahead of the answer.
  expect(ids(answers)).toEqual(code % 2 ? [10301, 10311] : [10311]);
});

test('the first change of name is free, later ones cost diamonds', () => {
  const { client, id } = enter('Rose');
  client.ask(new CS10300());
  const rename = (name: string) => client.ask(CS10311.of({ name })).at(-1);
  for (const num of [0, 1, 2]) expect(rename(`Rose ${num}`)).toMatchObject({ num });
  const { assets } = server.accounts.player(id) ?? {};
  expect(assets?.diamond).toBe(150);
  // Writes into the server's own object, so the next request already sees 49 diamonds. The refused
  // change costs nothing and isn't counted: num stays 2.
  Object.assign(assets ?? {}, { diamond: 49 });
  expect([rename('Daisy'), assets?.diamond]).toMatchObject([
    { code: Code.TOO_FEW_DIAMONDS, num: 2 },
    49,
  ]);
});

test('neither a video nor diamonds bring the battle bonus early', () => {
  const { client, id } = enter('Rose');
  client.ask(new CS10300());
  const codeOf = (request: Message) => client.ask(request).at(-1);
  // Four hours after the first request, in whole Unix seconds and as text. It is worked out once,
  // so the second request, a minute later, must name the same moment and not start the wait anew.
  const given = { code: Code.DONE, timestamp: String(Math.floor(now / 1000) + 14_400) };
  expect(codeOf(new CS10603())).toMatchObject(given);
  now += 60_000;
  expect(codeOf(new CS10603())).toMatchObject(given);
  expect(codeOf(CS10689.of({ type: 0 }))).toMatchObject({ code: Code.VIDEO_NOT_READY });
  expect(server.accounts.player(id)?.assets.diamond).toBe(200);
});

test('an expired mail has no gift any more', () => {
  const { client } = enter('Rose');
  const claim = (id: number) => client.ask(CS11007.of({ ids: [{ id }] })).at(-1);
  // Shows that gifts can be claimed at first. After 40 days another mail is tried, since this one
  // has already been used up.
  expect(claim(2)).toMatchObject({ code: Code.DONE });
  now += 40 * 86_400_000;
  expect(claim(3)).toMatchObject({ code: Code.NO_MAIL });
});

const chest = (opt: ChestAction, pos: number, id = pos) => CS16401.of({ opt, pos, id });

// The requests of a row go out in order on one connection, and the code belongs to the last answer
// to each. In the second row the chest is unlocked and two videos are accepted; the third is one
// too many.
test.each<[string, Message[], number[]]>([
  [
    'queueing a chest without the card',
    [chest(UNLOCK, 2), chest(QUEUE, 3)],
    [Code.DONE, Code.NO_MONTH_CARD],
  ],
  [
    'one video too many',
    [UNLOCK, VIDEO, VIDEO, VIDEO].map((opt) => chest(opt, 4, 2)),
    [Code.DONE, Code.DONE, Code.DONE, Code.BAD_REQUEST],
  ],
  ['co-op entries without room for them', [new CS10605()], [Code.FAILED]],
  ['a win rate that the player cannot afford', [new CS10393()], [Code.TOO_FEW_DIAMONDS]],
])('the server refuses %s', (_, requests, codes) => {
  const { client, id } = enter('Rose');
  client.ask(new CS10300());
  const player = server.accounts.player(id) as Player;
  // 99 diamonds are too few for the win rate. The co-op entries keep their initial number, which
  // leaves no room for more.
  Object.assign(player.assets, { win: 1, diamond: 99 });
  // Not one of the first chests, which take only a few minutes.
  careerOf(player).chests = 10;
  winChest(player, 2);
  const answers = requests.map((request) => client.ask(request).at(-1));
  expect(answers).toMatchObject(codes.map((code) => ({ code })));
});

test('a new connection brings only the latest boxes again, however quickly they were opened', () => {
  const { client, id, ticket } = enter('Rose');
  client.ask(new CS10300());
  for (let boxes = 0; boxes < 5; boxes++) {
    // Five boxes are opened within 7.5 seconds, and just two of them may come again with the
    // answers to the reconnect.
    now += 1500;
    openBox(server.accounts.player(id) as Player, 1001);
    client.ask(new CS10302());
  }
  const answers = new Client(server).ask(CS10150.of({ id, ticket }));
  expect(ids(answers).filter((answer) => answer === 10324)).toHaveLength(2);
});

test('videos bring co-op entries only to players with few', () => {
  const { client, id } = enter('Rose');
  // With 2 entries a video still counts; what it brings leaves the player with too many for a
  // second one.
  Object.assign(server.accounts.player(id)?.assets ?? {}, { co_times: 2 });
  const codes = [new CS10606(), new CS10606()].map((request) => client.ask(request).at(-1));
  expect(codes).toMatchObject([{ code: Code.CLAIMED }, { code: Code.FAILED }]);
});

test('videos bring only a limited number of co-op entries a day', () => {
  const { client, id } = enter('Rose');
  const { assets } = server.accounts.player(id) ?? {};
  const watch = () => {
    // Without this the entries from one video would get the next refused, as in the test before,
    // and the daily limit of five would never be reached.
    Object.assign(assets ?? {}, { co_times: 0 });
    return client.ask(new CS10606()).at(-1);
  };
  const codes = (count: number) => Array.from({ length: count }, watch);
  expect(codes(6)).toMatchObject([
    ...Array(5).fill({ code: Code.CLAIMED }),
    { code: Code.NO_VIDEOS_LEFT },
  ]);
  now += 24 * 3600 * 1000;
  expect(watch()).toMatchObject({ code: Code.CLAIMED });
});

test('co-op entries are refilled at midnight', () => {
  const { client, id } = enter('Rose');
  client.ask(new CS10300());
  const { assets } = server.accounts.player(id) ?? {};
  Object.assign(assets ?? {}, { co_times: 0 });
  const [answer] = client.ask(new CS10607()) as [Message & { timestamp: string }];
  // The answer names the time of the refill in Unix seconds, while the clock here counts
  // milliseconds.
  const midnight = Number(answer.timestamp) * 1000;
  // Goes in steps of a minute with a ping in each, because the server closes a connection that is
  // silent for 90 seconds. The last step is cut short to land exactly on midnight.
  while (now < midnight) {
    now = Math.min(now + 60_000, midnight);
    client.ask(new CS10317());
    const due = timers.filter((timer) => timer.due <= now);
    // The due timers are taken out before they run. They may set new ones, which must stay in the
    // list.
    timers = timers.filter((timer) => timer.due > now);
    for (const { run } of due) run();
  }
  expect(assets?.co_times).toBe(5);
  // The refill is announced without a request. Its message is still in the inbox, because the last
  // ping was sent before the timers ran.
  expect(client.read()).toContainEqual(
    expect.objectContaining({ args: [expect.objectContaining({ value: 5 })] }),
  );
  expect(client.ask(new CS10607())).toMatchObject([{ timestamp: '0' }]);
});

test('everything that features keep survives a restart of the server', async () => {
  const store = new MemoryStore();
  // Goes through all keepers, so a feature that registers a new one is covered without a change
  // here. Admitting the same name again leads to the same player, in the restarted server too.
  const statesOf = ({ accounts }: GameServer) => {
    const player = accounts.player(accounts.admit('Rose').id);
    return [...keepers].map(([name, get]) => [name, get(player as never)]);
  };
  server = new GameServer(time, [], store);
  const states = statesOf(server);
  // Watches without replacing: a failure to save that is logged would still be printed, and would
  // fail the test.
  const error = vi.spyOn(console, 'error');
  await server.records.save();
  expect(error).not.toHaveBeenCalled();
  error.mockRestore();
  // An hour passes before the restart, so that a state built anew from the current time, instead
  // of loaded, has a chance to differ.
  now += 3_600_000;
  expect(statesOf(new GameServer(time, [], store))).toStrictEqual(states);
});

test('an error in one feature costs one answer; two features for the same request are a mistake', () => {
  const broken: Feature = {
    requests: {
      // The request gets no answer, but the connection stays open and the ping after it is
      // answered.
      10302() {
        throw new Error('broken');
      },
    },
  };
  server = new GameServer(time, [broken]);
  const { client } = enter('Rose');
  expect(client.ask(new CS10302())).toEqual([]);
  expect(ids(client.ask(new CS10317()))).toEqual([10317]);
  // Two handlers for one id are refused when the server is built, and the error names the id, so
  // the mistake can't stay hidden until a request arrives.
  expect(() => new GameServer(time, [broken, broken])).toThrow('10302');
});

test('an error in delayed work does not end the server', async () => {
  const error = vi.spyOn(console, 'error').mockImplementation(() => {});
  // The real clock, not the one above, so the test has to wait in real time. An error that got out
  // of the timer would reach the test runner as an uncaught one.
  systemTime.after(0, () => {
    throw new Error('broken');
  });
  await new Promise<void>((resolve) => void setTimeout(resolve, 50));
  expect(error).toHaveBeenCalledOnce();
  error.mockRestore();
});

test('the server survives any bytes it receives, and answers the next good frame', () => {
  const classes = [...messageClasses.values()].filter((cls) => cls.className.startsWith('CS'));
  const { client } = enter('Rose');
  const faults: unknown[] = [];
  // Collects the errors logged with a text that starts with "Request" and swallows all other
  // output. The list must be empty at the end, however strange the requests were.
  const error = vi.spyOn(console, 'error').mockImplementation((text, fault) => {
    if (String(text).startsWith('Request')) faults.push(fault);
  });
  let round = 0;
  for (const [cls, body] of brokenFrames(classes, 100_000)) {
    // Moves on by 10 ms per frame, about 17 minutes in all. Nothing runs the timers here, so the
    // connection isn't closed for silence.
    now += 10;
    const head = Buffer.alloc(2);
    head.writeInt16BE(cls.id);
    // Most bodies follow a valid id, so that they get as far as the decoder of their class. Every
    // ninth goes without one, and its own first bytes are read as the id.
    client.ask(round % 9 === 0 ? body : Buffer.concat([head, body]));
    // After each thousand frames the connection must still be open, and an ordinary request must
    // bring exactly its own answer.
    if (++round % 1000 > 0) continue;
    expect(client.closed).toBe(false);
    expect(ids(client.ask(new CS10302()))).toEqual([10302]);
  }
  expect(faults).toEqual([]);
  error.mockRestore();
});
