import type { Label } from '../../engine';

/** Smaller letters can't be read on a phone. */
const READABLE = 18;

const isSmall = ({ layout }: Label) =>
  layout.pieces.some((piece) => piece.kind === 'text' && piece.style.size < READABLE);

/** Writes a player's name. One that would become too small to be read loses its end. */
export function writeName(label: Label, name: string): void {
  label.text = name;
  for (let letters = [...name]; letters.length > 1 && isSmall(label); ) {
    letters = letters.slice(0, -1);
    label.text = `${letters.join('')}…`;
  }
}
