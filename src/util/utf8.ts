/** UTF-8 as the game server writes it. Malformed bytes give the same text on every platform. */

const REPLACEMENT = 0xfffd;

/** The code points of a text; a surrogate without its partner gives U+FFFD. */
export function stringToCodePoints(text: string): number[] {
  const points: number[] = [];
  for (let i = 0; i < text.length; i++) {
    const point = text.codePointAt(i) ?? REPLACEMENT;
    if (point > 0xffff) i++;
    points.push(point >= 0xd800 && point <= 0xdfff ? REPLACEMENT : point);
  }
  return points;
}

export function encodeUTF8(text: string): Uint8Array {
  const bytes = new Uint8Array(text.length * 3);
  let end = 0;
  for (const point of stringToCodePoints(text)) {
    if (point < 0x80) {
      bytes[end++] = point;
      continue;
    }
    if (point < 0x800) {
      bytes[end++] = 0xc0 | (point >> 6);
    } else {
      if (point < 0x10000) {
        bytes[end++] = 0xe0 | (point >> 12);
      } else {
        bytes[end++] = 0xf0 | (point >> 18);
        bytes[end++] = 0x80 | ((point >> 12) & 0x3f);
      }
      bytes[end++] = 0x80 | ((point >> 6) & 0x3f);
    }
    bytes[end++] = 0x80 | (point & 0x3f);
  }
  return bytes.subarray(0, end);
}

/** Decodes bytes `start` to `end`. Never fails: what is malformed is skipped or shown as a character. */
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
      // The sequence broke off: this byte shows as a character and then starts anew.
      needed = 0;
      text += String.fromCharCode(byte || REPLACEMENT);
      i--;
    }
  }
  return text;
}
