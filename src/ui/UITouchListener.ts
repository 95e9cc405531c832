/*
 * Turns a node's touches into a press effect, clicks and callbacks. While enabled, the component
 * listens to every type in `TOUCH_TYPES`, registered or not, so the effect and `clickEvents` work
 * without `on`. `touch` receives them all: it rescales the node, handles a click, then calls the
 * callback for that type. `registrations` also holds the phase of each type, so adding and
 * removing listeners must agree with it.
 */
import {
  Component,
  callHandler,
  type Node,
  raise,
  register,
  TOUCH_TYPES,
  type TouchEvent,
  type TouchType,
  type WidgetHandler,
} from '../../engine';

type Callback = (event: TouchEvent) => void;

interface Registration {
  callback: Callback | null;
  target: unknown;
  useCapture: boolean;
}

/** Makes any node a button: it shrinks while pressed, reports clicks, and passes touches on. */
export class UITouchListener extends Component {
  static override readonly stored: readonly string[] = [
    '_scale',
    'enableScale',
    'soundUrl',
    'playSound',
    'clickEvents',
  ];

  static SOUND_URL = '';
  static PLAY_SOUND: ((url: string) => void) | null = null;

  enableScale = true;
  /** If empty, the standard click sound is used. */
  soundUrl = '';
  playSound = true;
  clickEvents: WidgetHandler[] = [];
  protected _scale = 0.95;
  private normal = { x: 1, y: 1 };
  private readonly registrations = new Map<TouchType, Registration>();

  /** The node's listener, created if missing. */
  static get(node: Node): UITouchListener {
    return node.getComponent(UITouchListener) ?? node.addComponent(UITouchListener);
  }

  /** Scale while pressed. Setting it also stores the node's current scale as the normal one. */
  get scale(): number {
    return this._scale;
  }

  set scale(value: number) {
    this._scale = value;
    this.normal = { x: this.node.scaleX, y: this.node.scaleY };
  }

  /** One callback per type: a new one replaces the previous one. */
  on(type: TouchType, callback: Callback, target?: unknown, useCapture = false): void {
    if (!TOUCH_TYPES.includes(type)) return;
    this.setPhase(type, useCapture);
    this.registrations.set(type, { callback, target, useCapture });
  }

  off(type: TouchType): void {
    if (!this.registrations.has(type)) return;
    // Returns to the default phase instead of going silent: the node must keep listening for the
    // press effect and clicks.
    this.setPhase(type, false);
    this.registrations.delete(type);
  }

  override onLoad(): void {
    // Not redundant: the setter also records the node's scale, which `resize` builds on.
    this.scale = this._scale;
  }

  override onEnable(): void {
    for (const type of TOUCH_TYPES) this.listen(type);
    this.resize(1);
  }

  override onDisable(): void {
    for (const type of TOUCH_TYPES) this.unlisten(type);
    this.resize(1);
  }

  private listen(type: TouchType): void {
    this.node.onTouch(type, this.touch, this, { capture: this.captures(type) });
  }

  private unlisten(type: TouchType): void {
    this.node.offTouch(type, this.touch, this, { capture: this.captures(type) });
  }

  private captures(type: TouchType): boolean {
    return this.registrations.get(type)?.useCapture ?? false;
  }

  private setPhase(type: TouchType, useCapture: boolean): void {
    if (this.captures(type) === useCapture) return;
    // Must come before the map changes, as `unlisten` looks up the phase the listener was added
    // with.
    this.unlisten(type);
    const known = this.registrations.get(type);
    this.registrations.set(type, { callback: null, target: null, ...known, useCapture });
    // Otherwise only the phase is stored, and `onEnable` listens with it later.
    if (this.running) this.listen(type);
  }

  private touch(event: TouchEvent): void {
    if (event.type === 'start') this.resize(this._scale);
    else if (event.type !== 'move') this.resize(1);
    if (event.type === 'end') this.click(event);
    const registration = this.registrations.get(event.type);
    registration?.callback?.call(registration.target, event);
  }

  private click(event: TouchEvent): void {
    if (this.playSound) UITouchListener.PLAY_SOUND?.(this.soundUrl || UITouchListener.SOUND_URL);
    // Iterates over a copy, so a handler that adds or removes entries can't make the loop skip or
    // repeat one.
    for (const handler of [...this.clickEvents]) {
      try {
        callHandler(handler, event);
      } catch (error) {
        raise(error);
      }
    }
  }

  private resize(factor: number): void {
    if (!this.enableScale) return;
    // Multiplies the stored scale, not the current one, so presses don't add up: a normal scale of
    // 2 becomes 1.9 at 0.95, then 2 again.
    this.node.setScale(this.normal.x * factor, this.normal.y * factor);
  }
}

register({ UITouchListener });
