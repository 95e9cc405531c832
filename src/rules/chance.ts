/** Random numbers from 0 to 1, as `Math.random`. */
export type Random = () => number;

export function pick<T>(list: readonly T[], random: Random): T | undefined {
  return list[Math.floor(random() * list.length)];
}

/** So many different ones of a list, or all of them, in any order. */
export function draw<T>(list: readonly T[], random: Random, count = list.length): T[] {
  const rest = [...list];
  const drawn: T[] = [];
  while (drawn.length < count && rest.length > 0) {
    drawn.push(...rest.splice(Math.floor(random() * rest.length), 1));
  }
  return drawn;
}
