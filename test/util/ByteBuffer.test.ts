/*
 * Checks the byte buffer against exact bytes in hex, in both directions, and the 64-bit helpers
 * that work on decimal strings. Most cases write into an empty buffer or read from one loaded with
 * hex text. The rest covers what happens at the edges: malformed text, reads past the end, growth
 * of the storage and values that don't fit.
 */
import { expect, test, vi } from 'vitest';
import { ByteArray, Endian } from '../../src/util/ByteBuffer';
import { addInt64, divInt64, mulInt64, subInt64 } from '../../src/util/int64';

const log = vi.spyOn(console, 'error').mockImplementation(() => {});

const hex = (buffer: ByteArray) => Buffer.from(buffer.rawBuffer).toString('hex');
/**
 * Node may place small buffers inside a larger shared block, so the byte array has to respect
 * their offset and length.
 */
const load = (text: string) => new ByteArray(Buffer.from(text, 'hex'));

// Numbers lose their fraction and their upper bits: 65536 + 5.9 becomes 65541, of which 16 bits
// keep 5. writeUTF puts the length in bytes, not characters, in front, so 'é' starts with 0002.
// Half of a surrogate pair becomes efbfbd, and text that isn't a number is written as 0.
test.each<[string, (buffer: ByteArray) => void]>([
  ['fffe', (b) => b.writeShort(-2)],
  ['0005', (b) => b.writeShort(2 ** 16 + 5.9)],
  ['fffffffe', (b) => b.writeInt(-2)],
  ['01000002', (b) => b.writeInt(2 ** 24 + 2)],
  ['3fc00000', (b) => b.writeFloat(1.5)],
  ['3dcccccd', (b) => b.writeFloat(0.1)],
  ['0000', (b) => b.writeUTF('')],
  ['0002c3a9', (b) => b.writeUTF('é')],
  ['0003e4b8ad', (b) => b.writeUTF('中')],
  ['0004f09f9880', (b) => b.writeUTF('\u{1f600}')],
  ['efbfbd', (b) => b.writeUTFBytes('\udc00')],
  ['efbfbd41', (b) => b.writeUTFBytes('\ud83dA')],
  ['ffffffffffffffff', (b) => b.writeInt64('-1')],
  ['0000000100000000', (b) => b.writeInt64('4294967296')],
  ['7fffffffffffffff', (b) => b.writeInt64('9223372036854775807')],
  ['ffffffffffffffff', (b) => b.writeUnsignedInt64('18446744073709551615')],
  ['0000000000000000', (b) => b.writeInt64('not a number')],
])('writes %s', (bytes, write) => {
  const buffer = new ByteArray();
  write(buffer);
  expect(hex(buffer)).toBe(bytes);
  expect(buffer.length).toBe(bytes.length / 2);
});

// 64-bit values come back as strings, since a number is exact only up to 9007199254740991. The
// same eight bytes ff are -1 or 18446744073709551615, depending on the method.
test.each<[string, (buffer: ByteArray) => unknown, unknown]>([
  ['fffe', (b) => b.readShort(), -2],
  ['fffe', (b) => b.readUnsignedShort(), 65534],
  ['3dcccccd', (b) => b.readFloat(), 0.10000000149011612],
  ['8000000000000000', (b) => b.readInt64(), '-9223372036854775808'],
  ['8000000000000000', (b) => b.readUnsignedInt64(), '9223372036854775808'],
  ['ffffffffffffffff', (b) => b.readInt64(), '-1'],
  ['ffffffffffffffff', (b) => b.readUnsignedInt64(), '18446744073709551615'],
  ['001fffffffffffff', (b) => b.readInt64(), '9007199254740991'],
  ['0000', (b) => b.readUTF(), ''],
  ['0004f09f9880', (b) => b.readUTF(), '\u{1f600}'],
])('reads %s', (bytes, read, value) => {
  expect(read(load(bytes))).toBe(value);
});

// A byte that breaks a sequence appears as a character and is then decoded again: in c341 the 41
// gives the first 'A' and then the second. In c300 the 00 can't appear, so U+FFFD takes its place.
// Stray continuation bytes, zero bytes and a sequence cut off at the end give nothing.
test.each([
  ['c341', 'AA'],
  ['e4b841', 'AA'],
  ['c300', '\ufffd'],
  ['e08080', '\x80'],
  ['eda080', '\x80'],
  ['f4908080', '\x80'],
  ['c080', ''],
  ['80', ''],
  ['41c3', 'A'],
  ['00', ''],
  ['efbbbf41', '\ufeffA'],
])('decodes the malformed text %s', (bytes, text) => {
  expect(load(bytes).readUTFBytes(bytes.length / 2)).toBe(text);
});

test('a text as code points', () => {
  const points = new ByteArray().stringToCodePoints('A\u{1f600}\ud83dB\udc00');
  expect(points).toEqual([0x41, 0x1f600, 0xfffd, 0x42, 0xfffd]);
});

// Three bytes are left at position 2, too few for an int. The position stays there, so the short
// that follows still reads 03 04. A text whose length field promises 5 bytes when 3 follow comes
// back empty.
test('reading past the end returns nothing and moves nothing', () => {
  const buffer = load('0102030405');
  buffer.position = 2;
  expect(buffer.readInt()).toBeUndefined();
  expect(log).toHaveBeenCalledWith('invalidate', 4);
  expect(buffer.failed).toBe(true);
  expect(buffer.readShort()).toBe(0x0304);

  expect(load('0005414243').readUTF()).toBe('');
  expect(load('00').readInt64()).toBeUndefined();
});

test("the storage contains exactly what was written, and sent bytes don't change", () => {
  const buffer = new ByteArray();
  // Moving the position past the end lengthens the buffer with zeros, so the short lands in bytes
  // 10 and 11.
  buffer.position = 10;
  expect(buffer.length).toBe(10);
  buffer.writeShort(0x0102);
  expect(hex(buffer)).toBe(`${'00'.repeat(10)}0102`);

  const sent = buffer.rawBuffer;
  buffer.position = 0;
  buffer.writeInt(-1);
  expect(new Uint8Array(sent)[0]).toBe(0);

  buffer.reuse();
  buffer.writeByte(7);
  expect(hex(buffer)).toBe('07');
});

// With a step, the storage grows to the next multiple above the length, even if the length is a
// multiple itself: 10 gives 12, 12 gives 16, and 512 with a step of 256 gives 768. The length
// still counts only the content.
test('growing by steps leaves room', () => {
  expect(new ByteArray(new Uint8Array(10), 4).rawBuffer.byteLength).toBe(12);
  expect(new ByteArray(new Uint8Array(12), 4).rawBuffer.byteLength).toBe(16);
  const buffer = new ByteArray(undefined, 256);
  buffer.writeUTFBytes('x'.repeat(512));
  expect(buffer.rawBuffer.byteLength).toBe(768);
  expect(buffer.length).toBe(512);
});

// The second argument is the offset in the target, the third the count. Asking for 5 bytes when
// one is left copies nothing and keeps the position. Without a count the rest is copied, here 04
// to offset 0.
test('copies bytes into another buffer', () => {
  const source = load('01020304');
  const target = new ByteArray();
  source.position = 1;
  source.readBytes(target, 2, 2);
  expect(hex(target)).toBe('00000203');
  source.readBytes(target, 0, 5);
  expect(hex(target)).toBe('00000203');
  source.readBytes(target);
  expect(hex(target)).toBe('04000203');
});

// The length field holds at most 65535. After the 'x', 65534 bytes remain for characters of 3
// bytes each, which makes 21844; the last 2 bytes stay unused.
test('a text too long for its length field is cut after a complete character', () => {
  const buffer = new ByteArray();
  buffer.writeUTF(`x${'中'.repeat(30000)}`);
  buffer.position = 0;
  expect(buffer.readUTF()).toBe(`x${'中'.repeat(21844)}`);
});

test('little-endian order reverses every field', () => {
  const buffer = new ByteArray();
  buffer.endian = Endian.LITTLE_ENDIAN;
  buffer.writeShort(1);
  // 258 is 0x0102, so its low byte 02 comes first. The whole 8 bytes are reversed, not each half
  // on its own.
  buffer.writeInt64('258');
  expect(hex(buffer)).toBe('01000201000000000000');
  buffer.position = 2;
  expect(buffer.readInt64()).toBe('258');
});

// Fractions are cut off before the calculation: 5 - 10.7 is 5 - 10, and -3 times 0.5 is -3 times
// 0. Division rounds toward zero, so -10 / 3 gives -3. As ordinary numbers, 9007199254740993 and
// 9007199254740992 would be the same.
test('64-bit arithmetic is exact, truncates and wraps', () => {
  expect(addInt64('9223372036854775807', '1')).toBe('-9223372036854775808');
  expect(addInt64('9007199254740993', '-9007199254740992')).toBe('1');
  expect(addInt64('0', 2.7)).toBe('2');
  expect(subInt64('5', 10.7)).toBe('-5');
  expect(mulInt64('3000000000', '3000000000')).toBe('9000000000000000000');
  expect(mulInt64('-3', 0.5)).toBe('0');
  expect(divInt64('-10', 3)).toBe('-3');
});
