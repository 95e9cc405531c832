/** The bytes, one 1 bit, zeros, and the length in bits: what both digests are made of. */
function padded(bytes: Uint8Array, littleEndian: boolean): DataView {
  const view = new DataView(new ArrayBuffer(((bytes.length + 8) >> 6) * 64 + 64));
  new Uint8Array(view.buffer).set(bytes);
  view.setUint8(bytes.length, 0x80);
  const end = view.byteLength;
  const low = (bytes.length << 3) >>> 0;
  const high = Math.floor(bytes.length / 0x20000000);
  view.setUint32(end - 8, littleEndian ? low : high, littleEndian);
  view.setUint32(end - 4, littleEndian ? high : low, littleEndian);
  return view;
}

function hex(words: Uint32Array, littleEndian: boolean): string {
  const view = new DataView(new ArrayBuffer(words.length * 4));
  for (const [i, word] of words.entries()) view.setUint32(i * 4, word, littleEndian);
  const digits = (byte: number) => byte.toString(16).padStart(2, '0');
  return Array.from(new Uint8Array(view.buffer), digits).join('');
}

const rotate = (value: number, by: number) => (value << by) | (value >>> (32 - by));

const SHIFTS = [7, 12, 17, 22, 5, 9, 14, 20, 4, 11, 16, 23, 6, 10, 15, 21];
const SINES = Int32Array.from({ length: 64 }, (_, i) =>
  Math.floor(Math.abs(Math.sin(i + 1)) * 2 ** 32),
);

/** Lowercase hexadecimal. */
export function md5(bytes: Uint8Array): string {
  const data = padded(bytes, true);
  const state = new Uint32Array([0x67452301, 0xefcdab89, 0x98badcfe, 0x10325476]);
  const words = new Int32Array(16);
  for (let at = 0; at < data.byteLength; at += 64) {
    for (let i = 0; i < 16; i++) words[i] = data.getInt32(at + i * 4, true);
    let [a, b, c, d] = state as unknown as [number, number, number, number];
    for (let i = 0; i < 64; i++) {
      const round = i >> 4;
      let mixed: number;
      let word: number;
      if (round === 0) [mixed, word] = [(b & c) | (~b & d), i];
      else if (round === 1) [mixed, word] = [(d & b) | (~d & c), 5 * i + 1];
      else if (round === 2) [mixed, word] = [b ^ c ^ d, 3 * i + 5];
      else [mixed, word] = [c ^ (b | ~d), 7 * i];
      const sum = a + mixed + (SINES[i] as number) + (words[word & 15] as number);
      a = d;
      d = c;
      c = b;
      b = (b + rotate(sum | 0, SHIFTS[round * 4 + (i & 3)] as number)) | 0;
    }
    for (const [i, value] of [a, b, c, d].entries()) state[i] = (state[i] as number) + value;
  }
  return hex(state, true);
}

const STEPS = [0x5a827999, 0x6ed9eba1, 0x8f1bbcdc, 0xca62c1d6];

/** Lowercase hexadecimal. */
export function sha1(bytes: Uint8Array): string {
  const data = padded(bytes, false);
  const state = new Uint32Array([0x67452301, 0xefcdab89, 0x98badcfe, 0x10325476, 0xc3d2e1f0]);
  const words = new Int32Array(80);
  for (let at = 0; at < data.byteLength; at += 64) {
    for (let i = 0; i < 16; i++) words[i] = data.getInt32(at + i * 4);
    for (let i = 16; i < 80; i++) {
      const [p, q, r, s] = [words[i - 3], words[i - 8], words[i - 14], words[i - 16]] as number[];
      words[i] = rotate((p as number) ^ (q as number) ^ (r as number) ^ (s as number), 1);
    }
    let [a, b, c, d, e] = state as unknown as [number, number, number, number, number];
    for (let i = 0; i < 80; i++) {
      const round = Math.floor(i / 20);
      let mixed = b ^ c ^ d;
      if (round === 0) mixed = (b & c) | (~b & d);
      else if (round === 2) mixed = (b & c) | (b & d) | (c & d);
      const next = (rotate(a, 5) + mixed + e + (STEPS[round] as number) + (words[i] as number)) | 0;
      e = d;
      d = c;
      c = rotate(b, 30);
      b = a;
      a = next;
    }
    for (const [i, value] of [a, b, c, d, e].entries()) state[i] = (state[i] as number) + value;
  }
  return hex(state, false);
}
