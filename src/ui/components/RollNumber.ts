import { Component, Label, register } from '../../../engine';
import { gameUtil } from '../../util/gameUtil';

type Callback = (value: number) => void;

/** Runs slightly faster than the clock: 0.02 s per frame at 60 frames per second. */
const SPEED = 1.2;
/** From here on, numbers are shown in thousands: all their digits would be too small to read. */
const LONG = 10_000_000;

const written = (value: number): string =>
  value < LONG ? gameUtil.grouped(value) : `${gameUtil.grouped(Math.floor(value / 1000))}K`;

/** A label that counts up or down to each new value, in whole numbers. */
export class RollNumber extends Component {
  static override readonly stored: readonly string[] = ['num', 'delta', '_duration'];

  /** Defaults to the label on the same node. */
  num: Label | null = null;
  /** Speed of the slowest animation, in units per second. */
  delta = 30;
  /** Maximum duration in seconds. */
  protected _duration = 0.6;
  private _cur = 0;
  private _src = 0;
  private _dst = 0;
  private _timer = 0;
  private _time = 0;
  private _progressCallback: Callback | null = null;
  private _finishCallback: Callback | null = null;

  get cur(): number {
    return this._cur;
  }

  get duraction(): number {
    return this._duration;
  }

  set duration(seconds: number) {
    this._duration = seconds;
  }

  override onLoad(): void {
    this.num ??= this.getComponent(Label);
  }

  /** Called with every value shown. */
  setProgressCallback(callback: Callback | null): void {
    this._progressCallback = callback;
  }

  setValue(from: number, to: number, onFinish?: Callback | null, time?: number): void {
    this._cur = this._src = from;
    this.show();
    this._dst = to;
    this.setDst(to, onFinish, time);
  }

  /**
   * Replaces any animation in progress. `onFinish` is kept until another one, or null, is given.
   * `time` is in seconds.
   */
  setDst(value: number, onFinish?: Callback | null, time?: number): void {
    this.addValue(value - this._dst, onFinish, time);
  }

  addValue(delta: number, onFinish?: Callback | null, time?: number): void {
    const text = this.num?.text ?? '';
    // The label may have been changed since.
    if (text !== written(this._cur)) this._cur = Number.parseInt(text.replaceAll(',', ''), 10) || 0;
    this._src = this._cur;
    this._dst = Math.floor(this._dst + delta);
    this._timer = 0;
    this._time = time ?? Math.min(Math.abs(this._dst - this._src) / this.delta, this._duration);
    if (onFinish !== undefined) this._finishCallback = onFinish;
    this.tryCallbacks();
  }

  override update(dt: number): void {
    if (this._cur === this._dst) return;
    this._timer += SPEED * dt;
    const ratio = this._timer < this._time ? this._timer / this._time : 1;
    this._cur = Math.floor(this._src + (this._dst - this._src) * ratio);
    this.show();
    this.tryCallbacks();
  }

  private show(): void {
    if (this.num) this.num.text = written(this._cur);
  }

  private tryCallbacks(): void {
    this._progressCallback?.(this._cur);
    if (this._cur === this._dst) this._finishCallback?.(this._cur);
  }
}

register({ RollNumber });
