import type { Note, Wave } from './Sound';

/** A single note that glides from one pitch to another. */
export function glide(
  wave: Wave,
  from: number,
  to: number,
  length: number,
  volume = 0.5,
  at = 0,
): Note {
  return { wave, at, length, pitch: from, to, volume };
}
