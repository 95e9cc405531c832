import { register } from '../core/registry';
import { NodeEvent } from '../scene/Transform';
import { TextBase } from './TextBase';
import { arrange } from './text/arrange';
import { bitmapFont } from './text/fonts';
import { arrangeGlyphs } from './text/glyphs';
import type { TextLayout, VerticalAlign } from './text/TextLayout';

/**
 * `natural`: the node takes the size of the text; `width`: only its height; `box`: the node's size
 * is fixed.
 */
export type LabelSizing = 'natural' | 'width' | 'box';

const SMALLEST = 8;

export class Label extends TextBase {
  static override readonly stored: readonly string[] = [
    '_vertical',
    '_sizing',
    '_shrink',
    '_maxWidth',
  ];

  protected _vertical: VerticalAlign = 'center';
  protected _sizing: LabelSizing = 'natural';
  protected _shrink = false;
  protected _maxWidth = 0;
  /** The node width that the text was laid out for. */
  private forWidth = 0;
  private forHeight = 0;

  override onLoad(): void {
    super.onLoad();
    this.followWidth();
  }

  get vertical(): VerticalAlign {
    return this._vertical;
  }

  set vertical(value: VerticalAlign) {
    if (value === this._vertical) return;
    this._vertical = value;
    this.changed();
  }

  get sizing(): LabelSizing {
    return this._sizing;
  }

  set sizing(value: LabelSizing) {
    if (value === this._sizing) return;
    this._sizing = value;
    this.followWidth();
    this.changed();
  }

  /** For `box`: shrinks the text until it fits. */
  get shrink(): boolean {
    return this._shrink;
  }

  set shrink(value: boolean) {
    if (value === this._shrink) return;
    this._shrink = value;
    this.changed();
  }

  /** Shrinks a `natural` text that would be wider than this; 0 = no limit. */
  get maxWidth(): number {
    return this._maxWidth;
  }

  set maxWidth(value: number) {
    if (value === this._maxWidth) return;
    this._maxWidth = value;
    this.changed();
  }

  override updateNow(): void {
    const { node } = this;
    if (this.laidOut && this.fitsNode()) return;
    const layout = this.layAsSized();
    this.laidOut = layout;
    this.forWidth = node.width;
    this.forHeight = node.height;
    if (this._sizing === 'natural') node.setSize(layout.width, layout.height);
    else if (this._sizing === 'width') node.height = layout.height;
  }

  /** Text in a box is only laid out when it is drawn, however often it was set before. */
  protected override get sizesNode(): boolean {
    return this._sizing !== 'box';
  }

  private fitsNode(): boolean {
    const { width, height } = this.node;
    if (this._sizing === 'natural') return true;
    return width === this.forWidth && (this._sizing === 'width' || height === this.forHeight);
  }

  private layAsSized(): TextLayout {
    const { _fontSize: size, _maxWidth: most } = this;
    if (this._sizing === 'box') return this.layInBox();
    const layout = this.lay(size);
    if (this._sizing !== 'natural' || most <= 0 || layout.width <= most) return layout;
    return this.lay(Math.max(SMALLEST, Math.floor((size * most) / layout.width)));
  }

  private lay(size: number): TextLayout {
    const { node, _sizing: sizing } = this;
    const options = {
      width: sizing === 'natural' ? 0 : node.width,
      height: sizing === 'box' ? node.height : 0,
      lineHeight: (this.lineHeight * size) / this._fontSize,
      fontSize: size,
      align: this._align,
      vertical: this._vertical,
    };
    const font = bitmapFont(this._font);
    if (font) return arrangeGlyphs(this._text, font, options);
    return arrange([{ text: this._text, style: this.style(size) }], options);
  }

  /** The largest integer font size at which everything fits, or the minimum. */
  private layInBox(): TextLayout {
    const full = this.lay(this._fontSize);
    if (!this._shrink || this.fits(full)) return full;
    let small = SMALLEST;
    let large = Math.ceil(this._fontSize);
    let best = this.lay(small);
    while (large - small > 1) {
      const size = (small + large) >> 1;
      const layout = this.lay(size);
      if (this.fits(layout)) {
        small = size;
        best = layout;
      } else large = size;
    }
    return best;
  }

  private fits({ cut, textWidth, textHeight }: TextLayout): boolean {
    return !cut && textWidth <= this.node.width && textHeight <= this.node.height;
  }

  /** If a node is made narrower, its height grows within the same call. */
  private followWidth(): void {
    if (this._sizing === 'width') this.node.on(NodeEvent.SIZE_CHANGED, this.updateNow, this);
    else this.node.off(NodeEvent.SIZE_CHANGED, this.updateNow, this);
  }
}

register({ Label });
