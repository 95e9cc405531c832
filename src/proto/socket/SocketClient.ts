import { socketAddress } from './socketAddress';

/** The state of a connection, as both kinds of socket report it. */
export const SocketState = { CONNECTING: 1, OPEN: 2, CLOSING: 3, CLOSED: 4 } as const;
export type SocketState = (typeof SocketState)[keyof typeof SocketState];

/** Something happened on a platform socket, the notification's source. */
export interface SocketNotice {
  readonly target: unknown;
  readonly type?: string;
}

/** Who hears of a connection. */
export interface SocketHandler {
  onSocketOpen(notice: SocketNotice): void;
  onSocketMessage(data: unknown): void;
  onSocketError(notice: SocketNotice): void;
  onSocketClosed(notice: SocketNotice): void;
}

/** One connection over whatever sockets the platform has. */
export abstract class SocketClient<Socket extends object = object> {
  protected _socket: Socket | null = null;
  protected _url = '';

  constructor(protected _handler: SocketHandler | null) {}

  /** Takes an address, or a host and a port; without either, the last address again. */
  connect(host?: string, port?: number): void {
    if (host) this._url = port === undefined ? host : socketAddress(host, port);
    this.open(this._url);
  }

  /** Whether the frame was handed to an open socket. */
  abstract send(data: ArrayBuffer): boolean;
  abstract getState(): SocketState;
  abstract close(): void;
  protected abstract open(url: string): void;

  /** Closes the connection; the handler isn't needed any more. */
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
