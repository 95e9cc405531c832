import type { ChargeType } from '../src/dataEnum/ChargeEnum';
import { configKeys } from '../src/dataEnum/configKeys';
import type { CliModIndex } from '../src/dataEnum/ModEDataEnum';
import type { GameServer } from './GameServer';
import type { Player } from './Player';
import type { Period } from './periods';
import type { Rewards } from './rewards';

/** Something sold for money. Each feature lists what it sells in its `charges`. */
export interface Charge {
  /** The store's id for it. */
  readonly id: string;
  /** The client's feature that sells it, and its position there. */
  readonly feature: CliModIndex;
  readonly pos: number;
  readonly type?: ChargeType;
  /** In yuan. */
  readonly price: number;
  /** The contents' single prices in total, also in yuan: the client shows the saving. */
  readonly worth?: number;
  /** Keys of row texts. */
  readonly name: string;
  readonly desc?: string;
  readonly tag?: string;
  /** Numbers of pictures, if the client doesn't show those of the contents. */
  readonly icons?: readonly number[];
  readonly bg?: number;
  readonly gives: Rewards;
  /** How often it can be bought in a period. Unlimited if missing. */
  readonly limit?: readonly [times: number, per: Period | 'ever'];
  /** Added to the contents while `isFirst` is true. */
  readonly present?: Rewards;
  isFirst?(player: Player): boolean;
  /** The offer being paid for, if it changes over time. */
  packOf?(player: Player): number;
  /** Whether it is for sale now. `pack` names the offer being paid for, if a charge has several. */
  isSold?(player: Player, pack: number): boolean;
  /** What else happens before the client is told of the purchase. */
  deliver?(player: Player, pack: number): void;
}

/** The number of a row text for the clients. */
export const textOf = (key: string | undefined) => (key ? configKeys.get(key) : undefined);

export const chargesOf = ({ features }: GameServer): Charge[] =>
  features.flatMap(({ charges }) => charges ?? []);

/** The charge with this id, if it has this price, in fen. */
export const findCharge = (server: GameServer, id: string, price: number): Charge | undefined =>
  chargesOf(server).find((charge) => charge.id === id && Math.round(100 * charge.price) === price);
