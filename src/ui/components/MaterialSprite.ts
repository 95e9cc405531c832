import { Component, clock, Material, register, Sprite, type Uniform } from '../../../engine';

/** Gives a sprite a material of its own and passes it the elapsed time. */
export class MaterialSprite extends Component {
  static override readonly stored: readonly string[] = ['sprite', '_material'];

  /** Defaults to the sprite on the same node. */
  sprite: Sprite | null = null;
  protected _material: Material | null = null;
  private readonly _property = new Map<string, Uniform>();
  private _tmpMaterial: Material | null = null;

  get material(): Material | null {
    return this._material;
  }

  set material(value: Material | null) {
    this._material = value;
    if (!this.sprite || !value) return;
    this.sprite.setMaterial(value);
    this._tmpMaterial = this.sprite.getMaterial();
    for (const [name, uniform] of this._property) this._tmpMaterial?.set(name, uniform);
  }

  /** Also applies to materials set later. */
  setProperty(name: string, value: Uniform): void {
    this._property.set(name, value);
    this._tmpMaterial?.set(name, value);
  }

  override onLoad(): void {
    this.sprite ??= this.getComponent(Sprite);
  }

  override onEnable(): void {
    this.material = this._material;
  }

  override update(): void {
    this._tmpMaterial?.set('playTime', clock.now / 1000);
  }

  override onDisable(): void {
    this._tmpMaterial = null;
    this.sprite?.setMaterial(Material.NORMAL);
  }
}

register({ MaterialSprite });
