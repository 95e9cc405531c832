import { clock } from '../core/clock';
import { answerWithin, fileArrived, Silence } from '../platform/answerWithin';
import { HttpRequest } from '../platform/http';
import type { AssetEntry } from './AssetEntry';

/** The content or an error. */
export type Answer = (error: unknown, content?: unknown) => void;

/** Where contents come from. Answers arrive between frames, never within the call. */
export interface AssetSource {
  read(entry: AssetEntry, answer: Answer): void;
  readUrl(address: string, answer: Answer): void;
}

/**
 * The connection may fail briefly: a file that didn't arrive is requested again after these delays,
 * in ms.
 */
const RETRIES: readonly number[] = [500, 1500];
/** Ms without any data before a file counts as lost. */
const PATIENCE = 20_000;

function read(entry: AssetEntry, answer: Answer, [wait, ...later] = RETRIES): void {
  const fail = (error: unknown) => {
    if (wait === undefined) answer(error);
    else clock.after(wait, () => read(entry, answer, later));
  };
  try {
    const content = entry.load();
    if (content instanceof Promise) {
      content.then(fileArrived, () => {});
      answerWithin(PATIENCE, content).then(
        (value) => clock.between(() => answer(null, value)),
        // After a timeout, another request would have to wait just as long.
        (error) => clock.between(() => (error instanceof Silence ? answer(error) : fail(error))),
      );
    } else clock.defer(() => answer(null, content));
  } catch (error) {
    clock.defer(() => answer(error));
  }
}

export const assetSource: AssetSource = {
  read: (entry, answer) => read(entry, answer),

  readUrl(address, answer) {
    const request = new HttpRequest('GET', address);
    request.responseType = 'bytes';
    request.send(({ outcome, status, response }) => {
      if (outcome === 'done' && status >= 200 && status < 400) answer(null, response);
      else answer(new Error(outcome === 'done' ? `status ${status}` : outcome));
    });
  },
};
