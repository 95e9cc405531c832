const SIZE = 96;
/** Indices of the colours: background, petal, heart. */
const [GROUND, PETAL, HEART] = [0, 1, 2] as const;
const GROUND_COLOUR = 0xe4f7d2;
const HEART_COLOUR = 0xffd93d;

/** The checksum of each chunk in a PNG file. */
function crc32(bytes: Uint8Array): number {
  let sum = -1;
  for (const byte of bytes) {
    sum ^= byte;
    for (let bit = 0; bit < 8; bit++) sum = (sum >>> 1) ^ (sum & 1 ? 0xedb88320 : 0);
  }
  return ~sum;
}

/** The checksum at the end of compressed data. */
function adler32(bytes: Uint8Array): number {
  let [a, b] = [1, 0];
  for (const byte of bytes) {
    a = (a + byte) % 65521;
    b = (b + a) % 65521;
  }
  return (b << 16) | a;
}

const word = (value: number) => [24, 16, 8, 0].map((by) => (value >>> by) & 255);
const signs = (text: string) => Array.from(text, (sign) => sign.charCodeAt(0));
const colour = (value: number) => word(value).slice(1);

function part(name: string, contents: readonly number[]): number[] {
  const body = [...signs(name), ...contents];
  return [...word(contents.length), ...body, ...word(crc32(new Uint8Array(body)))];
}

/** Wraps bytes in the compressed format without actually compressing them. */
function stored(bytes: readonly number[]): number[] {
  const { length } = bytes;
  const size = [length & 255, length >> 8];
  const check = word(adler32(new Uint8Array(bytes)));
  return [0x78, 1, 1, ...size, ...size.map((byte) => 255 - byte), ...bytes, ...check];
}

/** The colour at a point of a flower centred on 0, 0; the icon's edge is 1 away. */
function at(x: number, y: number, petals: number): number {
  const distance = Math.hypot(x, y);
  if (distance < 0.24) return HEART;
  return distance < 0.66 + 0.2 * Math.cos(petals * Math.atan2(y, x)) ? PETAL : GROUND;
}

/** A made-up game's icon as a PNG file: a flower. */
export function gameIcon(petals: number, petalColour: number): Uint8Array {
  const places = Array.from({ length: SIZE }, (_, i) => (2 * i + 1) / SIZE - 1);
  // Each line starts with its filter: none.
  const lines = places.flatMap((y) => [0, ...places.map((x) => at(x, y, petals))]);
  return new Uint8Array([
    ...signs('\x89PNG\r\n\x1a\n'),
    // One byte per pixel, the index of its colour.
    ...part('IHDR', [...word(SIZE), ...word(SIZE), 8, 3, 0, 0, 0]),
    ...part('PLTE', [GROUND_COLOUR, petalColour, HEART_COLOUR].flatMap(colour)),
    ...part('IDAT', stored(lines)),
    ...part('IEND', []),
  ]);
}
