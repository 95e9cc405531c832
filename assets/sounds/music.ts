/*
 * Writes four looping songs as text and expands them into timed notes when the module loads. The
 * melody is laid out once over the whole song, while figure, bass and drums repeat in every bar on
 * top of that bar's chord. Each part works out its start times from the eighth, so the notes in
 * the list are not in order of time. A misspelt note makes `pitch` throw during the import.
 */
import type { Note, Sounds } from './Sound';
import { pitch, play } from './score';

interface Song {
  /** The length of an eighth note in seconds. */
  eighth: number;
  /** One chord per bar, root first. */
  chords: string[];
  /** The order in which the chord's notes are plucked, one per eighth; 0 is the root. */
  figure: string;
  /**
   * Runs through the whole song, one token per eighth, so 16 bars take 128 tokens.
   */
  melody: string;
  /**
   * One sign per eighth, repeated in each bar: "x" plays the chord's root an octave lower.
   */
  bass: string;
  drums?: string;
}

const barLength = 8;

/** A song that loops seamlessly. */
function song({ eighth, chords, figure, melody, bass, drums = '' }: Song) {
  const notes: Note[] = play(melody, {
    ...{ wave: 'pluck', beat: eighth, length: eighth * 5, volume: 0.3 },
  });
  for (const [bar, chord] of chords.entries()) {
    const tones = chord.split(' ');
    const at = bar * barLength * eighth;
    // A digit without a matching tone becomes a rest instead of reaching `pitch`, which would
    // throw. Over "G3 B3 D4 G4", the figure 01232321 gives G3 B3 D4 G4 D4 G4 D4 B3.
    const plucked = [...figure].map((n) => tones[Number(n)] ?? '.').join(' ');
    notes.push(
      ...play(plucked, { wave: 'pluck', beat: eighth, at, length: eighth * 3, volume: 0.14 }),
    );
    notes.push(...pad(tones, at, barLength * eighth), ...low(tones[0] ?? '', bass, at, eighth));
    notes.push(...beats(drums, at, eighth));
  }
  // Counted from the chords alone, so a last note that rings on does not lengthen the loop: 16
  // bars of 8 eighths at 0.25 s make 32 s.
  return { notes, loop: chords.length * barLength * eighth, echo: 0.25 };
}

function pad(tones: string[], at: number, length: number): Note[] {
  // With a single group of notes, `beat` only sets how long they sound. The extra tenth makes the
  // chord overlap the next bar: for a bar of 2 s it sounds for 2.2 s, with an attack of 0.5 s.
  return play(tones.join('+'), {
    wave: 'sine',
    beat: length * 1.1,
    at,
    volume: 0.05,
    attack: length / 4,
  });
}

function low(root: string, rhythm: string, at: number, eighth: number): Note[] {
  const tone = {
    wave: 'triangle',
    length: eighth * 2,
    pitch: pitch(root) / 2,
    volume: 0.3,
  } as const;
  return [...rhythm].flatMap((sign, i) => (sign === 'x' ? [{ ...tone, at: at + i * eighth }] : []));
}

/** "x" is a drum, "-" a soft brush. */
function beats(rhythm: string, at: number, eighth: number): Note[] {
  return [...rhythm].flatMap((sign, i): Note[] => {
    const start = at + i * eighth;
    if (sign === 'x')
      return [{ wave: 'sine', at: start, length: 0.14, pitch: 130, to: 45, volume: 0.45 }];
    if (sign === '-')
      return [{ wave: 'noise', at: start, length: 0.05, pitch: 5000, volume: 0.07 }];
    return [];
  });
}

const gardenChords = [
  ...['G3 B3 D4 G4', 'E3 G3 B3 E4', 'C3 E3 G3 C4', 'D3 F#3 A3 D4'],
  ...['G3 B3 D4 G4', 'B3 D4 F#4 B4', 'C3 E3 G3 C4', 'D3 G3 A3 D4'],
  ...['E3 G3 B3 E4', 'B3 D4 F#4 B4', 'C3 E3 G3 C4', 'G3 B3 D4 G4'],
  ...['A3 C4 E4 A4', 'D3 F#3 A3 D4', 'G3 B3 D4 G4', 'D3 F#3 A3 D4'],
];

/**
 * Line breaks and double spaces are only for reading, since `play` splits at any run of
 * whitespace. Each row holds 32 tokens, which is four bars.
 */
const gardenMelody = `
  D5 . B4 . D5 E5 D5 .  B4 . G4 . . . . .  E5 . D5 . C5 . E5 .  D5 . . . A4 . . .
  D5 . B4 . D5 G5 F#5 . D5 . B4 . . . . .  E5 . G5 . E5 D5 C5 . A4 . . . D5 . . .
  G5 . E5 . G5 . B5 .   F#5 . D5 . . . . . E5 . C5 . E5 . G5 .  D5 . . . B4 . . .
  C5 . E5 . A5 . G5 .   F#5 . E5 . D5 . . . B4 . D5 . G5 . . .  . . . . A4 . B4 .`;

const battleChords = [
  ...['A3 C4 E4 A4', 'F3 A3 C4 F4', 'C3 E3 G3 C4', 'G3 B3 D4 G4'],
  ...['A3 C4 E4 A4', 'F3 A3 C4 F4', 'D3 F3 A3 D4', 'E3 G#3 B3 E4'],
  ...['F3 A3 C4 F4', 'G3 B3 D4 G4', 'A3 C4 E4 A4', 'C3 E3 G3 C4'],
  ...['F3 A3 C4 F4', 'D3 F3 A3 D4', 'E3 A3 B3 E4', 'E3 G#3 B3 E4'],
];

const battleMelody = `
  A4 . C5 . E5 . D5 C5  C5 . A4 . . . . .  G4 . C5 . E5 . G5 .   D5 . . . B4 . . .
  A4 . C5 . E5 . A5 G5  F5 . C5 . . . . .  D5 . F5 . A5 . F5 .   E5 . . . G#4 . B4 .
  A5 . F5 . C5 . F5 .   B5 . G5 . D5 . . . C5 . E5 . A5 . . .    G5 . E5 . C5 . . .
  F5 . E5 . C5 . A4 .   D5 . F5 . A5 . . . B5 . A5 . E5 . . .    G#5 . . . E5 . . .`;

const battle = { chords: battleChords, melody: battleMelody };

/** Low and urgent: the bass hardly ever rests. */
const bossChords = [
  ...['D3 F3 A3 D4', 'D3 F3 A3 D4', 'Bb2 D3 F3 Bb3', 'A2 C#3 E3 A3'],
  ...['D3 F3 A3 D4', 'C3 E3 G3 C4', 'Bb2 D3 F3 Bb3', 'A2 C#3 E3 A3'],
  ...['G2 Bb2 D3 G3', 'D3 F3 A3 D4', 'Bb2 D3 F3 Bb3', 'C3 E3 G3 C4'],
  ...['G2 Bb2 D3 G3', 'Eb3 G3 Bb3 Eb4', 'A2 C#3 E3 A3', 'A2 C#3 E3 A3'],
];

const bossMelody = `
  D5 . D5 A4 D5 . F5 E5  D5 . . A4 . . . .   F5 . F5 D5 F5 . A5 G5   E5 . C#5 . A4 . . .
  D5 . D5 A4 D5 . F5 G5  A5 . G5 . E5 . . .  Bb5 . A5 . F5 . D5 .    C#5 . E5 . A5 . . .
  Bb5 . . G5 . . D5 .    A5 . . F5 . . D5 .  F5 . D5 . Bb4 . D5 .    E5 . G5 . C6 . . .
  Bb5 . A5 G5 . . D5 .   G5 . Bb5 . Eb5 . .  . C#5 . E5 . A5 . G5 .  E5 . C#5 . A4 . . .`;

/**
 * The login song takes the first eight garden bars, and its melody of a single rest adds no notes;
 * it loops after 8 * 8 * 0.3 = 19.2 s.
 */
export const music: Sounds = {
  'audios/music/main': song({
    ...{ eighth: 0.25, chords: gardenChords, melody: gardenMelody },
    ...{ figure: '01232321', bass: 'x...x...' },
  }),
  'audios/music/login': song({
    ...{ eighth: 0.3, chords: gardenChords.slice(0, 8), melody: '.' },
    ...{ figure: '02132312', bass: 'x.......' },
  }),
  'audios/music/fight': song({
    ...{ ...battle, eighth: 0.2, figure: '02132132', bass: 'x..x..x.', drums: 'x.-.x.-.' },
  }),
  'audios/music/boss': song({
    ...{ chords: bossChords, melody: bossMelody, eighth: 0.17 },
    ...{ figure: '03130313', bass: 'xx.xx.xx', drums: 'x-xx--x-' },
  }),
};
