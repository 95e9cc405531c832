import { register } from '../core/registry';
import type { Atlas } from './Atlas';
import { TextBase } from './TextBase';
import { arrange } from './text/arrange';
import { parseMarkup } from './text/markup';

/**
 * Text with markup: `<b>`, `<size=n>`, `<color=…>` (closed by `</color>` or `</c>`), `<outline
 * color=… width=…>`, `<br/>` and `<img src='…' alt='…' height=n />`. Pass untrusted text through
 * `escapeMarkup` first.
 */
export class RichText extends TextBase {
  static override readonly stored: readonly string[] = ['_maxWidth', '_atlas'];

  protected _maxWidth = 0;
  protected _atlas: Atlas | null = null;

  /** Lines wrap at this width, which the node then takes; 0 = as wide as the text. */
  get maxWidth(): number {
    return this._maxWidth;
  }

  set maxWidth(value: number) {
    if (value === this._maxWidth) return;
    this._maxWidth = value;
    this.changed();
  }

  /** The source of pictures in the text. */
  get atlas(): Atlas | null {
    return this._atlas;
  }

  set atlas(value: Atlas | null) {
    if (value === this._atlas) return;
    this._atlas = value;
    this.changed();
  }

  override updateNow(): void {
    if (this.laidOut) return;
    const runs = parseMarkup(this._text, this.style(), (name) => this._atlas?.frame(name) ?? null);
    this.laidOut = arrange(runs, {
      width: this._maxWidth,
      height: 0,
      lineHeight: this.lineHeight,
      fontSize: this._fontSize,
      align: this._align,
      vertical: 'top',
    });
    this.node.setSize(this.laidOut.width, this.laidOut.height);
  }
}

register({ RichText });
