import type { ChargeType } from '../src/dataEnum/ChargeEnum';
import { configKeys } from '../src/dataEnum/configKeys';
import type { CliModIndex } from '../src/dataEnum/ModEDataEnum';
import type { GameServer } from './GameServer';
import type { Player } from './Player';
import type { Period } from './periods';
import type { Rewards } from './rewards';

/** Something that is sold for money. Each feature lists what it sells in its `charges`. */
export interface Charge {
  /** Under which the store knows it. */
  readonly id: string;
  /** The feature of the client that sells it, and its place there. */
  readonly feature: CliModIndex;
  readonly pos: number;
  readonly type?: ChargeType;
  /** In yuan. */
  readonly price: number;
  /** What the contents cost one by one, also in yuan: the client shows what the offer saves. */
  readonly worth?: number;
  /** Keys of row texts. */
  readonly name: string;
  readonly desc?: string;
  readonly tag?: string;
  /** Numbers of pictures, where the client shows others than those of the contents. */
  readonly icons?: readonly number[];
  readonly bg?: number;
  readonly gives: Rewards;
  /** How often it can be had in a period. Without it there is no limit. */
  readonly limit?: readonly [times: number, per: Period | 'ever'];
  /** Comes on top of the contents while `isFirst`. */
  readonly present?: Rewards;
  isFirst?(player: Player): boolean;
  /** The offer that is paid for now, where that changes with time. */
  packOf?(player: Player): number;
  /** Whether it is for sale now. `pack` names the offer that is paid for, where a charge has several. */
  isSold?(player: Player, pack: number): boolean;
  /** What else happens, before the client hears that it was bought. */
  deliver?(player: Player, pack: number): void;
}

/** The number under which clients know a row text. */
export const textOf = (key: string | undefined) => (key ? configKeys.get(key) : undefined);

export const chargesOf = ({ features }: GameServer): Charge[] =>
  features.flatMap(({ charges }) => charges ?? []);

/** The charge of this id, if it has this price, in fen. */
export const findCharge = (server: GameServer, id: string, price: number): Charge | undefined =>
  chargesOf(server).find((charge) => charge.id === id && Math.round(100 * charge.price) === price);
