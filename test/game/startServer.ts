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
  /** Sees every frame on its way, in both directions, and may lose it or end the line. */
  carry: (deliver: () => void, socket: ServerSocket) => void;
}

/** A game server whose time is the engine's. */
function makeServer(): GameServer {
  return new GameServer({
    now: () => clock.wall(),
    after(ms, run) {
      const timer = clock.after(ms, run);
      return () => timer.cancel();
    },
  });
}

/** The real game server in the test's process: the client's requests and sockets all lead to it. */
export function startServer(server = makeServer()): Network {
  const web = useFakeHttp();
  for (const path of server.paths) {
    for (const address of [path, ORIGIN + path]) {
      web.reply(address, (call) => {
        const query = new URL(call.address, ORIGIN).searchParams;
        return server.answer({ origin: ORIGIN, path, query, body: call.body ?? '' }) ?? '';
      });
    }
  }
  const sockets = useFakeSockets((socket) => {
    const connection = server.connect({
      send: (frame) => network.carry(() => socket.send(frame), socket),
      close: () => socket.close(),
      address: { ip: 'localhost', port: 8080 },
    });
    socket.onMessage = (frame) =>
      network.carry(() => connection.receive(frame as Uint8Array), socket);
    socket.onClose = () => connection.closed();
  });
  const network: Network = { server, sockets, web, carry: (deliver) => deliver() };
  return network;
}
