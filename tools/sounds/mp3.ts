import { createMp3Encoder } from 'wasm-media-encoders';

const BITRATE = 48;
/** Decoders start slightly early or late, and blur the ends. */
export const LEAD = 0.1;

/**
 * Writes a sound as MP3, a quarter of the size of FLAC. A loop is preceded by its end and followed
 * by its beginning, so that it closes without a gap wherever its decoder starts; other sounds are
 * surrounded by silence.
 */
export async function encodeMp3(
  samples: Float32Array,
  sampleRate: number,
  loops: boolean,
): Promise<Buffer> {
  const lead = Math.round(LEAD * sampleRate);
  const whole = new Float32Array(samples.length + 2 * lead);
  whole.set(samples, lead);
  if (loops) {
    whole.set(samples.subarray(-lead));
    whole.set(samples.subarray(0, lead), lead + samples.length);
  }
  const encoder = await createMp3Encoder();
  encoder.configure({ sampleRate, channels: 1, bitrate: BITRATE });
  // The encoder returns its own memory, which the next call overwrites.
  return Buffer.concat([Buffer.from(encoder.encode([whole])), Buffer.from(encoder.finalize())]);
}
