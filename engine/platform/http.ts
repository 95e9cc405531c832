import { clock } from '../core/clock';
import { abortAfter } from './abortAfter';

export interface HttpAnswer {
  /** 'done' whatever the status; 'error' if there was no answer or it couldn't be read. */
  readonly outcome: 'done' | 'error' | 'timeout';
  readonly status: number;
  /** In the request's response type; null if there was no readable answer. */
  readonly response: unknown;
}

export type RawHttpAnswer =
  | { readonly status: number; readonly body: string | Uint8Array }
  /** Why there was no answer. */
  | { readonly failure: 'error' | 'timeout' };

/** Carries requests. `answer` may be called at any time, even synchronously. */
export type HttpTransport = (
  request: HttpRequest,
  body: string | null,
  answer: (raw: RawHttpAnswer) => void,
) => void;

async function fetchAnswer(request: HttpRequest, body: string | null): Promise<RawHttpAnswer> {
  const signal = request.timeout > 0 ? abortAfter(request.timeout) : null;
  try {
    const { method, headers } = request;
    const response = await fetch(request.address, { method, headers, body, signal });
    return { status: response.status, body: new Uint8Array(await response.arrayBuffer()) };
  } catch {
    return { failure: signal?.aborted ? 'timeout' : 'error' };
  }
}

export const http: { transport: HttpTransport } = {
  transport(request, body, answer) {
    void fetchAnswer(request, body).then(answer);
  },
};

export type HttpResponseType = 'text' | 'json' | 'bytes';

/** A request and its single answer, which never arrives within the call to `send`. */
export class HttpRequest {
  readonly headers: Record<string, string> = {};
  responseType: HttpResponseType = 'text';
  /** In ms; 0 = none. */
  timeout = 0;

  constructor(
    readonly method: string,
    readonly address: string,
  ) {}

  send(done: (answer: HttpAnswer) => void, body: string | null = null): void {
    let inside = true;
    http.transport(this, body, (raw) => {
      const finish = () => done(this.read(raw));
      if (inside) clock.defer(finish);
      else clock.between(finish);
    });
    inside = false;
  }

  private read(raw: RawHttpAnswer): HttpAnswer {
    if ('failure' in raw) return { outcome: raw.failure, status: 0, response: null };
    const { status, body } = raw;
    try {
      return { outcome: 'done', status, response: convert(body, this.responseType) };
    } catch {
      // An error page needn't be JSON: its status says enough.
      const outcome = status >= 200 && status < 400 ? 'error' : 'done';
      return { outcome, status, response: null };
    }
  }
}

function convert(body: string | Uint8Array, type: HttpResponseType): unknown {
  if (type === 'bytes') return typeof body === 'string' ? new TextEncoder().encode(body) : body;
  const text = typeof body === 'string' ? body : new TextDecoder().decode(body);
  return type === 'json' ? JSON.parse(text) : text;
}
