import { Component, Label, register } from '../../../engine';
import { gameUtil } from '../../util/gameUtil';
import { ServerTime } from '../../util/ServerTime';

/** Shows on a label how long it is until a given server time. */
export class CountdownCP extends Component {
  static override readonly stored: readonly string[] = ['desc'];

  /** Defaults to the label on the same node. */
  desc: Label | null = null;
  private _timestamp = 0;
  private _format = '';
  private _callback: ((left: number) => void) | null = null;
  private _finishCallback: (() => void) | null = null;

  /**
   * In seconds. If no format is given, the current one is kept; `finish` is called once the time
   * has passed.
   */
  setTimestamp(timestamp: number, format?: string | null, finish?: (() => void) | null): void {
    this._timestamp = timestamp;
    if (format) this._format = format;
    this._finishCallback = finish ?? null;
    this.clear();
    this.schedule(this.tick, 1);
    this.tick();
  }

  /** Called every second with the seconds left, before they are shown. */
  setCallback(callback: ((left: number) => void) | null): void {
    this._callback = callback;
  }

  setFormat(format: string): void {
    this._format = format;
  }

  /** Stops the countdown. The label keeps its text. */
  clear(): void {
    this.unschedule(this.tick);
  }

  private readonly tick = (): void => {
    const left = this._timestamp - ServerTime.now;
    this._callback?.(left);
    this.desc ??= this.getComponent(Label);
    if (this.desc) this.desc.text = gameUtil.timeFormat(left, this._format || undefined);
    if (left >= 0) return;
    this.clear();
    this._finishCallback?.();
  };
}

register({ CountdownCP });
