import { clock, Vec2 } from '../../engine';

/** Depends only on the time of the call. */
export const random = (): number => ((9031 * clock.precise() + 49297) % 233280) / 233280;

const draw = (byTime: boolean) => (byTime ? random() : Math.random());

export const randomFloat = (lower: number, upper: number, byTime = false): number =>
  lower + (upper - lower) * draw(byTime);

/** The upper bound is exclusive. */
export const randomInt = (lower: number, upper: number, byTime = false): number =>
  lower + Math.floor((upper - lower) * draw(byTime));

/** Offsets the point by up to `range` on each axis. */
export const randomVec2 = (point: Vec2, range: number, byTime = false): Vec2 =>
  new Vec2(
    point.x + randomFloat(-range, range, byTime),
    point.y + randomFloat(-range, range, byTime),
  );

/** A shuffled copy. */
export function randomSort<T>(list: readonly T[], rounds = 10): T[] {
  const copy = [...list];
  for (let round = 0; round < rounds; round++) {
    for (let last = copy.length - 1; last > 0; last--) {
      const other = randomInt(0, last + 1);
      [copy[last], copy[other]] = [copy[other] as T, copy[last] as T];
    }
  }
  return copy;
}

/** Removes duplicates, keeping the first of each. */
export const unique = <T>(list: readonly T[]): T[] => [...new Set(list)];
