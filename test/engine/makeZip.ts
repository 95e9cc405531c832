/**
 * Builds a zip archive in memory. Each text becomes a local header followed by its data, while a
 * matching directory entry is collected separately and placed after all of them, before the
 * closing end record. The running offset links the two, as each directory entry stores where its
 * local header begins.
 */
const CRC_TABLE = Array.from({ length: 256 }, (_, byte) => {
  let value = byte;
  for (let i = 0; i < 8; i++) value = value & 1 ? (value >>> 1) ^ 0xedb88320 : value >>> 1;
  return value;
});

function crc32(bytes: Uint8Array): number {
  let crc = -1;
  for (const byte of bytes) crc = (crc >>> 8) ^ (CRC_TABLE[(crc ^ byte) & 255] as number);
  return ~crc >>> 0;
}

/** A zip archive of texts. Without `deflate` they are stored as they are. */
export function makeZip(
  contents: Record<string, string>,
  deflate?: (bytes: Uint8Array) => Uint8Array,
): Uint8Array {
  const parts: Buffer[] = [];
  const directory: Buffer[] = [];
  let offset = 0;
  for (const [path, text] of Object.entries(contents)) {
    const name = Buffer.from(path);
    const bytes = Buffer.from(text);
    const packed = Buffer.from(deflate?.(bytes) ?? bytes);
    // These 26 bytes follow the signature in a local header and recur unchanged in the directory
    // entry, so both describe the same sizes and checksum.
    const common = Buffer.alloc(26);
    common.writeUInt16LE(20, 0);
    common.writeUInt16LE(deflate ? 8 : 0, 4);
    common.writeUInt32LE(crc32(bytes), 10);
    common.writeUInt32LE(packed.length, 14);
    common.writeUInt32LE(bytes.length, 18);
    common.writeUInt16LE(name.length, 22);
    const tail = Buffer.alloc(14);
    tail.writeUInt32LE(offset, 10);
    directory.push(Buffer.from('PK\x01\x02\x14\x00', 'latin1'), common, tail, name);
    parts.push(Buffer.from('PK\x03\x04', 'latin1'), common, name, packed);
    // A local header is 4 + 26 bytes: a 5-byte name with 10 packed bytes moves the next header on
    // by 45.
    offset += 30 + name.length + packed.length;
  }
  const entries = Buffer.concat(directory);
  const end = Buffer.alloc(22);
  end.write('PK\x05\x06', 'latin1');
  end.writeUInt16LE(Object.keys(contents).length, 10);
  end.writeUInt32LE(entries.length, 12);
  end.writeUInt32LE(offset, 16);
  return new Uint8Array(Buffer.concat([...parts, entries, end]));
}
