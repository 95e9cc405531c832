import { clock } from '../core/clock';
import { type HttpRequest, http, type RawHttpAnswer } from '../platform/http';

export interface HttpCall {
  readonly method: string;
  readonly address: string;
  readonly headers: Readonly<Record<string, string>>;
  readonly body: string | null;
}

/** A body, a complete answer, or a function that creates one for the call. */
type Reply = string | Uint8Array | RawHttpAnswer | ((call: HttpCall) => RawHttpAnswer | string);

/** Answers requests from memory, on a later step, and records them. */
export class FakeHttp {
  readonly calls: HttpCall[] = [];
  /** Ms until an answer arrives. */
  delay = 0;
  private readonly replies = new Map<string, Reply>();

  /** Addresses are compared without their query; those without a reply get a 404. */
  reply(address: string, reply: Reply): void {
    this.replies.set(address, reply);
  }

  send({ method, address, headers, timeout }: HttpRequest, body: string | null): RawHttpAnswer {
    const call = { method, address, headers: { ...headers }, body };
    this.calls.push(call);
    if (timeout > 0 && this.delay >= timeout) return { failure: 'timeout' };
    const reply = this.replies.get(address.replace(/\?.*$/s, ''));
    if (reply === undefined) return { status: 404, body: '' };
    const answer = typeof reply === 'function' ? reply(call) : reply;
    if (typeof answer === 'string' || answer instanceof Uint8Array) {
      return { status: 200, body: answer };
    }
    return answer;
  }
}

export function useFakeHttp(): FakeHttp {
  const fake = new FakeHttp();
  http.transport = (request, body, answer) => {
    const raw = fake.send(request, body);
    const wait = request.timeout > 0 ? Math.min(fake.delay, request.timeout) : fake.delay;
    clock.after(wait, () => answer(raw));
  };
  return fake;
}
