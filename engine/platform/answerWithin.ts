/** Looks so often, so that a device that slept meanwhile isn't taken for a silent line. */
const LOOKS = 5;
let arrivals = 0;

/** While files come, others only wait for their turn. */
export function fileArrived(): void {
  arrivals++;
}

/** What the promise brings, or an error once no file at all has come for so many ms. */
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

/** Why a wait has ended. */
export class Silence extends Error {}
