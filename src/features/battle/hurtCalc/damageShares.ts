/** In hundredths of a percent, rounded down. */
const shareOf = (part: bigint, total: bigint) => Number((part * 10000n) / total);
const sumOf = (damage: readonly string[]) => damage.reduce((sum, part) => sum + BigInt(part), 0n);

interface Shares {
  /** The share of the whole side and of each card, in hundredths of a percent. */
  readonly side: number;
  readonly cards: readonly number[];
}

/**
 * Each card's share of its side's damage, or of both sides' where partners fight together. The last
 * card with damage gets what rounding has cut off, so that the cards add up to their side.
 * `second`: the other panel was rounded first, and this one gets the remainder.
 */
export function damageShares(
  own: readonly string[],
  partner: readonly string[] = [],
  second = false,
): Shares {
  const [mine, theirs] = [sumOf(own), sumOf(partner)];
  const total = mine + theirs;
  if (total === 0n) return { side: 0, cards: own.map(() => 0) };
  const side = second && mine > 0n ? 10000 - shareOf(theirs, total) : shareOf(mine, total);
  const cards = own.map((part) => shareOf(BigInt(part), total));
  const last = cards.findLastIndex((share) => share > 0);
  const rest = side - cards.reduce((sum, share) => sum + share, 0);
  return { side, cards: cards.map((share, i) => (i === last ? share + rest : share)) };
}
