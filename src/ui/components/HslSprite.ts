import { Component, Material, register, Sprite } from '../../../engine';

interface Slider {
  progress: number;
}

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

  /** Applies a hue at once without changing `dH`. The other two work alike. */
  Hue(value: number): void {
    this.shift('u_dH', value);
  }

  Saturation(value: number): void {
    this.shift('u_dS', value);
  }

  Lightness(value: number): void {
    this.shift('u_dL', value);
  }

  /** For sliders, which report their progress from 0 to 1. */
  callbackH({ progress }: Slider): void {
    this.Hue(360 * progress);
  }

  callbackS({ progress }: Slider): void {
    this.Saturation(progress);
  }

  callbackL({ progress }: Slider): void {
    this.Lightness(progress);
  }

  override lateUpdate(): void {
    if (!this.isDirty) return;
    this.isDirty = false;
    this.Hue(this._dH);
    this.Saturation(this._dS);
    this.Lightness(this._dL);
  }

  private shift(uniform: string, value: number): void {
    if (!this.material) {
      // Without the material, the sprite can be drawn together with its neighbours.
      if (value === 0) return;
      const sprite = this.getComponent(Sprite);
      sprite?.setMaterial(Material.HSL);
      this.material = sprite?.getMaterial() ?? null;
    }
    this.material?.set(uniform, value);
  }
}

register({ HslSprite });
