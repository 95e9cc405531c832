import { Component, NodeEvent, register, type Size, Sprite } from '../../../engine';

/** Scales a sprite to a given size, whatever picture it shows. */
export class SpriteFit extends Component {
  static override readonly stored: readonly string[] = ['_sprite', '_size', '_lerp'];

  protected _sprite: Sprite | null = null;
  protected _size: Size = { width: 0, height: 0 };
  protected _lerp = 0.5;

  get sprite(): Sprite | null {
    return this._sprite;
  }

  set sprite(value: Sprite | null) {
    this._sprite = value;
    if (value) {
      value.sizeMode = 'trimmed';
      value.trim = true;
    }
    this.resize();
  }

  get size(): Size {
    return this._size;
  }

  set size(value: Size | null) {
    if (!value) return;
    this._size = value;
    this.resize();
  }

  /** Which dimension must fit: 0 the width, 1 the height, anything in between a mix of both. */
  get lerp(): number {
    return this._lerp;
  }

  set lerp(value: number) {
    this._lerp = value;
    this.resize();
  }

  override start(): void {
    this.node.on(NodeEvent.SIZE_CHANGED, this.resize, this);
    if (this._sprite) this.resize();
    else this.sprite = this.getComponent(Sprite);
  }

  resize(): void {
    const { node, _size: size } = this;
    // A sprite without a picture has no size yet.
    if (node.width === 0 || node.height === 0) return;
    const across = size.width / node.width;
    const down = size.height / node.height;
    node.scale = across + (down - across) * this._lerp;
  }
}

register({ SpriteFit });
