import { HttpRequest, log, platform, raise } from '../../engine';

type Success = (response: unknown) => void;
type Failure = () => void;

/** A silent server counts as a failure after this time. */
const TIMEOUT = 15000;

const FAILURES = { error: 'xhr-on-error', timeout: 'xhr-on-timeout' };

interface Call {
  readonly method: 'GET' | 'POST';
  readonly type: 'json' | 'text';
  readonly url: string;
  readonly body?: unknown;
  readonly success: Success | undefined;
  readonly failure: Failure | undefined;
  /** Takes what went wrong, after the caller has heard of it. */
  report(message: string): void;
}

/** `name` is for the log. */
function send(name: string, call: Call): void {
  try {
    begin(call);
  } catch (error) {
    call.failure?.();
    log.error(`${name} error`, error);
  }
}

function begin({ method, type, url, body, success, failure, report }: Call): void {
  const request = new HttpRequest(method, url);
  // An answer that nobody reads may be anything.
  request.responseType = success ? type : 'text';
  request.timeout = TIMEOUT;
  if (platform.native) request.headers['Accept-Encoding'] = 'gzip,deflate';
  else {
    request.headers['Content-Type'] =
      type === 'json' ? 'application/json;charset=UTF-8' : 'application/data';
  }
  const content = body === undefined ? null : JSON.stringify(body);
  request.send(({ outcome, status, response }) => {
    if (outcome === 'done' && status >= 200 && status < 400) {
      success?.(response);
      return;
    }
    failure?.();
    report(outcome === 'done' ? 'xhr-status-not-200-400' : FAILURES[outcome]);
  }, content);
}

const raiseError = (message: string) => raise(new Error(message));

/** Requests to the client's web services. Each ends in one call: success or failure. */
export const HttpUtil = {
  xhrGetJson(url: string, success?: Success, failure?: Failure): void {
    const report = raiseError;
    send('xhrGetJson', { method: 'GET', type: 'json', url, success, failure, report });
  },

  xhrGet(url: string, success?: (text: string) => void, failure?: Failure): void {
    const asText = (response: unknown) => success?.(String(response));
    const report = raiseError;
    send('xhrGet', { method: 'GET', type: 'text', url, success: asText, failure, report });
  },

  /** Raises nothing: error reports go this way, and a failing one must not make another. */
  xhrPostJson(url: string, body?: unknown, success?: Success, failure?: Failure): void {
    const report = (message: string) => log.warn(message);
    send('xhrPostJson', { method: 'POST', type: 'json', url, body, success, failure, report });
  },
};
