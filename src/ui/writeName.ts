import type { Label } from '../../engine';

/** Text smaller than this can't be read on a phone. */
const READABLE = 18;

const isSmall = ({ layout }: Label) =>
  layout.pieces.some((piece) => piece.kind === 'text' && piece.style.size < READABLE);

/** Shows a player's name. If it would have to shrink too far to be readable, it is truncated. */
export function writeName(label: Label, name: string): void {
  label.text = name;
  for (let letters = [...name]; letters.length > 1 && isSmall(label); ) {
    letters = letters.slice(0, -1);
    label.text = `${letters.join('')}…`;
  }
}
