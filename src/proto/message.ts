import type { ByteArray } from '../util/ByteBuffer';
import type { Shape, Values } from './fields';
import { type Message, ProtoBase } from './ProtoBase';
import { Layout } from './records';

/** Values for some of the fields, at any depth; the others keep their defaults. */
export type Some<T> = T extends readonly (infer E)[]
  ? readonly Some<E>[]
  : T extends { encode(...args: never): void }
    ? T
    : T extends object
      ? { readonly [K in keyof T]?: Some<T[K]> }
      : T;

export interface MessageClass<S = object> {
  new (): Message & Values<S>;
  readonly className: string;
  readonly id: number;
  readonly layout: Layout;
  /** Creates a message to send with these values. */
  of<T>(this: new () => T, values: Some<Values<S>>): T;
}

function message<S extends Shape>(className: string, id: number, shape: S): MessageClass<S> {
  const layout = new Layout(className, shape);

  class DeclaredMessage extends ProtoBase implements Message {
    static readonly className = className;
    static readonly id = id;
    static readonly layout = layout;

    static of<T>(this: new () => T, values: Some<Values<S>>): T {
      return Object.assign(new this() as object, values) as T;
    }

    constructor() {
      super(id);
      layout.fill(this as unknown as Record<string, unknown>);
    }

    encode(writer: ByteArray): void {
      layout.write(this as unknown as Record<string, unknown>, writer);
    }

    decode(reader: ByteArray): boolean {
      layout.read(this as unknown as Record<string, unknown>, reader);
      if (reader.failed) this.unuse();
      return !reader.failed;
    }

    unuse(): void {
      layout.reset(this as unknown as Record<string, unknown>);
    }
  }

  return DeclaredMessage as unknown as MessageClass<S>;
}

/** A message from the client to the server. */
export function request<S extends Shape = Record<never, never>>(id: number, shape?: S) {
  return message(`CS${id}`, id, shape ?? ({} as S));
}

/** A message from the server to the client: either the answer to the request with the same id, or a push. */
export function reply<S extends Shape = Record<never, never>>(id: number, shape?: S) {
  return message(`SC${id}`, id, shape ?? ({} as S));
}
