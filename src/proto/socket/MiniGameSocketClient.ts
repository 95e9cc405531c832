/*
 * Runs one connection at a time over a socket task from the mini-game runtime and passes its
 * events to the handler of the base class. Opening makes a task, stores it as the current one and
 * then subscribes to it; events count only while that task is still current. A task that can't be
 * created is replaced by one that fails later, so callers learn of it through the usual error and
 * close events.
 */
import { clock, log } from '../../../engine';
import { platformMgr } from '../../platform/PlatformMgr';
import { SocketClient, SocketState } from './SocketClient';

/** A connection as provided by the mini-game runtime. */
export interface SocketTask {
  onOpen(handler: (event?: unknown) => void): void;
  onMessage(handler: (event: { data: unknown }) => void): void;
  onError(handler: (event?: unknown) => void): void;
  onClose(handler: (event?: unknown) => void): void;
  send(request: { data: ArrayBuffer }): void;
  close(request: { complete?: (result: unknown) => void }): void;
}

const nothing = () => {};

function describe(value: unknown): string {
  // `JSON.stringify(undefined)` returns undefined, so an event without an argument becomes an
  // empty text.
  return typeof value === 'string' ? value : (JSON.stringify(value) ?? '');
}

/** Stands in for a socket that couldn't be created: it soon reports an error, then closes. */
function failedTask(): SocketTask {
  const handlers: Record<'failed' | 'closed', () => void> = { failed: nothing, closed: nothing };
  // Deferred so that `open` can register its handlers first; they are looked up when the callback
  // runs, not when it is scheduled.
  clock.defer(() => {
    handlers.failed();
    handlers.closed();
  });
  return {
    onOpen: nothing,
    onMessage: nothing,
    onError(handler) {
      handlers.failed = handler;
    },
    onClose(handler) {
      handlers.closed = handler;
    },
    send: nothing,
    close: nothing,
  };
}

function makeTask(url: string): SocketTask {
  try {
    return (platformMgr.connectSocket(url) as SocketTask | undefined) ?? failedTask();
  } catch (error) {
    log.error('The socket could not be created', error);
    return failedTask();
  }
}

/** An error in one step mustn't prevent the others. */
function whileClosing(run: () => void): void {
  try {
    run();
  } catch (error) {
    log.error('error while closing the socket', error);
  }
}

/** A connection through the mini-game runtime. It can be reused after closing. */
export class MiniGameSocketClient extends SocketClient<SocketTask> {
  static __uuid = 0;
  /**
   * Numbers the client, not the connection: the first client is 1 and logs 1 again after each
   * reconnection.
   */
  private readonly _uuid = ++MiniGameSocketClient.__uuid;
  private _state: SocketState = SocketState.CLOSED;

  send(data: ArrayBuffer): boolean {
    if (!this.isSocketOpened()) return false;
    this._socket?.send({ data });
    return true;
  }

  getState(): SocketState {
    return this._state;
  }

  /** The handler is notified before this returns. */
  close(): void {
    const task = this._socket;
    if (!task || this._state === SocketState.CLOSED) return;
    this._state = SocketState.CLOSING;
    // Clears `_socket` before the task is closed, so the runtime's own close event no longer
    // matches and the handler isn't told twice.
    whileClosing(() => this.closed({ code: 1000, reason: '主动关闭' }));
    // Uses the task captured above, since the handler may have stored a new one in `_socket` by
    // now.
    this.end(task);
  }

  protected open(url: string): void {
    if (this._socket) this.end(this._socket);
    this._state = SocketState.CONNECTING;
    const task = makeTask(url);
    // Must come before the subscriptions, or `hear` would drop an event raised while subscribing.
    this._socket = task;
    log.info(`Socket ${this._uuid} connects`);
    // Ignores everything from earlier tasks.
    const hear = (handle: () => void) => {
      if (this._socket === task) clock.between(handle);
    };
    task.onOpen(() => hear(() => this.opened()));
    task.onMessage(({ data }) => hear(() => this._handler?.onSocketMessage(data)));
    task.onError((error) => hear(() => this.failed(error)));
    task.onClose((event) => hear(() => this.closed(event)));
  }

  private end(task: SocketTask): void {
    whileClosing(() => task.close({ complete: () => log.info(`Socket ${this._uuid} closed`) }));
  }

  private opened(): void {
    this._state = SocketState.OPEN;
    log.info(`Socket ${this._uuid} is open`);
    this._handler?.onSocketOpen({ target: this._socket, type: '' });
  }

  /**
   * Leaves the state and the socket as they are; only `closed` resets them.
   */
  private failed(error: unknown): void {
    const type = describe(error);
    log.error(`Socket ${this._uuid} failed: ${type}`);
    this._handler?.onSocketError({ target: this._socket, type });
  }

  private closed(event: unknown): void {
    this._state = SocketState.CLOSED;
    const type = describe(event);
    log.info(`Socket ${this._uuid} has closed: ${type}`);
    const task = this._socket;
    try {
      this._handler?.onSocketClosed({ target: task, type });
    } finally {
      // The handler may already have connected again.
      if (this._socket === task) this._socket = null;
    }
  }
}
