import type { ByteArray } from '../util/ByteBuffer';
import { KeyInt, KeyString, readList, type Vector2, writeList } from './lists';
import type { Message } from './ProtoBase';

/** A class whose objects can be pooled, under its `className` or else its own name. */
export interface Pooled<T extends object = object> {
  new (): T;
  readonly className?: string;
  readonly name: string;
}

interface Reusable {
  reuse?(): void;
  unuse?(): void;
}

type ReadInt64 = (reader: ByteArray) => string;
type WriteInt64 = (value: string, writer: ByteArray) => ByteArray;

/** The classes of received messages, and the pool of all objects read or written by the protocol. */
export class ProtoRegister {
  private readonly _registerCls = new Map<number, Pooled<Message>>();
  private readonly _pool = new Map<string, object[]>();
  private _readInt64Fun?: ReadInt64;
  private _readUInt64Fun?: ReadInt64;
  private _writeInt64Fun?: WriteInt64;
  private _writeUInt64Fun?: WriteInt64;

  registerCls(id: number, cls: Pooled<Message>): void {
    if (id > 0) this._registerCls.set(id, cls);
  }

  /** A new or pooled object of the class registered for a received id, ready to decode. */
  getRegisterCls(id: number): Message | undefined {
    const cls = this._registerCls.get(id);
    return cls && this.get(cls);
  }

  /** The oldest pooled object of this name, or a new one. It belongs to the caller until `put`. */
  get<T extends object>(cls: Pooled<T>, name = classNameOf(cls)): T {
    return this.take<T>(name) ?? new cls();
  }

  /** The oldest pooled object of this name, if any. */
  take<T extends object>(name: string): T | undefined {
    const object = this._pool.get(name)?.shift() as (T & Reusable) | undefined;
    object?.reuse?.();
    return object;
  }

  /** Resets the object and returns it to the pool. Call this only once per object. */
  put(object: object | null | undefined, name?: string): void {
    if (!object) return;
    (object as Reusable).unuse?.();
    const key = name ?? classNameOf(object.constructor);
    const kept = this._pool.get(key);
    if (kept) kept.push(object);
    else this._pool.set(key, [object]);
  }

  /** Clears the pool for a name, a class or an object's class; without a key, the whole pool. */
  clear(key?: string | object): void {
    if (key === undefined) this._pool.clear();
    else if (typeof key === 'string') this._pool.delete(key);
    else this._pool.delete(classNameOf(typeof key === 'function' ? key : key.constructor));
  }

  /** Whether a result code means success. */
  isOK(code: number): boolean {
    return code % 2 === 1;
  }

  registerReadInt64(fn: ReadInt64): void {
    this._readInt64Fun = fn;
  }

  registerReadUInt64(fn: ReadInt64): void {
    this._readUInt64Fun = fn;
  }

  registerWriteInt64(fn: WriteInt64): void {
    this._writeInt64Fun = fn;
  }

  registerWriteUInt64(fn: WriteInt64): void {
    this._writeUInt64Fun = fn;
  }

  readInt64(reader: ByteArray): string {
    return this._readInt64Fun?.(reader) ?? '';
  }

  readUInt64(reader: ByteArray): string {
    return this._readUInt64Fun?.(reader) ?? '';
  }

  writeInt64(value: string, writer: ByteArray): ByteArray {
    return this._writeInt64Fun?.(value, writer) ?? writer;
  }

  writeUInt64(value: string, writer: ByteArray): ByteArray {
    return this._writeUInt64Fun?.(value, writer) ?? writer;
  }

  readKeyIntList(reader: ByteArray, list?: KeyInt[]): KeyInt[] {
    return readList(reader, list, 6, () => decoded(this.get(KeyInt), reader));
  }

  readKeyStringList(reader: ByteArray, list?: KeyString[]): KeyString[] {
    return readList(reader, list, 4, () => decoded(this.get(KeyString), reader));
  }

  readVector2List(reader: ByteArray, list?: Vector2[]): Vector2[] {
    return readList(reader, list, 8, () => ({
      x: reader.readFloat() ?? 0,
      y: reader.readFloat() ?? 0,
    }));
  }

  readInt8List(reader: ByteArray, list?: number[]): number[] {
    return readList(reader, list, 1, () => reader.readByte() ?? 0);
  }

  readInt32List(reader: ByteArray, list?: number[]): number[] {
    return readList(reader, list, 4, () => reader.readInt() ?? 0);
  }

  readStringList(reader: ByteArray, list?: string[]): string[] {
    return readList(reader, list, 2, () => reader.readUTF());
  }

  /** Numbers are sent as 32-bit floats, or as 32-bit integers if `asFloat` is false. */
  writeList(
    writer: ByteArray,
    list: readonly (number | KeyInt | KeyString | Vector2)[],
    asFloat = true,
  ): void {
    writeList(writer, list, (item) => {
      if (typeof item !== 'object') {
        if (asFloat) writer.writeFloat(item);
        else writer.writeInt(item);
      } else if ('encode' in item) {
        item.encode(writer);
      } else {
        writer.writeFloat(item.x);
        writer.writeFloat(item.y);
      }
    });
  }

  writeInt8List(writer: ByteArray, list: readonly number[]): void {
    writeList(writer, list, (item) => writer.writeByte(item));
  }

  writeStringList(writer: ByteArray, list: readonly string[]): void {
    writeList(writer, list, (item) => writer.writeUTF(item));
  }
}

function classNameOf(cls: Pick<Pooled, 'className' | 'name'>): string {
  return cls.className ?? cls.name;
}

function decoded<T extends KeyInt | KeyString>(item: T, reader: ByteArray): T {
  item.decode(reader);
  return item;
}

export const protoRegister = new ProtoRegister();

// Client and server both read and write 64-bit fields, even without a network client.
protoRegister.registerReadInt64((reader) => reader.readInt64() ?? '0');
protoRegister.registerReadUInt64((reader) => reader.readUnsignedInt64() ?? '0');
protoRegister.registerWriteInt64((value, writer) => {
  writer.writeInt64(value);
  return writer;
});
protoRegister.registerWriteUInt64((value, writer) => {
  writer.writeUnsignedInt64(value);
  return writer;
});
