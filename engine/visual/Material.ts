export type Uniform = number | readonly number[];

/** How a picture or text is coloured: `name` determines what the renderer does with the uniforms. */
export class Material {
  /** Called after a uniform has changed. */
  onChange: (() => void) | null = null;
  private readonly values: Map<string, Uniform>;

  constructor(
    readonly name: string,
    uniforms: Iterable<readonly [string, Uniform]> = [],
  ) {
    this.values = new Map(uniforms);
  }

  static readonly NORMAL = new Material('normal');
  static readonly GREY = new Material('grey');
  /** Shifts hue (degrees), saturation and lightness (-1 to 1). */
  static readonly HSL = new Material('hsl', [
    ['u_dH', 0],
    ['u_dS', 0],
    ['u_dL', 0],
  ]);
  /** Makes the picture flash; `playTime` is in seconds. */
  static readonly FLASH = new Material('flash', [['playTime', 0]]);

  has(uniform: string): boolean {
    return this.values.has(uniform);
  }

  get(uniform: string): Uniform | undefined {
    return this.values.get(uniform);
  }

  /** Uniforms that the material doesn't have are ignored. */
  set(uniform: string, value: Uniform): void {
    const old = this.values.get(uniform);
    if (old === undefined || old === value) return;
    this.values.set(uniform, value);
    this.onChange?.();
  }

  copy(): Material {
    return new Material(this.name, this.values);
  }
}
