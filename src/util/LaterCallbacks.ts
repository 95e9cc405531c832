import { clock, isValid, log } from '../../engine';
import { resLoader } from '../core/resLoader';
import type { UIID } from '../ui/UIID';

/** Reasons that hold up the preloading of views. */
export enum BreakPreLoadType {
  /** A view is being opened. */
  UI = 1,
  /** A screen builds its first content. */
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

/** What preloading reads of the view table. */
type ViewTable = Partial<Record<UIID, { prefab: string; preloadRes?: readonly string[] }>>;

/** Idle time after which the spent records are let go. */
const POOL_TIME = 120000;
/** Preloading comes after everything else that waits. */
const PRELOAD_PRIORITY = 1000;

/** Spreads costly work: one queued call a frame, lower priorities first. Preloads views on the side. */
export class LaterCallbacks {
  /** Frames drawn in the last measured second. */
  gameRate = 0;
  _laterCallbacks: LaterCallback[] = [];
  _poolLaterCallbacks: LaterCallback[] = [];
  _laterLastEmptyTime: number | null = null;
  _preLoadUIIds: UIID[] = [];
  _curLoadIndex = 0;
  _breakMask = 0;
  /** Loads that began before the last clearing don't count any more. */
  private run = 0;
  private views: ViewTable = {};

  /** Tells what the views are made of. */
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

  /** A filled record; `addLaterCallSubItem` queues it. */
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

  /** Whether a call waits that comes before this priority. */
  awaits(priority: number): boolean {
    const [next] = this._laterCallbacks;
    return next !== undefined && next.priority < priority;
  }

  /** Whether a call for this target waits. */
  awaitsFor(target: object): boolean {
    return this._laterCallbacks.some((call) => call.target === target);
  }

  /** Runs one queued call. A call whose target was destroyed is dropped. */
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

  /** Loads what a view needs, once in a run, while nothing else is going on. */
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
    // Folders of pictures are large: they come with the view.
    const parts = view?.preloadRes?.filter((path) => !path.endsWith('/')) ?? [];
    if (view) resLoader.loadArray([view.prefab, ...parts], next);
    else next();
  }

  private releaseIdle(): void {
    if (this._poolLaterCallbacks.length === 0) return;
    this._laterLastEmptyTime ??= clock.now;
    if (clock.now - this._laterLastEmptyTime > POOL_TIME) this._poolLaterCallbacks = [];
  }
}
