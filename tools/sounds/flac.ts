/** Writes samples as FLAC: half the size of a WAV file, lossless, and without gaps in loops. */

const blockSize = 4096;
const parts = 16;

class BitWriter {
  private readonly bytes: number[] = [];
  private held = 0;
  private count = 0;

  write(value: number, bits: number): void {
    for (let i = bits - 1; i >= 0; i--) {
      this.held = (this.held << 1) | (Math.floor(value / 2 ** i) & 1);
      if (++this.count === 8) this.flush();
    }
  }

  /** Writes that many zeros and a one. */
  unary(zeros: number): void {
    for (let i = 0; i < zeros; i++) this.write(0, 1);
    this.write(1, 1);
  }

  /** Returns everything written so far, filled up to whole bytes. */
  end(): number[] {
    while (this.count > 0) this.write(0, 1);
    return this.bytes;
  }

  private flush(): void {
    this.bytes.push(this.held);
    this.held = 0;
    this.count = 0;
  }
}

export function encodeFlac(samples: Float32Array, sampleRate: number): Buffer {
  const values = Int32Array.from(samples, (sample) => Math.round(sample * 32767));
  const head = new BitWriter();
  head.write(0x664c6143, 32); // "fLaC"
  head.write(0x80000022, 32); // one description of 34 bytes, the last
  head.write(blockSize, 16);
  head.write(blockSize, 16);
  head.write(0, 48); // sizes of frames: unknown
  head.write(sampleRate, 20);
  head.write(0, 3); // one channel
  head.write(15, 5); // 16 bits
  head.write(values.length, 36);
  for (let i = 0; i < 4; i++) head.write(0, 32); // no checksum
  const frames = [Buffer.from(head.end())];
  for (let start = 0; start < values.length; start += blockSize) {
    frames.push(frame(values.subarray(start, start + blockSize), start / blockSize, sampleRate));
  }
  return Buffer.concat(frames);
}

function frame(block: Int32Array, index: number, sampleRate: number) {
  const head = new BitWriter();
  head.write(0xfff8, 16);
  head.write(0x7d, 8); // size and rate follow: GStreamer takes neither from the file's head
  head.write(0x08, 8); // one channel of 16 bits
  for (const byte of Buffer.from(String.fromCodePoint(index))) head.write(byte, 8);
  head.write(block.length - 1, 16);
  head.write(sampleRate, 16);
  const bytes = head.end();
  bytes.push(checkSum(bytes, 0x07, 8));
  for (const byte of subframe(block)) bytes.push(byte);
  const sum = checkSum(bytes, 0x8005, 16);
  return Buffer.from([...bytes, sum >> 8, sum & 255]);
}

/** Encodes the block as differences of differences, taken as often as makes them smallest. */
function subframe(block: Int32Array): number[] {
  let order = 0;
  let rest = Array.from(block);
  const size = (values: number[]) => values.reduce((sum, value) => sum + Math.abs(value), 0);
  for (let next = rest; order < 4 && next.length > 1; ) {
    next = next.slice(1).map((value, i) => value - (next[i] ?? 0));
    if (size(next) >= size(rest)) break;
    rest = next;
    order++;
  }
  const out = new BitWriter();
  out.write((8 + order) << 1, 8);
  for (const value of block.subarray(0, order)) out.write(value & 0xffff, 16);
  const split = block.length === blockSize ? parts : 1;
  out.write(Math.log2(split), 6);
  for (let i = 0; i < split; i++) {
    const length = block.length / split;
    writePart(out, rest.slice(Math.max(0, i * length - order), (i + 1) * length - order));
  }
  return out.end();
}

/** Writes small numbers in few bits: the upper bits in unary, the lower ones unchanged. */
function writePart(out: BitWriter, values: number[]): void {
  const folded = values.map((value) => (value < 0 ? -value * 2 - 1 : value * 2));
  const mean = folded.reduce((sum, value) => sum + value, 0) / Math.max(1, folded.length);
  const low = Math.min(14, Math.max(0, Math.floor(Math.log2(mean * 0.7 + 1))));
  out.write(low, 4);
  for (const value of folded) {
    out.unary(value >> low);
    out.write(value & (2 ** low - 1), low);
  }
}

function checkSum(bytes: number[], polynomial: number, bits: number): number {
  const top = 1 << (bits - 1);
  const mask = 2 ** bits - 1;
  let sum = 0;
  for (const byte of bytes) {
    sum ^= byte << (bits - 8);
    for (let i = 0; i < 8; i++) sum = ((sum << 1) ^ (sum & top ? polynomial : 0)) & mask;
  }
  return sum;
}
