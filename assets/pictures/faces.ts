/** Eyes, cheeks and a mouth, for plants that speak. */

const cheek = (x: number) =>
  `<ellipse cx="${x}" cy="16" rx="9" ry="6" fill="#ff7d7d" opacity="0.75"/>`;

/** Eyes with whites, for large faces. */
const wideEye = (x: number) =>
  `<ellipse cx="${x}" cy="0" rx="10.500" ry="14" fill="#ffffff"/><circle cx="${x * 0.92}" cy="1" r="7" fill="#3b1c06"/><circle cx="${x * 0.92 + 2}" cy="-3" r="2.600" fill="#ffffff"/>`;

const eye = (x: number) =>
  `<ellipse cx="${x}" cy="0" rx="9" ry="12" fill="#4a2409"/><circle cx="${x + 3}" cy="-4" r="3" fill="#ffffff"/>`;

export const laughs =
  '<path d="M-13 15H13Q12 33 0 33Q-12 33 -13 15z" fill="#7c1f1f"/><path d="M-8 28Q0 21 8 28Q5 33 0 33Q-5 33 -8 28z" fill="#ff8c8c"/>';
export const gasps =
  '<ellipse cx="0" cy="24" rx="8" ry="10" fill="#7c1f1f"/><ellipse cx="0" cy="29" rx="5" ry="4" fill="#ff8c8c"/>';

interface Looks {
  readonly mouth?: string;
  readonly isWide?: boolean;
}

/** About 80 units wide at a size of 1; x and y are between its eyes. */
export function face(
  x: number,
  y: number,
  size: number,
  { mouth = laughs, isWide = false }: Looks = {},
): string {
  const eyes = [-17, 17].map(isWide ? wideEye : eye).join('');
  return `<g transform="translate(${x} ${y}) scale(${size})">${eyes}${cheek(-33)}${cheek(33)}${mouth}</g>`;
}
