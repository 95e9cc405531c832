import { clock } from '../../engine';
import {
  type FakeHttp,
  type FakeSockets,
  type ServerSocket,
  useFakeHttp,
  useFakeSockets,
} from '../../engine/testing';
import { GameServer } from '../../server/GameServer';

const ORIGIN = 'http://localhost:8080';

export interface Network {
  readonly server: GameServer;
  readonly sockets: FakeSockets;
  readonly web: FakeHttp;
  /**
   * Sees every frame on its way, in both directions, and can lose it or cut the connection.
   * `message` names its contents, such as 'CS10224'.
   */
  carry: (deliver: () => void, socket: ServerSocket, message: string) => void;
}

/** A client's frame begins with its sequence number. */
const requestIn = (frame: Uint8Array) => `CS${((frame[1] ?? 0) << 8) | (frame[2] ?? 0)}`;
const answerIn = (frame: Uint8Array) => `SC${((frame[0] ?? 0) << 8) | (frame[1] ?? 0)}`;

/** A game server that uses the engine's time. */
function makeServer(): GameServer {
  const time = {
    now: () => clock.wall(),
    passed: () => clock.now,
    after(ms: number, run: () => void) {
      const timer = clock.after(ms, run);
      return () => timer.cancel();
    },
  };
  return new GameServer(time, undefined, undefined, { isTaught: true });
}

/** The real game server in the test's process: all of the client's requests lead to it. */
export function startServer(server = makeServer()): Network {
  const web = useFakeHttp();
  for (const path of server.paths) {
    for (const address of [path, ORIGIN + path]) {
      web.reply(address, (call) => {
        const query = new URL(call.address, ORIGIN).searchParams;
        const { headers, body } = call;
        return server.answer({ origin: ORIGIN, path, query, headers, body: body ?? '' }) ?? '';
      });
    }
  }
  const sockets = useFakeSockets((socket) => {
    const connection = server.connect({
      send: (frame) => network.carry(() => socket.send(frame), socket, answerIn(frame)),
      close: () => socket.close(),
      address: { ip: 'localhost', port: 8080 },
    });
    socket.onMessage = (data) => {
      const frame = data as Uint8Array;
      network.carry(() => connection.receive(frame), socket, requestIn(frame));
    };
    socket.onClose = () => connection.closed();
  });
  const network: Network = { server, sockets, web, carry: (deliver) => deliver() };
  return network;
}
