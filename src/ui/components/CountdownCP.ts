import { Component, Label, register } from '../../../engine';
import { gameUtil } from '../../util/gameUtil';
import { ServerTime } from '../../util/ServerTime';

/** Counts down on a label to a moment of the server's time. */
export class CountdownCP extends Component {
  static override readonly stored: readonly string[] = ['desc'];

  /** The label of the own node, if none is given. */
  desc: Label | null = null;
  private _timestamp = 0;
  private _format = '';
  private _callback: ((left: number) => void) | null = null;
  private _finishCallback: (() => void) | null = null;

  /** In seconds. Without a format the present one stays; `finish` runs once the moment has passed. */
  setTimestamp(timestamp: number, format?: string | null, finish?: (() => void) | null): void {
    this._timestamp = timestamp;
    if (format) this._format = format;
    this._finishCallback = finish ?? null;
    this.clear();
    this.schedule(this.tick, 1);
    this.tick();
  }

  /** Called each second with the seconds left, before they are shown. */
  setCallback(callback: ((left: number) => void) | null): void {
    this._callback = callback;
  }

  setFormat(format: string): void {
    this._format = format;
  }

  /** Stops. The label keeps its text. */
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
