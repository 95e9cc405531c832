import { EVOLUTION_KEY } from '../../../src/dataEnum/FossilEnum';
import { AssetVOCodeType as Asset, AssetVO } from '../../../src/proto/ProtoVO';
import { amountOf, pay } from '../../assets';
import { Code } from '../../Code';
import type { Player } from '../../Player';
import { evolutionKeysOf, payEvolutionKeys } from '../garden/fossil';

/** The codes for too little of something. */
const lacks: Readonly<Record<number, Code>> = {
  [Asset.DIAMOND]: Code.TOO_FEW_DIAMONDS,
  [Asset.GOLD]: Code.TOO_LITTLE_GOLD,
  [Asset.FRIEND_VALUE]: Code.TOO_FEW_HEARTS,
  [Asset.GOLD_KEY]: Code.TOO_FEW_KEYS,
  [Asset.SLIVER_KEY]: Code.TOO_FEW_KEYS,
  [Asset.UNION_COIN]: Code.TOO_FEW_UNION_COINS,
  [Asset.HAMMER]: Code.TOO_FEW_HAMMERS,
  [Asset.ARENA_TICKETS]: Code.TOO_FEW_TICKETS,
};

export const lackOf = (item: number): Code => lacks[item] ?? Code.TOO_FEW_ITEMS;

/** How much the player has of a means of payment. */
export const heldOf = (player: Player, item: number): number =>
  item === EVOLUTION_KEY ? evolutionKeysOf(player) : amountOf(player, item);

/** Takes the whole price, or returns false and takes nothing. */
export function payItem(player: Player, item: number, amount: number): boolean {
  if (item === EVOLUTION_KEY) return payEvolutionKeys(player, amount);
  const name = AssetVO.code2Name(item);
  return !!name && pay(player, { [name]: amount });
}
