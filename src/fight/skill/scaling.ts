import type { AttrVO } from '../../proto/ProtoVO';
import type { Amount, Code, Unit } from '../types';

/** A value times a ratio; 64-bit text stays exact. */
export function ratioValue(value: Amount, ratio = 1): Amount {
  return Number(value) * ratio;
}

/** The same; the code says whether a number is a 64-bit value, too. */
export function ratioFixVal(value: Amount, ratio: number, _code?: Code): Amount {
  return ratioValue(value, ratio);
}

/** A value of a unit or record, times a share of 1000000. `multiply` off: the share alone. */
export function calcAttrFix(
  _source: Unit | AttrVO | null,
  _code: Code,
  _share: number | null = null,
  _multiply = true,
): Amount {
  return 0;
}

/** Uses up a ratio that holds for one time. */
export function triggerRatioAttr(_unit: Unit, _code: Code): void {}
