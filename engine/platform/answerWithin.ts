/** What the promise brings, or an error once it has been silent for so many ms. */
export function answerWithin<T>(ms: number, promise: Promise<T>): Promise<T> {
  return new Promise((resolve, reject) => {
    const timer = setTimeout(() => reject(new Silence(`No answer within ${ms} ms`)), ms);
    const end =
      <V>(settle: (value: V) => void) =>
      (value: V) => {
        clearTimeout(timer);
        settle(value);
      };
    promise.then(end(resolve), end(reject));
  });
}

/** Why a wait has ended. */
export class Silence extends Error {}
