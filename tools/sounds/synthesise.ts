import type { Note, Sound, Wave } from '../../assets/sounds/Sound';

export const sampleRate = 22050;

/** Seconds between a sound and its echo. */
const echoTime = 0.19;

/** The number of samples, echoes included. */
export function soundLength({ notes, loop, echo = 0 }: Sound): number {
  const end = Math.max(...notes.map(({ at, length }) => at + length));
  return Math.round((loop ?? end + (echo > 0 ? echoTime * 3 : 0.01)) * sampleRate);
}

/** The sound's samples, -1 to 1. */
export function synthesise(sound: Sound): Float32Array {
  const { notes, loop, echo = 0 } = sound;
  const samples = new Float32Array(soundLength(sound));
  for (const note of notes) addNote(samples, note, loop !== undefined);
  if (echo > 0) addEcho(samples, echo, loop !== undefined);
  return limit(samples, loop === undefined ? 0.85 : 0.5);
}

function addNote(samples: Float32Array, note: Note, wraps: boolean): void {
  const { at, length, pitch, to = pitch, volume, attack = 0.004, wave } = note;
  const start = Math.round(at * sampleRate);
  const count = Math.round(length * sampleRate);
  const voice = voices[wave];
  const noise = dullNoise(pitch + to + at);
  let phase = 0;
  for (let i = 0; i < count; i++) {
    const part = i / count;
    const frequency = pitch * (to / pitch) ** part;
    phase += frequency / sampleRate;
    const position = start + i;
    if (position >= samples.length && !wraps) return;
    const sample = wave === 'noise' ? noise(frequency) : voice(phase % 1, part);
    const loudness = Math.min(1, i / sampleRate / attack) * fade(part, attack > 0.02);
    const index = position % samples.length;
    samples[index] = (samples[index] ?? 0) + sample * loudness * volume;
  }
}

/** Struck notes fade at once; swelling ones hold until their last third. */
function fade(part: number, swells: boolean): number {
  return swells ? Math.min(1, (1 - part) * 3) : Math.exp(-4 * part) * Math.min(1, (1 - part) * 12);
}

const wave = (phase: number) => Math.sin(phase * Math.PI * 2);

/** The value at a point of the wave (0 to 1), when `part` of the note has passed. */
const voices: Record<Wave, (phase: number, part: number) => number> = {
  sine: wave,
  triangle: (phase) => wave(phase) - wave(phase * 3) / 9 + wave(phase * 5) / 25,
  square: (phase) => (wave(phase) + wave(phase * 3) / 3 + wave(phase * 5) / 5) * 0.8,
  bell: (phase, part) =>
    Math.sin((phase + wave(phase * 3) * 0.25 * Math.exp(-6 * part)) * Math.PI * 2),
  pluck: (phase, part) => {
    const bright = Math.exp(-9 * part);
    return wave(phase) + bright * (wave(phase * 2) * 0.4 + wave(phase * 4) * 0.3);
  },
  noise: () => 0,
};

/** Noise without anything above a given pitch; the same in every build. */
function dullNoise(seed: number): (frequency: number) => number {
  let state = Math.round(seed * 1000) | 1;
  let value = 0;
  return (frequency) => {
    state = (Math.imul(state, 1664525) + 1013904223) | 0;
    const share = 1 - Math.exp((-Math.PI * 2 * frequency) / sampleRate);
    value += (state / 2 ** 31 - value) * share;
    return value * 1.6;
  };
}

function addEcho(samples: Float32Array, echo: number, wraps: boolean): void {
  const delay = Math.round(echoTime * sampleRate);
  const dry = samples.slice();
  for (const [round, volume] of [echo, echo ** 2, echo ** 3].entries()) {
    const shift = delay * (round + 1);
    for (let i = wraps ? 0 : shift; i < samples.length; i++) {
      const from = (i - shift + samples.length) % samples.length;
      samples[i] = (samples[i] ?? 0) + (dry[from] ?? 0) * volume;
    }
  }
}

/** Limits the volume, so that music stays quieter than the effects over it. */
function limit(samples: Float32Array, most: number): Float32Array {
  const peak = samples.reduce((highest, sample) => Math.max(highest, Math.abs(sample)), 0);
  return peak > most ? samples.map((sample) => (sample * most) / peak) : samples;
}
