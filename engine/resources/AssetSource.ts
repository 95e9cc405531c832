import { clock } from '../core/clock';
import { HttpRequest } from '../platform/http';
import type { AssetEntry } from './AssetEntry';

/** The content or what went wrong. */
export type Answer = (error: unknown, content?: unknown) => void;

/** Where contents come from. Answers between frames, never inside the call. */
export interface AssetSource {
  read(entry: AssetEntry, answer: Answer): void;
  readUrl(address: string, answer: Answer): void;
}

export const assetSource: AssetSource = {
  read(entry, answer) {
    try {
      const content = entry.load();
      if (content instanceof Promise) {
        content.then(
          (value) => clock.between(() => answer(null, value)),
          (error: unknown) => clock.between(() => answer(error)),
        );
      } else clock.defer(() => answer(null, content));
    } catch (error) {
      clock.defer(() => answer(error));
    }
  },

  readUrl(address, answer) {
    const request = new HttpRequest('GET', address);
    request.responseType = 'bytes';
    request.send(({ outcome, status, response }) => {
      if (outcome === 'done' && status >= 200 && status < 400) answer(null, response);
      else answer(new Error(outcome === 'done' ? `status ${status}` : outcome));
    });
  },
};
