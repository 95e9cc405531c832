import type { ByteArray } from '../util/ByteBuffer';

/** The base of every request, reply and push. */
export class ProtoBase {
  readonly _pid: number;

  constructor(id: number) {
    this._pid = id;
  }

  getPid(): number {
    return this._pid;
  }
}

/** What every message can do, on either end of the line. */
export interface Message extends ProtoBase {
  encode(writer: ByteArray): void;
  /** Whether the bytes held the whole message; when they didn't, its fields are at their defaults. */
  decode(reader: ByteArray): boolean;
  /** Back to the defaults; the records inside go back to the pool. */
  unuse(): void;
}
