import { register } from '../core/registry';
import { TOUCH_TYPES, type TouchEvent } from '../input/TouchEvent';
import { Component } from '../scene/Component';
import type { Label } from '../visual/Label';
import { overlays } from './overlays';

/**
 * A single-line text input. A tap starts editing; in a browser, a real input is placed over the
 * node, and headless tests set `text`.
 */
export class EditBox extends Component {
  static override readonly stored: readonly string[] = [
    '_text',
    '_placeholder',
    '_maxLength',
    '_label',
    '_placeholderLabel',
  ];

  /** The one being edited. */
  static current: EditBox | null = null;

  /** Called when Enter is pressed, e.g. to send the text. Without it, Enter ends editing. */
  submit: (() => void) | null = null;
  protected _text = '';
  protected _placeholder = '';
  /** In characters; 0 = no limit. */
  protected _maxLength = 0;
  protected _label: Label | null = null;
  protected _placeholderLabel: Label | null = null;

  get text(): string {
    return this._text;
  }

  set text(value: string) {
    this._text = this.cut(value);
    this.show();
  }

  /** Shown while there is no text. */
  get placeholder(): string {
    return this._placeholder;
  }

  set placeholder(value: string) {
    this._placeholder = value;
    this.show();
  }

  get maxLength(): number {
    return this._maxLength;
  }

  set maxLength(value: number) {
    this._maxLength = value;
    this.text = this._text;
  }

  /** Shows the text; its node is only active while there is some. */
  get label(): Label | null {
    return this._label;
  }

  set label(value: Label | null) {
    this._label = value;
    this.show();
  }

  get placeholderLabel(): Label | null {
    return this._placeholderLabel;
  }

  set placeholderLabel(value: Label | null) {
    this._placeholderLabel = value;
    this.show();
  }

  get editing(): boolean {
    return EditBox.current === this;
  }

  beginEdit(): void {
    if (this.editing) return;
    EditBox.current?.endEdit();
    EditBox.current = this;
    this.show();
    overlays.host?.openInput(this);
  }

  endEdit(): void {
    if (!this.editing) return;
    EditBox.current = null;
    overlays.host?.closeInput(this);
    this.show();
  }

  override onLoad(): void {
    this.text = this._text;
  }

  override onEnable(): void {
    for (const type of TOUCH_TYPES) this.node.onTouch(type, this.hear, this, { widget: true });
  }

  override onDisable(): void {
    for (const type of TOUCH_TYPES) this.node.offTouch(type, this.hear, this);
    this.endEdit();
  }

  private hear(event: TouchEvent): void {
    event.stop();
    if (event.type === 'end') this.beginEdit();
  }

  /** Truncates without splitting a character. */
  private cut(text: string): string {
    if (this._maxLength <= 0 || text.length <= this._maxLength) return text;
    return [...text].slice(0, this._maxLength).join('');
  }

  private show(): void {
    const { _label: label, _placeholderLabel: placeholder, _text: text } = this;
    // While an input covers the node, it shows the text itself.
    const covered = this.editing && overlays.host !== null;
    if (label) {
      label.text = text;
      label.node.active = text !== '';
      label.enabled = !covered;
    }
    if (placeholder) {
      placeholder.text = this._placeholder;
      placeholder.node.active = text === '';
      placeholder.enabled = !covered;
    }
  }
}

register({ EditBox });
