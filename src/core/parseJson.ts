import { log } from '../../engine';

/** Parses the answer of a web service; undefined if it isn't JSON. */
export function parseJson(answer: string): unknown {
  try {
    return JSON.parse(answer);
  } catch (error) {
    // Don't log the text: it may contain a ticket.
    log.error(`An answer of ${answer.length} characters isn't JSON`, (error as Error).name);
    return undefined;
  }
}
