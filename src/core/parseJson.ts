import { log } from '../../engine';

/** What a web service has answered; undefined if that is no JSON. */
export function parseJson(answer: string): unknown {
  try {
    return JSON.parse(answer);
  } catch (error) {
    // The text may hold a ticket.
    log.error(`An answer of ${answer.length} characters is no JSON`, (error as Error).name);
    return undefined;
  }
}
