import { register } from '../core/registry';
import { TOUCH_TYPES, type TouchEvent } from '../input/TouchEvent';
import type { WidgetHandler } from '../prefab/handler';
import { Component } from '../scene/Component';
import { type Tween, tween } from '../scene/Tween';
import type { Frame } from '../visual/Frame';
import { Sprite } from '../visual/Sprite';
import { callHandlers } from './handlers';

const OVERSHOOT = 1.03;

/** Handles taps: while it is interactable, they don't bubble to the nodes around it. */
export class Button extends Component {
  static override readonly stored: readonly string[] = [
    '_interactable',
    '_pressScale',
    '_pressedFrame',
    'clicks',
  ];

  /** Called with (event, data) on each tap. */
  clicks: WidgetHandler[] = [];
  protected _interactable = true;
  /** Scale while pressed; 1 leaves the size as it is. */
  protected _pressScale = 0.95;
  protected _pressedFrame: Frame | null = null;
  /** The scale and picture to restore on release; null while not pressed. */
  private rest: { x: number; y: number; frame: Frame | null } | null = null;
  private spring: Tween | null = null;

  /** If false, the button ignores taps and lets them bubble to the nodes around it. */
  get interactable(): boolean {
    return this._interactable;
  }

  set interactable(value: boolean) {
    this._interactable = value;
    if (!value) this.settleLook();
  }

  get pressedFrame(): Frame | null {
    return this._pressedFrame;
  }

  set pressedFrame(value: Frame | null) {
    this.settleLook();
    this._pressedFrame = value;
  }

  override onEnable(): void {
    for (const type of TOUCH_TYPES) this.node.onTouch(type, this.hear, this, { widget: true });
  }

  override onDisable(): void {
    for (const type of TOUCH_TYPES) this.node.offTouch(type, this.hear, this);
    this.settleLook();
  }

  /** Handles a tap. */
  protected tap(event: TouchEvent): void {
    callHandlers(this.clicks, event);
  }

  private hear(event: TouchEvent): void {
    if (!this._interactable) return;
    event.stop();
    if (event.type === 'start') this.press();
    else if (event.type !== 'move') this.letGo();
    if (event.type === 'end') this.tap(event);
  }

  private press(): void {
    this.settleLook();
    const { node } = this;
    const sprite = this._pressedFrame && this.getComponent(Sprite);
    this.rest = { x: node.scaleX, y: node.scaleY, frame: sprite?.frame ?? null };
    node.setScale(node.scaleX * this._pressScale, node.scaleY * this._pressScale);
    if (sprite) sprite.frame = this._pressedFrame;
  }

  private letGo(): void {
    const { rest, node } = this;
    if (!rest || this.spring) return;
    this.showRestFrame();
    if (this._pressScale === 1) {
      this.settleLook();
      return;
    }
    const { x: scaleX, y: scaleY } = rest;
    this.spring = tween(node)
      .to(0.07, { scaleX: scaleX * OVERSHOOT, scaleY: scaleY * OVERSHOOT }, 'sineOut')
      .to(0.07, { scaleX, scaleY }, 'sineOut')
      .call(() => this.settleLook())
      .start();
  }

  private showRestFrame(): void {
    if (!this.rest?.frame) return;
    const sprite = this.getComponent(Sprite);
    if (sprite && sprite.frame === this._pressedFrame) sprite.frame = this.rest.frame;
  }

  /** Immediately ends the pressed look and the bounce after it. */
  private settleLook(): void {
    if (!this.rest) return;
    this.showRestFrame();
    this.spring?.stop();
    this.spring = null;
    this.node.setScale(this.rest.x, this.rest.y);
    this.rest = null;
  }
}

register({ Button });
