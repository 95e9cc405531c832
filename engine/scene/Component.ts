import { EngineObject } from '../core/EngineObject';
import { classNameOf } from '../core/registry';
import { end, halt, run } from './lifecycle';
import type { Node } from './Node';
import { schedule, unschedule } from './schedule';
import type { UpdateEntry } from './updates';

export type ComponentClass<T extends Component = Component> = new (node: Node) => T;
/** A component to look up, subclasses included; a string is a registered name. */
export type ComponentKey<T extends Component = Component> =
  (abstract new (node: Node) => T) | string;

/**
 * Behaviour of a node. Lifecycle: constructed with its node, `onLoad` once, `onEnable` at each
 * activation, `start` once before the first update, `onDisable`, `onDestroy`.
 */
export class Component extends EngineObject {
  /**
   * Fields that prefabs may set and copies take over. They are written without running setters, so
   * name the field behind an accessor. Inherited ones count as well.
   */
  static readonly stored: readonly string[] = [];
  /** Lower numbers are updated first. */
  static readonly updateOrder: number = 0;
  static readonly lateUpdateOrder: number = 0;

  /** `onLoad` has run. */
  loaded = false;
  started = false;
  /** Enabled, and its node active in the scene. */
  running = false;
  /** Number of pending schedules. */
  scheduled = 0;
  updateEntry: UpdateEntry | null = null;
  lateUpdateEntry: UpdateEntry | null = null;
  /** Results of the `bind` calls, in order; a copy binds the corresponding nodes of its own tree. */
  readonly bound: Node[] = [];
  protected _enabled = true;

  constructor(readonly node: Node) {
    super();
  }

  /** Whether the class has an `update` of its own. */
  get updates(): boolean {
    return this.update !== Component.prototype.update;
  }

  get lateUpdates(): boolean {
    return this.lateUpdate !== Component.prototype.lateUpdate;
  }

  /**
   * A descendant of this node, by path or by name (the nearest match wins), or a component on it.
   * For field initialisers.
   */
  protected bind(path: string): Node;
  protected bind<T extends Component>(path: string, type: abstract new (node: Node) => T): T;
  protected bind<T extends Component>(
    path: string,
    type?: abstract new (node: Node) => T,
  ): Node | T {
    const node = Component.copySource?.(this.bound.length) ?? this.node.find(path);
    const who = () => `${classNameOf(this) || this.constructor.name} on '${this.node.path}'`;
    if (!node) throw new Error(`${who()} needs a node '${path}' below it`);
    this.bound.push(node);
    if (!type) return node;
    const component = node.getComponent(type);
    if (!component)
      throw new Error(`${who()} needs a ${classNameOf(type) || type.name} on '${path}'`);
    return component;
  }

  /** Set while a component is copied: returns the node for its n-th `bind` call. */
  static copySource: ((index: number) => Node | null) | null = null;

  get enabled(): boolean {
    return this._enabled;
  }

  set enabled(value: boolean) {
    if (value === this._enabled) return;
    this._enabled = value;
    if (value) run(this);
    else halt(this);
  }

  onLoad(): void {}
  onEnable(): void {}
  start(): void {}
  update(_dt: number): void {}
  lateUpdate(_dt: number): void {}
  onDisable(): void {}
  onDestroy(): void {}

  /**
   * Runs every `interval` seconds, first after one interval; 0 = every frame. Paused while this
   * component isn't running.
   */
  schedule(callback: () => void, interval = 0): void {
    schedule(this, callback, interval, true);
  }

  scheduleOnce(callback: () => void, delay = 0): void {
    schedule(this, callback, delay, false);
  }

  unschedule(callback: () => void): void {
    unschedule(this, callback);
  }

  unscheduleAll(): void {
    unschedule(this);
  }

  getComponent<T extends Component>(type: ComponentKey<T>): T | null {
    return this.node.getComponent(type);
  }

  addComponent<T extends Component>(type: ComponentClass<T>): T {
    return this.node.addComponent(type);
  }

  /** Removes this component from its node. */
  destroy(): void {
    if (this.destroyed) return;
    this.node.forgetComponent(this);
    end(this);
  }

  /** Drops everything registered for this component. Only for the lifecycle. */
  finish(): void {
    unschedule(this);
    this.dropSubscriptions();
  }
}
