import { register } from '../core/registry';
import { Change } from '../scene/changes';
import { Drawable } from './Drawable';
import type { Frame } from './Frame';

/** `raw` and `trimmed` give the node the size of the picture, `custom` keeps the node's own size. */
export type SizeMode = 'raw' | 'trimmed' | 'custom';
/** `sliced` keeps the frame's border unstretched. */
export type SpriteType = 'simple' | 'sliced';

export class Sprite extends Drawable {
  static override readonly stored = [
    '_frame',
    '_sizeMode',
    '_trim',
    '_fill',
    '_filled',
    '_type',
  ] as const;

  protected _frame: Frame | null = null;
  protected _sizeMode: SizeMode = 'raw';
  protected _trim = false;
  protected _fill = 1;
  protected _filled = false;
  protected _type: SpriteType = 'simple';

  override onLoad(): void {
    this.fit();
  }

  get frame(): Frame | null {
    return this._frame;
  }

  set frame(value: Frame | null) {
    if (value === this._frame) return;
    this._frame = value;
    this.node.mark(Change.CONTENT);
    this.fit();
  }

  get sizeMode(): SizeMode {
    return this._sizeMode;
  }

  set sizeMode(value: SizeMode) {
    if (value === this._sizeMode) return;
    this._sizeMode = value;
    this.fit();
  }

  /** Whether the node's rectangle covers only the trimmed picture, without its transparent margins. */
  get trim(): boolean {
    return this._trim;
  }

  set trim(value: boolean) {
    if (value === this._trim) return;
    this._trim = value;
    this.node.mark(Change.CONTENT);
  }

  get type(): SpriteType {
    return this._type;
  }

  set type(value: SpriteType) {
    if (value === this._type) return;
    this._type = value;
    this.node.mark(Change.CONTENT);
  }

  /** Whether only the part up to `fill` is shown. */
  get filled(): boolean {
    return this._filled;
  }

  set filled(value: boolean) {
    if (value === this._filled) return;
    this._filled = value;
    this.node.mark(Change.CONTENT);
  }

  /** 0 to 1, from the left. Setting it also turns on `filled`. */
  get fill(): number {
    return this._fill;
  }

  set fill(value: number) {
    const fill = Math.min(1, Math.max(0, value));
    if (fill === this._fill && this._filled) return;
    this._fill = fill;
    this._filled = true;
    this.node.mark(Change.CONTENT);
  }

  private fit(): void {
    const frame = this._frame;
    if (!frame || this._sizeMode === 'custom') return;
    if (this._sizeMode === 'raw') this.node.setSize(frame.width, frame.height);
    else this.node.setSize(frame.trimmedWidth, frame.trimmedHeight);
  }
}

register({ Sprite });
