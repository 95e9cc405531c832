import { Component, Material, register, Sprite } from '../../engine';

/** Shifts the colours of the node's sprite: hue in degrees, saturation and lightness from -1 to 1. */
export class HslSprite extends Component {
  static override readonly stored: readonly string[] = ['_dH', '_dS', '_dL'];

  protected _dH = 0;
  protected _dS = 0;
  protected _dL = 0;
  private isDirty = true;
  private material: Material | null = null;

  get dH(): number {
    return this._dH;
  }

  set dH(value: number) {
    this.isDirty ||= value !== this._dH;
    this._dH = value;
  }

  get dS(): number {
    return this._dS;
  }

  set dS(value: number) {
    this.isDirty ||= value !== this._dS;
    this._dS = value;
  }

  get dL(): number {
    return this._dL;
  }

  set dL(value: number) {
    this.isDirty ||= value !== this._dL;
    this._dL = value;
  }

  override lateUpdate(): void {
    if (!this.isDirty) return;
    this.isDirty = false;
    const { dH, dS, dL } = this;
    if (!this.material) {
      // Until something is shifted the sprite is drawn together with its neighbours.
      if (!dH && !dS && !dL) return;
      const sprite = this.getComponent(Sprite);
      sprite?.setMaterial(Material.HSL);
      this.material = sprite?.getMaterial() ?? null;
    }
    this.material?.set('u_dH', dH);
    this.material?.set('u_dS', dS);
    this.material?.set('u_dL', dL);
  }
}

register({ HslSprite });
