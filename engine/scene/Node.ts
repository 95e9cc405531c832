import { Emitter, type Handler } from '../core/Emitter';
import { EngineObject } from '../core/EngineObject';
import { classByName } from '../core/registry';
import type { TouchType } from '../input/TouchEvent';
import {
  type TouchHandler,
  type TouchListenerOptions,
  TouchListeners,
} from '../input/TouchListeners';
import { Color } from '../math/Color';
import type { Component, ComponentClass, ComponentKey } from './Component';
import { Change, changes } from './changes';
import { activate, deactivate, end, enter } from './lifecycle';
import { layoutLater, type Settler } from './settle';
import { Transform } from './Transform';
import { stopTweens } from './tweens';

export const Z_LOWEST = -0x8000;
export const Z_HIGHEST = 0x7fff;

/** Changes that may affect the layout of siblings or children. */
const ARRANGING = Change.SIZE | Change.VISIBLE | Change.CHILDREN;

/** An element of the scene tree, with children, components and listeners. */
export class Node extends Transform {
  /** Replaced on every change, so that loops over it are safe. */
  components: readonly Component[] = [];
  /** Active, as are all its ancestors up to the running scene. */
  live = false;
  /** Limits where the node is drawn and can be touched, in local coordinates; set by masks. */
  clip: ((x: number, y: number) => boolean) | null = null;
  /** The layout that arranges the children; notified when it may have to run again. */
  arranger: Settler | null = null;
  touches: TouchListeners | null = null;
  /** `Change` bits since the last drawing. */
  changed = 0;
  /** Number of tweens that move this node. */
  tweening = 0;
  /**
   * How often it has been returned to a pool: keep this along with the node, to notice when it has
   * been reused.
   */
  life = 0;
  /** For the renderer's own use. */
  view: unknown = null;
  /** Path of the prefab this node is the root of, for messages. */
  source = '';

  private list: Node[] = [];
  /** The current list has been handed out, so the next change must create a new one. */
  private listGiven = false;
  private unsorted = false;
  private arrival = 0;
  private arrivals = 0;

  private _active = true;
  private _opacity = 255;
  private _z = 0;
  private _color = Color.WHITE;

  constructor(public name = '') {
    super();
  }

  // Look

  /** 0 to 255; multiplied down the tree. */
  get opacity(): number {
    return this._opacity;
  }

  set opacity(value: number) {
    const opacity = Math.min(255, Math.max(0, value));
    if (opacity === this._opacity) return;
    this._opacity = opacity;
    this.mark(Change.OPACITY);
  }

  /** Tints this node's own picture and text, but not its children. */
  get color(): Color {
    return this._color;
  }

  set color(value: Color | string) {
    const color = Color.from(value);
    if (color.equals(this._color)) return;
    this._color = color;
    this.mark(Change.COLOR);
  }

  // Tree

  get parent(): Node | null {
    return this._parent;
  }

  /** Moves the node to another parent; its local transform stays the same. */
  set parent(value: Node | null) {
    if (value === this._parent) return;
    if (value) value.addChild(this);
    else this.detach();
  }

  /** In drawing order, back to front. The list never changes: each change creates a new one. */
  get children(): readonly Node[] {
    if (this.unsorted) this.sort();
    this.listGiven = true;
    return this.list;
  }

  get childCount(): number {
    return this.list.length;
  }

  /** A node moved from elsewhere in the running scene keeps running. */
  addChild(child: Node): void {
    if (child._parent === this) return;
    if (child.destroyed) throw new Error(`'${child.path}' was destroyed and can't be added`);
    if (this.isBelow(child)) throw new Error(`'${child.path}' can't be put below itself`);
    child.leave();
    child._parent = this;
    child.arrival = ++this.arrivals;
    const list = this.writable();
    const last = list[list.length - 1];
    if (last && last._z > child._z) this.unsorted = true;
    list.push(child);
    this.mark(Change.CHILDREN);
    if (this.live) activate(child);
    else deactivate(child);
  }

  /**
   * Removes the node from its parent. Unless `cleanUp` is set, its listeners, schedules and tweens
   * are kept for its return.
   */
  detach(cleanUp = false): void {
    this.leave();
    deactivate(this);
    if (!cleanUp) return;
    stopTweens(this);
    this.events = null;
    this.touches = null;
  }

  private leave(): void {
    const parent = this._parent;
    if (!parent) return;
    const list = parent.writable();
    list.splice(list.indexOf(this), 1);
    this._parent = null;
    parent.mark(Change.CHILDREN);
  }

  /** Siblings with a higher number are drawn on top; equal ones in the order they were added. */
  get z(): number {
    return this._z;
  }

  set z(value: number) {
    if (value === this._z) return;
    this._z = value;
    if (!this._parent) return;
    this._parent.unsorted = true;
    this._parent.mark(Change.CHILDREN);
  }

  get siblingIndex(): number {
    return this._parent ? this._parent.children.indexOf(this) : 0;
  }

  /** Moves the node to this position among its siblings. */
  set siblingIndex(index: number) {
    const parent = this._parent;
    if (!parent) return;
    if (parent.unsorted) parent.sort();
    const list = parent.writable();
    list.splice(list.indexOf(this), 1);
    list.splice(index < 0 ? list.length : index, 0, this);
    for (const [i, child] of list.entries()) child.arrival = i;
    parent.arrivals = list.length;
    parent.unsorted = true;
    parent.mark(Change.CHILDREN);
  }

  /** By name, by path with slashes below this node, or by index. */
  child(key: string | number): Node | null {
    if (typeof key === 'number') return this.children[key] ?? null;
    let node: Node | null = this;
    for (const name of key.split('/')) {
      node = node.list.find((child) => child.name === name) ?? null;
      if (!node) return null;
    }
    return node;
  }

  /**
   * Like `child`, but a single name is also searched further down: the nearest match wins, then the
   * first.
   */
  find(key: string): Node | null {
    const direct = this.child(key);
    if (direct) return direct;
    const slash = key.indexOf('/');
    const first = slash < 0 ? key : key.slice(0, slash);
    const rest = slash < 0 ? '' : key.slice(slash + 1);
    let level: readonly Node[] = this.list;
    while (level.length > 0) {
      for (const node of level) {
        if (node.name !== first) continue;
        const found = rest ? node.child(rest) : node;
        if (found) return found;
      }
      level = level.flatMap((node) => node.list);
    }
    return null;
  }

  isBelow(ancestor: Node): boolean {
    for (let node: Node | null = this; node; node = node._parent)
      if (node === ancestor) return true;
    return false;
  }

  /** For messages and look-ups: the names from the top down. */
  get path(): string {
    const own = this.source ? `${this.name} (${this.source})` : this.name;
    return this._parent?._parent ? `${this._parent.path}/${own}` : own;
  }

  get depth(): number {
    let depth = 0;
    for (let node = this._parent; node; node = node._parent) depth++;
    return depth;
  }

  get active(): boolean {
    return this._active;
  }

  set active(value: boolean) {
    if (value === this._active) return;
    this._active = value;
    this.mark(Change.VISIBLE);
    if (!value) deactivate(this);
    else if (this._parent?.live) activate(this);
  }

  /**
   * Destroys the node and everything below it, immediately and for good. Code that still holds the
   * node can keep reading it.
   */
  destroy(): void {
    if (this.destroyed) return;
    // Set first, so that no hook can bring it back.
    this.destroyed = true;
    this.detach();
    this.end();
  }

  private end(): void {
    this.destroyed = true;
    for (const component of this.components) end(component);
    for (const child of this.children) if (child._parent === this) child.end();
    stopTweens(this);
    this.touches = null;
    this.events = null;
    this.dropSubscriptions();
  }

  destroyChildren(): void {
    for (const child of this.children) child.destroy();
  }

  // Components

  addComponent<T extends Component>(type: ComponentClass<T>): T {
    const component = new type(this);
    this.components = [...this.components, component];
    this.mark(Change.CONTENT);
    if (this.live) enter(component);
    return component;
  }

  getComponent<T extends Component>(type: ComponentKey<T>): T | null {
    const key = typeof type === 'string' ? classByName(type) : type;
    if (!key) return null;
    for (const component of this.components) if (component instanceof key) return component as T;
    return null;
  }

  getComponents<T extends Component>(type: ComponentKey<T>): T[] {
    const key = typeof type === 'string' ? classByName(type) : type;
    return key ? (this.components.filter((component) => component instanceof key) as T[]) : [];
  }

  /** On this node or below, depth first, parents before children. */
  getComponentInChildren<T extends Component>(type: ComponentKey<T>): T | null {
    const own = this.getComponent(type);
    if (own) return own;
    for (const child of this.children) {
      const found = child.getComponentInChildren(type);
      if (found) return found;
    }
    return null;
  }

  getComponentsInChildren<T extends Component>(type: ComponentKey<T>): T[] {
    const found = this.getComponents(type);
    for (const child of this.children) found.push(...child.getComponentsInChildren(type));
    return found;
  }

  /** On this node or its nearest ancestor that has one. */
  getComponentInParent<T extends Component>(type: ComponentKey<T>): T | null {
    for (let node: Node | null = this; node; node = node._parent) {
      const found = node.getComponent(type);
      if (found) return found;
    }
    return null;
  }

  forgetComponent(component: Component): void {
    this.components = this.components.filter((other) => other !== component);
    this.mark(Change.CONTENT);
  }

  // Events

  /** Events of the node and its widgets; for touches, use `onTouch`. */
  on(name: string, handler: Handler, target?: unknown): void {
    this.events ??= new Emitter();
    this.events.on(name, handler, target);
  }

  once(name: string, handler: Handler, target?: unknown): void {
    this.events ??= new Emitter();
    this.events.once(name, handler, target);
  }

  off(name: string, handler: Handler, target?: unknown): void {
    this.events?.off(name, handler, target);
  }

  offOnce(name: string): void {
    this.events?.offOnce(name);
  }

  emit(name: string, ...args: unknown[]): void {
    this.events?.emit(name, ...args);
  }

  onTouch(
    type: TouchType,
    handler: TouchHandler,
    target?: unknown,
    options?: TouchListenerOptions,
  ): void {
    if (target instanceof EngineObject && !target.noteSubscription(this)) return;
    this.touches ??= new TouchListeners();
    this.touches.add(type, handler, target, options);
  }

  offTouch(
    type: TouchType,
    handler: TouchHandler,
    target?: unknown,
    options?: TouchListenerOptions,
  ): void {
    this.touches?.remove(type, handler, target, options);
    if (this.touches?.empty) this.touches = null;
  }

  /** Removes all touch listeners of a target. */
  offTarget(target: unknown): void {
    this.touches?.removeTarget(target);
    if (this.touches?.empty) this.touches = null;
  }

  /** Tells layouts and the renderer what to update. */
  override mark(change: number): void {
    if (change & ARRANGING) this.rearrange(change);
    if (!changes.collecting) return;
    if (this.changed === 0) changes.nodes[changes.count++] = this;
    this.changed |= change;
  }

  private rearrange(change: number): void {
    if (this.arranger && change & (Change.CHILDREN | Change.SIZE)) layoutLater(this.arranger);
    const above = this._parent?.arranger;
    if (above && change & (Change.SIZE | Change.VISIBLE)) layoutLater(above);
  }

  private writable(): Node[] {
    if (this.listGiven) {
      this.list = [...this.list];
      this.listGiven = false;
    }
    return this.list;
  }

  private sort(): void {
    this.writable().sort((a, b) => a._z - b._z || a.arrival - b.arrival);
    this.unsorted = false;
  }
}
