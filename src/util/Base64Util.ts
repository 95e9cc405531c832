const keyStr = 'ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz0123456789+/=';
const PADDING = 64;
const NONE = 255;
/** The value of each character code; what is no Base64 is skipped. */
const sextets = new Uint8Array(128).fill(NONE);
for (let i = 0; i < keyStr.length; i++) sextets[keyStr.charCodeAt(i)] = i;
/** Most characters that one call can turn into text. */
const CHUNK = 0x2000;

/** Decodes the packed data file, in which padded blocks may follow each other. */
export const Base64Util = {
  keyStr,

  decode(text: string): string {
    const values = new Uint8Array(text.length + 3);
    let count = 0;
    for (let i = 0; i < text.length; i++) {
      const value = sextets[text.charCodeAt(i)] ?? NONE;
      if (value !== NONE) values[count++] = value;
    }
    const bytes = new Uint8Array(Math.ceil(count / 4) * 3);
    let length = 0;
    for (let i = 0; i < count; i += 4) {
      const [a = 0, b = 0, c = 0, d = 0] = [values[i], values[i + 1], values[i + 2], values[i + 3]];
      bytes[length++] = (a << 2) | (b >> 4);
      if (c !== PADDING) bytes[length++] = (b << 4) | (c >> 2);
      if (d !== PADDING) bytes[length++] = (c << 6) | d;
    }
    return Base64Util.utf8Decode(bytes.subarray(0, length));
  },

  /** Knows no characters above U+FFFF: the packing step escapes them. */
  utf8Decode(bytes: Uint8Array): string {
    const codes = new Uint16Array(bytes.length);
    let length = 0;
    for (let i = 0; i < bytes.length; ) {
      const [lead = 0, second = 0, third = 0] = [bytes[i], bytes[i + 1], bytes[i + 2]];
      if (lead < 0x80) {
        codes[length++] = lead;
        i += 1;
      } else if (lead >= 0xc0 && lead < 0xe0) {
        codes[length++] = ((lead & 0x1f) << 6) | (second & 0x3f);
        i += 2;
      } else {
        codes[length++] = ((lead & 0x0f) << 12) | ((second & 0x3f) << 6) | (third & 0x3f);
        i += 3;
      }
    }
    let text = '';
    for (let i = 0; i < length; i += CHUNK) {
      text += String.fromCharCode(...codes.subarray(i, Math.min(i + CHUNK, length)));
    }
    return text;
  },
};
