import type { ByteArray } from '../util/ByteBuffer';
import { addInt64, divInt64, mulInt64, subInt64 } from '../util/int64';
import { ATTR_RATIO } from './codes';

/** How 64-bit fields are read and written, see `protoRegister`. */
interface Int64Hooks {
  readInt64(reader: ByteArray): string;
  writeInt64(value: string, writer: ByteArray): ByteArray;
}

/** An attribute or currency, given by its field name or its numeric code. */
type SubKey = string | number;

interface Options<Name, Int64 extends Name> {
  /** The field, if any, that is a 64-bit integer, stored as decimal text. */
  int64?: Int64;
  /** The field, if any, that is sent as a 32-bit float. */
  float?: Name;
  /** Codes of the fields that hold ratios, scaled by `ATTR_RATIO`. */
  ratios?: readonly number[];
}

/** The fields of a class in order of their codes; the position of a field is its slot. */
class FieldTable {
  readonly names: readonly string[];
  readonly codes: readonly number[];
  readonly int64: number;
  readonly float: number;
  private readonly ratios: readonly boolean[];
  private readonly slotOfName: Record<string, number> = Object.create(null);
  private readonly slotOfCode: number[] = [];

  constructor(codes: Record<string, string | number>, options: Options<string, string>) {
    // An enum object also maps each code back to its name.
    const fields = Object.entries(codes).filter(
      (e): e is [string, number] => typeof e[1] === 'number',
    );
    this.names = fields.map(([name]) => name.toLowerCase());
    this.codes = fields.map(([, code]) => code);
    this.int64 = fields.findIndex(([name]) => name === options.int64);
    this.float = fields.findIndex(([name]) => name === options.float);
    this.ratios = this.codes.map((code) => options.ratios?.includes(code) ?? false);
    for (const [slot, name] of this.names.entries()) this.slotOfName[name] = slot;
    for (const [slot, code] of this.codes.entries()) this.slotOfCode[code] = slot;
  }

  /** The slot of a field, or -1. */
  slot(key: SubKey): number {
    return (typeof key === 'string' ? this.slotOfName[key] : this.slotOfCode[key]) ?? -1;
  }

  isRatio(slot: number): boolean {
    return this.ratios[slot] === true;
  }
}

/** A record of numbers that can be accessed by field name, by code or all together. */
export class ValueObject {
  /** One number per field; the slot of the 64-bit field stays 0. */
  protected readonly numbers: Float64Array;
  protected int64 = '0';

  constructor(protected readonly table: FieldTable) {
    this.numbers = new Float64Array(table.names.length);
  }

  decode(reader: ByteArray, register: Int64Hooks): void {
    const { int64, float } = this.table;
    for (let slot = 0; slot < this.numbers.length && !reader.failed; slot++) {
      if (slot === int64) this.int64 = register.readInt64(reader);
      else this.numbers[slot] = (slot === float ? reader.readFloat() : reader.readInt()) ?? 0;
    }
  }

  encode(writer: ByteArray, register: Int64Hooks): void {
    const { int64, float } = this.table;
    for (const [slot, value] of this.numbers.entries()) {
      if (slot === int64) register.writeInt64(this.int64, writer);
      else if (slot === float) writer.writeFloat(value);
      else writer.writeInt(value);
    }
  }

  unuse(): void {
    this.numbers.fill(0);
    this.int64 = '0';
  }

  copyFrom(other: ValueObject): void {
    if (this.table === other.table) {
      this.numbers.set(other.numbers);
      this.int64 = other.int64;
    } else {
      this.combine(other, second, second);
    }
  }

  add(other: ValueObject): void {
    this.combine(other, sum, addInt64);
  }

  sub(other: ValueObject): void {
    this.combine(other, difference, subInt64);
  }

  mulObj(other: ValueObject): void {
    this.combine(other, product, mulInt64);
  }

  /** For the 64-bit field, only the integer part of the factor counts: 0.5 makes it "0". */
  mul(factor: number): void {
    const { int64 } = this.table;
    if (int64 >= 0) this.int64 = mulInt64(this.int64, factor);
    for (let slot = 0; slot < this.numbers.length; slot++) {
      if (slot !== int64) this.numbers[slot] = (this.numbers[slot] as number) * factor;
    }
  }

  /** For the 64-bit field, only the integer part of the divisor counts; throws if that is 0. */
  div(divisor: number): void {
    const { int64 } = this.table;
    if (int64 >= 0) this.int64 = divInt64(this.int64, divisor);
    for (let slot = 0; slot < this.numbers.length; slot++) {
      if (slot !== int64) this.numbers[slot] = (this.numbers[slot] as number) / divisor;
    }
  }

  /**
   * Ratios are divided by `divisor`, the 64-bit field is returned as text; null if there is no such
   * field.
   */
  getSubVal(key: SubKey, divisor = ATTR_RATIO): number | string | null {
    const slot = this.table.slot(key);
    if (slot < 0) return null;
    if (slot === this.table.int64) return this.int64;
    const value = this.numbers[slot] as number;
    return this.table.isRatio(slot) ? value / divisor : value;
  }

  /** Stores the value as it is: ratios must be given in scaled form. */
  setSubVal(key: SubKey, value: number | string): void {
    const slot = this.table.slot(key);
    if (slot < 0) return;
    if (slot === this.table.int64) this.int64 = String(value);
    else this.numbers[slot] = Number(value);
  }

  /** Adds each value times the factor. Names that aren't fields are skipped. */
  addObj(
    object: Readonly<Record<string, number>> | null | undefined,
    factor?: number | null,
  ): void {
    const times = factor ?? 1;
    if (typeof object !== 'object' || object === null || times === 0) return;
    for (const [name, value] of Object.entries(object)) {
      const slot = this.table.slot(name);
      if (slot < 0) continue;
      if (slot === this.table.int64) this.int64 = addInt64(this.int64, value * times);
      else this.numbers[slot] = (this.numbers[slot] as number) + value * times;
    }
  }

  /** Combines the fields that both records have. */
  private combine(
    other: ValueObject,
    numbers: (own: number, other: number) => number,
    int64: (own: string, other: string) => string,
  ): void {
    const { table } = this;
    const same = table === other.table;
    for (let from = 0; from < other.numbers.length; from++) {
      const slot = same ? from : table.slot(other.table.codes[from] as number);
      if (slot < 0) continue;
      if (slot === table.int64) this.int64 = int64(this.int64, other.int64);
      else {
        this.numbers[slot] = numbers(this.numbers[slot] as number, other.numbers[from] as number);
      }
    }
  }
}

const second = <T>(_first: T, value: T): T => value;
const sum = (a: number, b: number) => a + b;
const difference = (a: number, b: number) => a - b;
const product = (a: number, b: number) => a * b;

type Names<Codes> = Extract<keyof Codes, string>;
type Fields<Codes, Int64> = {
  [Name in Names<Codes> as Lowercase<Name>]: Name extends Int64 ? string : number;
};

/** Creates a record class with a field for each code, named after the code in lower case. */
export function valueObject<
  Codes extends Record<string, string | number>,
  Int64 extends Names<Codes> = never,
>(className: string, codes: Codes, options: Options<Names<Codes>, Int64> = {}) {
  const table = new FieldTable(codes, options);

  class NamedValues extends ValueObject {
    static readonly className = className;

    /** NaN if there is no field of this name. */
    static name2Code(name: string): number {
      return typeof name === 'string' ? (table.codes[table.slot(name)] ?? Number.NaN) : Number.NaN;
    }

    static code2Name(code: number): Lowercase<Names<Codes>> | null {
      const name = typeof code === 'number' ? table.names[table.slot(code)] : undefined;
      return (name as Lowercase<Names<Codes>> | undefined) ?? null;
    }

    static isInt64(key: SubKey): boolean {
      return table.int64 >= 0 && table.slot(key) === table.int64;
    }

    static isPermillage(key: SubKey): boolean {
      return table.isRatio(table.slot(key));
    }

    constructor() {
      super(table);
    }
  }

  for (const [slot, name] of table.names.entries()) {
    Object.defineProperty(NamedValues.prototype, name, accessor(slot, slot === table.int64));
  }
  return NamedValues as Omit<typeof NamedValues, 'prototype'> &
    (new () => ValueObject & Fields<Codes, Int64>);
}

interface Raw {
  numbers: Float64Array;
  int64: string;
}

function accessor(slot: number, isText: boolean): PropertyDescriptor & ThisType<Raw> {
  if (isText) {
    return {
      get() {
        return this.int64;
      },
      set(value: string) {
        this.int64 = value;
      },
    };
  }
  return {
    get() {
      return this.numbers[slot];
    },
    set(value: number) {
      this.numbers[slot] = value;
    },
  };
}
