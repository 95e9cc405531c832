import type { ByteArray } from '../util/ByteBuffer';

export interface Vector2 {
  x: number;
  y: number;
}

/** A key with a number, sent as a 32-bit float. */
export class KeyInt {
  static readonly className = 'KeyInt';
  key = 0;
  val = 0;

  encode(writer: ByteArray): void {
    writer.writeUnsignedShort(this.key);
    writer.writeFloat(this.val);
  }

  decode(reader: ByteArray): void {
    this.key = reader.readUnsignedShort() ?? 0;
    this.val = reader.readFloat() ?? 0;
  }
}

/** A key with a text. */
export class KeyString {
  static readonly className = 'KeyString';
  key = 0;
  val = '';

  encode(writer: ByteArray): void {
    writer.writeUnsignedShort(this.key);
    writer.writeUTF(this.val);
  }

  decode(reader: ByteArray): void {
    this.key = reader.readUnsignedShort() ?? 0;
    this.val = reader.readUTF();
  }
}

/**
 * Reads a list preceded by its length, into `list` or a new one. If the remaining bytes can't hold
 * that many items of at least `itemSize` bytes, returns an empty list and marks the reader as
 * failed.
 */
export function readList<T>(
  reader: ByteArray,
  list: T[] | null | undefined,
  itemSize: number,
  readItem: (reader: ByteArray) => T,
): T[] {
  const count = reader.readUnsignedShort() ?? 0;
  const items = list ?? [];
  items.length = 0;
  if (count === 0 || !reader.validate(count * itemSize)) return items;
  for (let i = 0; i < count && !reader.failed; i++) items.push(readItem(reader));
  return items;
}

/** Writes a list preceded by its length; items beyond the maximum length are left out. */
export function writeList<T>(
  writer: ByteArray,
  list: readonly T[],
  writeItem: (item: T) => void,
): void {
  const count = Math.min(list.length, 0xffff);
  writer.writeUnsignedShort(count);
  for (let i = 0; i < count; i++) writeItem(list[i] as T);
}
