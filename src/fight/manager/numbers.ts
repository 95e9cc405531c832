import { clock } from '../../../engine';
import { assetsMgr } from '../AssetMgr';
import { FightNumberFontType } from '../enums';

/** The same seed gives the same number, from 0 up to, but not with, 1. */
export function pseudoRandom(seed: number): number {
  return ((9301 * seed + 49297) % 233280) / 233280;
}

export function pseudoRandomRange(seed: number, min: number, max: number): number {
  return assetsMgr.pseudoRandom(seed) * (max - min) + min;
}

export function pseudoRandomRangeInt(seed: number, min: number, max: number): number {
  return Math.floor(assetsMgr.pseudoRandomRange(seed, min, max));
}

/** The same within one frame. */
export function random(): number {
  return assetsMgr.pseudoRandom(clock.now);
}

export function randomRange(min: number, max: number): number {
  return assetsMgr.pseudoRandomRange(clock.now, min, max);
}

/** A whole number from `min` up to, but not with, `max`. The same within one frame. */
export function randomRangeInt(min: number, max: number): number {
  return assetsMgr.pseudoRandomRangeInt(clock.now, min, max);
}

/** The character that stands for 0 in each font; HIT writes plain digits. */
const ZEROS: Partial<Record<FightNumberFontType, string>> = {
  [FightNumberFontType.CRIT]: 'a',
  [FightNumberFontType.NORMAL]: 'l',
  [FightNumberFontType.LV]: '0',
  [FightNumberFontType.PLANT]: 'I',
  [FightNumberFontType.COMPOSE]: 'Q',
};

/** A number as its font writes it. A text instead of the font is shown where there is no number. */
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
