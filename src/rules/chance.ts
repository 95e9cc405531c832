/** Random numbers from 0 (inclusive) to 1 (exclusive), like `Math.random`. */
export type Random = () => number;

export function pick<T>(list: readonly T[], random: Random): T | undefined {
  return list[Math.floor(random() * list.length)];
}

/** Draws distinct entries from a list in random order, by default all of them. */
export function draw<T>(list: readonly T[], random: Random, count = list.length): T[] {
  const rest = [...list];
  const drawn: T[] = [];
  while (drawn.length < count && rest.length > 0) {
    drawn.push(...rest.splice(Math.floor(random() * rest.length), 1));
  }
  return drawn;
}
