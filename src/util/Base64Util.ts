const keyStr = 'ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz0123456789+/=';
const PADDING = 64;
const SKIP = 255;

/** The value of each character code; characters outside Base64 are skipped. */
const values = new Uint8Array(128).fill(SKIP);
for (let i = 0; i < keyStr.length; i++) values[keyStr.charCodeAt(i)] = i;

/** Decodes the packed data file. Unlike the platform's decoder, it accepts several padded blocks in a row. */
export const Base64Util = {
  keyStr,

  decode(text: string): string {
    const bytes = new Uint8Array(Math.ceil(text.length / 4) * 3);
    let length = 0;
    let group = 0;
    let count = 0;
    let padding = 0;
    const add = (value: number) => {
      group = (group << 6) | (value & 63);
      if (value === PADDING) padding++;
      if (++count < 4) return;
      bytes[length++] = group >> 16;
      if (padding < 2) bytes[length++] = group >> 8;
      if (padding < 1) bytes[length++] = group;
      group = 0;
      count = 0;
      padding = 0;
    };
    for (let i = 0; i < text.length; i++) {
      const value = values[text.charCodeAt(i)] ?? SKIP;
      if (value !== SKIP) add(value);
    }
    // An incomplete group is padded with zeros.
    while (count > 0) add(0);
    return Base64Util.utf8Decode(bytes.subarray(0, length));
  },

  utf8Decode: (bytes: Uint8Array): string => new TextDecoder().decode(bytes),
};
