import type { Note, Wave } from './Sound';

const steps: Record<string, number> = { C: -9, D: -7, E: -5, F: -4, G: -2, A: 0, B: 2 };

/** The frequency in hertz of a note such as "C5", "F#4" or "Bb3". */
export function pitch(name: string): number {
  const [, letter = '', sign, octave] = /^([A-G])([#b]?)(\d)$/.exec(name) ?? [];
  const step = steps[letter];
  if (step === undefined) throw new Error(`"${name}" is no note`);
  const shift = sign === '#' ? 1 : sign === 'b' ? -1 : 0;
  return 440 * 2 ** ((step + shift) / 12 + Number(octave) - 4);
}

interface Playing {
  wave: Wave;
  /** Seconds between notes. */
  beat: number;
  volume?: number;
  /** How many seconds a note sounds, by default its beat. */
  length?: number;
  at?: number;
  attack?: number;
}

/** A sequence of notes: "C5 E5+G5 . C6". A dot is a rest, and a plus joins simultaneous notes. */
export function play(line: string, options: Playing): Note[] {
  const { wave, beat, volume = 0.5, length = beat, at = 0, attack } = options;
  return line
    .trim()
    .split(/\s+/)
    .flatMap((names, i) =>
      names === '.'
        ? []
        : names.split('+').map((name) => ({
            ...{ wave, length, volume, at: at + i * beat, pitch: pitch(name) },
            ...(attack === undefined ? {} : { attack }),
          })),
    );
}
