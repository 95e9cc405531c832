import type { ByteArray } from '../util/ByteBuffer';
import { protoRegister } from './ProtoRegister';

/** How a field of type T is stored, read and written. */
export interface Codec<T> {
  /** The field's type as printed in the list of messages. */
  readonly wire: string;
  /** Minimum size in bytes. */
  readonly size: number;
  /** The value in a new object. */
  initial(): T;
  /** Reads a value, reusing the one already held if possible. */
  read(reader: ByteArray, held?: T | null): T;
  write(writer: ByteArray, value?: T | null): void;
  /** Releases everything the value holds; returns the value for an unused object. */
  reset(value: T): T;
}

/**
 * A declared field. Each class creates its own codec for it, so that its records are named after
 * the class.
 */
export interface Field<T> {
  codecFor(recordName: string): Codec<T>;
}

export type Shape = Readonly<Record<string, Field<unknown>>>;

/** The fields of an object declared with this shape. */
export type Values<S> = { -readonly [K in keyof S]: S[K] extends Field<infer T> ? T : never };

function scalar<T>(
  wire: string,
  size: number,
  initial: T,
  read: (reader: ByteArray) => T,
  write: (writer: ByteArray, value: T) => void,
): Field<T> {
  const codec: Codec<T> = {
    wire,
    size,
    initial: () => initial,
    read,
    write: (writer, value) => write(writer, value ?? initial),
    reset: () => initial,
  };
  return { codecFor: () => codec };
}

/** Numbers: signed and unsigned integers by their bits, and a 32-bit float. */
export const i8 = scalar(
  'i8',
  1,
  0,
  (r) => r.readByte() ?? 0,
  (w, v) => w.writeByte(v),
);
export const u8 = scalar(
  'u8',
  1,
  0,
  (r) => r.readUnsignedByte() ?? 0,
  (w, v) => w.writeByte(v),
);
export const i16 = scalar(
  'i16',
  2,
  0,
  (r) => r.readShort() ?? 0,
  (w, v) => w.writeShort(v),
);
export const u16 = scalar(
  'u16',
  2,
  0,
  (r) => r.readUnsignedShort() ?? 0,
  (w, v) => w.writeShort(v),
);
export const i32 = scalar(
  'i32',
  4,
  0,
  (r) => r.readInt() ?? 0,
  (w, v) => w.writeInt(v),
);
export const u32 = scalar(
  'u32',
  4,
  0,
  (r) => r.readUnsignedInt() ?? 0,
  (w, v) => w.writeInt(v),
);
export const f32 = scalar(
  'f32',
  4,
  0,
  (r) => r.readFloat() ?? 0,
  (w, v) => w.writeFloat(v),
);

/** A 64-bit integer, stored as decimal text. */
export const i64 = scalar(
  'i64',
  8,
  '0',
  (r) => protoRegister.readInt64(r),
  (w, v) => protoRegister.writeInt64(v, w),
);

export const str = scalar(
  'str',
  2,
  '',
  (r) => r.readUTF(),
  (w, v) => w.writeUTF(v),
);
