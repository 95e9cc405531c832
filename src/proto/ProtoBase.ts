import type { ByteArray } from '../util/ByteBuffer';

/** Base class of every request, reply and push. */
export class ProtoBase {
  readonly _pid: number;

  constructor(id: number) {
    this._pid = id;
  }

  getPid(): number {
    return this._pid;
  }
}

/** The interface shared by all messages, on client and server. */
export interface Message extends ProtoBase {
  encode(writer: ByteArray): void;
  /**
   * Returns whether the bytes contained the whole message; if not, its fields are reset to their
   * defaults.
   */
  decode(reader: ByteArray): boolean;
  /** Resets all fields and returns nested records to the pool. */
  unuse(): void;
}
