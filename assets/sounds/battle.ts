/*
 * Describes the sounds of a battle as lists of notes, by the path that loads them; nothing is
 * played here. `glide` makes one note with a sliding pitch, `hiss` is the same with noise, and
 * `play` turns a written score into several notes. A list from `play` is either used whole or
 * spread between single notes, because `notes` has to stay flat. The start times place the parts
 * of a sound over or after each other. At the end the tables are merged, with the shots made
 * softer first.
 */
import { glide } from './glide';
import type { Note, Sounds } from './Sound';
import { play } from './score';

/** A short noise that gets duller: steps, leaves, bursts. */
const hiss = (from: number, to: number, length: number, volume: number, at = 0): Note =>
  glide('noise', from, to, length, volume, at);

/**
 * Ends in a slash because names are appended directly: `hurt` becomes audios/sound/hurt. The
 * emojis use this prefix, and so do two of the events.
 */
const sound = 'audios/sound/';
/**
 * Shots, ends and skills are all below this prefix, together with the events `boss` and
 * `composeHigh`. A name may therefore occur just once across these tables, or the merge at the end
 * would drop one of the sounds.
 */
const fight = 'audios/fight/';

/** Shots are heard many times a second: short ones, each with its own timbre. */
const shots: Sounds = {
  [`${fight}shot`]: { notes: [glide('sine', 900, 300, 0.09, 0.35), hiss(2500, 500, 0.05, 0.2)] },
  [`${fight}shotHeavy`]: {
    notes: [glide('triangle', 340, 90, 0.2, 0.5), hiss(900, 200, 0.14, 0.35)],
  },
  [`${fight}shotIce`]: {
    notes: play('E7 B6 G7', { wave: 'bell', beat: 0.03, length: 0.2, volume: 0.25 }),
  },
  [`${fight}shotFire`]: {
    notes: [hiss(700, 2600, 0.3, 0.4), glide('triangle', 140, 90, 0.25, 0.3)],
  },
  [`${fight}shotBolt`]: {
    notes: [glide('square', 1400, 200, 0.14, 0.2), hiss(6000, 1500, 0.18, 0.3)],
  },
  [`${fight}shotPea`]: { notes: [glide('sine', 520, 1100, 0.06, 0.4)] },
  [`${fight}shotPetal`]: {
    notes: [hiss(3800, 1800, 0.09, 0.22), glide('sine', 1250, 900, 0.08, 0.2)],
  },
  [`${fight}shotDart`]: {
    notes: [hiss(5200, 1200, 0.1, 0.3), glide('triangle', 760, 420, 0.06, 0.25)],
  },
  [`${fight}shotSeed`]: {
    notes: [glide('pluck', 420, 260, 0.1, 0.45), hiss(1500, 400, 0.04, 0.25)],
  },
  [`${fight}shotSpore`]: {
    notes: [glide('sine', 300, 520, 0.16, 0.3), glide('sine', 308, 534, 0.16, 0.2)],
  },
  [`${fight}shotPunch`]: {
    notes: [glide('triangle', 190, 70, 0.14, 0.6), hiss(1800, 250, 0.08, 0.45)],
  },
  [`${fight}shotSplash`]: {
    notes: [glide('sine', 380, 1300, 0.09, 0.3), hiss(2600, 700, 0.14, 0.25, 0.03)],
  },
  [`${fight}shotNinja`]: {
    notes: [hiss(7000, 2600, 0.12, 0.35), glide('bell', 2100, 1700, 0.16, 0.12, 0.02)],
  },
  [`${fight}shotMagic`]: {
    notes: play('A6 E7', { wave: 'bell', beat: 0.04, length: 0.22, volume: 0.22 }),
  },
  [`${fight}shotBell`]: {
    notes: play('D6+A6', { wave: 'bell', beat: 0.1, length: 0.3, volume: 0.2 }),
  },
};

/** The emojis that players send each other. */
const emojis: Sounds = {
  [`${sound}emojiLaugh`]: {
    notes: play('G5 E5 G5 E5 G5 E5', { wave: 'pluck', beat: 0.09, length: 0.14, volume: 0.4 }),
  },
  [`${sound}emojiLove`]: {
    notes: play('E6 G#6 B6', { wave: 'bell', beat: 0.11, length: 0.5, volume: 0.3 }),
    echo: 0.25,
  },
  [`${sound}emojiCool`]: {
    notes: play('A4 . C5 D5 . G5', { wave: 'square', beat: 0.08, length: 0.12, volume: 0.16 }),
  },
  [`${sound}emojiTease`]: {
    notes: play('D6 . B5 E6 D6 . B5', { wave: 'triangle', beat: 0.1, length: 0.12, volume: 0.35 }),
  },
  [`${sound}emojiSnore`]: {
    notes: [hiss(300, 1400, 0.45, 0.3), glide('sine', 1300, 700, 0.4, 0.12, 0.55)],
  },
  [`${sound}emojiCry`]: {
    notes: [glide('triangle', 880, 560, 0.35, 0.35), glide('triangle', 780, 440, 0.45, 0.35, 0.38)],
  },
  [`${sound}emojiGrowl`]: {
    notes: [glide('square', 120, 75, 0.4, 0.2), hiss(700, 250, 0.4, 0.3)],
  },
  [`${sound}emojiBang`]: {
    notes: [hiss(4000, 300, 0.4, 0.45), glide('triangle', 220, 50, 0.35, 0.5)],
  },
  [`${sound}emojiCheer`]: {
    notes: play('C5+E5 . G5 C6+E6', { wave: 'pluck', beat: 0.1, length: 0.5, volume: 0.35 }),
    echo: 0.2,
  },
};

/**
 * These sounds fall in pitch, the robot's in steps and the others by gliding. The ghost has two
 * sines close together, 700 and 714 hertz at the start, which makes the tone waver. The robot's
 * noise starts at 0.18, together with its fourth note after three beats of 0.06. The boss goes on
 * longest: a second burst follows at 0.45, and the bells enter at 0.75, just before the low glide
 * ends at 0.8. Keep these times in step when changing a length.
 */
const ends: Sounds = {
  [`${fight}die`]: {
    notes: [glide('triangle', 480, 90, 0.22, 0.45), hiss(1200, 200, 0.12, 0.25)],
  },
  [`${fight}dieBug`]: {
    notes: [glide('square', 900, 240, 0.12, 0.2), hiss(2400, 500, 0.1, 0.3, 0.04)],
  },
  [`${fight}dieGhost`]: {
    notes: [glide('sine', 700, 180, 0.4, 0.4), glide('sine', 714, 170, 0.4, 0.3)],
  },
  [`${fight}dieBig`]: {
    notes: [glide('triangle', 260, 60, 0.35, 0.5), hiss(700, 90, 0.35, 0.45, 0.05)],
  },
  [`${fight}dieRobot`]: {
    notes: [
      ...play('E5 C5 G4 D4', { wave: 'square', beat: 0.06, length: 0.08, volume: 0.2 }),
      hiss(5000, 900, 0.2, 0.3, 0.18),
    ],
  },
  [`${fight}dieBoss`]: {
    notes: [
      glide('square', 200, 45, 0.8, 0.3),
      hiss(900, 80, 0.9, 0.5),
      hiss(3000, 300, 0.3, 0.4, 0.45),
      ...play('C5 G5 C6', { wave: 'bell', beat: 0.09, at: 0.75, length: 0.8, volume: 0.25 }),
    ],
    echo: 0.3,
  },
};

/**
 * Several skills join two movements by starting the second shortly before the first ends: the
 * wind's falling noise enters at 0.3, while the rising one lasts until 0.35. For the coconut, `at`
 * sets both the time and the pitch of three knocks, which start at 210, 177 and 150 hertz and all
 * fall to 130. A knock later than about 0.26 would start below 130 and rise instead. `flatMap` is
 * needed there because each knock gives two notes. The spell's two sines stay roughly a fifth
 * apart while they sink.
 */
const skills: Sounds = {
  [`${fight}mine`]: {
    notes: [glide('sine', 160, 50, 0.4, 0.6), hiss(2400, 120, 0.45, 0.55)],
    echo: 0.2,
  },
  [`${fight}coconut`]: {
    notes: [0, 0.11, 0.2].flatMap((at) => [
      glide('pluck', 210 - at * 300, 130, 0.12, 0.5, at),
      hiss(700, 200, 0.08, 0.3, at),
    ]),
  },
  [`${fight}shield`]: {
    notes: [
      glide('sine', 280, 840, 0.3, 0.3),
      ...play('E6+B6', { wave: 'bell', beat: 0.4, at: 0.2, length: 0.6, volume: 0.25 }),
    ],
    echo: 0.2,
  },
  [`${fight}sand`]: { notes: [hiss(600, 2200, 0.4, 0.4), hiss(2200, 500, 0.5, 0.35, 0.35)] },
  [`${fight}wind`]: {
    notes: [
      hiss(400, 3000, 0.35, 0.4),
      hiss(3000, 300, 0.45, 0.35, 0.3),
      glide('sine', 300, 900, 0.5, 0.15),
    ],
  },
  [`${fight}freeze`]: {
    notes: [
      hiss(7000, 3000, 0.2, 0.25),
      ...play('C7 G6 E7 B6', { wave: 'bell', beat: 0.04, length: 0.35, volume: 0.2 }),
    ],
    echo: 0.2,
  },
  [`${fight}energy`]: {
    notes: play('B5 E6 G#6', { wave: 'bell', beat: 0.05, length: 0.3, volume: 0.28 }),
  },
  [`${fight}luck`]: {
    notes: play('G6 B6 D7 G7', { wave: 'bell', beat: 0.045, length: 0.4, volume: 0.22 }),
    echo: 0.2,
  },
  [`${fight}steal`]: {
    notes: [glide('square', 700, 240, 0.18, 0.18), glide('sine', 300, 1100, 0.16, 0.35, 0.16)],
  },
  [`${fight}spell`]: {
    notes: [
      glide('sine', 190, 130, 0.5, 0.35),
      glide('sine', 284, 196, 0.5, 0.25),
      hiss(900, 2600, 0.4, 0.2),
    ],
    echo: 0.25,
  },
  [`${fight}compose`]: {
    notes: play('G5 C6 E6', { wave: 'pluck', beat: 0.06, length: 0.4, volume: 0.45 }),
    echo: 0.2,
  },
};

/** Events that everybody should notice. */
const events: Sounds = {
  // The pot lands, then rings.
  [`${fight}composeHigh`]: {
    notes: [
      glide('triangle', 340, 70, 0.26, 0.6, 0.12),
      hiss(1200, 300, 0.16, 0.35, 0.12),
      ...play('G5+C5 C6+E5 E6+G5 G6+C6', {
        ...{ wave: 'pluck', beat: 0.07, at: 0.2, length: 0.7, volume: 0.3 },
      }),
    ],
    echo: 0.3,
  },
  [`${fight}boss`]: {
    notes: [
      ...play('D3+A3 . D3+A3 . Eb3+Bb3', { wave: 'square', beat: 0.16, length: 0.4, volume: 0.2 }),
      ...[0, 0.32, 0.64].map((at) => glide('sine', 110, 42, 0.3, 0.6, at)),
      hiss(200, 1400, 0.9, 0.3),
    ],
    echo: 0.3,
  },
  [`${sound}levRoleUpgrade`]: {
    notes: [
      glide('triangle', 330, 990, 0.22, 0.3),
      ...play('E5+B5 G#5+E6 B5+G#6', {
        ...{ wave: 'pluck', beat: 0.07, at: 0.1, length: 0.5, volume: 0.32 },
      }),
    ],
    echo: 0.2,
  },
  // A life is lost.
  [`${sound}hurt`]: {
    notes: [
      glide('triangle', 420, 100, 0.35, 0.5),
      hiss(2000, 200, 0.25, 0.4),
      ...play('Eb4 C4', { wave: 'pluck', beat: 0.14, at: 0.15, length: 0.5, volume: 0.35 }),
    ],
    echo: 0.2,
  },
};

/** Even twenty of them in a second are softer than the music. */
const SOFT = 0.35;
/**
 * Makes copies and leaves `shots` as it is. The new volume stands after the spread, otherwise the
 * old one would replace it. All notes of a shot shrink by the same factor, so their balance stays:
 * the plain shot goes from 0.35 and 0.2 to 0.1225 and 0.07. Just `notes` is carried over, so an
 * `echo` or `loop` added to a shot would be lost here; none has one now.
 */
const softShots: Sounds = Object.fromEntries(
  Object.entries(shots).map(([path, { notes }]) => [
    path,
    { notes: notes.map((note) => ({ ...note, volume: SOFT * note.volume })) },
  ]),
);

/**
 * Uses the softened copies; with `shots` in their place, or spread after them, the full volumes
 * would return.
 */
export const battleSounds: Sounds = { ...softShots, ...emojis, ...ends, ...skills, ...events };
