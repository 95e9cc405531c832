import type { ByteArray } from '../util/ByteBuffer';
import type { Codec, Field, Shape, Values } from './fields';
import { readList, writeList } from './lists';
import { protoRegister } from './ProtoRegister';
import { AssetVO, AttrVO, CAttrVO } from './ProtoVO';
import type { ValueObject } from './valueObject';

type Fields = Record<string, unknown>;

/** The type of a list's items, or of a single record: `Item<SC11000, 'mails'>`. */
export type Item<M, K extends keyof M> = M[K] extends readonly (infer E)[] ? E : M[K];

/** The fields of a class in the order they are sent. */
export class Layout {
  /** Minimum size of an object in bytes. */
  readonly size: number;
  private readonly keys: readonly string[];
  private readonly codecs: readonly Codec<unknown>[];

  constructor(
    readonly className: string,
    shape: Shape,
  ) {
    this.keys = Object.keys(shape);
    this.codecs = Object.entries(shape).map(([key, field]) =>
      field.codecFor(recordName(className, key)),
    );
    this.size = this.codecs.reduce((sum, codec) => sum + codec.size, 0);
  }

  /** The fields as printed in the list of messages. */
  describe(): string {
    return this.keys.map((key, i) => `${key}:${this.codecs[i]?.wire}`).join(' ');
  }

  fill(target: Fields): void {
    const { keys, codecs } = this;
    for (let i = 0; i < keys.length; i++) {
      target[keys[i] as string] = (codecs[i] as Codec<unknown>).initial();
    }
  }

  /** Initialises the fields of a new object by reading them. */
  create(target: Fields, reader: ByteArray): void {
    const { keys, codecs } = this;
    for (let i = 0; i < keys.length; i++) {
      const codec = codecs[i] as Codec<unknown>;
      target[keys[i] as string] = reader.failed ? codec.initial() : codec.read(reader);
    }
  }

  read(target: Fields, reader: ByteArray): void {
    const { keys, codecs } = this;
    for (let i = 0; i < keys.length && !reader.failed; i++) {
      const key = keys[i] as string;
      target[key] = (codecs[i] as Codec<unknown>).read(reader, target[key]);
    }
  }

  write(source: Fields, writer: ByteArray): void {
    const { keys, codecs } = this;
    for (let i = 0; i < keys.length; i++) {
      (codecs[i] as Codec<unknown>).write(writer, source[keys[i] as string]);
    }
  }

  reset(target: Fields): void {
    const { keys, codecs } = this;
    for (let i = 0; i < keys.length; i++) {
      const key = keys[i] as string;
      target[key] = (codecs[i] as Codec<unknown>).reset(target[key]);
    }
  }
}

/** The interface shared by all records in messages. */
interface ProtoRecord {
  encode(writer: ByteArray): void;
  decode(reader: ByteArray): void;
  unuse(): void;
}

interface RecordClass<T = object> {
  new (reader?: ByteArray): T & ProtoRecord;
  readonly className: string;
  readonly layout: Layout;
}

/** All record classes by name, which consists of the name of the class that holds them and the field's. */
export const recordClasses = new Map<string, RecordClass>();

function recordClass(className: string, shape: Shape): RecordClass {
  const layout = new Layout(className, shape);

  class MessageRecord implements ProtoRecord {
    static readonly className = className;
    static readonly layout = layout;

    /** With a reader, the fields are read from it; without one, they get their defaults. */
    constructor(reader?: ByteArray) {
      if (reader) layout.create(this as unknown as Fields, reader);
      else layout.fill(this as unknown as Fields);
    }

    encode(writer: ByteArray): void {
      layout.write(this as unknown as Fields, writer);
    }

    decode(reader: ByteArray): void {
      layout.read(this as unknown as Fields, reader);
    }

    unuse(): void {
      layout.reset(this as unknown as Fields);
    }
  }

  recordClasses.set(className, MessageRecord);
  return MessageRecord;
}

/**
 * The class of the records in a field, for callers that take records from the pool and fill them:
 * `recordOf(CS10208, 'mons')`.
 */
export function recordOf<T, K extends Extract<keyof T, string>>(
  holder: { new (): T; readonly className: string },
  field: K,
): RecordClass<Item<T, K>> {
  return recordClasses.get(recordName(holder.className, field)) as RecordClass<Item<T, K>>;
}

function recordName(holder: string, field: string): string {
  return holder + field.charAt(0).toUpperCase() + field.slice(1);
}

function readRecord(cls: RecordClass, reader: ByteArray): object {
  const record = protoRegister.take<ProtoRecord>(cls.className);
  if (!record) return new cls(reader);
  record.decode(reader);
  return record;
}

/** Returns a record to the pool. Plain objects supplied by a caller are just dropped. */
function release(cls: RecordClass, record: unknown): void {
  if (record instanceof cls) protoRegister.put(record, cls.className);
}

/** A list of records with a class of their own. */
export function list<S extends Shape>(shape: S): Field<Values<S>[]> {
  return {
    codecFor(recordName) {
      const cls = recordClass(recordName, shape);
      const { layout } = cls;
      const readItem = (reader: ByteArray) => readRecord(cls, reader) as Values<S>;
      return {
        wire: `[${recordName}]`,
        size: 2,
        initial: () => [],
        read: (reader, held) => readList(reader, held, layout.size, readItem),
        write: (writer, items) =>
          writeList(writer, items ?? [], (item) => layout.write(item, writer)),
        reset(items) {
          for (const item of items) release(cls, item);
          return [];
        },
      };
    },
  };
}

const int32List: Codec<number[]> = {
  wire: 'i32[]',
  size: 2,
  initial: () => [],
  read: (reader, held) => protoRegister.readInt32List(reader, held ?? undefined),
  write: (writer, items) => protoRegister.writeList(writer, items ?? [], false),
  // A new list, as the current one may belong to the sender.
  reset: () => [],
};

export const i32List: Field<number[]> = { codecFor: () => int32List };

/** A single record with a class of its own. */
export function record<S extends Shape>(shape: S): Field<Values<S>> {
  return {
    codecFor(recordName) {
      const cls = recordClass(recordName, shape);
      return {
        wire: `{${recordName}}`,
        size: cls.layout.size,
        initial: () => protoRegister.get(cls) as Values<S>,
        read(reader, held) {
          if (!held) return readRecord(cls, reader) as Values<S>;
          cls.layout.read(held, reader);
          return held;
        },
        write: (writer, value) => cls.layout.write(value ?? {}, writer),
        reset: (value) => {
          release(cls, value);
          return null as never;
        },
      };
    },
  };
}

/** A value object. The field is null until first decoded, and again after `unuse`. */
function value<T extends ValueObject>(
  cls: { new (): T; readonly className: string },
  size: number,
): Field<T> {
  const blank = new cls();
  const codec: Codec<T> = {
    wire: `{${cls.className}}`,
    size,
    initial: () => null as never,
    read(reader, held) {
      const object = held ?? protoRegister.get(cls);
      object.decode(reader, protoRegister);
      return object;
    },
    write: (writer, object) => (object ?? blank).encode(writer, protoRegister),
    reset(object) {
      protoRegister.put(object, cls.className);
      return null as never;
    },
  };
  return { codecFor: () => codec };
}

export const attrVO = value(AttrVO, 380);
export const cAttrVO = value(CAttrVO, 20);
export const assetVO = value(AssetVO, 108);
