/*
 * Checks the records of attributes and assets: their bytes, access to their fields by name or
 * code, and their arithmetic. Fields are encoded in the order of their codes, without names or
 * codes in the bytes, so a change of order would break the exchange with the server. `hp_max` is a
 * 64-bit number kept as text, unlike the other attributes, and most tests therefore check it next
 * to an ordinary field.
 */
import { expect, test } from 'vitest';
import { protoRegister } from '../../src/proto/ProtoMessages';
import {
  AssetVO,
  AssetVOCodeType,
  ATTR_RATIO,
  AttrVO,
  AttrVOCodeType,
  CAttrVO,
} from '../../src/proto/ProtoVO';
import { ByteArray } from '../../src/util/ByteBuffer';

const hex = (object: AttrVO | CAttrVO | AssetVO) => {
  const writer = new ByteArray();
  object.encode(writer, protoRegister);
  return Buffer.from(writer.rawBuffer).toString('hex');
};

test("a monster's record takes up 20 bytes", () => {
  // Eight bytes for `hp_max` (2710 is 10000), then four each for `aspd` (3e8 is 1000), `mspd`
  // (ffffffff is -1) and `de_hurt` (7a120 is 500000).
  const bytes = '0000000000002710000003e8ffffffff0007a120';
  const record = new CAttrVO();
  record.decode(new ByteArray(Buffer.from(bytes, 'hex')), protoRegister);
  expect([record.hp_max, record.aspd, record.mspd, record.de_hurt]).toEqual([
    '10000',
    1000,
    -1,
    500000,
  ]);
  // Ratios are divided when read this way: 500000 by 1,000,000 gives 0.5, and by the given 1000
  // gives 500. Code 18 is the same field. A field that this smaller record lacks gives null, not
  // 0.
  expect(record.getSubVal('de_hurt')).toBe(0.5);
  expect(record.getSubVal(18, 1000)).toBe(500);
  expect(record.getSubVal('atk')).toBeNull();
  expect(hex(record)).toBe(bytes);
});

test('attributes are sent in the order of their codes', () => {
  const numbers = Array.from({ length: 94 }, (_, i) => i + 1);
  const writer = new ByteArray();
  // Each field gets its own code as its value, so a field in the wrong place would show a wrong
  // number. 93 fields of four bytes and one of eight make 380 bytes.
  for (const code of numbers) {
    if (code === AttrVOCodeType.HP_MAX) writer.writeInt64('1000000');
    else writer.writeInt(code);
  }
  const record = new AttrVO();
  record.decode(new ByteArray(writer.rawBuffer), protoRegister);
  expect(writer.length).toBe(380);
  expect([record.atk, record.hp_max, record.hurt_gain, record.hurt_around]).toEqual([
    1,
    '1000000',
    58,
    94,
  ]);
  expect(hex(record)).toBe(Buffer.from(writer.rawBuffer).toString('hex'));
});

test('assets are sent as integers, except the money paid', () => {
  const assets = new AssetVO();
  for (let code = 1; code <= 27; code++) assets.setSubVal(code, code);
  assets.money_charge = 12.5;
  const bytes = hex(assets);
  const copy = new AssetVO();
  copy.decode(new ByteArray(Buffer.from(bytes, 'hex')), protoRegister);
  // 216 digits are 108 bytes, four for each of the 27 assets. The money paid takes no more room
  // than the others, yet keeps its fraction.
  expect(bytes).toHaveLength(216);
  expect(copy).toEqual(assets);
  expect(copy.getSubVal('sliver_key')).toBe(AssetVOCodeType.SLIVER_KEY);
  expect([copy.getSubVal(0), copy.getSubVal(28)]).toEqual([null, null]);
});

test('fields can be accessed by name or by code', () => {
  expect(AttrVO.name2Code('hurt_gain')).toBe(58);
  expect(AttrVO.name2Code('none')).toBeNaN();
  expect([AttrVO.code2Name(58), AttrVO.code2Name(0)]).toEqual(['hurt_gain', null]);
  expect(AssetVO.code2Name(27)).toBe('boss_medal');
  // A number is taken as a code and text as a name, so 16 is a ratio but '16' is unknown.
  expect([1, 2, 3, 4, 16, 18, 'crit', '16'].map((key) => AttrVO.isPermillage(key))).toEqual([
    false,
    false,
    false,
    false,
    true,
    true,
    true,
    false,
  ]);
  expect([2, 'hp_max', 3, '2'].map((key) => AttrVO.isInt64(key))).toEqual([
    true,
    true,
    false,
    false,
  ]);
  expect([AssetVO.isInt64(2), AssetVO.isPermillage(2)]).toEqual([false, false]);
  const ratios = Array.from({ length: 94 }, (_, i) => i + 1).filter((c) => AttrVO.isPermillage(c));
  expect(ratios).toHaveLength(42);
});

test('records are combined field by field', () => {
  const sum = new AttrVO();
  for (let code = 1; code <= 94; code++) sum.setSubVal(code, code === 2 ? '1' : 1);
  const monster = new CAttrVO();
  // `CAttrVO` has no `atk`, so the 7 is ignored and `atk` stays 1 in the sum. The other fields add
  // up, such as '1' and 5 to '6' for `hp_max`.
  monster.addObj({ hp_max: 5, aspd: 10, mspd: 20, de_hurt: 30, atk: 7 });
  sum.add(monster);
  expect([sum.hp_max, sum.aspd, sum.mspd, sum.de_hurt, sum.atk]).toEqual(['6', 11, 21, 31, 1]);

  const copy = new AttrVO();
  copy.copyFrom(sum);
  copy.add(sum);
  expect([copy.hp_max, copy.aspd, copy.hurt_around]).toEqual(['12', 22, 2]);
  copy.sub(sum);
  expect(copy).toEqual(sum);
  // Multiplies each field by the same field of the other record: 6 by 6 is 36, and 11 by 11 is
  // 121.
  copy.mulObj(sum);
  expect([copy.hp_max, copy.aspd]).toEqual(['36', 121]);

  // `hp_max` can hold only whole numbers, and the factor itself loses its fraction there: 0.5
  // counts as 0, so 36 becomes 0 and not 18. The ordinary field becomes 60.5.
  copy.mul(0.5);
  expect([copy.hp_max, copy.aspd]).toEqual(['0', 60.5]);
  copy.hp_max = String(2.5 * ATTR_RATIO);
  copy.crit = ATTR_RATIO / 4;
  // The division of `hp_max` drops the remainder, so 2.5 becomes 2, while `crit` keeps its 0.25.
  copy.div(ATTR_RATIO);
  expect([copy.hp_max, copy.crit]).toEqual(['2', 0.25]);

  copy.unuse();
  expect(copy).toEqual(new AttrVO());
});

test('named values are added with a factor', () => {
  const record = new AttrVO();
  record.hp_max = '100';
  // Adds 20 to `atk` and 300 to `hp_max`, and ignores the unknown name. Below, a factor of 0 adds
  // nothing, but null counts as 1, so `atk` ends at 21.
  record.addObj({ atk: 10, hp_max: 150, none: 1 }, 2);
  record.addObj({ atk: 10 }, 0);
  record.addObj({ atk: 1 }, null);
  record.addObj(undefined);
  expect([record.atk, record.hp_max]).toEqual([21, '400']);
});
