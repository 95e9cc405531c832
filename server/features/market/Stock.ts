/** What a player finds in a shop until it has new goods. */
export interface Stock {
  /** Their rows. When the goods change, another list takes its place. */
  goods: readonly number[];
  /** How often each one was bought, by its place from 1 on. */
  bought: Map<number, number>;
  /** The player has looked at them. */
  seen: boolean;
}

export const stock = (goods: readonly number[]): Stock => ({
  goods: [...goods],
  bought: new Map(),
  seen: false,
});
