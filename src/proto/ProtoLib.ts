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

/** How long a socket has after its "open" event to prove that it really is open. */
const OPEN_CHECK_MS = 3;

/**
 * The client's side of the connections to the game servers. Requests are sent at once; incoming
 * messages are decoded at once and emitted on the bus in the next frame, as `PROTO_` plus their id.
 */
export class ProtoLib implements SocketHandler {
  private readonly _sockets = new Map<ClientSocketType, SocketClient>();
  private readonly _uniqueDic = new Map<ClientSocketType, number>();
  private readonly _protoList: Message[] = [];
  /** Questions asked in this run, by content. */
  private readonly questions = new Map<string, Message>();
  private readonly orders = new Orders();
  private isEarned = false;
  /**
   * Whether the message being handled answers an order that was repeated after a reconnect. If it is
   * refused, the server had probably carried it out the first time.
   */
  answersRepeated = false;
  /**
   * The normal connection is open but hasn't been announced yet. Anything sent before the login
   * would end it.
   */
  private isFresh = false;
  private _eventMgr: EventBus | null = null;
  private _disconnectCallBack: (() => void) | null = null;
  private _showReconncetViw: ((type: ClientSocketType) => void) | null = null;

  constructor() {
    this.init(true);
  }

  /** `reconnect` is called when a request finds the normal connection broken. */
  setEventTarget(
    bus: EventBus,
    disconnect?: () => void,
    reconnect?: (type: ClientSocketType) => void,
  ): void {
    this._eventMgr = bus;
    this._disconnectCallBack = disconnect ?? null;
    this._showReconncetViw = reconnect ?? null;
  }

  /** The outcome is reported by one of the connection events. `reconnect` always creates a new socket. */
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

  /** Closes both connections and drops all questions and pending messages. */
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
   * Returns whether the frame was passed to an open socket. If not, the request is lost; on the
   * normal connection, this triggers a reconnect.
   */
  send(message: Message, type: ClientSocketType = NORMAL): boolean {
    const socket = this._sockets.get(type);
    const sent = !!socket?.isSocketOpened() && this.write(socket, type, message);
    if (!sent && type === NORMAL) this._showReconncetViw?.(NORMAL);
    return sent;
  }

  /**
   * Sends a question on the normal connection, and repeats it after each reconnect, as the answer
   * or later news may have been lost. Use it for data that the client keeps showing; not for
   * requests that change something or whose answer opens a view.
   */
  ask(question: Message): void {
    this.questions.set(`${question.getPid()} ${JSON.stringify(question)}`, question);
    if (!this.isFresh) this.send(question);
  }

  /**
   * Sends a request that costs or claims something. Until it is answered or the connection is lost,
   * the same request isn't sent again, however often the button is pressed. Returns whether it was
   * sent now.
   */
  order(request: Message): boolean {
    if (this.orders.isOpen(request)) return false;
    const sent = this.send(request);
    if (sent || this.isEarned) this.orders.add(request, this.isEarned, sent);
    return sent;
  }

  /** Whether this order is still waiting for its answer. */
  isOrdered(request: Message): boolean {
    return this.orders.isOpen(request);
  }

  /** Number of orders sent so far. */
  get orderCount(): number {
    return this.orders.count;
  }

  /** Whether the player is waiting for an answer to an order. */
  get awaitsAnswer(): boolean {
    return this.orders.areAwaited;
  }

  /**
   * For rewards earned outside the game, e.g. by watching a video: orders made within `claim` are
   * repeated after each reconnect until they are answered. The connection may have been lost
   * unnoticed.
   */
  claimEarned(claim: () => void): void {
    this.isEarned = true;
    try {
      claim();
    } finally {
      this.isEarned = false;
    }
  }

  /** Sends something the server must receive: it is repeated after each reconnect until it is answered. */
  insist(request: Message): void {
    this.orders.add(request, true);
    this.send(request);
  }

  /** Called when the player is logged in on a new connection. */
  askAgain(): void {
    for (const request of [...this.questions.values(), ...this.orders.repeat()]) this.send(request);
  }

  /**
   * Takes the id of a message or the name of an event. Returns the callback; `more` is passed on to
   * the bus.
   */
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

  /** Like `on`, but for a single call. */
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

  /** Removes all listeners of the event. */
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

  /** Emits the messages that have arrived since the last frame. */
  emitProto(): void {
    const bus = this._eventMgr;
    if (!bus) return;
    // In a hidden page, they gather for days: removing them one by one would take minutes.
    const { length } = this._protoList;
    for (let i = 0; i < length; i++) {
      const message = this._protoList[i];
      // A handler has closed the connections.
      if (!message) return;
      this.answersRepeated = this.orders.answered(message.getPid());
      try {
        bus.emit(this.getRegisterEventName(message.getPid()), message);
      } catch (error) {
        raise(error);
      }
      this.answersRepeated = false;
    }
    this._protoList.splice(0, length);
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

  /** The number of the next frame, 0 to 255, then starting over. Each call uses one up. */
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

  /** Undefined if the client doesn't know the id or the frame is incomplete. */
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

  /** The old socket no longer belongs to a connection, so its close event isn't taken for a loss. */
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

  /**
   * The connection that the notice's socket currently belongs to; undefined for sockets that have
   * been replaced.
   */
  private typeOf({ target }: SocketNotice): ClientSocketType | undefined {
    if (!target) return undefined;
    return [NORMAL, BATTLE].find((type) => this._sockets.get(type)?.getSocket() === target);
  }
}

export const protoLib = new ProtoLib();
