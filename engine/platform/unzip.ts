import { staysInside } from './files';
import { inflate } from './inflate';

export interface ArchiveFile {
  readonly path: string;
  readonly bytes: Uint8Array;
}

const END = 0x06054b50;
const ENTRY = 0x02014b50;
const END_SIZE = 22;
const ENCRYPTED = 1;

/**
 * The files of a zip archive. Throws for a damaged archive, and for one with a path that leads out
 * of the folder to which it is unpacked.
 */
export function unzip(archive: Uint8Array): ArchiveFile[] {
  const view = new DataView(archive.buffer, archive.byteOffset, archive.byteLength);
  let end = archive.length - END_SIZE;
  while (end >= 0 && view.getUint32(end, true) !== END) end--;
  if (end < 0) throw new Error('this is no archive');
  const found: ArchiveFile[] = [];
  let at = view.getUint32(end + 16, true);
  for (let left = view.getUint16(end + 10, true); left > 0; left--) {
    if (view.getUint32(at, true) !== ENTRY) throw new Error('damaged archive: lost entry');
    const nameLength = view.getUint16(at + 28, true);
    const path = new TextDecoder().decode(archive.subarray(at + 46, at + 46 + nameLength));
    if (!staysInside(path)) throw new Error(`'${path}' leads out of the folder`);
    if (!path.endsWith('/')) found.push({ path, bytes: unpack(archive, view, at) });
    at += 46 + nameLength + view.getUint16(at + 30, true) + view.getUint16(at + 32, true);
  }
  return found;
}

function unpack(archive: Uint8Array, view: DataView, entry: number): Uint8Array {
  const flags = view.getUint16(entry + 8, true);
  const method = view.getUint16(entry + 10, true);
  const packedSize = view.getUint32(entry + 20, true);
  const size = view.getUint32(entry + 24, true);
  const head = view.getUint32(entry + 42, true);
  const start = head + 30 + view.getUint16(head + 26, true) + view.getUint16(head + 28, true);
  const packed = archive.subarray(start, start + packedSize);
  if (flags & ENCRYPTED || (method !== 0 && method !== 8)) throw new Error('unknown packing');
  const bytes = method === 0 ? packed.slice() : inflate(packed, size);
  if (crc32(bytes) !== view.getUint32(entry + 16, true)) throw new Error('damaged archive');
  return bytes;
}

const CRC = Uint32Array.from({ length: 256 }, (_, byte) => {
  let value = byte;
  for (let i = 0; i < 8; i++) value = value & 1 ? (value >>> 1) ^ 0xedb88320 : value >>> 1;
  return value;
});

function crc32(bytes: Uint8Array): number {
  let crc = 0xffffffff;
  for (const byte of bytes) crc = (crc >>> 8) ^ (CRC[(crc ^ byte) & 0xff] as number);
  return ~crc >>> 0;
}
