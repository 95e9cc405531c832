const HEX = /^#?([0-9a-f]{6})([0-9a-f]{2})?$/i;

export class Color {
  static readonly WHITE = new Color(0xffffff);

  constructor(
    /** 0xRRGGBB */
    readonly rgb: number,
    /** 0 to 255 */
    readonly alpha = 255,
  ) {}

  /** Takes "#RRGGBB" or "RRGGBB", optionally followed by two digits for alpha; anything else gives white. */
  static from(value: Color | string): Color {
    if (value instanceof Color) return value;
    const match = HEX.exec(value.trim());
    if (!match?.[1]) return Color.WHITE;
    return new Color(Number.parseInt(match[1], 16), match[2] ? Number.parseInt(match[2], 16) : 255);
  }

  equals(other: Color): boolean {
    return this.rgb === other.rgb && this.alpha === other.alpha;
  }

  toString(): string {
    return `#${this.rgb.toString(16).padStart(6, '0')}`;
  }
}
