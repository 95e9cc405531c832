import type { Item, SC10220 } from '../../../proto/ProtoMessages';

/** How a battle ended for one player. */
export type EndRole = Item<SC10220, 'roles'>;
/** An amount of an asset or an item. */
export type Amount = EndRole['normal'][number];

/** With its sign, the way gains are written. */
export const signed = (value: number): string => (value < 0 ? `${value}` : `+${value}`);

export const sumOf = (amounts: readonly Amount[], code: number): number =>
  amounts.reduce((sum, amount) => sum + (amount.code === code ? amount.value : 0), 0);
