/** Rounds to two digits and a half, followed by zeros, so that the number is easy to read. */
export function round(value: number): number {
  const unit = value < 100 ? 1 : 10 ** Math.floor(Math.log10(value)) / 20;
  return Math.round(value / unit) * unit;
}

/** `last` - `first` + 1 entries, each made from its number. */
export function series<T>(first: number, last: number, make: (n: number) => T): T[] {
  return Array.from({ length: last - first + 1 }, (_, i) => make(first + i));
}

/** A table of rows numbered from `first` on. */
export function numbered<T>(first: number, last: number, make: (n: number) => T) {
  return Object.fromEntries(series(first, last, (n) => [n, make(n)]));
}
