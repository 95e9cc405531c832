/** The goods a player finds in a shop until they are replaced. */
export interface Stock {
  /** The rows of the goods. When the goods change, the list is replaced rather than modified. */
  goods: readonly number[];
  /** How many times each good was bought, by its index from 1 on. */
  bought: Map<number, number>;
  /** The player has looked at the goods. */
  seen: boolean;
}

export const stock = (goods: readonly number[]): Stock => ({
  goods: [...goods],
  bought: new Map(),
  seen: false,
});
