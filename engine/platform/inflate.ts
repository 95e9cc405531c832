/**
 * Turns a raw deflate stream back into bytes. `inflate` creates one `Inflater` per call, which
 * works through block after block until one is marked as last; a block either copies bytes or
 * decodes Huffman symbols with the help of `Codes`. Input is taken through `bits` and output
 * written through `put`, so the checks for running past either buffer sit in those two places.
 * Damage that is noticed ends the run with an exception.
 */
const LENGTHS = [
  3, 4, 5, 6, 7, 8, 9, 10, 11, 13, 15, 17, 19, 23, 27, 31, 35, 43, 51, 59, 67, 83, 99, 115, 131,
  163, 195, 227, 258,
];
const LENGTH_BITS = [
  0, 0, 0, 0, 0, 0, 0, 0, 1, 1, 1, 1, 2, 2, 2, 2, 3, 3, 3, 3, 4, 4, 4, 4, 5, 5, 5, 5, 0,
];
const DISTANCES = [
  1, 2, 3, 4, 5, 7, 9, 13, 17, 25, 33, 49, 65, 97, 129, 193, 257, 385, 513, 769, 1025, 1537, 2049,
  3073, 4097, 6145, 8193, 12289, 16385, 24577,
];
const DISTANCE_BITS = [
  0, 0, 0, 0, 1, 1, 2, 2, 3, 3, 4, 4, 5, 5, 6, 6, 7, 7, 8, 8, 9, 9, 10, 10, 11, 11, 12, 12, 13, 13,
];
/**
 * A block sends the lengths for its code-length symbols in this order and may stop early; those
 * not sent stay 0, which means unused.
 */
const CODE_ORDER = [16, 17, 18, 0, 8, 7, 9, 6, 10, 5, 11, 4, 12, 3, 13, 2, 14, 1, 15];
const MAX_BITS = 15;

/** Symbols by code length, and how many codes there are of each length. */
interface Codes {
  readonly counts: Uint16Array;
  readonly symbols: Uint16Array;
}

/**
 * The sort is stable, so symbols of equal length stay in ascending order, as canonical codes
 * require. Lengths [2, 1, 0, 2] give one code of length 1, two of length 2, and the symbols [1, 0,
 * 3].
 */
function makeCodes(lengths: readonly number[]): Codes {
  const counts = new Uint16Array(MAX_BITS + 1);
  for (const length of lengths) if (length > 0) counts[length] = (counts[length] as number) + 1;
  const order = lengths.map((length, symbol) => ({ length, symbol }));
  const used = order.filter(({ length }) => length > 0).sort((a, b) => a.length - b.length);
  return { counts, symbols: Uint16Array.from(used, ({ symbol }) => symbol) };
}

const repeat = (length: number, times: number) => new Array<number>(times).fill(length);
const FIXED_LITERALS = makeCodes([
  ...repeat(8, 144),
  ...repeat(9, 112),
  ...repeat(7, 24),
  ...repeat(8, 8),
]);
const FIXED_DISTANCES = makeCodes(repeat(5, 30));

/** Unpacks deflated bytes of a known size. Throws when they are damaged. */
export function inflate(packed: Uint8Array, size: number): Uint8Array {
  return new Inflater(packed, size).run();
}

class Inflater {
  private readonly out: Uint8Array;
  private length = 0;
  private at = 0;
  private held = 0;
  private heldBits = 0;

  constructor(
    private readonly packed: Uint8Array,
    size: number,
  ) {
    this.out = new Uint8Array(size);
  }

  run(): Uint8Array {
    let last = false;
    while (!last) {
      last = this.bits(1) === 1;
      const type = this.bits(2);
      if (type === 0) this.stored();
      else if (type === 1) this.block(FIXED_LITERALS, FIXED_DISTANCES);
      else if (type === 2) this.block(...this.readCodes());
      else throw new Error('damaged archive: unknown block');
    }
    // `put` already rejects surplus bytes, so only a shortfall is left to detect here.
    if (this.length !== this.out.length) throw new Error('damaged archive: too short');
    return this.out;
  }

  private bits(count: number): number {
    while (this.heldBits < count) {
      const byte = this.packed[this.at++];
      if (byte === undefined) throw new Error('damaged archive: it ends too early');
      // Later bytes go above the bits still held. No caller asks for more than 16 bits, so at most
      // 23 are held and the 32-bit operators suffice.
      this.held |= byte << this.heldBits;
      this.heldBits += 8;
    }
    const value = this.held & ((1 << count) - 1);
    this.held >>>= count;
    this.heldBits -= count;
    return value;
  }

  private symbol({ counts, symbols }: Codes): number {
    let code = 0;
    let first = 0;
    let index = 0;
    for (let length = 1; length <= MAX_BITS; length++) {
      code |= this.bits(1);
      const count = counts[length] as number;
      // `first` is the lowest code of this length and `index` the place of its symbol. With counts
      // of 1 and 2 for lengths 1 and 2, the bits 1, 1 give code 3, `first` 2 and `index` 1, hence
      // symbols[2].
      if (code - first < count) return symbols[index + code - first] as number;
      index += count;
      first = (first + count) << 1;
      code <<= 1;
    }
    throw new Error('damaged archive: unknown code');
  }

  private put(byte: number): void {
    if (this.length >= this.out.length) throw new Error('damaged archive: too long');
    this.out[this.length++] = byte;
  }

  private stored(): void {
    // Stored data starts at a byte boundary. `bits` never leaves a whole byte held, so this drops
    // only padding.
    this.held = 0;
    this.heldBits = 0;
    const length = this.bits(16);
    // The length is followed by its complement: 5 must come with 65530.
    if (this.bits(16) !== (~length & 0xffff)) throw new Error('damaged archive: wrong length');
    for (let i = 0; i < length; i++) this.put(this.bits(8));
  }

  private block(literals: Codes, distances: Codes): void {
    for (;;) {
      const symbol = this.symbol(literals);
      if (symbol === 256) return;
      if (symbol < 256) this.put(symbol);
      else this.repeat(this.extended(symbol - 257, LENGTHS, LENGTH_BITS), distances);
    }
  }

  private repeat(length: number, distances: Codes): void {
    const distance = this.extended(this.symbol(distances), DISTANCES, DISTANCE_BITS);
    if (distance > this.length) throw new Error('damaged archive: it refers to nothing');
    // Copies byte by byte because the source may overlap the output: distance 1 and length 4
    // repeat the last byte four times.
    for (let i = 0; i < length; i++) this.put(this.out[this.length - distance] as number);
  }

  private extended(symbol: number, bases: readonly number[], bits: readonly number[]): number {
    const base = bases[symbol];
    if (base === undefined) throw new Error('damaged archive: unknown length');
    // Index 9 of the lengths has base 13 and one extra bit, so it yields 13 or 14.
    return base + this.bits(bits[symbol] as number);
  }

  private readCodes(): [Codes, Codes] {
    const literals = this.bits(5) + 257;
    const distances = this.bits(5) + 1;
    const given = this.bits(4) + 4;
    const lengths = repeat(0, CODE_ORDER.length);
    for (let i = 0; i < given; i++) lengths[CODE_ORDER[i] as number] = this.bits(3);
    const codes = makeCodes(lengths);
    const all: number[] = [];
    // Both tables arrive as one sequence, and a repeat may run from the first into the second, so
    // they are split only at the end.
    while (all.length < literals + distances) {
      const symbol = this.symbol(codes);
      if (symbol < 16) all.push(symbol);
      else if (symbol === 16) all.push(...repeat(all.at(-1) ?? 0, 3 + this.bits(2)));
      else if (symbol === 17) all.push(...repeat(0, 3 + this.bits(3)));
      else all.push(...repeat(0, 11 + this.bits(7)));
    }
    return [makeCodes(all.slice(0, literals)), makeCodes(all.slice(literals))];
  }
}
