import { register } from '../core/registry';
import { Component } from '../scene/Component';
import { Change } from '../scene/changes';
import { Drawing } from './Drawing';

export type MaskType = 'rect' | 'path';

/** Shows its node and everything below it only inside the node's rectangle, or inside drawn shapes. */
export class Mask extends Component {
  static override readonly stored = ['_type', '_inverted', '_radius'] as const;

  /** The shapes of a path mask; only filled ones count. */
  readonly drawing = new Drawing(() => this.node.mark(Change.CONTENT));
  protected _type: MaskType = 'rect';
  protected _inverted = false;
  protected _radius = 0;

  get type(): MaskType {
    return this._type;
  }

  set type(value: MaskType) {
    if (value === this._type) return;
    this._type = value;
    this.apply();
  }

  /** Corner radius of the rectangle. Doesn't affect touches. */
  get radius(): number {
    return this._radius;
  }

  /** Shows what is outside instead; everything if nothing is drawn. Touches aren't clipped then. */
  get inverted(): boolean {
    return this._inverted;
  }

  set inverted(value: boolean) {
    if (value === this._inverted) return;
    this._inverted = value;
    this.apply();
  }

  override onEnable(): void {
    this.apply();
  }

  override onDisable(): void {
    this.apply();
  }

  private apply(): void {
    this.node.clip = this.running && !this._inverted ? this.contains : null;
    this.node.mark(Change.CONTENT);
  }

  private readonly contains = (x: number, y: number): boolean =>
    this._type === 'rect' ? this.node.containsLocal(x, y) : this.drawing.contains(x, y);
}

register({ Mask });
