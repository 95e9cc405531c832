import { register } from '../core/registry';
import { Component } from '../scene/Component';
import type { Sprite } from '../visual/Sprite';

/** The direction in which the bar grows. */
export type BarDirection = 'right' | 'left' | 'up' | 'down';

/**
 * Shows progress through the length of a bar, or, if the bar is a filled sprite, through how much
 * of it is visible.
 */
export class ProgressBar extends Component {
  static override readonly stored: readonly string[] = [
    '_progress',
    '_bar',
    '_total',
    '_direction',
  ];

  protected _progress = 0;
  protected _bar: Sprite | null = null;
  /** 0 = the bar's length in the prefab. */
  protected _total = 0;
  protected _direction: BarDirection = 'right';
  /** Where the bar starts, in its parent's coordinates. */
  private origin: number | null = null;

  /** Any number; clamped to 0 to 1 when drawn. */
  get progress(): number {
    return this._progress;
  }

  set progress(value: number) {
    if (value === this._progress) return;
    this._progress = value;
    this.draw();
  }

  get bar(): Sprite | null {
    return this._bar;
  }

  set bar(value: Sprite | null) {
    this._bar = value;
    this.origin = null;
    this.draw();
  }

  /** Length of the full bar. */
  get total(): number {
    this.measure();
    return this._total;
  }

  set total(value: number) {
    this.measure();
    this._total = value;
    this.draw();
  }

  override onLoad(): void {
    this.draw();
  }

  private get upright(): boolean {
    return this._direction === 'up' || this._direction === 'down';
  }

  private get backward(): boolean {
    return this._direction === 'left' || this._direction === 'down';
  }

  /** Measures the bar as it is in the prefab. */
  private measure(): void {
    const { _bar: bar } = this;
    if (!bar || this.origin !== null) return;
    // Setting another picture mustn't change the length.
    bar.sizeMode = 'custom';
    const { node } = bar;
    const length = this.upright ? node.height : node.width;
    const anchor = this.upright ? node.anchorY : node.anchorX;
    this._total ||= length;
    const start = (this.upright ? node.y : node.x) - anchor * length;
    this.origin = this.backward ? start + length : start;
  }

  private draw(): void {
    this.measure();
    const { _bar: bar, origin } = this;
    if (!bar || origin === null) return;
    const ratio = Math.min(1, Math.max(0, this._progress || 0));
    if (bar.filled) {
      bar.fill = ratio;
      return;
    }
    const length = this._total * ratio;
    const { node } = bar;
    const start = this.backward ? origin - length : origin;
    if (this.upright) {
      node.height = length;
      node.y = start + node.anchorY * length;
    } else {
      node.width = length;
      node.x = start + node.anchorX * length;
    }
  }
}

register({ ProgressBar });
