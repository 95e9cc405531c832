import { clock } from '../../../engine';
import { socketAddress } from './socketAddress';

/** The state of a connection, the same for both kinds of socket. */
export const SocketState = { CONNECTING: 1, OPEN: 2, CLOSING: 3, CLOSED: 4 } as const;
export type SocketState = (typeof SocketState)[keyof typeof SocketState];

/** An event on a platform socket, given as `target`. */
export interface SocketNotice {
  readonly target: unknown;
  readonly type?: string;
}

/** Receives the events of a connection. */
export interface SocketHandler {
  onSocketOpen(notice: SocketNotice): void;
  onSocketMessage(data: unknown): void;
  onSocketError(notice: SocketNotice): void;
  onSocketClosed(notice: SocketNotice): void;
}

/** A connection through whichever kind of socket the platform has. */
export abstract class SocketClient<Socket extends object = object> {
  protected _socket: Socket | null = null;
  protected _url = '';
  /** When it was created, which is when a reconnection begins. */
  readonly since = clock.now;

  constructor(protected _handler: SocketHandler | null) {}

  /** Takes an address, or a host and port; without either, reuses the last address. */
  connect(host?: string, port?: number): void {
    if (host) this._url = port === undefined ? host : socketAddress(host, port);
    this.open(this._url);
  }

  /** Returns whether the frame was passed to an open socket. */
  abstract send(data: ArrayBuffer): boolean;
  abstract getState(): SocketState;
  abstract close(): void;
  protected abstract open(url: string): void;

  /** Closes the connection for good and drops the handler. */
  destroy(): void {
    this.close();
    this._handler = null;
  }

  isSocketOpened(): boolean {
    return this._socket !== null && this.getState() === SocketState.OPEN;
  }

  isSocketClosed(): boolean {
    return this._socket === null;
  }

  getSocket(): Socket | null {
    return this._socket;
  }

  setHandler(handler: SocketHandler | null): void {
    this._handler = handler;
  }

  clearSocket(): void {
    this._socket = null;
  }
}
