/** A figure that reads well: two leading digits, the rest zeros. */
export function round(value: number): number {
  const unit = 10 ** Math.max(0, Math.floor(Math.log10(Math.max(1, value))) - 1);
  return Math.round(value / unit) * unit;
}

/** `last` - `first` + 1 entries, each made from its number. */
export function series<T>(first: number, last: number, make: (n: number) => T): T[] {
  return Array.from({ length: last - first + 1 }, (_, i) => make(first + i));
}

/** A table of rows that are numbered from `first` on. */
export function numbered<T>(first: number, last: number, make: (n: number) => T) {
  return Object.fromEntries(series(first, last, (n) => [n, make(n)]));
}
