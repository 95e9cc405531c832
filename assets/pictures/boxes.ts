import { icon } from './icon';
import type { Picture } from './Picture';

/** How the icon of a box is taken apart. All numbers are in units of the icon. */
interface Opening {
  /** Paths around the lid and around the rest. */
  readonly lid: string;
  readonly body: string;
  /** The opening, as a path. */
  readonly hole: string;
  /** The centre of the light inside. */
  readonly light: readonly [x: number, y: number];
}

export const parcel: Opening = {
  lid: 'M0 9.5L15.86 16.4L32 9.3V0H0z',
  body: 'M0 9.7L4 9.4L15.86 16.3L27.7 9.3L32 9.3V32H0z',
  hole: 'M4 9.6L15.86 2.3L27.7 9.5L15.86 17z',
  light: [15.86, 10.4],
};
export const toolbox: Opening = {
  lid: 'M0 0H32V17.5H0z',
  body: 'M0 17.5H32V32H0z',
  hole: 'M2 18.5L5 12.5H27L30 18.5z',
  light: [16, 15.8],
};
export const gift: Opening = {
  lid: 'M0 0H32V15H0z',
  body: 'M0 15H32V32H0z',
  hole: 'M5 16L7.5 10.5H24.5L27 16z',
  light: [16, 13.6],
};

interface Looks {
  readonly hue?: number;
}

/** The box without its lid, with light coming out. */
export function open(
  name: string,
  { body, hole, light: [x, y] }: Opening,
  looks: Looks = {},
): Picture {
  const behind =
    `<path d="${hole}" fill="#5b3210"/>` +
    `<ellipse cx="${x}" cy="${y}" rx="7.5" ry="2.6" fill="#ffe27a"/>` +
    `<ellipse cx="${x}" cy="${y}" rx="4.5" ry="1.5" fill="#fffbe0"/>`;
  return icon(name, { ...looks, cut: body, behind });
}

/** The lid, at its position on the box. */
export const lid = (name: string, { lid }: Opening, looks: Looks = {}): Picture =>
  icon(name, { ...looks, cut: lid });
