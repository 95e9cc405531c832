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

/** Changes that may move siblings or children. */
const ARRANGING = Change.SIZE | Change.VISIBLE | Change.CHILDREN;

/** A place in the scene with its children, components and listeners. */
export class Node extends Transform {
  /** After each change there is a new list, so that loops miss none. */
  components: readonly Component[] = [];
  /** Active, and everything above it too, up to the running scene. */
  live = false;
  /** Not drawn and not touchable outside of this, in own coordinates; set by masks. */
  clip: ((x: number, y: number) => boolean) | null = null;
  /** The layout that arranges the children; told when their places may have to change. */
  arranger: Settler | null = null;
  touches: TouchListeners | null = null;
  /** `Change` bits since the last drawing. */
  changed = 0;
  /** Number of tweens that move this node. */
  tweening = 0;
  /** How often it was given back to a pool: who keeps the node keeps the number too, and compares. */
  life = 0;
  /** What the drawing keeps for this node. */
  view: unknown = null;
  /** Path of the prefab that this is the root of, for messages. */
  source = '';

  private list: Node[] = [];
  /** Somebody outside holds the list: the next change makes a new one. */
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

  /** Tints this node's own picture and text, not its children. */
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

  /** Moves the node and keeps its local values. */
  set parent(value: Node | null) {
    if (value === this._parent) return;
    if (value) value.addChild(this);
    else this.detach();
  }

  /** In drawing order, back to front. The list never changes: after a change there is a new one. */
  get children(): readonly Node[] {
    if (this.unsorted) this.sort();
    this.listGiven = true;
    return this.list;
  }

  get childCount(): number {
    return this.list.length;
  }

  /** A node that comes from another place in the running scene goes on running. */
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

  /** Takes the node out. Plain, its listeners, schedules and tweens wait for its return. */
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

  /** Draws above siblings with a lower number; equal ones stand in order of adding. */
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

  /** Takes the node out of the row of its siblings and puts it in again at this place. */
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

  /** By name, by slash path below this node, or by index. */
  child(key: string | number): Node | null {
    if (typeof key === 'number') return this.children[key] ?? null;
    let node: Node | null = this;
    for (const name of key.split('/')) {
      node = node.list.find((child) => child.name === name) ?? null;
      if (!node) return null;
    }
    return node;
  }

  /** Like `child`, but a plain name is also found further below: the nearest, then the first. */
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

  /** For messages and look-ups: names from the top down. */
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

  /** At once and for good, with everything below. What still holds the node can go on reading it. */
  destroy(): void {
    if (this.destroyed) return;
    // First of all, so that no hook brings it back.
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

  /** On this node and below, depth first, a node before its children. */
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

  /** On the nearest ancestor that has one, this node included. */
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

  /** Notifications of the node and of its widgets; touches have `onTouch`. */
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

  /** Drops all touch listeners of a target. */
  offTarget(target: unknown): void {
    this.touches?.removeTarget(target);
    if (this.touches?.empty) this.touches = null;
  }

  /** Tells layouts and the drawing what to look at again. */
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
