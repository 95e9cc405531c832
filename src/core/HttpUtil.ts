import { HttpRequest, log, platform, raise } from '../../engine';

type Success = (response: unknown) => void;
type Failure = () => void;

/** Ms after which a silent server counts as a failure. */
const TIMEOUT = 15000;

const FAILURES = { error: 'xhr-on-error', timeout: 'xhr-on-timeout' };

interface Call {
  readonly method: 'GET' | 'POST';
  readonly type: 'json' | 'text';
  readonly url: string;
  readonly body?: unknown;
  readonly success: Success | undefined;
  readonly failure: Failure | undefined;
  /** Receives the error after the caller has been told of the failure. */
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
  // If nobody reads the answer, its format doesn't matter.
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

/** Requests to the client's web services. Each ends in a single call to either `success` or `failure`. */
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

  /** Never raises an error: error reports are sent this way, and a failed one mustn't cause another. */
  xhrPostJson(url: string, body?: unknown, success?: Success, failure?: Failure): void {
    const report = (message: string) => log.warn(message);
    send('xhrPostJson', { method: 'POST', type: 'json', url, body, success, failure, report });
  },
};
