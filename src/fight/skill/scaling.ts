import { ATTR_RATIO, AttrVO } from '../../proto/ProtoVO';
import { addInt64, divInt64, mulInt64 } from '../../util/int64';
import { RunAttrType } from '../enums';
import type { Amount, Code, Unit } from '../types';

/** For ratios below 1, six decimals count; for larger ones, only the integer part. */
function scaleInt64(value: string, ratio: number): string {
  if (ratio >= 1) return mulInt64(value, ratio);
  return divInt64(mulInt64(value, Math.round(ratio * ATTR_RATIO)), ATTR_RATIO);
}

/** A value times a ratio; 64-bit text stays exact. */
export function ratioValue(value: Amount, ratio = 1): Amount {
  if (ratio === 1) return value;
  return typeof value === 'string' ? scaleInt64(value, ratio) : value * ratio;
}

/** The same, but also exact for numbers if the code is that of a 64-bit value. */
export function ratioFixVal(value: Amount, ratio: number, code?: Code): Amount {
  const exact = code !== undefined && AttrVO.isInt64(code);
  return ratioValue(exact ? String(value) : value, ratio);
}

/**
 * A value of a unit or record times a share in millionths. With `multiply` off, the share is added
 * as it is.
 */
export function calcAttrFix(
  source: Unit | AttrVO | null,
  code: Code,
  share: number | null = null,
  multiply = true,
): Amount {
  if (!source) return 0;
  const own = 'getSubVal' in source ? source.getSubVal(code) : source.getAllSubAttr(code);
  const value = own ?? 0;
  if (multiply) return ratioFixVal(value, share ? share / ATTR_RATIO : 1, code);
  return AttrVO.isInt64(code) ? addInt64(String(value), share ?? 0) : Number(value) + (share ?? 0);
}

/** Uses up a ratio that only applies once. */
export function triggerRatioAttr(unit: Unit, code: Code): void {
  if (unit.getIsValid()) unit.setRunAttrVal(code, 0, RunAttrType.RATIO);
}
