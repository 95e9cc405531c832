import { SC10304 } from '../src/proto/ProtoMessages';
import { AssetVO, AssetVOCodeType } from '../src/proto/ProtoVO';
import type { Player } from './Player';
import { sendUnlocks } from './unlocks';

type Currency = Exclude<keyof typeof AssetVOCodeType, 'MONEY_CHARGE'>;

/** Amounts by the field names of the asset record: `{ gold: 100, diamond: 5 }`. */
type Amounts = { readonly [Name in Lowercase<Currency>]?: number };

const LIMIT = 2 ** 31 - 1;

/** The amounts by asset code, which is also the item id of a currency. */
const entries = (amounts: Amounts) =>
  Object.entries(amounts).map(([name, amount]): [code: number, amount: number] => [
    AssetVOCodeType[name.toUpperCase() as Currency],
    amount,
  ]);

/**
 * Adds to one currency and returns the new total, for messages that inform the client themselves.
 * Also raises the best trophies, with what they unlock.
 */
export function credit(player: Player, code: number, amount: number): number {
  const { assets } = player;
  const best = assets.max_score;
  const value = Number(assets.getSubVal(code)) + amount;
  assets.setSubVal(code, Math.min(Math.max(value, 0), LIMIT));
  assets.max_score = Math.max(assets.max_score, assets.score);
  if (assets.max_score !== best) sendUnlocks(player);
  return Number(assets.getSubVal(code));
}

function change(player: Player, amounts: Amounts, sign: 1 | -1): void {
  const args = entries(amounts).map(([code, amount]) => ({
    code,
    value: credit(player, code, sign * amount),
  }));
  player.send(SC10304.of({ args }));
}

/** Adds to the player's currencies, and sends the client the new totals. */
export function gain(player: Player, amounts: Amounts): void {
  change(player, amounts, 1);
}

export const isCurrency = (item: number): boolean => AssetVO.code2Name(item) !== null;

/** The player's amount of a currency, by its code. */
export const amountOf = ({ assets }: Player, code: number): number =>
  Number(assets.getSubVal(code));

/** Takes the whole price, or returns false and takes nothing if the player has too little. */
export function pay(player: Player, amounts: Amounts): boolean {
  const enough = entries(amounts).every(
    ([code, amount]) => amount >= 0 && Number(player.assets.getSubVal(code)) >= amount,
  );
  if (enough) change(player, amounts, -1);
  return enough;
}
