import { clock } from '../core/clock';
import { type SocketEvent, sockets, type WebSocketLike } from '../platform/sockets';

/** The server's end of a connection. */
export interface ServerSocket {
  readonly address: string;
  onMessage: ((data: string | Uint8Array) => void) | null;
  onClose: (() => void) | null;
  send(data: string | Uint8Array): void;
  close(code?: number, reason?: string): void;
  /** Drops the connection as a lost network does: with an error, and without a word to the client. */
  drop(): void;
}

/** In-memory connections, for a server in the same process. */
export class FakeSockets {
  /** Delay of everything sent, in ms, in each direction. */
  latency = 0;
  /** How much longer a new connection takes to open, in ms: it begins with several round trips. */
  opening = 0;
  /** Connections fail. */
  offline = false;
  /** How many of the next connections are closed as soon as they open. */
  flapping = 0;
  readonly connections: ServerSocket[] = [];

  constructor(private readonly accept: (server: ServerSocket) => void) {}

  connect(address: string): WebSocketLike {
    const client = new ClientEnd(address, this);
    client.toServer.send(() => {
      if (client.readyState !== 0) return;
      if (this.offline) {
        client.fail();
        return;
      }
      if (this.flapping > 0) {
        this.flapping--;
        client.open();
        client.server.close(1013);
        return;
      }
      this.connections.push(client.server);
      this.accept(client.server);
      client.open();
    }, this.opening);
    return client;
  }
}

/** One direction of a connection. Nothing overtakes what was sent before it, even if the latency drops. */
class Way {
  private readonly underway: (() => void)[] = [];
  private lastDue = 0;

  constructor(private readonly net: FakeSockets) {}

  send(arrive: () => void, extra = 0): void {
    const now = clock.precise();
    this.lastDue = Math.max(this.lastDue, now + this.net.latency + extra);
    this.underway.push(arrive);
    clock.after(this.lastDue - now, () => this.underway.shift()?.());
  }
}

/** From now on, all sockets connect to `accept`, which gets the server's end of each. */
export function useFakeSockets(accept: (server: ServerSocket) => void): FakeSockets {
  const fake = new FakeSockets(accept);
  sockets.open = (address) => fake.connect(address);
  return fake;
}

function bytesOf(data: ArrayBufferLike | ArrayBufferView): Uint8Array {
  const view = ArrayBuffer.isView(data)
    ? new Uint8Array(data.buffer, data.byteOffset, data.byteLength)
    : new Uint8Array(data);
  return view.slice();
}

class ClientEnd implements WebSocketLike {
  binaryType = 'arraybuffer';
  readyState = 0;
  onopen: WebSocketLike['onopen'] = null;
  onmessage: WebSocketLike['onmessage'] = null;
  onerror: WebSocketLike['onerror'] = null;
  onclose: WebSocketLike['onclose'] = null;
  readonly server: ServerSocket;
  readonly toServer: Way;

  constructor(address: string, net: FakeSockets) {
    this.toServer = new Way(net);
    const toClient = new Way(net);
    this.server = {
      address,
      onMessage: null,
      onClose: null,
      send: (data) => {
        const copy = typeof data === 'string' ? data : bytesOf(data).buffer;
        toClient.send(() => {
          if (this.readyState < 3) this.onmessage?.(this.event({ data: copy }));
        });
      },
      close: (code = 1000, reason = '') => toClient.send(() => this.end(code, reason)),
      drop: () => this.fail(),
    };
  }

  send(data: string | ArrayBufferLike | ArrayBufferView): void {
    if (this.readyState === 0) throw new Error('The socket is still connecting');
    if (this.readyState !== 1) return;
    const copy = typeof data === 'string' ? data : bytesOf(data);
    this.toServer.send(() => this.server.onMessage?.(copy));
  }

  close(code = 1000, reason = ''): void {
    if (this.readyState >= 2) return;
    this.readyState = 2;
    this.toServer.send(() => this.end(code, reason));
  }

  open(): void {
    this.readyState = 1;
    this.onopen?.(this.event({}));
  }

  fail(): void {
    if (this.readyState === 3) return;
    this.readyState = 3;
    this.onerror?.(this.event({}));
    this.finish(1006, '');
  }

  private end(code: number, reason: string): void {
    if (this.readyState === 3) return;
    this.readyState = 3;
    this.finish(code, reason);
  }

  private finish(code: number, reason: string): void {
    this.server.onClose?.();
    this.onclose?.(this.event({ code, reason }));
  }

  private event(values: Omit<SocketEvent, 'target'>): SocketEvent {
    return { ...values, target: this };
  }
}
