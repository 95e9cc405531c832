/** Objects that the runtime of a mini-game platform hands out. */

export type Handler = (event?: unknown) => void;

/** Events in the style of these runtimes: `onLoad(handler)`, `offLoad(handler)`. */
class Events {
  private handlers: Handler[] = [];
  readonly on = (handler: Handler) => void this.handlers.push(handler);
  readonly off = (handler?: Handler) => {
    this.handlers = this.handlers.filter((known) => handler && known !== handler);
  };
  readonly emit = (event?: unknown): void => {
    for (const handler of this.handlers) handler(event);
  };
}

interface Runtime {
  /** Whether videos and banners also return promises. */
  readonly promises: boolean;
  answer(operation: string, request: object): PromiseLike<unknown>;
}

/** A rewarded video or a banner. It loads by itself, and again on request. */
export class FakeAd {
  private readonly loaded = new Events();
  private readonly failed = new Events();
  private readonly closed = new Events();
  readonly onLoad = this.loaded.on;
  readonly offLoad = this.loaded.off;
  readonly onError = this.failed.on;
  readonly offError = this.failed.off;
  readonly onClose = this.closed.on;
  readonly offClose = this.closed.off;

  constructor(
    private readonly game: Runtime,
    private readonly kind: 'Video' | 'Banner',
    readonly unit: unknown,
  ) {
    this.load();
  }

  load(): PromiseLike<unknown> | undefined {
    return this.tell('load');
  }

  show(): PromiseLike<unknown> | undefined {
    return this.tell('show');
  }

  hide(): PromiseLike<unknown> | undefined {
    return this.tell('hide');
  }

  destroy(): void {
    this.tell('destroy');
  }

  /** The player closes it, either after its end or before. */
  close(isEnded: boolean): void {
    this.closed.emit({ isEnded });
  }

  /** Runtimes without promises use the same events to report that it has loaded and that it is shown. */
  private tell(operation: string): PromiseLike<unknown> | undefined {
    const byEvents = operation === 'load' || !this.game.promises;
    const answer = this.game.answer(operation + this.kind, {
      ...(byEvents && { success: this.loaded.emit, fail: this.failed.emit }),
    });
    return this.game.promises ? answer : undefined;
  }
}

export interface ButtonOptions {
  readonly style: { left: number; top: number; width: number; height: number };
}

/** A native button of the platform that asks the player for a permission. */
export class FakeButton {
  onDestroy: (() => void) | null = null;
  private readonly tapped = new Events();
  readonly onTap = this.tapped.on;

  constructor(
    readonly options: ButtonOptions,
    private readonly player: string,
  ) {}

  /** The player taps it and grants or denies the permission. */
  tap(isAllowed: boolean): void {
    this.tapped.emit(isAllowed ? { userInfo: { nickName: this.player } } : {});
  }

  destroy(): void {
    this.onDestroy?.();
  }
}

/** An event source addressed by names, as in `onStart` and `emit('Start')`. */
export function source(...names: readonly string[]) {
  const events = new Map(names.map((name) => [name, new Events()]));
  const listeners = names.map((name) => [`on${name}`, events.get(name)?.on]);
  const emit = (name: string, event?: unknown) => events.get(name)?.emit(event);
  return { listeners: Object.fromEntries(listeners), emit };
}
