import { clock, type Emitter, type Handler, log, platform, raise } from '../../engine';
import { Config } from '../Config';
import { ByteArray } from '../util/ByteBuffer';
import { GameEvent } from '../util/GameEvent';
import { pool } from '../util/Pool';
import { PoolType } from '../util/PoolType';
import { ClientSocketType } from './ClientSocketType';
import { Orders } from './Orders';
import { type Message, protoRegister, type Replies } from './ProtoMessages';
import { MiniGameSocketClient } from './socket/MiniGameSocketClient';
import {
  type SocketClient,
  type SocketHandler,
  type SocketNotice,
  SocketState,
} from './socket/SocketClient';
import { socketAddress } from './socket/socketAddress';
import { WebSocketClient } from './socket/WebSocketClient';

export { ClientSocketType };

/** The bus on which messages and connection events are emitted. */
type EventBus = Emitter & {
  on(name: string, handler: Handler, target?: unknown, more?: unknown): Handler;
  targetOff(name: string): void;
};

const { NORMAL, BATTLE } = ClientSocketType;

const EVENTS = {
  [NORMAL]: {
    open: GameEvent.SOCKET_CONN_OPEN,
    fail: GameEvent.SOCKET_CONN_FAIL,
    error: GameEvent.NORMAL_SOCKET_CONN_ERR,
    closed: GameEvent.NORMAL_WEB_SOCKET_CLOSED,
  },
  [BATTLE]: {
    open: GameEvent.FIGHT_SOCKET_CONN_OPEN,
    fail: GameEvent.FIGHT_SOCKET_CONN_FAIL,
    error: GameEvent.FIGHT_SOCKET_CONN_ERR,
    closed: GameEvent.BATTLE_WEB_SOCKET_CLOSED,
  },
};

/** After its notification, a socket gets this long to prove that it is open. */
const OPEN_CHECK_MS = 3;

/**
 * The client's end of the lines to the game servers. Requests leave at once; what arrives is decoded
 * at once and handed to the bus in the next frame, under `PROTO_` and its id.
 */
export class ProtoLib implements SocketHandler {
  private readonly _sockets = new Map<ClientSocketType, SocketClient>();
  private readonly _uniqueDic = new Map<ClientSocketType, number>();
  private readonly _protoList: Message[] = [];
  /** What was asked in this run, by its content. */
  private readonly questions = new Map<string, Message>();
  private readonly orders = new Orders();
  private isEarned = false;
  /** The normal line is open, but nobody knows yet. What came before the login would end it. */
  private isFresh = false;
  private _eventMgr: EventBus | null = null;
  private _disconnectCallBack: (() => void) | null = null;
  private _showReconncetViw: ((type: ClientSocketType) => void) | null = null;

  constructor() {
    this.init(true);
  }

  /** `reconnect` is called when a request finds the normal line broken. */
  setEventTarget(
    bus: EventBus,
    disconnect?: () => void,
    reconnect?: (type: ClientSocketType) => void,
  ): void {
    this._eventMgr = bus;
    this._disconnectCallBack = disconnect ?? null;
    this._showReconncetViw = reconnect ?? null;
  }

  /** The outcome arrives as one of the connection events. `reconnect` takes a new socket in any case. */
  socketConn(host: string, port: number, reconnect = false, path = Config.SocketPath): void {
    this.connect(NORMAL, host, port, reconnect, path);
  }

  fightSocketConn(host: string, port: number, reconnect = false, path = Config.SocketPath): void {
    this.connect(BATTLE, host, port, reconnect, path);
  }

  closeSocket(type: ClientSocketType = BATTLE): void {
    this._sockets.get(type)?.destroy();
    this._sockets.delete(type);
  }

  closeAllSockets(): void {
    this.init();
  }

  /** Closes both lines and forgets all questions, and the messages that wait. */
  init(quiet = false): void {
    for (const type of [NORMAL, BATTLE]) {
      this.replace(type);
      if (!quiet) log.info(`Closed socket ${type}`);
    }
    this._uniqueDic.clear();
    this._protoList.length = 0;
    this.questions.clear();
    this.orders.clear();
  }

  /**
   * Whether the frame was handed to an open socket. If not, the request is lost; on the normal line
   * the reconnection begins.
   */
  send(message: Message, type: ClientSocketType = NORMAL): boolean {
    const socket = this._sockets.get(type);
    const sent = !!socket?.isSocketOpened() && this.write(socket, type, message);
    if (!sent && type === NORMAL) this._showReconncetViw?.(NORMAL);
    return sent;
  }

  /**
   * Sends a question on the normal line, and again whenever a lost line is back: the answer may have
   * been lost with it, or news since. For all that the client goes on showing; not for requests that
   * change something, nor for those whose answer opens a view.
   */
  ask(question: Message): void {
    this.questions.set(`${question.getPid()} ${JSON.stringify(question)}`, question);
    if (!this.isFresh) this.send(question);
  }

  /**
   * Sends a request that costs or claims something. Until its answer is here, or the line is lost, the
   * same one doesn't leave again, however often the button is pressed. Whether it has left now.
   */
  order(request: Message): boolean {
    if (this.orders.isOpen(request)) return false;
    const sent = this.send(request);
    if (sent || this.isEarned) this.orders.add(request, this.isEarned);
    return sent;
  }

  /** Whether the answer to this order is still to come. */
  isOrdered(request: Message): boolean {
    return this.orders.isOpen(request);
  }

  /** Orders that have left so far. */
  get orderCount(): number {
    return this.orders.count;
  }

  /** Whether the player waits for what he has ordered. */
  get awaitsAnswer(): boolean {
    return this.orders.areAwaited;
  }

  /**
   * For what the player has earned outside of the game, as by a video: what `claim` orders leaves again
   * with each new line until it's answered. The line may have been lost unnoticed.
   */
  claimEarned(claim: () => void): void {
    this.isEarned = true;
    try {
      claim();
    } finally {
      this.isEarned = false;
    }
  }

  /** Sends what the server must hear of: it leaves again with each new line until it's answered. */
  insist(request: Message): void {
    this.orders.add(request, true);
    this.send(request);
  }

  /** The player is logged in on a new line. */
  askAgain(): void {
    for (const request of [...this.questions.values(), ...this.orders.lasting]) this.send(request);
  }

  /** By the id of a message, or by the name of an event. Returns the callback; the bus gets `more`, too. */
  on<Id extends keyof Replies>(
    event: Id,
    callback: (message: Replies[Id]) => void,
    target?: unknown,
    more?: unknown,
  ): Handler | undefined;
  on(event: string, callback: Handler, target?: unknown, more?: unknown): Handler | undefined;
  on(event: string | number, callback: Handler, target?: unknown, more?: unknown): unknown {
    return this._eventMgr?.on(this.nameOf(event), callback, target, more);
  }

  /** For one call only. */
  once<Id extends keyof Replies>(
    event: Id,
    callback: (message: Replies[Id]) => void,
    target?: unknown,
  ): Handler | undefined;
  once(event: string, callback: Handler, target?: unknown): Handler | undefined;
  once(event: string | number, callback: Handler, target?: unknown): unknown {
    return this._eventMgr?.once(this.nameOf(event), callback, target);
  }

  off(event: string | number, callback: Handler, target?: unknown): void {
    this._eventMgr?.off(this.nameOf(event), callback, target);
  }

  /** Removes every listener of the event. */
  targetOff(event: string | number): void {
    this._eventMgr?.targetOff(this.nameOf(event));
  }

  /** The next 8 bytes as decimal text. */
  readInt64(reader: ByteArray): string {
    return protoRegister.readInt64(reader);
  }

  readUInt64(reader: ByteArray): string {
    return protoRegister.readUInt64(reader);
  }

  /** Returns the writer. */
  writeInt64(value: string, writer: ByteArray): ByteArray {
    return protoRegister.writeInt64(value, writer);
  }

  writeUInt64(value: string, writer: ByteArray): ByteArray {
    return protoRegister.writeUInt64(value, writer);
  }

  /** Hands out what has arrived since the last frame. */
  emitProto(): void {
    const bus = this._eventMgr;
    if (!bus) return;
    for (let left = this._protoList.length; left > 0; left--) {
      const message = this._protoList.shift();
      // A handler has closed the lines.
      if (!message) return;
      this.orders.answered(message.getPid());
      try {
        bus.emit(this.getRegisterEventName(message.getPid()), message);
      } catch (error) {
        raise(error);
      }
    }
  }

  checkSocketIsOpen(battle: boolean | ClientSocketType = false): boolean {
    return this.getSocketState(battle) === SocketState.OPEN;
  }

  getSocketState(battle: boolean | ClientSocketType = false): SocketState {
    return this._sockets.get(battle ? BATTLE : NORMAL)?.getState() ?? SocketState.CLOSED;
  }

  getSocket(): SocketClient | undefined {
    return this._sockets.get(NORMAL);
  }

  getRegisterEventName(id: number): string {
    return `PROTO_${id}`;
  }

  /** The number of the next frame, from 0 to 255 and around. Asking uses it up. */
  getSocketUniqueId(type: ClientSocketType): number {
    const id = this._uniqueDic.get(type) ?? 0;
    this._uniqueDic.set(type, (id + 1) % 256);
    return id;
  }

  protoToBuffer(type: ClientSocketType, message: Message, buffer: ByteArray): ByteArray {
    buffer.position = 0;
    buffer.writeByte(this.getSocketUniqueId(type));
    buffer.writeShort(message.getPid());
    message.encode(buffer);
    return buffer;
  }

  /** Nothing for ids that the client doesn't know and for frames that don't hold the whole message. */
  bufferToProto(bytes: ArrayBuffer | ArrayBufferView): Message | undefined {
    const buffer = pool.get(PoolType.TYPE_BYTE_ARRAY, ByteArray);
    try {
      buffer.position = 0;
      buffer.buffer = bytes;
      const id = buffer.readShort();
      const message = id === undefined ? undefined : protoRegister.getRegisterCls(id);
      if (!message || message.decode(buffer)) return message;
      log.error(`Message ${id} was cut short and is dropped`);
      protoRegister.put(message);
      return undefined;
    } finally {
      pool.put(buffer, PoolType.TYPE_BYTE_ARRAY);
    }
  }

  getClientSocket(): SocketClient {
    return platform.miniGame === 'wechat'
      ? new MiniGameSocketClient(this)
      : new WebSocketClient(this);
  }

  showDisconnectCallback(): void {
    this._disconnectCallBack?.();
  }

  onSocketOpen(notice: SocketNotice): void {
    if (this.typeOf(notice) === NORMAL) this.isFresh = true;
    clock.after(OPEN_CHECK_MS, () => {
      const type = this.typeOf(notice);
      if (type === undefined) return;
      const isOpen = this.checkSocketIsOpen(type);
      if (!isOpen) log.error(`Socket ${type} reported its opening but isn't open`);
      this._eventMgr?.emit(isOpen ? EVENTS[type].open : EVENTS[type].fail, notice);
      if (type === NORMAL) this.isFresh = false;
    });
  }

  onSocketMessage(data: unknown): void {
    if (!(data instanceof ArrayBuffer || ArrayBuffer.isView(data))) return;
    const message = this.bufferToProto(data);
    if (message) this._protoList.push(message);
  }

  onSocketError(notice: SocketNotice): void {
    const type = this.typeOf(notice);
    if (type !== undefined) this._eventMgr?.emit(EVENTS[type].error);
  }

  onSocketClosed(notice: SocketNotice): void {
    const type = this.typeOf(notice);
    if (type === undefined) return;
    if (type === NORMAL) this.orders.loseLine();
    log.info(`Socket ${type} has closed`);
    this._eventMgr?.emit(EVENTS[type].closed);
  }

  private connect(
    type: ClientSocketType,
    host: string,
    port: number,
    reconnect: boolean,
    path: string,
  ): void {
    log.info(`Connecting socket ${type} to ${host}:${port}`);
    this._uniqueDic.set(type, 0);
    const known = reconnect ? undefined : this._sockets.get(type);
    const socket = known ?? this.replace(type);
    socket.connect(socketAddress(host, port, path));
  }

  /** The old socket's close then concerns no line, so nobody takes it for a loss. */
  private replace(type: ClientSocketType): SocketClient {
    const old = this._sockets.get(type);
    const socket = this.getClientSocket();
    this._sockets.set(type, socket);
    if (type === NORMAL) this.orders.loseLine();
    old?.destroy();
    return socket;
  }

  private write(socket: SocketClient, type: ClientSocketType, message: Message): boolean {
    const buffer = pool.get(PoolType.TYPE_BYTE_ARRAY, ByteArray);
    try {
      return socket.send(this.protoToBuffer(type, message, buffer).rawBuffer);
    } catch (error) {
      log.error('------sendErr:', error);
      return false;
    } finally {
      pool.put(buffer, PoolType.TYPE_BYTE_ARRAY);
    }
  }

  private nameOf(event: string | number): string {
    return typeof event === 'number' ? this.getRegisterEventName(event) : event;
  }

  /** The line whose present socket it concerns; none for sockets that were replaced. */
  private typeOf({ target }: SocketNotice): ClientSocketType | undefined {
    if (!target) return undefined;
    return [NORMAL, BATTLE].find((type) => this._sockets.get(type)?.getSocket() === target);
  }
}

export const protoLib = new ProtoLib();
