import { Color } from '../math/Color';
import { Change } from '../scene/changes';
import { Drawable } from './Drawable';
import type { HorizontalAlign, TextLayout, TextStyle } from './text/TextLayout';

const LINE_HEIGHT = 1.25;

/** The common base of labels and rich texts. Text without a colour of its own takes the node's. */
export abstract class TextBase extends Drawable {
  static override readonly stored: readonly string[] = [
    '_text',
    '_font',
    '_fontSize',
    '_lineHeight',
    '_align',
    '_outline',
    '_outlineColor',
    '_shadow',
  ];

  protected _text = '';
  protected _font = 'text';
  protected _fontSize = 24;
  protected _lineHeight = 0;
  protected _align: HorizontalAlign = 'left';
  protected _outline = 0;
  protected _outlineColor: Color | string = '#000000';
  protected _shadow = 0;
  protected laidOut: TextLayout | null = null;

  override onLoad(): void {
    this.changed();
  }

  get layout(): TextLayout {
    this.updateNow();
    return this.laidOut as TextLayout;
  }

  /** Updates layout and size; costs nothing if they are up to date. */
  abstract updateNow(): void;

  /** Repeats layout and drawing because fonts have arrived. Call after `forgetMeasures`. */
  refresh(): void {
    this.changed();
  }

  get text(): string {
    return this._text;
  }

  set text(value: string | number) {
    const text = String(value);
    if (text === this._text) return;
    this._text = text;
    this.changed();
  }

  /** "title", "text", or the name of a bitmap font. */
  get font(): string {
    return this._font;
  }

  set font(value: string) {
    if (value === this._font) return;
    this._font = value;
    this.changed();
  }

  get fontSize(): number {
    return this._fontSize;
  }

  set fontSize(value: number) {
    if (value === this._fontSize) return;
    this._fontSize = value;
    this.changed();
  }

  /** Follows the font size unless set; 0 makes it follow again. */
  get lineHeight(): number {
    return this._lineHeight || Math.round(this._fontSize * LINE_HEIGHT);
  }

  set lineHeight(value: number) {
    if (value === this._lineHeight) return;
    this._lineHeight = value;
    this.changed();
  }

  get align(): HorizontalAlign {
    return this._align;
  }

  set align(value: HorizontalAlign) {
    if (value === this._align) return;
    this._align = value;
    this.changed();
  }

  /** Width of the outline around the letters; 0 = none. */
  get outline(): number {
    return this._outline;
  }

  set outline(value: number) {
    if (value === this._outline) return;
    this._outline = value;
    this.changed();
  }

  /** Colour of both outline and shadow. */
  get outlineColor(): Color {
    return Color.from(this._outlineColor);
  }

  set outlineColor(value: Color | string) {
    const color = Color.from(value);
    if (color.equals(this.outlineColor)) return;
    this._outlineColor = color;
    this.changed();
  }

  /** Distance of the shadow below the letters; 0 = none. */
  get shadow(): number {
    return this._shadow;
  }

  set shadow(value: number) {
    if (value === this._shadow) return;
    this._shadow = value;
    this.changed();
  }

  protected style(size = this._fontSize): TextStyle {
    return {
      font: this._font,
      size,
      bold: false,
      color: null,
      outline: this._outline,
      outlineColor: this.outlineColor,
      shadow: this._shadow,
    };
  }

  protected changed(): void {
    this.laidOut = null;
    this.node.mark(Change.CONTENT);
    if (this.sizesNode) this.updateNow();
  }

  /** Whether the node's size depends on the text: it must then be up to date when a setter returns. */
  protected get sizesNode(): boolean {
    return true;
  }
}
