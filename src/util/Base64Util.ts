const keyStr = 'ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz0123456789+/=';
const PADDING = 64;
/** Most characters that one call can turn into text. */
const CHUNK = 0x2000;

/** Decodes the packed data file, in which padded blocks may follow each other. */
export const Base64Util = {
  keyStr,

  decode(text: string): string {
    const values: number[] = [];
    for (let i = 0; i < text.length; i++) {
      const value = keyStr.indexOf(text.charAt(i));
      if (value >= 0) values.push(value);
    }
    const bytes = new Uint8Array(Math.ceil(values.length / 4) * 3);
    let length = 0;
    for (let i = 0; i < values.length; i += 4) {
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
