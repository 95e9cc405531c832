/*
 * Turns touches on the node into a progress from 0 to 1 and moves a handle and a bar to match.
 * Touches, code and loading all go through the `progress` setter, which limits the value and
 * redraws. Handlers run only on the touch path, after the redraw.
 */
import { register } from '../core/registry';
import type { TouchEvent, TouchType } from '../input/TouchEvent';
import type { WidgetHandler } from '../prefab/handler';
import { Component } from '../scene/Component';
import type { Node } from '../scene/Node';
import { callHandlers } from './handlers';
import type { ProgressBar } from './ProgressBar';

const TYPES: readonly TouchType[] = ['start', 'move', 'end'];

/** A handle on a horizontal track. */
export class Slider extends Component {
  static override readonly stored: readonly string[] = ['_progress', '_handle', '_bar', 'slides'];

  /** Called with (slider, data) while a finger moves the handle. */
  slides: WidgetHandler[] = [];
  protected _progress = 0;
  /** A child of this node. */
  protected _handle: Node | null = null;
  /** Shows the same progress. */
  protected _bar: ProgressBar | null = null;

  /** 0 to 1. Setting it calls no handlers. */
  get progress(): number {
    return this._progress;
  }

  set progress(value: number) {
    // `|| 0` turns NaN into 0; otherwise it would pass through both limits.
    this._progress = Math.min(1, Math.max(0, value || 0));
    this.draw();
  }

  get handle(): Node | null {
    return this._handle;
  }

  set handle(value: Node | null) {
    this._handle = value;
    this.draw();
  }

  get bar(): ProgressBar | null {
    return this._bar;
  }

  set bar(value: ProgressBar | null) {
    this._bar = value;
    this.draw();
  }

  override onLoad(): void {
    // Goes through the setter so that a stored value is limited and drawn.
    this.progress = this._progress;
  }

  override onEnable(): void {
    for (const type of TYPES) this.node.onTouch(type, this.follow, this, { widget: true });
  }

  override onDisable(): void {
    for (const type of TYPES) this.node.offTouch(type, this.follow, this);
  }

  private follow(event: TouchEvent): void {
    event.stop();
    const { node } = this;
    // Without a width, the division below has no usable result.
    if (node.width <= 0) return;
    const before = this._progress;
    // With width 200 and anchor 0.5, a touch at local x 50 gives 50 / 200 + 0.5 = 0.75.
    this.progress = node.fromWorld(event.touch.location).x / node.width + node.anchorX;
    // Dragging on past an end stays at 0 or 1, so handlers aren't called again.
    if (this._progress === before) return;
    callHandlers(this.slides, this);
  }

  private draw(): void {
    const { node } = this;
    // The inverse of the calculation in `follow`: 0.75 gives (0.75 - 0.5) * 200 = 50.
    if (this._handle) this._handle.x = (this._progress - node.anchorX) * node.width;
    if (this._bar) this._bar.progress = this._progress;
  }
}

register({ Slider });
