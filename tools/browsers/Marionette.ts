/*
 * Sends numbered commands over one socket and hands each answer to the caller that is waiting for
 * it. `call` files the callbacks of a promise and writes the message, the data handler collects
 * bytes, `read` cuts whole messages out of them, and `settle` ends the promise whose number the
 * answer carries. Answers may therefore come in any order.
 */
import type { Socket } from 'node:net';

type Answer = [type: 1, id: number, error: { message: string } | null, result: unknown];

/**
 * The protocol of Firefox's remote control: each message is JSON preceded by its length, as in
 * `12:[0,1,"…"]`.
 */
export class Marionette {
  private received = Buffer.alloc(0);
  /**
   * An id is an index in this list, so entries must stay in place even when settled. Failing those
   * again on close does nothing, since a promise settles once.
   */
  private readonly calls: {
    name: string;
    done(result: unknown): void;
    fail(error: Error): void;
  }[] = [];

  constructor(private readonly socket: Socket) {
    socket.on('data', (data) => {
      this.received = Buffer.concat([this.received, data]);
      this.read();
    });
    socket.on('close', () => {
      for (const { name, fail } of this.calls) fail(new Error(`Firefox ended before '${name}'`));
    });
  }

  call(name: string, values: object = {}): Promise<unknown> {
    return new Promise((done, fail) => {
      const id = this.calls.push({ name, done, fail }) - 1;
      const text = JSON.stringify([0, id, name, values]);
      this.socket.write(`${Buffer.byteLength(text)}:${text}`);
    });
  }

  private read(): void {
    for (;;) {
      const start = this.received.indexOf(':') + 1;
      // For `12:[…`, `start` is 3 and `end` is 15, counted in bytes. An incomplete message stays
      // in `received` until more data comes.
      const end = start + Number(this.received.subarray(0, Math.max(start - 1, 0)));
      if (start === 0 || this.received.length < end) return;
      const message: unknown = JSON.parse(this.received.toString('utf8', start, end));
      this.received = this.received.subarray(end);
      // The connection begins with a greeting.
      if (Array.isArray(message)) this.settle(message as Answer);
    }
  }

  private settle([, id, error, result]: Answer): void {
    const call = this.calls[id];
    if (error) call?.fail(new Error(`Firefox can't do '${call.name}': ${error.message}`));
    else call?.done(result);
  }
}
