import { clock } from '../core/clock';

export interface SocketEvent {
  /** The socket on which the event happened. */
  readonly target: WebSocketLike;
  readonly data?: unknown;
  readonly code?: number;
  readonly reason?: string;
}

type SocketHandler = ((event: SocketEvent) => void) | null;

/** The part of the browser's WebSocket that the game uses. */
export interface WebSocketLike {
  binaryType: string;
  /** 0 connecting, 1 open, 2 closing, 3 closed. */
  readonly readyState: number;
  onopen: SocketHandler;
  onmessage: SocketHandler;
  onerror: SocketHandler;
  onclose: SocketHandler;
  send(data: string | ArrayBufferLike | ArrayBufferView): void;
  close(code?: number, reason?: string): void;
}

/** Opens raw sockets: with the browser's class, unless a program replaces it. */
export const sockets = {
  open(address: string, _certificate?: string): WebSocketLike {
    return new WebSocket(address) as unknown as WebSocketLike;
  },
};

/** Passes on the events of a raw socket between frames, with itself as their target. */
class Socket implements WebSocketLike {
  onopen: SocketHandler = null;
  onmessage: SocketHandler = null;
  onerror: SocketHandler = null;
  onclose: SocketHandler = null;

  constructor(private readonly raw: WebSocketLike) {
    raw.onopen = () => this.pass('onopen', {});
    raw.onmessage = ({ data }) => this.pass('onmessage', { data });
    raw.onerror = () => this.pass('onerror', {});
    raw.onclose = ({ code, reason }) => this.pass('onclose', { code, reason });
  }

  get binaryType(): string {
    return this.raw.binaryType;
  }

  set binaryType(value: string) {
    this.raw.binaryType = value;
  }

  get readyState(): number {
    return this.raw.readyState;
  }

  send(data: string | ArrayBufferLike | ArrayBufferView): void {
    this.raw.send(data);
  }

  close(code?: number, reason?: string): void {
    this.raw.close(code, reason);
  }

  private pass(
    name: 'onopen' | 'onmessage' | 'onerror' | 'onclose',
    event: Omit<SocketEvent, 'target'>,
  ): void {
    clock.between(() => this[name]?.({ ...event, target: this }));
  }
}

/**
 * Throws if the address isn't valid for a socket. Native builds take a certificate file, given by
 * its `storedAs` path.
 */
export function openSocket(address: string, certificate?: string): WebSocketLike {
  return new Socket(sockets.open(address, certificate));
}
