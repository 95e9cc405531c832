import { canvas, clock, EditBox, isValid, log, type Progress, resources } from '../../engine';
import { EventMgr } from '../core/EventMgr';
import type { BaseView } from './BaseView';
import { closeBeside, grow } from './opening';
import { UIEvent } from './UIEvent';
import { UIID, type ViewArgs } from './UIID';
import { UILayer } from './UILayer';
import { UIShowTypes } from './UIShowTypes';
import type { ViewEntry } from './ViewEntry';
import { ViewMaking } from './ViewMaking';

/** The arguments declared by the view. They may also list resources to be loaded before `init`. */
type ArgsOf<Id> = Id extends keyof ViewArgs ? Preloading<ViewArgs[Id]> : unknown;
type Preloading<Args> = Args extends object ? Args & { preloadRes?: readonly string[] } : Args;

type Opened = (error: null, view: BaseView | null) => void;

interface UIInfo {
  readonly uiId: number;
  uiArgs: unknown;
  uiView: BaseView | null;
  progressCallback: Progress | null;
  completeCallback: Opened | null;
  uiLayer: number;
  isClose: boolean;
  /** Number of the view in the order they were started. */
  turn: number;
}

type Callbacks = Pick<UIInfo, 'uiArgs' | 'progressCallback' | 'completeCallback'>;

/** How long a view may block the queue while its files load. It still opens once they have arrived. */
const LONGEST_TURN_MS = 3000;

/** Opens and closes all views. They are created one at a time; further requests wait in a queue. */
export class UIManager {
  UIConf: Partial<Record<number, ViewEntry>> = {};
  /** The open views, topmost last. */
  readonly UIInfos: UIInfo[] = [];
  readonly UIOpenQueue: UIInfo[] = [];
  /** Views kept for reopening. They stay here while they are open. */
  readonly UICache = new Map<number, BaseView>();
  /** How many of the lowest views stay visible below a `UISingle` view. */
  readonly BackGroundUI = 0;
  /**
   * Called with true when the creation of a view begins, and with false when none is being created
   * any more.
   */
  breakPreLoad: ((loading: boolean) => void) | null = null;
  private shield: ((id: number) => boolean) | null = null;
  /** The request that is blocking the queue. */
  private current: UIInfo | null = null;
  /** Views being created; more than one only if some are late. */
  private readonly makings = new Map<UIInfo, ViewMaking>();
  private turns = 0;
  /** Number of refreshes, to detect that a hook has started a newer one. */
  private refreshes = 0;

  /** Number of views that have been requested but aren't open yet. */
  get awaited(): number {
    return this.makings.size + this.UIOpenQueue.length;
  }

  /** Whether a view is being created. */
  get isOpening(): boolean {
    return this.current !== null;
  }

  initUIConf(conf: Partial<Record<number, ViewEntry>>): void {
    this.UIConf = conf;
  }

  /** Sets the function that says which views must not open. */
  setShield(shield: (id: number) => boolean): void {
    this.shield = shield;
  }

  /**
   * Opens a view, or reopens it if it is already open. `complete` gets the view, or null if it
   * couldn't be created. A single function after the id is `complete`; of two, the first is
   * `progress`.
   */
  open<Id extends number>(
    id: Id | undefined,
    ...complete: undefined extends ArgsOf<Id> ? [complete?: Opened] : [never]
  ): void;
  open<Id extends number>(id: Id | undefined, args: ArgsOf<Id>, complete?: Opened): void;
  open(id: number | undefined, progress: Progress, complete: Opened): void;
  open<Id extends number>(
    id: Id | undefined,
    args: ArgsOf<Id>,
    progress: Progress | null | undefined,
    complete: Opened | null | undefined,
  ): void;
  open(id: number = 0, ...options: unknown[]): void {
    if (this.shield?.(id)) return;
    const callbacks = sortOptions(options);
    const queued = this.UIOpenQueue.find(({ uiId }) => uiId === id);
    if (queued) {
      Object.assign(queued, callbacks);
      return;
    }
    const uiLayer = this.layerOf(id);
    const info = { uiId: id, uiView: null, uiLayer, isClose: false, turn: 0, ...callbacks };
    if (this.isOpening) this.UIOpenQueue.push(info);
    else this.make(info);
  }

  /**
   * Takes a view or an id. A view that is still loading or queued won't open, and its callbacks
   * aren't called.
   */
  close(target: BaseView | number | null | undefined): void {
    if (!target) return;
    const view = typeof target === 'number' ? this.getUI(target) : target;
    if (view) {
      const info = this.infoOf(view);
      if (info) this.closeView(info, view);
      return;
    }
    this.drop(({ uiId }) => uiId === target);
  }

  /** Destroys all open views without sending events, and drops all requests. */
  closeAll(clearCache = true): void {
    const open = this.UIInfos.splice(0);
    for (const info of open) info.isClose = true;
    this.drop(() => true);
    // One of the open views may still be running its opening hooks.
    this.current = null;
    this.refreshes++;
    // Before running any hooks, as they mustn't reopen these views.
    for (const info of open) this.forget(info);
    for (const { uiId, uiView } of open) {
      if (!uiView) continue;
      attempt('closeAll error', uiId, () => uiView.onClose());
      discard(uiView);
    }
    if (clearCache) this.clearCache();
  }

  /** Closes the views on these layers and drops requests for them. */
  closeLayer(layers: UILayer | readonly UILayer[]): void {
    const chosen: readonly number[] = typeof layers === 'number' ? [layers] : layers;
    this.drop(({ uiLayer }) => chosen.includes(uiLayer));
    for (const info of this.UIInfos.filter(({ uiLayer }) => chosen.includes(uiLayer)).reverse()) {
      if (!info.isClose) this.close(info.uiView);
    }
  }

  /** Destroys cached views, or only those the filter accepts, even if they are open. */
  clearCache(filter?: (id: string, view: BaseView) => boolean): void {
    let open = false;
    for (const [id, view] of [...this.UICache].sort(([a], [b]) => a - b)) {
      if (filter && !filter(String(id), view)) continue;
      this.UICache.delete(id);
      const info = this.infoOf(view);
      if (info) {
        this.remove(info);
        open = true;
      }
      discard(view);
    }
    if (open) this.updateUI();
  }

  /** Whether it is the topmost view, ignoring notifications and everything above them. */
  isTopUI(id: number): boolean {
    return this.UIInfos.findLast(({ uiLayer }) => uiLayer < UILayer.Notify)?.uiId === id;
  }

  getTopUI(): BaseView | null {
    return this.UIInfos.at(-1)?.uiView ?? null;
  }

  getUI(id: number): BaseView | null {
    return this.UIInfos[this.getUIIndex(id)]?.uiView ?? null;
  }

  getUIIndex(id: number): number {
    return this.UIInfos.findIndex(({ uiId }) => uiId === id);
  }

  /** False for views that are still loading or queued. */
  isOpen(id: number): boolean {
    return this.getUI(id) !== null;
  }

  /** Whether it is loading or queued. This includes a view being reopened, while the old one closes. */
  isComing(id: number): boolean {
    if (this.current?.uiId === id && !this.isOpen(id)) return true;
    return [...this.makings.keys(), ...this.UIOpenQueue].some(({ uiId }) => uiId === id);
  }

  /**
   * Whether this build has the view and it may open now. Otherwise, buttons leading to it should be
   * hidden.
   */
  canOpen(id: number): boolean {
    return !this.shield?.(id) && resources.known(this.UIConf[id]?.prefab ?? '', 'prefab');
  }

  private layerOf(id: number): number {
    return this.UIConf[id]?.uiLayer ?? UILayer.Window;
  }

  private make(info: UIInfo): void {
    const { uiId: id } = info;
    // Set before the old view closes, so that views opened by its hooks have to wait.
    this.current = info;
    info.turn = ++this.turns;
    this.close(this.getUI(id));
    // The hooks may also have closed everything.
    if (this.current !== info) return;
    attempt('breakPreLoad error', id, () => this.breakPreLoad?.(true));
    const kept = this.UICache.get(id);
    if (kept && isValid(kept.getNode()) && !this.infoOf(kept)) {
      this.finish(info, kept);
      return;
    }
    const { uiArgs: args, progressCallback: progress } = info;
    const request = {
      id,
      entry: this.UIConf[id],
      args,
      useKey: `UIMgr_${info.turn}`,
      progress,
    };
    const making = new ViewMaking(request, (view) => this.finish(info, view));
    this.makings.set(info, making);
    clock.after(LONGEST_TURN_MS, () => this.goOn(info));
    making.begin();
  }

  /** Starts the next request, unless the queue has already moved on. */
  private goOn(info: UIInfo): void {
    if (this.current !== info) return;
    this.current = null;
    this.autoExecNextUI();
  }

  /** Drops requests for views that aren't open yet. Views below them may become visible. */
  private drop(unwanted: (info: UIInfo) => boolean): void {
    const { awaited } = this;
    for (const info of this.UIOpenQueue.filter(unwanted)) {
      info.isClose = true;
      this.UIOpenQueue.splice(this.UIOpenQueue.indexOf(info), 1);
    }
    for (const [info, making] of [...this.makings]) {
      if (!unwanted(info)) continue;
      info.isClose = true;
      this.makings.delete(info);
      making.cancel();
      this.goOn(info);
      attempt('breakPreLoad error', info.uiId, () => this.breakPreLoad?.(this.isOpening));
    }
    if (this.awaited < awaited) this.updateUI();
  }

  private finish(info: UIInfo, view: BaseView | null): void {
    const { uiId: id, completeCallback } = info;
    this.makings.delete(info);
    // A late view may arrive while nothing is being created: views opened by its hooks have to
    // wait, too.
    this.current ??= info;
    if (view) {
      const former = this.getUI(id);
      info.uiView = view;
      this.add(info);
      this.close(former);
      if (!info.isClose) attempt('onUIOpen error', id, () => this.onUIOpen(info, view));
    } else log.error(`open UI ${id} failed`);
    this.goOn(info);
    attempt('open complete error', id, () => completeCallback?.(null, view));
    attempt('breakPreLoad error', id, () => this.breakPreLoad?.(this.isOpening));
  }

  /** A late view goes below those requested after it. */
  private add(info: UIInfo): void {
    const { UIInfos: infos } = this;
    const above = infos.findIndex((other) => {
      return other.uiLayer === info.uiLayer && other.turn > info.turn;
    });
    infos.splice(above < 0 ? infos.length : above, 0, info);
  }

  /** Skips requests for views that have been blocked in the meantime. */
  private autoExecNextUI(): void {
    while (!this.isOpening) {
      const info = this.UIOpenQueue.shift();
      if (!info) return;
      if (!this.shield?.(info.uiId)) this.make(info);
    }
  }

  /** Stops early if a hook closes the view. */
  private onUIOpen(info: UIInfo, view: BaseView): void {
    const { uiId: id, uiArgs } = info;
    const node = view.getNode();
    // The page shows its input on top of everything, including this view.
    EditBox.current?.endEdit();
    view.setActive(true);
    node.z = info.uiLayer;
    if (view.quickClose) closeBeside(view);
    attempt('add to scene error', id, () => canvas.addChild(node));
    attempt('updateUI error from', id, () => this.updateUI());
    if (info.isClose) return;
    const previous = this.UIInfos.at(-2)?.uiId ?? 0;
    attempt('onOpen error from', id, () => view.onOpen(previous, uiArgs));
    if (info.isClose) return;
    if (view.showType === UIShowTypes.UIAddition) grow(view);
    view.onOpenAniOver();
    if (!info.isClose) EventMgr.emit(UIEvent.ON_OPEN, id);
    if (!info.isClose) EventMgr.emit(UIEvent.ON_OPEN_(id), id);
  }

  /** Sorts the open views, shows the visible ones and hides the others. */
  private updateUI(): void {
    const refresh = ++this.refreshes;
    const infos = this.UIInfos.sort((a, b) => a.uiLayer - b.uiLayer).slice();
    const isLineLost = this.isOpen(UIID.UIReconnection);
    const show = ({ uiId, uiLayer, uiView }: UIInfo) => {
      if (refresh !== this.refreshes) return;
      attempt('updateUI error', uiId, () => uiView?.onUpdate());
      // The tutorial would cover the reconnection, and ask for what can't be done now.
      const active = !(isLineLost && uiLayer === UILayer.Guide);
      if (refresh === this.refreshes)
        attempt('updateUI error', uiId, () => uiView?.setActive(active));
    };
    let boundary = infos.length - 1;
    for (; boundary >= 0; boundary--) {
      const info = infos[boundary] as UIInfo;
      show(info);
      if (info.uiView?.showType !== UIShowTypes.UIAddition) break;
    }
    const single = infos[boundary]?.uiView?.showType === UIShowTypes.UISingle;
    const spared = single ? this.BackGroundUI : 0;
    for (const info of infos.slice(0, spared)) show(info);
    for (const { uiId, uiLayer, uiView } of infos.slice(spared, Math.max(boundary, 0))) {
      if (refresh !== this.refreshes) return;
      if (uiLayer < UILayer.Load && uiId !== UIID.UIMain) uiView?.setActive(false);
    }
  }

  /** Undefined if the view isn't open. */
  private infoOf(view: BaseView): UIInfo | undefined {
    return this.UIInfos.find(({ uiView }) => uiView === view);
  }

  private remove(info: UIInfo): void {
    info.isClose = true;
    this.UIInfos.splice(this.UIInfos.indexOf(info), 1);
  }

  private forget({ uiId, uiView }: UIInfo): void {
    if (this.UICache.get(uiId) === uiView) this.UICache.delete(uiId);
  }

  private closeView(info: UIInfo, view: BaseView): void {
    const { uiId: id } = info;
    this.remove(info);
    // Until it has closed, nothing may reopen it.
    this.forget(info);
    attempt('close updateUI error', id, () => this.updateUI());
    attempt('onClose error', id, () => view.onClose());
    if (view.cache) this.keep(id, view);
    else discard(view);
    attempt('close event error', id, () => EventMgr.emit(UIEvent.ON_CLOSE, id));
    attempt('close event error', id, () => EventMgr.emit(UIEvent.ON_CLOSE_(id), id));
  }

  private keep(id: number, view: BaseView): void {
    const former = this.UICache.get(id);
    if (former && !this.infoOf(former)) discard(former);
    this.UICache.set(id, view);
    view.getNode().detach();
  }
}

export const uiManager = new UIManager();

/** Runs hooks and listeners, whose errors are logged but don't stop the manager. */
function attempt(what: string, id: number, step: () => void): void {
  try {
    step();
  } catch (error) {
    log.error(what, id, error);
  }
}

function sortOptions(options: readonly unknown[]): Callbacks {
  const [first, second, third] = options;
  const call = typeof first === 'function';
  const [uiArgs, progress, complete] =
    options.length > 2
      ? [first, second, third]
      : options.length === 2
        ? [call ? undefined : first, call ? first : null, second]
        : [call ? undefined : first, null, call ? first : null];
  return {
    uiArgs,
    progressCallback: (progress as Progress | undefined) ?? null,
    completeCallback: (complete as Opened | undefined) ?? null,
  };
}

function discard(view: BaseView): void {
  const node = view.getNode();
  if (!isValid(node)) return;
  if (isValid(view)) view.releaseAutoRes();
  node.destroy();
}
