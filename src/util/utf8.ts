/** UTF-8 as the game server writes it. Malformed bytes give the same text on every platform. */

const REPLACEMENT = '\ufffd';
const encoder = new TextEncoder();

/** The code points of a text; unpaired surrogates become U+FFFD. */
export const stringToCodePoints = (text: string): number[] =>
  Array.from(
    text.replace(/\p{Surrogate}/gu, REPLACEMENT),
    (character) => character.codePointAt(0) ?? 0,
  );

/** Unpaired surrogates become U+FFFD here, too. */
export const encodeUTF8 = (text: string): Uint8Array => encoder.encode(text);

/** Decodes the bytes from `start` to `end`. Never fails: malformed bytes are skipped or replaced. */
export function decodeUTF8(bytes: Uint8Array, start = 0, end = bytes.length): string {
  let text = '';
  let needed = 0;
  let lowest = 0;
  let partial = 0;
  for (let i = start; i < end; i++) {
    const byte = bytes[i] as number;
    if (needed === 0) {
      if (byte < 0x80) {
        if (byte > 0) text += String.fromCharCode(byte);
      } else if (byte >= 0xc2 && byte < 0xe0) {
        needed = 1;
        lowest = 0x80;
        partial = byte & 0x1f;
      } else if (byte >= 0xe0 && byte < 0xf0) {
        needed = 2;
        lowest = 0x800;
        partial = byte & 0x0f;
      } else if (byte >= 0xf0 && byte < 0xf5) {
        needed = 3;
        lowest = 0x10000;
        partial = byte & 0x07;
      }
    } else if ((byte & 0xc0) === 0x80) {
      partial = (partial << 6) | (byte & 0x3f);
      if (--needed > 0) continue;
      const sound = partial >= lowest && partial <= 0x10ffff && (partial & ~0x7ff) !== 0xd800;
      text += String.fromCodePoint(sound ? partial : byte);
    } else {
      // The sequence was cut short: emit a replacement, then treat this byte as a new start.
      needed = 0;
      text += byte ? String.fromCharCode(byte) : REPLACEMENT;
      i--;
    }
  }
  return text;
}
