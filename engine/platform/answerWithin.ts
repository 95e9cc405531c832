/**
 * Checks per timeout, so that a device that was asleep in the meantime isn't mistaken for a dead
 * connection.
 */
const LOOKS = 5;
let arrivals = 0;

/** While files are still arriving, the other requests are only waiting their turn. */
export function fileArrived(): void {
  arrivals++;
}

/** Settles like the promise, but rejects once no file at all has arrived for this many ms. */
export function answerWithin<T>(ms: number, promise: Promise<T>): Promise<T> {
  return new Promise((resolve, reject) => {
    let heard = arrivals;
    let quiet = 0;
    const timer = setInterval(() => {
      quiet = heard === arrivals ? quiet + 1 : 0;
      heard = arrivals;
      if (quiet < LOOKS) return;
      clearInterval(timer);
      reject(new Silence(`No answer within ${ms} ms`));
    }, ms / LOOKS);
    promise.then(resolve, reject).finally(() => clearInterval(timer));
  });
}

/** The reason a wait was given up. */
export class Silence extends Error {}
