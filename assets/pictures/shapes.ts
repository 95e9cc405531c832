/** The SVG elements that the recipes are made of. */

interface BoxStyle {
  fill: string;
  stroke?: string;
  line?: number;
  opacity?: number;
  dash?: string;
}

/** A box with round corners. Its line is inside the given size. */
export function box(
  x: number,
  y: number,
  width: number,
  height: number,
  radius: number,
  { fill, stroke, line = 0, opacity = 1, dash }: BoxStyle,
): string {
  const half = line / 2;
  const outline = stroke
    ? ` stroke="${stroke}" stroke-width="${line}"${dash ? ` stroke-dasharray="${dash}" stroke-linecap="round"` : ''}`
    : '';
  return `<rect x="${x + half}" y="${y + half}" width="${width - line}" height="${height - line}" rx="${Math.max(0, radius - half)}" fill="${fill}"${outline} opacity="${opacity}"/>`;
}

/** The upper or lower half of a round box, for two-coloured faces. */
export function halfBox(
  x: number,
  y: number,
  width: number,
  height: number,
  radius: number,
  half: 'upper' | 'lower',
  fill: string,
): string {
  const [flat, round, way] =
    half === 'upper' ? [y + height / 2, y, -1] : [y + height / 2, y + height, 1];
  const sweep = half === 'upper' ? 1 : 0;
  const corner = (dx: number, dy: number) =>
    `a${radius} ${radius} 0 0 ${sweep} ${dx * radius} ${dy * radius}`;
  return `<path fill="${fill}" d="M${x} ${flat}V${round - way * radius}${corner(1, way)}H${x + width - radius}${corner(1, -way)}V${flat}z"/>`;
}

/** A gradient from the first colour (top) to the last. Returns its definition and name. */
export function gradient(...colours: string[]): { define: string; paint: string } {
  const id = `g${colours.join('').replace(/[^0-9a-z]/gi, '')}`;
  const stops = colours
    .map((colour, i) => `<stop offset="${i / (colours.length - 1)}" stop-color="${colour}"/>`)
    .join('');
  return {
    define: `<linearGradient id="${id}" x1="0" y1="0" x2="0" y2="1">${stops}</linearGradient>`,
    paint: `url(#${id})`,
  };
}

/** Light that fades towards its rim. */
export function glow(
  x: number,
  y: number,
  radius: number,
  colour: string,
  strength: number,
): string {
  const id = `l${colour.slice(1)}${Math.round(strength * 100)}`;
  return `<radialGradient id="${id}"><stop offset="0" stop-color="${colour}" stop-opacity="${strength}"/><stop offset="1" stop-color="${colour}" stop-opacity="0"/></radialGradient><circle cx="${x}" cy="${y}" r="${radius}" fill="url(#${id})"/>`;
}

/** An open line with round ends and an optional outline. */
export function stroke(path: string, colour: string, width: number, outline?: string): string {
  const line = (paint: string, w: number) =>
    `<path d="${path}" fill="none" stroke="${paint}" stroke-width="${w}" stroke-linecap="round" stroke-linejoin="round"/>`;
  return (outline ? line(outline, width + 6) : '') + line(colour, width);
}

/** A filled shape with an optional outline. */
export function shape(path: string, fill: string, outline?: string, width = 4): string {
  return `<path d="${path}" fill="${fill}"${outline ? ` stroke="${outline}" stroke-width="${width}" stroke-linejoin="round"` : ''}/>`;
}
