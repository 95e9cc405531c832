import { Component } from '../scene/Component';
import { Change } from '../scene/changes';
import { Material } from './Material';

/** A component that shows something on its node, coloured by a material. */
export abstract class Drawable extends Component {
  static override readonly stored: readonly string[] = ['_material'];

  protected _material: Material | null = null;
  private ownMaterial: Material | null = null;

  /** The material used for drawing. It is shared: use `getMaterial` to change uniforms. */
  get material(): Material {
    return this.ownMaterial ?? this._material ?? Material.NORMAL;
  }

  /** An instance that only this component uses. */
  getMaterial(): Material {
    if (!this.ownMaterial) {
      this.ownMaterial = this.material.copy();
      this.ownMaterial.onChange = () => this.node.mark(Change.CONTENT);
    }
    return this.ownMaterial;
  }

  setMaterial(material: Material | null): void {
    const next = material ?? Material.NORMAL;
    if (next === this.material) return;
    this._material = next;
    this.ownMaterial = null;
    this.node.mark(Change.CONTENT);
  }

  get grey(): boolean {
    return this.material.name === Material.GREY.name;
  }

  set grey(value: boolean) {
    if (value !== this.grey) this.setMaterial(value ? Material.GREY : Material.NORMAL);
  }

  override onEnable(): void {
    this.node.mark(Change.CONTENT);
  }

  override onDisable(): void {
    this.node.mark(Change.CONTENT);
  }
}
