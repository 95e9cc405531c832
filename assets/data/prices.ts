import type { Texts } from './lang/Text';

/** Amounts in yuan that can be told: prices, and what things would cost without an offer. */
const amounts = [
  ...[6, 12, 18, 30, 36, 45, 68, 96, 128, 328, 648, 22, 1, 3, 8, 15, 20, 25, 40, 50],
  ...[
    60, 78, 88, 98, 108, 118, 148, 168, 188, 198, 208, 228, 248, 268, 288, 298, 348, 388, 488, 588,
  ],
];
/** What an offer saves, in per cent. */
const savings = [66, 68, 10, 20, 25, 30, 40, 50, 60, 70, 75, 80];
/** Nothing has this number. */
const GAP = 30;

function keyOf(family: string, known: readonly number[], value: number): string {
  const place = known.indexOf(value);
  if (place < 0) throw new Error(`There is no ${family} for ${value}`);
  return `${family}_${place + (place + 1 < GAP ? 1 : 2)}`;
}

export const priceKey = (yuan: number): string => keyOf('charge_price', amounts, yuan);

/** How much cheaper than its parts an offer is. */
export const savingKey = (price: number, worth: number): string =>
  keyOf('charge_discount', savings, Math.floor(100 * (1 - price / worth)));

export const priceTexts: Texts = Object.fromEntries([
  ...amounts.map((yuan) => [priceKey(yuan), [`¥${yuan}`, `¥${yuan}`]]),
  ...savings.map((part, i) => [`charge_discount_${i + 1}`, [`省${part}%`, `${part}% off`]]),
]);

/** Struck out, beside the price with the same number: what twice as much would cost. */
export const oldPriceTexts: Texts = Object.fromEntries(
  amounts.flatMap((yuan, i) => {
    const old = `¥${2 * yuan}`;
    return i < 20 || i + 1 >= GAP ? [[keyOf('charge_old_price', amounts, yuan), [old, old]]] : [];
  }),
);
