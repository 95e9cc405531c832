interface Chunk {
  readonly height: number;
}

/**
 * The pieces of the map that overlap a range, from the first to the one after the last. Heights
 * count from the lower end of the map; `tops` are the upper edges of the pieces. Edges that only
 * touch count, too.
 */
export function chunksBetween(
  chunks: readonly Chunk[],
  tops: readonly number[],
  from: number,
  to: number,
): readonly [first: number, end: number] {
  const first = chunks.findIndex((_, i) => (tops[i] ?? 0) >= from);
  if (first < 0) return [chunks.length, chunks.length];
  let end = first;
  while (end < chunks.length && (tops[end] ?? 0) - (chunks[end]?.height ?? 0) <= to) end++;
  return [first, end];
}
