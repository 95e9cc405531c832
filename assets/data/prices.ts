import type { Texts } from './lang/Text';

/** The amounts in yuan with a text: prices, and what an offer's contents cost separately. */
const amounts = [6, 12, 18, 30, 36, 45, 68, 96, 128, 328, 648, 22];
/** The savings of offers, in percent. */
const savings = [66, 68];

function keyOf(family: string, known: readonly number[], value: number): string {
  const place = known.indexOf(value);
  if (place < 0) throw new Error(`There is no ${family} for ${value}`);
  return `${family}_${place + 1}`;
}

export const priceKey = (yuan: number): string => keyOf('charge_price', amounts, yuan);

/** How much cheaper an offer is than its parts. */
export const savingKey = (price: number, worth: number): string =>
  keyOf('charge_discount', savings, Math.floor((100 * (worth - price)) / worth));

export const priceTexts: Texts = Object.fromEntries([
  ...amounts.map((yuan) => [priceKey(yuan), [`¥${yuan}`, `¥${yuan}`]]),
  ...savings.map((part, i) => [`charge_discount_${i + 1}`, [`省${part}%`, `${part}% off`]]),
]);
