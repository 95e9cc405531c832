/*
 * Checks how `ProtoRegister` recycles messages and their records, finds classes by id and reads
 * and writes lists. Tests that register hooks or classes create a register of their own, so that
 * they don't change the shared `protoRegister`, whose pools last from one test to the next.
 * Expected bytes are written in hexadecimal, with the two-byte length of a list first.
 */
import { expect, test, vi } from 'vitest';
import { KeyInt, KeyString, readList } from '../../src/proto/lists';
import {
  CS10208,
  CS10208Mons,
  protoRegister,
  SC10200,
  SC12101,
  SC16100,
  SC16102,
} from '../../src/proto/ProtoMessages';
import { ProtoRegister } from '../../src/proto/ProtoRegister';
import { recordOf } from '../../src/proto/records';
import { ByteArray } from '../../src/util/ByteBuffer';

vi.spyOn(console, 'error').mockImplementation(() => {});

const hex = (writer: ByteArray) => Buffer.from(writer.rawBuffer).toString('hex');

test('objects are reused in the order they were returned', () => {
  const register = new ProtoRegister();
  const [a, b] = [new CS10208(), new CS10208()];
  register.put(a);
  // Giving the name of the class leads to the same pool as leaving it out, and null is ignored.
  // Two objects are therefore available, and the third `get` has to create one.
  register.put(b, 'CS10208');
  register.put(null);
  expect([register.get(CS10208), register.get(CS10208)]).toEqual([a, b]);
  expect(register.get(CS10208)).not.toBe(a);

  register.put(a);
  register.clear(CS10208);
  expect(register.get(CS10208)).not.toBe(a);
});

test('a returned message also returns its records, each to a pool of its own', () => {
  const monsters = protoRegister.get(CS10208);
  const monster = protoRegister.get(CS10208Mons);
  monster.tid = 7;
  // Keeps hold of the array itself. Returning the message gives it another, empty list and leaves
  // this one as it was, so code that still holds the array doesn't lose its items.
  const own = [monster];
  monsters.mons = own;
  protoRegister.put(monsters);
  expect(own).toHaveLength(1);
  expect(monsters.mons).toEqual([]);
  expect(protoRegister.get(CS10208Mons)).toBe(monster);
  // The record comes back from the pool with its fields reset, not with the 7 set above.
  expect(monster.tid).toBe(0);

  expect(recordOf(SC12101, 'face_id').className).toBe('SC12101Face_id');
  // Both messages have a field called `tasks`, but their records are of different classes and so
  // never share a pool.
  const [first, second] = [recordOf(SC16100, 'tasks'), recordOf(SC16102, 'tasks')];
  expect(first).not.toBe(second);
});

test('embedded attributes are taken from the pool when first decoded', () => {
  const writer = new ByteArray();
  SC10200.of({ roles: [{ name: 'Rosalind' }] }).encode(writer);
  const battle = new SC10200();
  battle.decode(new ByteArray(writer.rawBuffer));
  const attributes = battle.roles[0]?.attr;
  expect(attributes?.hp_max).toBe('0');
  protoRegister.put(battle);
  // Returning the message also returned the attributes inside its role, so decoding it again must
  // find the same object instead of creating another.
  battle.decode(new ByteArray(writer.rawBuffer));
  expect(battle.roles[0]?.attr).toBe(attributes);
});

test('only received ids above 0 have a class', () => {
  const register = new ProtoRegister();
  register.registerCls(0, SC10200);
  register.registerCls(-5, SC10200);
  register.registerCls(10200, SC10200);
  // 10201 was never registered, while 0 and -5 were refused. For a known id, the result is an
  // instance and not the class.
  expect([0, -5, 10201].map((id) => register.getRegisterCls(id))).toEqual([
    undefined,
    undefined,
    undefined,
  ]);
  expect(register.getRegisterCls(10200)).toBeInstanceOf(SC10200);
});

test('odd positive codes mean success', () => {
  expect([1, 10001, 0, 2, -1].map((code) => protoRegister.isOK(code))).toEqual([
    true,
    true,
    false,
    false,
    false,
  ]);
});

test('64-bit fields go through the hooks', () => {
  const register = new ProtoRegister();
  const buffer = new ByteArray(new Uint8Array(8));
  expect(register.readInt64(buffer)).toBe('');
  expect(register.writeInt64('1', buffer)).toBe(buffer);
  // Without hooks nothing is read or written and the position doesn't move. The hook registered
  // below therefore still finds all eight zero bytes, and its mark shows that it was used.
  expect(buffer.position).toBe(0);
  register.registerReadInt64((reader) => `${reader.readInt64()}!`);
  expect(register.readInt64(buffer)).toBe('0!');
});

test('lists are preceded by their length', () => {
  const writer = new ByteArray();
  // With false, the items are written as four-byte integers. By default they are 32-bit floats, so
  // 1 becomes 3f800000.
  protoRegister.writeList(writer, [1, 2, 3], false);
  expect(hex(writer)).toBe('0003000000010000000200000003');
  writer.clear();
  protoRegister.writeList(writer, [1, 2, 3]);
  expect(hex(writer)).toBe('00033f8000004000000040400000');
  // No more than the count can express.
  writer.clear();
  // Two bytes can count up to 65,535, so the last two of the 65,537 items are left out, and the
  // count agrees with the bytes that follow it.
  protoRegister.writeInt8List(writer, Array(65_537).fill(7));
  expect(writer.length).toBe(2 + 65_535);

  const held = [1, 2, 3, 4, 5];
  // Holds a list of two integers, 7 and 8, followed by an empty list. The array passed in is
  // reused and cut from five items to two, then to none.
  const reader = new ByteArray(Buffer.from('000200000007000000080000', 'hex'));
  expect(protoRegister.readInt32List(reader, held)).toBe(held);
  expect(held).toEqual([7, 8]);
  expect(protoRegister.readInt32List(reader, held)).toEqual([]);
});

test('pairs and points keep as much as their types can hold', () => {
  const [number, text] = [new KeyInt(), new KeyString()];
  // 65535 is the largest key that fits into two bytes. The value travels as a 32-bit float, which
  // can't express 2 ** 24 + 1, so 2 ** 24 comes back.
  Object.assign(number, { key: 65535, val: 2 ** 24 + 1 });
  Object.assign(text, { key: 1, val: '园' });
  const writer = new ByteArray();
  protoRegister.writeList(writer, [number]);
  protoRegister.writeList(writer, [text]);
  protoRegister.writeList(writer, [{ x: 0.5, y: -1 }]);
  const reader = new ByteArray(writer.rawBuffer);
  expect(protoRegister.readKeyIntList(reader)).toEqual([{ key: 65535, val: 2 ** 24 }]);
  expect(protoRegister.readKeyStringList(reader)).toEqual([{ key: 1, val: '园' }]);
  expect(protoRegister.readVector2List(reader)).toEqual([{ x: 0.5, y: -1 }]);
});

test("a length that the bytes can't hold gives no items", () => {
  const readItem = vi.fn();
  // The length promises 65,535 items of 4 bytes, but only six bytes follow. The list is refused as
  // a whole: not even the one item that would fit is read.
  const reader = new ByteArray(Buffer.from('ffff000000000000', 'hex'));
  expect(readList(reader, undefined, 4, readItem)).toEqual([]);
  expect(readItem).not.toHaveBeenCalled();
  expect(reader.failed).toBe(true);
});
