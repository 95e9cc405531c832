/*
 * Reads and writes binary numbers and texts at one cursor, which both directions share, so the
 * position must be set back before reading what was just written. Reads first ask validate whether
 * enough bytes are there, then move the cursor. Writes go through advance, which makes room, moves
 * the cursor and raises the length if needed. Three sizes are kept apart: the allocated storage,
 * the visible capacity within it, and the length written so far. Numbers of more than one byte
 * follow the byte order set in `endian` at the time of the call.
 */
import { int64Text, parseInt64, uint64Text } from './int64';
import { decodeUTF8, encodeUTF8, stringToCodePoints } from './utf8';

export enum EndianConst {
  LITTLE_ENDIAN = 0,
  BIG_ENDIAN = 1,
}

export const Endian = EndianConst;

export const SIZE_OF_BOOLEAN = 1;
export const SIZE_OF_INT8 = 1;
export const SIZE_OF_UINT8 = 1;
export const SIZE_OF_INT16 = 2;
export const SIZE_OF_UINT16 = 2;
export const SIZE_OF_INT32 = 4;
export const SIZE_OF_UINT32 = 4;
export const SIZE_OF_FLOAT32 = 4;
export const SIZE_OF_FLOAT64 = 8;
export const SIZE_OF_INT64 = 8;
export const SIZE_OF_UINT64 = 8;

/**
 * The largest value that the 16-bit length in front of a text can hold, 65535.
 */
const LONGEST_TEXT = 0xffff;

/**
 * The growable buffer used to read and write every frame of the protocol.
 *
 * Reading past the end returns nothing, leaves `position` unchanged and sets `failed`.
 */
export class ByteArray {
  /**
   * Can be changed between calls; it affects later reads and writes but doesn't convert bytes
   * already stored.
   */
  endian = EndianConst.BIG_ENDIAN;
  /** Whether any read since the last load has gone past the end. */
  failed = false;

  /**
   * The visible size grows in multiples of this; 0 makes it grow to exactly what is needed.
   */
  private readonly step: number;
  private storage = new Uint8Array(0);
  private view = new DataView(this.storage.buffer);
  /** The visible size. The storage may be larger, so that it needn't grow on every write. */
  private capacity = 0;
  private index = 0;
  private written = 0;

  constructor(bytes?: ArrayBuffer | ArrayBufferView, step = 0) {
    // The step must be set before the bytes are loaded, since sizeFor uses it to choose the
    // capacity.
    this.step = Math.max(0, step);
    if (bytes) this.buffer = bytes;
    else this.clear();
  }

  clear(): void {
    this.setStorage(new Uint8Array(this.step), this.step);
    this.written = 0;
    this.index = 0;
  }

  reuse(): void {
    this.clear();
  }

  get position(): number {
    return this.index;
  }

  /**
   * Moving forward past the end raises the length, which is how advance records what was written.
   * Moving back leaves the length alone, so earlier bytes can be read or overwritten.
   */
  set position(index: number) {
    this.index = index;
    if (index > this.written) this.written = index;
  }

  get length(): number {
    return this.written;
  }

  /** Loads a copy of the bytes; `position` stays as it is. */
  set buffer(bytes: ArrayBuffer | ArrayBufferView) {
    // A view may cover just part of its buffer, so its offset and length are kept; wrapping the
    // buffer alone would load the bytes around it too.
    const source = ArrayBuffer.isView(bytes)
      ? new Uint8Array(bytes.buffer, bytes.byteOffset, bytes.byteLength)
      : new Uint8Array(bytes);
    const capacity = this.sizeFor(source.length);
    const storage = new Uint8Array(capacity);
    storage.set(source);
    this.setStorage(storage, capacity);
    this.written = source.length;
  }

  setArrayBuffer(bytes: ArrayBuffer | ArrayBufferView): void {
    this.buffer = bytes;
  }

  /** A copy of the entire storage; later writes don't affect it. */
  get rawBuffer(): ArrayBuffer {
    return this.storage.buffer.slice(0, this.capacity);
  }

  /**
   * This shares memory with the storage, unlike rawBuffer. Fetch it again after writing, because
   * growth may replace the storage and leave an older result behind. It covers the capacity, which
   * can exceed the length when a step is set.
   */
  get bytes(): Uint8Array {
    return this.storage.subarray(0, this.capacity);
  }

  get dataView(): DataView {
    return new DataView(this.storage.buffer, 0, this.capacity);
  }

  set dataView(view: DataView) {
    this.buffer = view;
  }

  get bufferOffset(): number {
    return 0;
  }

  readByte(): number | undefined {
    return this.validate(1) ? this.view.getInt8(this.index++) : undefined;
  }

  readUnsignedByte(): number | undefined {
    return this.validate(1) ? this.view.getUint8(this.index++) : undefined;
  }

  readShort(): number | undefined {
    if (!this.validate(2)) return undefined;
    this.index += 2;
    return this.view.getInt16(this.index - 2, this.isLittle());
  }

  readUnsignedShort(): number | undefined {
    if (!this.validate(2)) return undefined;
    this.index += 2;
    return this.view.getUint16(this.index - 2, this.isLittle());
  }

  readInt(): number | undefined {
    if (!this.validate(4)) return undefined;
    this.index += 4;
    return this.view.getInt32(this.index - 4, this.isLittle());
  }

  readUnsignedInt(): number | undefined {
    if (!this.validate(4)) return undefined;
    this.index += 4;
    return this.view.getUint32(this.index - 4, this.isLittle());
  }

  readFloat(): number | undefined {
    if (!this.validate(4)) return undefined;
    this.index += 4;
    return this.view.getFloat32(this.index - 4, this.isLittle());
  }

  readDouble(): number | undefined {
    if (!this.validate(8)) return undefined;
    this.index += 8;
    return this.view.getFloat64(this.index - 8, this.isLittle());
  }

  /** A text preceded by its 16-bit length in bytes; empty if the data ends too early. */
  readUTF(): string {
    const count = this.readUnsignedShort();
    // A length of 0 and a missing length both give an empty text, but only the missing one sets
    // `failed`.
    return count ? this.readUTFBytes(count) : '';
  }

  readUTFBytes(count: number): string {
    if (!this.validate(count)) return '';
    this.index += count;
    return decodeUTF8(this.storage, this.index - count, this.index);
  }

  /** The integer as decimal text. */
  readInt64(): string | undefined {
    return this.readWords(int64Text);
  }

  readUnsignedInt64(): string | undefined {
    return this.readWords(uint64Text);
  }

  /** Copies `count` bytes (0 = all remaining) to `target` at `offset`. */
  readBytes(target: ByteArray, offset = 0, count = 0): void {
    // The limit here is the length, not the capacity. At position 4 of 10 written bytes, a count
    // of 0 copies 6 bytes, and a count of 7 copies nothing and leaves the position alone.
    const available = this.written - this.index;
    if (available < 0 || count > available) {
      this.complain('readBytes', offset, count);
      return;
    }
    const size = count || available;
    // Room must be made before the target's storage is accessed, as this may replace it. The
    // target's own position doesn't move.
    target.reserve(offset + size);
    target.storage.set(this.storage.subarray(this.index, this.index + size), offset);
    target.written = Math.max(target.written, offset + size);
    this.index += size;
  }

  writeByte(value: number): void {
    const at = this.advance(1);
    this.view.setInt8(at, value);
  }

  writeBoolean(value: boolean): void {
    this.writeByte(value ? 1 : 0);
  }

  writeShort(value: number): void {
    const at = this.advance(2);
    this.view.setInt16(at, value, this.isLittle());
  }

  writeUnsignedShort(value: number): void {
    // The signed write keeps the low 16 bits, so the stored bytes are the same either way: 65535
    // and -1 both become 0xFFFF. The choice of read method decides the sign.
    this.writeShort(value);
  }

  writeInt(value: number): void {
    const at = this.advance(4);
    this.view.setInt32(at, value, this.isLittle());
  }

  writeUnsignedInt(value: number): void {
    this.writeInt(value);
  }

  writeFloat(value: number): void {
    const at = this.advance(4);
    this.view.setFloat32(at, value, this.isLittle());
  }

  writeDouble(value: number): void {
    const at = this.advance(8);
    this.view.setFloat64(at, value, this.isLittle());
  }

  /** A text too long for the 16-bit length is cut after the last complete character. */
  writeUTF(text: string): void {
    let bytes = encodeUTF8(text);
    if (bytes.length > LONGEST_TEXT) {
      let end = LONGEST_TEXT;
      // Bytes of the form 10xxxxxx continue a character, so this steps back to the byte that
      // starts the one being cut. If a three-byte character starts at 65533, `end` goes from 65535
      // to 65533 and the whole character is left out.
      while (((bytes[end] as number) & 0xc0) === 0x80) end--;
      bytes = bytes.subarray(0, end);
    }
    this.writeUnsignedShort(bytes.length);
    this.append(bytes);
  }

  writeUTFBytes(text: string): void {
    this.append(encodeUTF8(text));
  }

  /** Takes a decimal text or a number. */
  writeInt64(value: string | number): void {
    // Integers beyond 2^53 should come as text, because a number can't represent all of them
    // exactly.
    const at = this.advance(8);
    this.view.setBigInt64(at, parseInt64(value), this.isLittle());
  }

  writeUnsignedInt64(value: string | number): void {
    this.writeInt64(value);
  }

  /** Whether `count` more bytes can be read. */
  validate(count: number): boolean {
    // The limit is the visible capacity, so with a step it can lie beyond the length. An empty
    // buffer without capacity fails even for a count of 0.
    if (this.capacity > 0 && this.index + count <= this.capacity) return true;
    this.failed = true;
    this.complain('invalidate', count);
    return false;
  }

  /** Makes room to write `count` bytes at `position`. */
  validateBuffer(count: number): void {
    // Neither the position nor the length changes, only the capacity.
    this.reserve(this.index + count);
  }

  encodeUTF8(text: string): Uint8Array {
    return encodeUTF8(text);
  }

  decodeUTF8(bytes: Uint8Array): string {
    return decodeUTF8(bytes);
  }

  stringToCodePoints(text: string): number[] {
    return stringToCodePoints(text);
  }

  /**
   * Reports to the console and doesn't throw, so callers have to check the result or `failed`.
   * Subclasses can override it.
   */
  protected complain(...what: unknown[]): void {
    console.error(...what);
  }

  private isLittle(): boolean {
    return this.endian === EndianConst.LITTLE_ENDIAN;
  }

  private readWords(toText: (high: number, low: number) => string): string | undefined {
    if (!this.validate(8)) {
      this.complain('readInt64');
      return undefined;
    }
    const first = this.view.getInt32(this.index, this.isLittle());
    const second = this.view.getInt32(this.index + 4, this.isLittle());
    this.index += 8;
    // The more significant word comes first in big-endian data and second in little-endian data. A
    // little-endian 1 is read as first = 1 and second = 0, so toText gets high 0 and low 1.
    return this.isLittle() ? toText(second, first) : toText(first, second);
  }

  private append(bytes: Uint8Array): void {
    const at = this.advance(bytes.length);
    this.storage.set(bytes, at);
  }

  /**
   * Skips `count` bytes about to be written and returns their start. Call this before accessing the
   * storage, as it may replace it.
   */
  private advance(count: number): number {
    const start = this.index;
    this.reserve(start + count);
    this.position = start + count;
    return start;
  }

  private reserve(end: number): void {
    if (end <= this.capacity) return;
    const capacity = this.sizeFor(end);
    if (capacity > this.storage.length) {
      // At least doubling the storage keeps a series of small writes from copying it each time.
      // Starting empty with step 0, the first byte allocates 64 bytes while the capacity becomes
      // 1; the 65th byte then allocates 128.
      const storage = new Uint8Array(Math.max(capacity, this.storage.length * 2, 64));
      storage.set(this.storage);
      this.storage = storage;
      // The view is tied to one buffer, so without a new one numbers would still go to the old
      // storage. setStorage isn't used for growth because it would reset `failed`.
      this.view = new DataView(storage.buffer);
    }
    this.capacity = capacity;
  }

  /**
   * With a step the result is always greater than the count: for a step of 16, 15 gives 16, but 16
   * gives 32.
   */
  private sizeFor(count: number): number {
    return this.step === 0 ? count : (Math.floor(count / this.step) + 1) * this.step;
  }

  private setStorage(storage: Uint8Array<ArrayBuffer>, capacity: number): void {
    this.storage = storage;
    this.view = new DataView(storage.buffer);
    this.capacity = capacity;
    this.failed = false;
  }
}
