/*
 * Holds the sounds outside the fight itself, such as clicks, rewards, upgrades and results, as
 * data for the synthesiser. Each entry combines single glides with scores read by `play`, where a
 * plus joins notes into a chord and a dot leaves a beat empty. Parts of one sound share a time
 * line that starts at 0, and `at` moves a part along it.
 */
import { glide } from './glide';
import type { Sounds } from './Sound';
import { play } from './score';

/**
 * Names are appended as they stand, and the result is the path used for loading. A name respelled
 * here alone would no longer be found.
 */
const sound = 'audios/sound/';

/**
 * Where scores run side by side, they need the same beat and equally many places, with dots
 * counted. In `match` both have eight places of 0.12 seconds, so the noise at 0.84 meets the last
 * chord, after seven beats. In `getLegend` the held chord enters at 0.6, one beat after the sixth
 * bell. Changing a beat means working out these start times again. Some calls leave out the volume
 * or the length and so rely on the defaults of `glide` and `play`.
 */
export const effects: Sounds = {
  [`${sound}click`]: {
    notes: [glide('sine', 620, 880, 0.07), glide('noise', 3000, 900, 0.02, 0.15)],
  },
  [`${sound}getDiamond`]: {
    notes: play('E6 B6 E7 . G#7', { wave: 'bell', beat: 0.07, length: 0.5, volume: 0.35 }),
    echo: 0.3,
  },
  [`${sound}getGlod`]: {
    notes: play('B5 E6 B5 E6 B6', { wave: 'bell', beat: 0.06, length: 0.3, volume: 0.4 }),
  },
  [`${sound}getOrdinary`]: {
    notes: play('C5 E5 G5 C6', { wave: 'pluck', beat: 0.08, length: 0.5 }),
    echo: 0.2,
  },
  [`${sound}getLegend`]: {
    notes: [
      ...play('C5 E5 G5 C6 E6 G6', { wave: 'bell', beat: 0.1, length: 0.8, volume: 0.35 }),
      ...play('C5+E5+G5+C6', { wave: 'triangle', beat: 1.2, at: 0.6, volume: 0.22, attack: 0.05 }),
    ],
    echo: 0.35,
  },
  [`${sound}OpenBox`]: {
    notes: [
      glide('noise', 500, 4000, 0.35, 0.25),
      glide('triangle', 180, 520, 0.3, 0.4),
      ...play('G5 C6 E6 G6 C7', { wave: 'bell', beat: 0.07, at: 0.32, length: 0.7, volume: 0.35 }),
    ],
    echo: 0.3,
  },
  [`${sound}cardUpgrade`]: {
    notes: [
      glide('triangle', 260, 780, 0.35, 0.35),
      ...play('C5+G5 E5+B5 G5+D6 C6+G6', {
        wave: 'pluck',
        beat: 0.11,
        at: 0.2,
        length: 0.7,
        volume: 0.35,
      }),
    ],
    echo: 0.25,
  },
  [`${sound}levelup`]: {
    notes: play('G4+D5 . G4+D5 A4+E5 . B4+F#5 . D5+G5+B5', {
      wave: 'pluck',
      beat: 0.1,
      length: 0.8,
      volume: 0.35,
    }),
    echo: 0.3,
  },
  [`${sound}loading`]: {
    notes: play('D5 . A5 . F#5 . D6', { wave: 'pluck', beat: 0.1, length: 0.7, volume: 0.4 }),
    echo: 0.3,
  },
  [`${sound}match`]: {
    notes: [
      ...play('A4+E5 . A4+E5 A4+E5 . C5+G5 . D5+A5', { wave: 'square', beat: 0.12, volume: 0.2 }),
      ...play('A2 . A2 . C3 . D3 .', { wave: 'triangle', beat: 0.12, length: 0.3, volume: 0.5 }),
      glide('noise', 5000, 800, 0.8, 0.2, 0.84),
    ],
    echo: 0.2,
  },
  [`${sound}resultWin`]: {
    notes: [
      ...play('C5 C5 C5 E5 . D5 E5 G5', { wave: 'square', beat: 0.13, volume: 0.18 }),
      ...play('C4+E4 . . C4+G4 . B3+G4 . C4+E4+G4+C5', {
        wave: 'pluck',
        beat: 0.13,
        length: 1.2,
        volume: 0.3,
      }),
      ...play('C6 E6 G6 C7', { wave: 'bell', beat: 0.08, at: 0.95, length: 1, volume: 0.25 }),
    ],
    echo: 0.3,
  },
  [`${sound}resultLoss`]: {
    notes: [
      ...play('G4 . F#4 . F4 . E4', { wave: 'pluck', beat: 0.18, length: 0.6, volume: 0.5 }),
      glide('triangle', 165, 110, 0.9, 0.35, 1.1),
    ],
    echo: 0.25,
  },
  [`${sound}resultTeam`]: {
    notes: [
      ...play('G4+B4 . D5+G5 . B4+D5 . G5+B5', {
        wave: 'pluck',
        beat: 0.13,
        length: 0.9,
        volume: 0.35,
      }),
      ...play('D6 G6 B6', { wave: 'bell', beat: 0.09, at: 0.8, length: 0.9, volume: 0.25 }),
    ],
    echo: 0.3,
  },
  [`${sound}bronPlant`]: {
    notes: [
      glide('sine', 240, 760, 0.16, 0.5),
      ...play('C6 G6', { wave: 'pluck', beat: 0.07, at: 0.12, length: 0.25, volume: 0.35 }),
    ],
  },
};
