export type Uniform = number | readonly number[];

/** How a picture or text is coloured: `name` says what the drawing does with the uniforms. */
export class Material {
  /** Called after a uniform changed. */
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
  /** A light that runs over the picture; `playTime` counts seconds. */
  static readonly FLASH = new Material('flash', [['playTime', 0]]);

  has(uniform: string): boolean {
    return this.values.has(uniform);
  }

  get(uniform: string): Uniform | undefined {
    return this.values.get(uniform);
  }

  /** A uniform that the material doesn't have is ignored. */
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
