import { clock } from '../../../engine';
import { assetsMgr } from '../AssetMgr';
import { FightNumberFontType } from '../enums';

/** Returns a number from 0 (inclusive) to 1 (exclusive) that depends only on the seed. */
export function pseudoRandom(seed: number): number {
  return ((9301 * seed + 49297) % 233280) / 233280;
}

export function pseudoRandomRange(seed: number, min: number, max: number): number {
  return assetsMgr.pseudoRandom(seed) * (max - min) + min;
}

export function pseudoRandomRangeInt(seed: number, min: number, max: number): number {
  return Math.floor(assetsMgr.pseudoRandomRange(seed, min, max));
}

/** Returns the same number throughout a frame. */
export function random(): number {
  return assetsMgr.pseudoRandom(clock.now);
}

export function randomRange(min: number, max: number): number {
  return assetsMgr.pseudoRandomRange(clock.now, min, max);
}

/** An integer from `min` (inclusive) to `max` (exclusive), the same throughout a frame. */
export function randomRangeInt(min: number, max: number): number {
  return assetsMgr.pseudoRandomRangeInt(clock.now, min, max);
}

/** The character for 0 in each font; HIT uses plain digits. */
const ZEROS: Partial<Record<FightNumberFontType, string>> = {
  [FightNumberFontType.CRIT]: 'a',
  [FightNumberFontType.NORMAL]: 'l',
  [FightNumberFontType.LV]: '0',
  [FightNumberFontType.PLANT]: 'I',
  [FightNumberFontType.COMPOSE]: 'Q',
};

/**
 * A number in the characters of its font. If a text is passed instead of a font, it is used when
 * there is no number.
 */
export function getFightNumber(
  value: number | string | null | undefined,
  option: FightNumberFontType | string = FightNumberFontType.NORMAL,
): string {
  const [font, fallback] =
    typeof option === 'string' ? [FightNumberFontType.NORMAL, option] : [option, '0'];
  const missing = value === null || value === undefined || value === '' || Number.isNaN(value);
  const digits = String(missing ? fallback : value);
  const zero = ZEROS[font]?.charCodeAt(0);
  if (zero === undefined) return digits;
  return digits.replace(/\d/g, (digit) => String.fromCharCode(zero + Number(digit)));
}
