/**
 * 64-bit integers are stored as decimal text. Values that fit a double exactly are computed as
 * numbers, all others as bigints; results wrap in two's complement.
 */

const WORD = 0x1_0000_0000;
const MAX = 2n ** 63n - 1n;

/** The text of the signed integer with these 32-bit halves. */
export function int64Text(high: number, low: number): string {
  const value = (high | 0) * WORD + (low >>> 0);
  if (Number.isSafeInteger(value)) return String(value);
  return String((BigInt(high | 0) << 32n) | BigInt(low >>> 0));
}

/** The text of the unsigned integer with these 32-bit halves. */
export function uint64Text(high: number, low: number): string {
  const value = (high >>> 0) * WORD + (low >>> 0);
  if (Number.isSafeInteger(value)) return String(value);
  return String((BigInt(high >>> 0) << 32n) | BigInt(low >>> 0));
}

/** Numbers are truncated and clamped to the range; text that isn't an integer counts as 0. */
export function parseInt64(value: string | number): bigint {
  if (typeof value === 'string') return /^-?\d+$/.test(value) ? BigInt(value) : 0n;
  const whole = Math.trunc(value);
  if (Number.isNaN(whole)) return 0n;
  if (Math.abs(whole) >= 2 ** 63) return whole > 0 ? MAX : -MAX - 1n;
  return BigInt(whole);
}

/** Whether text from user input or an address can be a player's id. */
export const isPlayerId = (text: unknown): text is string =>
  typeof text === 'string' && /^\d{1,19}$/.test(text) && BigInt(text) <= MAX;

export function addInt64(a: string, b: string | number): string {
  const sum = exact(a) + exact(b);
  return Number.isSafeInteger(sum) ? String(sum) : wrap(parseInt64(a) + parseInt64(b));
}

export function subInt64(a: string, b: string | number): string {
  const difference = exact(a) - exact(b);
  return Number.isSafeInteger(difference)
    ? String(difference)
    : wrap(parseInt64(a) - parseInt64(b));
}

export function mulInt64(a: string, b: string | number): string {
  const product = exact(a) * exact(b);
  return Number.isSafeInteger(product) ? String(product) : wrap(parseInt64(a) * parseInt64(b));
}

/** Truncates the result. Throws a RangeError if the integer part of the divisor is 0. */
export function divInt64(a: string, b: string | number): string {
  return wrap(parseInt64(a) / parseInt64(b));
}

/** The value as an integer, or NaN if a double can't represent it exactly. */
function exact(value: string | number): number {
  const whole = Math.trunc(Number(value));
  return Number.isSafeInteger(whole) ? whole : Number.NaN;
}

function wrap(value: bigint): string {
  return String(BigInt.asIntN(64, value));
}
