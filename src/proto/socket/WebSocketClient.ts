import { log, nativeBridge, openSocket, platform, type WebSocketLike } from '../../../engine';
import { FailedSocket } from './FailedSocket';
import { SocketClient, type SocketNotice, SocketState } from './SocketClient';

/** Resource path of the certificates trusted by native builds. */
const WEB_SOCKET_CERT = 'webSocket/cacert';

const STATES = [SocketState.CONNECTING, SocketState.OPEN, SocketState.CLOSING, SocketState.CLOSED];

/**
 * A connection through a standard WebSocket, for native builds and the web. It can be reused after
 * closing.
 */
export class WebSocketClient extends SocketClient<WebSocketLike> {
  send(data: ArrayBuffer): boolean {
    if (!this.isSocketOpened()) return false;
    this._socket?.send(data);
    return true;
  }

  getState(): SocketState {
    return STATES[this._socket?.readyState ?? 3] ?? SocketState.CLOSED;
  }

  /** Closes silently: further events from the socket are ignored. */
  close(): void {
    const socket = this._socket;
    if (!socket) return;
    this._socket = null;
    socket.onopen = null;
    socket.onmessage = null;
    socket.onerror = null;
    socket.onclose = null;
    try {
      socket.close();
    } catch (error) {
      log.error(`error while closing webSocket ${error}`);
    }
  }

  protected open(url: string): void {
    this.close();
    const socket = makeSocket(url);
    socket.binaryType = 'arraybuffer';
    socket.onopen = (event) => this._handler?.onSocketOpen(event);
    socket.onmessage = (event) => this._handler?.onSocketMessage(event.data);
    socket.onerror = (event) => this.tellError(event);
    socket.onclose = (event) => this._handler?.onSocketClosed(event);
    this._socket = socket;
  }

  private tellError(event: SocketNotice): void {
    try {
      this._handler?.onSocketError(event);
    } catch (error) {
      log.error('-----socket_error:', error);
    }
  }
}

function makeSocket(url: string): WebSocketLike {
  try {
    return openSocket(url, certificate());
  } catch (error) {
    log.error('The web socket could not be created', error);
    return new FailedSocket();
  }
}

/** Only available in builds that say under which name a resource is stored. */
function certificate(): string | undefined {
  if (!platform.native) return undefined;
  return nativeBridge.storedAs?.(`resources/${WEB_SOCKET_CERT}`);
}
