/*
 * Runs `ProtoLib` against servers in memory and checks the bytes they receive, the connection
 * events and the messages delivered. Nothing happens by itself: connections open and frames travel
 * when `time` is stepped, and received messages wait in a queue until `emitProto` puts them on the
 * bus. Before each test the network and the `ProtoLib` are replaced, and `frames` and `events`
 * start empty. Tests that run over `kinds` repeat the same steps with the mini-game runtime's
 * sockets.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { errorHook, event, log, nativeBridge, platform, sockets } from '../../engine';
import {
  type FakeSockets,
  type ServerSocket,
  useFakeSockets,
  useManualTime,
} from '../../engine/testing';
import { Config } from '../../src/Config';
import { EventMgr } from '../../src/core/EventMgr';
import { platformMgr } from '../../src/platform/PlatformMgr';
import { ClientSocketType, ProtoLib } from '../../src/proto/ProtoLib';
import {
  CS10150,
  CS10317,
  type Message,
  messageClasses,
  SC10150,
  SC10317,
  SC11000,
} from '../../src/proto/ProtoMessages';
import type { SocketTask } from '../../src/proto/socket/MiniGameSocketClient';
import { GameEvent } from '../../src/util/GameEvent';
import { brokenFrames, encode } from './randomMessages';

const time = useManualTime();
let net: FakeSockets;
/**
 * Needed before the first test, too, because `beforeEach` starts by closing the sockets of the
 * current instance.
 */
let protoLib = new ProtoLib();
/** The frames received by the servers, in hexadecimal. */
let frames: string[] = [];
/** Connection events, and requests for the reconnection. */
let events: string[] = [];

const hex = (data: string | Uint8Array) => Buffer.from(data as Uint8Array).toString('hex');

/**
 * A frame as a server sends it: the id as two big-endian bytes, then the body. Frames from the
 * client have one more byte in front, their number.
 */
function frame(message: Message): Uint8Array {
  const head = Buffer.alloc(2);
  head.writeInt16BE(message.getPid());
  return Buffer.concat([head, encode(message)]);
}

const last = () => net.connections.at(-1) as ServerSocket;

beforeEach(() => {
  // Left over from an earlier test.
  protoLib.closeAllSockets();
  // Lets the closing of the old sockets play out now. Whatever it reports goes into the old
  // `events`, which are replaced below.
  time.step(5);
  Object.assign(log, { info() {}, error() {} });
  vi.spyOn(console, 'error').mockImplementation(() => {});
  platform.miniGame = '';
  Config.SocketPath = 'path';
  frames = [];
  events = [];
  net = useFakeSockets((socket) => {
    socket.onMessage = (data) => frames.push(hex(data));
  });
  protoLib = new ProtoLib();
  // The bus outlives the tests, so the handlers of the previous test must go first, or each event
  // would be recorded several times. The same holds for the handlers of message 10150 below.
  for (const name of Object.values(GameEvent)) EventMgr.clear(name);
  for (const name of Object.values(GameEvent)) EventMgr.on(name, () => events.push(name));
  protoLib.setEventTarget(
    EventMgr,
    () => {},
    (type) => events.push(`reconnect ${type}`),
  );
  EventMgr.clear(event('PROTO_10150'));
});

/** The same sockets, in the form used by the mini-game runtime. */
function useMiniGame(): void {
  platform.miniGame = 'wechat';
  // `net` is looked up for each connection, so a test that replaces `net.connect` later changes
  // mini-game sockets as well.
  vi.spyOn(platformMgr, 'connectSocket').mockImplementation((address): SocketTask => {
    const socket = net.connect(address);
    return {
      onOpen: (handler) => (socket.onopen = handler),
      onMessage: (handler) => (socket.onmessage = ({ data }) => handler({ data })),
      onError: (handler) => (socket.onerror = handler),
      onClose: (handler) => (socket.onclose = handler),
      send: ({ data }) => socket.send(data),
      close: () => socket.close(),
    };
  });
  protoLib.init(true);
}

const kinds: [string, () => void][] = [
  ['web socket', () => {}],
  ['mini-game socket', useMiniGame],
];

test.each(kinds)(
  'a %s sends numbered frames, and delivers messages in the next frame',
  (_, use) => {
    use();
    const got: unknown[] = [];
    protoLib.on(10150, ({ code }) => got.push(code));
    protoLib.socketConn('example.org', 81);
    // The connection can't be open before time is stepped, so the message is refused and a
    // reconnection is requested. The refused message doesn't use up a number: the first frame
    // received below is number 0.
    expect([protoLib.send(new CS10317()), events.splice(0)]).toEqual([false, ['reconnect 0']]);
    time.step(5);
    expect([last().address, events]).toEqual(['wss://example.org:81/path', ['socket_conn_open']]);

    // 257 messages take the one-byte number past its end: frame 255 starts with ff and frame 256
    // with 00 again. The id follows, 284d for 10317.
    for (let i = 0; i < 257; i++) expect(protoLib.send(new CS10317())).toBe(true);
    protoLib.fightSocketConn('localhost', 82);
    time.step(5);
    expect(last().address).toBe('ws://localhost:82/path');
    // The battle connection counts its frames separately and starts at 00. After the id 27a6 come
    // eight bytes for the id '1', then the text's length in bytes, 2 for the single character, and
    // its UTF-8 form c3a9.
    protoLib.send(CS10150.of({ id: '1', ticket: 'é' }), ClientSocketType.BATTLE);
    time.step(1);
    expect([frames[0], frames[4], frames[255], frames[256], frames[257]]).toEqual([
      ...['00284d', '04284d', 'ff284d', '00284d'],
      '0027a600000000000000010002c3a9',
    ]);

    for (const [i, socket] of net.connections.entries())
      socket.send(frame(SC10150.of({ code: i })));
    time.step(1);
    expect(got).toEqual([]);
    // Arrived messages stay in the queue until this call. After the second call each has still
    // been delivered just once.
    protoLib.emitProto();
    protoLib.emitProto();
    expect(got).toEqual([0, 1]);

    // This ends only one of the two connections, so the two questions get different answers.
    protoLib.closeSocket();
    expect([protoLib.checkSocketIsOpen(), protoLib.checkSocketIsOpen(true)]).toEqual([true, false]);
  },
);

test('a question asked while the connection opens waits for the login', () => {
  EventMgr.once(GameEvent.SOCKET_CONN_OPEN, () => protoLib.send(new CS10150()));
  protoLib.socketConn('localhost', 0);
  // After one step the socket is open but this hasn't been reported, so the login hasn't been
  // sent. A question sent now would reach the server first; `ask` keeps it until `askAgain`.
  time.step(1);
  protoLib.ask(new CS10317());
  time.step(5);
  protoLib.askAgain();
  time.step(1);
  // Skips the two digits of the frame's number and reads the next four, the id.
  expect(frames.map((text) => Number.parseInt(text.slice(2, 6), 16))).toEqual([10150, 10317]);
});

test.each(kinds)('a new %s replaces an old one without reporting a lost connection', (_, use) => {
  use();
  protoLib.socketConn('localhost', 0);
  // Open, but not yet reported.
  time.step(1);
  protoLib.socketConn('localhost', 1, true);
  time.step(5);
  const old = last();
  const got: unknown[] = [];
  protoLib.on(10150, ({ code }) => got.push(code));
  // This message is still on its way when the connection is replaced, and the next one is sent
  // afterwards. Both are dropped, so only code 5 from the new server is delivered.
  old.send(frame(SC10150.of({ code: 1 })));
  protoLib.socketConn('localhost', 2, true);
  old.send(frame(SC10150.of({ code: 3 })));
  time.step(5);
  last().send(frame(SC10150.of({ code: 5 })));
  time.step(5);
  protoLib.emitProto();
  // Only the connections to ports 1 and 2 are reported as open. The one to port 0 was replaced
  // before its report, and no replacement is reported as a loss.
  expect([got, events]).toEqual([[5], ['socket_conn_open', 'socket_conn_open']]);
  last().close();
  time.step(5);
  expect(events.at(-1)).toBe('normal_web_socket_closed');
  protoLib.socketConn('localhost', 3);
  time.step(5);
  expect(events.at(-1)).toBe('socket_conn_open');

  // An open connection is also replaced without the third argument. Its server sees one close, and
  // the waiting code 7 is lost with it.
  const left = Object.assign(last(), { onClose: vi.fn() });
  left.send(frame(SC10150.of({ code: 7 })));
  protoLib.socketConn('localhost', 4);
  time.step(5);
  protoLib.emitProto();
  expect([got, left.onClose.mock.calls.length]).toEqual([[5], 1]);
  expect(events.at(-1)).toBe('socket_conn_open');
});

test.each(kinds)("a %s that can't be created is reported", (_, use) => {
  use();
  net.connect = () => {
    throw new Error('no such address');
  };
  protoLib.socketConn('not a host', 1);
  // The error isn't reported within `socketConn` but a step later, so the caller has finished
  // before any handler runs.
  expect(events).toEqual([]);
  time.step(1);
  expect(events).toEqual(['normal_socket_conn_err', 'normal_web_socket_closed']);
  expect(protoLib.checkSocketIsOpen()).toBe(false);
});

test("a connection that breaks while opening doesn't count as opened", () => {
  protoLib.socketConn('localhost', 1);
  // Stops where the socket is open but not yet reported. Closing it here must lead to a failure,
  // not to a late report of success.
  time.step(1);
  last().close();
  time.step(5);
  expect(events).toEqual(['normal_web_socket_closed', 'socket_conn_fail']);
});

test('messages wait for the bus', () => {
  const early = new ProtoLib();
  early.onSocketMessage(frame(SC10150.of({ code: 1 })));
  // Without a bus the message must stay in the queue, or it would be lost before the handler below
  // exists.
  early.emitProto();
  early.setEventTarget(EventMgr);
  const got: unknown[] = [];
  early.on(10150, ({ code }) => got.push(code));
  early.emitProto();
  expect(got).toEqual([1]);
});

test("native builds trust the app's certificates, if it says how they are stored", () => {
  const open = vi.spyOn(sockets, 'open');
  const connect = () => {
    protoLib.socketConn('example.org', 1, true);
    return open.mock.lastCall?.[1];
  };
  // The suffix makes a stored name differ from the name in the source, so the check shows that the
  // path went through `storedAs`.
  const storedAs = (path: string) => `${path}.1f2e`;
  Object.assign(nativeBridge, { storedAs });
  expect(connect()).toBeUndefined();
  platform.native = true;
  expect(connect()).toBe('resources/webSocket/cacert.1f2e');
  Object.assign(nativeBridge, { storedAs: null });
  expect(connect()).toBeUndefined();
  // `beforeEach` resets `miniGame` but not this setting, so it would otherwise remain for the
  // following tests.
  platform.native = false;
});

test("a failing handler doesn't stop the next message; one that closes all connections does", () => {
  const errors: unknown[] = [];
  errorHook.handle = (error) => errors.push(error);
  const got: number[] = [];
  protoLib.on(10150, ({ code }) => {
    got.push(code);
    if (code === 1) throw new Error('broken');
    if (code === 3) protoLib.closeAllSockets();
  });
  // Messages can be queued without a connection. The error at 1 is passed to the hook and 2 still
  // arrives, but closing at 3 also discards 4, which the second `emitProto` doesn't find either.
  for (const code of [1, 2, 3, 4]) protoLib.onSocketMessage(frame(SC10150.of({ code })));
  protoLib.emitProto();
  protoLib.emitProto();
  expect([got, errors.length]).toEqual([[1, 2, 3], 1]);
});

test('the client survives any bytes, and accepts the next valid frame', () => {
  const classes = [...messageClasses.values()].filter((cls) => cls.className.startsWith('SC'));
  const good = frame(SC11000.of({ mails: [{ subject: 'Hello' }] }));
  const subjects: unknown[] = [];
  protoLib.on(11000, ({ mails }) => subjects.push(mails[0]?.subject));
  let round = 0;
  for (const [cls, body] of brokenFrames(classes, 100_000)) {
    const head = frame(new SC10317());
    // Overwrites the id with that of the broken message's class. The view needs `byteOffset`
    // because a small Buffer can lie in the middle of a larger shared block of memory.
    new DataView(head.buffer, head.byteOffset).setInt16(0, cls.id);
    // Every ninth frame goes without an id, so that the first bytes of a broken body are taken for
    // one.
    protoLib.onSocketMessage(round % 9 === 0 ? body : Buffer.concat([head, body]));
    if (++round % 1000 > 0) continue;
    protoLib.emitProto();
    // A broken frame can still decode as message 11000 and add a subject, so the list is emptied
    // before the valid frame is sent.
    subjects.length = 0;
    protoLib.onSocketMessage(good);
    protoLib.emitProto();
    expect(subjects).toEqual(['Hello']);
  }
});
