import { clock, isValid, log } from '../../engine';
import { resLoader } from '../core/resLoader';
import type { UIID } from '../ui/UIID';

/** Reasons to pause the preloading of views. */
export enum BreakPreLoadType {
  /** A view is opening. */
  UI = 1,
  /** A screen is building its initial content. */
  INIT = 2,
  PreLoading = 4,
  System = 8,
}

// Callbacks take whatever arguments were queued with them.
// biome-ignore lint/suspicious/noExplicitAny: the arguments are checked where the call is queued
type Callback = (...args: any[]) => unknown;

interface LaterCallback {
  fun: Callback | null;
  target: object | null;
  args: unknown[];
  priority: number;
}

/** What preloading needs to know of the view table. */
type ViewTable = Partial<Record<UIID, { prefab: string; preloadRes?: readonly string[] }>>;

/** Idle time after which spare records are released. */
const POOL_MS = 120000;
/** Preloading comes after everything else in the queue. */
const PRELOAD_PRIORITY = 1000;

/**
 * Spreads expensive work over frames: one queued call per frame, lowest priority value first. Also
 * preloads views.
 */
export class LaterCallbacks {
  /** Frames drawn in the last second measured. */
  gameRate = 0;
  _laterCallbacks: LaterCallback[] = [];
  _poolLaterCallbacks: LaterCallback[] = [];
  _laterLastEmptyTime: number | null = null;
  _preLoadUIIds: UIID[] = [];
  _curLoadIndex = 0;
  _breakMask = 0;
  /** Incremented when the queue is cleared, so that older loads are ignored. */
  private run = 0;
  private views: ViewTable = {};

  /** Sets the resources that each view needs. */
  initUIConf(views: ViewTable): void {
    this.views = views;
  }

  addLaterCallback<Args extends unknown[]>(
    fun: (...args: Args) => unknown,
    target?: object | null,
    ...args: Args
  ): void {
    this.addLaterCallSubItem(this.getLaterCallback(fun, 0, target, args));
  }

  addPriorityLaterCallback<Args extends unknown[]>(
    priority: number,
    fun: (...args: Args) => unknown,
    target?: object | null,
    ...args: Args
  ): void {
    this.addLaterCallSubItem(this.getLaterCallback(fun, priority, target, args));
  }

  /** Returns a filled record; `addLaterCallSubItem` queues it. */
  getLaterCallback(
    fun: Callback,
    priority = 0,
    target: object | null = null,
    args: unknown[] = [],
  ): LaterCallback {
    const record = this._poolLaterCallbacks.shift();
    return Object.assign(record ?? {}, { fun, priority, target, args });
  }

  addLaterCallSubItem(record: LaterCallback): void {
    const priority = record.priority || 0;
    const before = this._laterCallbacks.findLastIndex((other) => (other.priority || 0) <= priority);
    this._laterCallbacks.splice(before + 1, 0, record);
    this._laterLastEmptyTime = null;
  }

  /** Whether a call is queued that comes before this priority. */
  awaits(priority: number): boolean {
    const [next] = this._laterCallbacks;
    return next !== undefined && next.priority < priority;
  }

  /** Whether a call for this target is queued. */
  awaitsFor(target: object): boolean {
    return this._laterCallbacks.some((call) => call.target === target);
  }

  /** Runs one queued call. Calls whose target has been destroyed are dropped. */
  stepLateUpdate(): void {
    const record = this._laterCallbacks.shift();
    if (!record) {
      this.releaseIdle();
      return;
    }
    const { fun, target, args } = record;
    try {
      if (!target || isValid(target)) fun?.apply(target, args);
    } catch (error) {
      log.error('A later callback failed', error);
    }
    record.fun = null;
    record.target = null;
    record.args = [];
    this._poolLaterCallbacks.push(record);
  }

  clearAllLaterCallBack(): void {
    this._laterCallbacks = [];
    this._laterLastEmptyTime = null;
    this._preLoadUIIds = [];
    this._curLoadIndex = 0;
    this._breakMask = 0;
    this.run++;
  }

  /** Loads a view's resources, once per run, while nothing else is going on. */
  preLoadUIAssets(id: UIID): void {
    if (this._preLoadUIIds.includes(id)) return;
    this._preLoadUIIds.push(id);
    this._doPreLoad();
  }

  _doPreLoad(): void {
    const id = this._preLoadUIIds[this._curLoadIndex];
    if (this._breakMask > 0 || id === undefined) return;
    this.setIsLoading(true, BreakPreLoadType.PreLoading);
    this.addPriorityLaterCallback(PRELOAD_PRIORITY, this.preLoad, this, id, this.run);
  }

  onPreBreak(mask: number): void {
    this._breakMask |= mask;
  }

  offPreBreak(mask: number): void {
    this._breakMask &= ~mask;
  }

  setIsLoading(isLoading: boolean, type: BreakPreLoadType = BreakPreLoadType.UI): void {
    if (isLoading) this.onPreBreak(type);
    else this.offPreBreak(type);
    if (this._breakMask <= 0) this._doPreLoad();
  }

  private preLoad(id: UIID, run: number): void {
    const next = () => {
      if (run !== this.run) return;
      this._curLoadIndex++;
      this.setIsLoading(false, BreakPreLoadType.PreLoading);
    };
    const view = this.views[id];
    // Folders of pictures are large: they are loaded with the view itself.
    const parts = view?.preloadRes?.filter((path) => !path.endsWith('/')) ?? [];
    if (view) resLoader.loadArray([view.prefab, ...parts], next);
    else next();
  }

  private releaseIdle(): void {
    if (this._poolLaterCallbacks.length === 0) return;
    this._laterLastEmptyTime ??= clock.now;
    if (clock.now - this._laterLastEmptyTime > POOL_MS) this._poolLaterCallbacks = [];
  }
}
