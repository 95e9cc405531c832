/*
 * Makes random but repeatable test data for the protocol messages. The layout text of a class says
 * which fields to fill, and randomFields and randomValue call each other to fill nested records.
 * brokenFrames encodes such messages and then spoils the bytes. The values depend on the order of
 * the draws, so one more draw changes whatever the same source gives afterwards.
 */
import { type MessageClass, recordClasses } from '../../src/proto/ProtoMessages';
import { AssetVO, AttrVO, CAttrVO } from '../../src/proto/ProtoVO';
import { ByteArray } from '../../src/util/ByteBuffer';

/** The same random numbers in every run (mulberry32), from 0 up to `limit`. */
export function randomSource(seed: number): (limit: number) => number {
  let state = seed;
  return (limit) => {
    state = (state + 0x6d2b79f5) | 0;
    let mixed = Math.imul(state ^ (state >>> 15), 1 | state);
    mixed = (mixed + Math.imul(mixed ^ (mixed >>> 7), 61 | mixed)) ^ mixed;
    // The unsigned shift and the division give a fraction from 0 to just below 1, so the result
    // stays below the limit; a limit of 0 gives 0.
    return Math.floor((((mixed ^ (mixed >>> 14)) >>> 0) / 2 ** 32) * limit);
  };
}

type Random = ReturnType<typeof randomSource>;

const integers: Record<string, [lowest: number, count: number]> = {
  i8: [-(2 ** 7), 2 ** 8],
  u8: [0, 2 ** 8],
  i16: [-(2 ** 15), 2 ** 16],
  u16: [0, 2 ** 16],
  i32: [-(2 ** 31), 2 ** 32],
  u32: [0, 2 ** 32],
};

/**
 * An empty text, characters of several bytes, a surrogate pair, and a length that doesn't fit one
 * byte.
 */
const texts = ['', 'Rosalind', '园丁', 'é\u{1f33b}z', 'x'.repeat(300)];
const valueObjects = { AttrVO, CAttrVO, AssetVO };

function int64(random: Random): string {
  const bits = (BigInt(random(2 ** 32)) << 32n) | BigInt(random(2 ** 32));
  // Half of the numbers lose 30 bits, so that small ones occur too: at most 34 bits remain, while
  // the others use all 64 including the sign. The result is a decimal text, as a JavaScript number
  // can't hold 64 bits exactly.
  return String(BigInt.asIntN(64, random(2) ? bits : bits >> 30n));
}

function valueObject(name: keyof typeof valueObjects, random: Random): object {
  const object = new valueObjects[name]();
  for (let code = 1; code <= 94; code++) {
    // Code 2 of the two attribute objects takes a 64-bit number as text; the other codes get
    // numbers from -524288 to 524287.
    const isText = name !== 'AssetVO' && code === 2;
    object.setSubVal(code, isText ? int64(random) : random(2 ** 20) - 2 ** 19);
  }
  return object;
}

function randomValue(type: string, random: Random): unknown {
  const integer = integers[type];
  if (integer) return integer[0] + random(integer[1]);
  if (type === 'i64') return int64(random);
  // Rounded to 32-bit precision beforehand, or the decoded value would differ from the one sent.
  if (type === 'f32') return Math.fround(random(2 ** 30) / 1000);
  if (type === 'str') return texts[random(texts.length)];

  const many = () => Array.from({ length: random(4) });
  if (type === 'i32[]') return many().map(() => randomValue('i32', random));
  // Takes off the brackets around a type's name. Square ones mean a list, which gets 0 to 3
  // entries; any others mean a single object.
  const name = type.slice(1, -1);
  if (name in valueObjects) return valueObject(name as keyof typeof valueObjects, random);
  const record = recordClasses.get(name);
  if (!record) throw new Error(`No type ${type}`);
  const fields = () => randomFields(record, random);
  return type.startsWith('[') ? many().map(fields) : fields();
}

/** Random values for all fields that the catalogue lists for the class. */
export function randomFields(
  cls: Pick<MessageClass, 'layout'>,
  random: Random,
): Record<string, unknown> {
  // Splitting the empty text of a class without fields gives one empty string, which has to go.
  const fields = cls.layout.describe().split(' ').filter(Boolean);
  return Object.fromEntries(
    fields.map((field) => {
      const [name = '', type = ''] = field.split(':');
      return [name, randomValue(type, random)];
    }),
  );
}

export function encode(message: { encode(writer: ByteArray): void }): Uint8Array {
  const writer = new ByteArray();
  message.encode(writer);
  return new Uint8Array(writer.rawBuffer);
}

/** Random bytes, truncated frames, and frames with changed bytes: what a broken peer may send. */
export function* brokenFrames(
  classes: MessageClass[],
  count: number,
): Generator<[MessageClass, Uint8Array]> {
  const random = randomSource(2);
  const samples = classes.map((cls) => encode(cls.of(randomFields(cls, random))));
  for (let i = 0; i < count; i++) {
    const which = random(classes.length);
    const cls = classes[which] as MessageClass;
    // A copy, because the last kind of damage writes into the bytes and the sample serves many
    // frames. A truncated frame loses at least one byte unless it was empty; a changed byte may
    // get its old value, so some frames stay intact.
    let bytes = Uint8Array.from(samples[which] as Uint8Array);
    const kind = random(3);
    if (kind === 0) bytes = Uint8Array.from({ length: random(64) }, () => random(256));
    else if (kind === 1) bytes = bytes.subarray(0, random(bytes.length));
    else for (let n = 0; n < 4 && bytes.length > 0; n++) bytes[random(bytes.length)] = random(256);
    yield [cls, bytes];
  }
}
