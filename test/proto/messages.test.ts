/*
 * Checks the byte format of the protocol messages. Fixed hex strings pin the layout of some
 * messages, random values check that decoding undoes encoding for the registered classes, and
 * damaged frames check that a refused message keeps nothing of what was read. The random data
 * comes from seeded sources in randomMessages, so a failure comes back in the next run.
 */
import { expect, test, vi } from 'vitest';
import {
  CS10317,
  CS10508,
  CS11007,
  CS11100,
  CS11300,
  CS11313,
  CS11404,
  CS11407,
  CS12000,
  CS12104,
  CS12501,
  CS16401,
  messageClasses,
  ProtoEnum,
  protoRegister,
  SC10500,
  SC11000,
} from '../../src/proto/ProtoMessages';
import { ByteArray } from '../../src/util/ByteBuffer';
import { brokenFrames, encode, randomFields, randomSource } from './randomMessages';

// Stays silenced for the whole file: the last test decodes 100,000 frames, and a line logged per
// refusal would bury the results.
vi.spyOn(console, 'error').mockImplementation(() => {});

// Numbers are big-endian, and lists and texts start with a 16-bit length. In the second row 0005
// announces five 32-bit numbers, of which -1 is written as ffffffff. Fields left unset are still
// written, as zeros.
test.each<[string, { encode(writer: ByteArray): void }]>([
  ['', new CS10317()],
  ['0005000000010000000200000003ffffffff00000005', CS10508.of({ gids: [1, 2, 3, -1, 5] })],
  ['000100000005', CS11007.of({ ids: [{ id: 5 }] })],
  ['0001000000140001', CS11100.of({ type: 1, page_size: 20, page_num: 1 })],
  ['7fffffffffffffff', CS11404.of({ id: '9223372036854775807' })],
  ['01000000000000007b', CS11407.of({ is_agree: 1, id: '123' })],
  ['0300026869000000', CS12000.of({ type: 3, msg: 'hi' })],
  ['080000000000000005', CS12104.of({ battle_type: 8, rid: '5' })],
  ['030003000027110000271200002713', CS12501.of({ task_id: 3, plant_list: [10001, 10002, 10003] })],
  ['0003000200000001', CS16401.of({ opt: 3, pos: 2, id: 1 })],
  ['0069', CS11300.of({ id: 105 })],
  ['002f', CS11313.of({ mod_id: 47 })],
  ['00'.repeat(7), new SC10500()],
])('a message is written as "%s"', (bytes, message) => {
  expect(Buffer.from(encode(message)).toString('hex')).toBe(bytes);
});

test('result codes fit their fields, except for the answer to a deletion, which has its own codes', () => {
  // describe() lists the fields as name:type. The word boundary lets a field match only if its
  // name ends in a separate word "code"; an underscore before it prevents the match.
  const isNarrow = ({ layout }: { layout: { describe(): string } }) =>
    /\bcode:[iu](8|16)\b/.test(layout.describe());
  const narrow = [...messageClasses.values()].filter(isNarrow);
  expect(narrow.map(({ className }) => className)).toEqual(['SC11002']);
});

test('every message is decoded as it was sent, into a new object and into a reused one', () => {
  const random = randomSource(1);
  const fieldsOf = (message: object) => ({ ...message, _pid: undefined });
  for (const cls of messageClasses.values()) {
    // Lives through all four rounds, so a list or text left over from the round before would show
    // up in the comparison.
    const used = new cls();
    for (let round = 0; round < 4; round++) {
      const fields = randomFields(cls, random);
      const bytes = encode(cls.of(fields));
      expect(used.decode(new ByteArray(bytes)), cls.className).toBe(true);
      expect(fieldsOf(used), cls.className).toEqual({ ...fields, _pid: undefined });
      expect(encode(used), cls.className).toEqual(bytes);
      used.unuse();
      expect(encode(used), cls.className).toEqual(encode(new cls()));
    }
  }
});

test('the registry has the class of every received id', () => {
  for (const [name, id] of Object.entries(ProtoEnum)) {
    const message = protoRegister.getRegisterCls(id);
    // Despite its name, getRegisterCls returns an instance, not a class.
    expect(message).toBeInstanceOf(messageClasses.get(`SC${id}`));
    expect(message?.getPid()).toBe(id);
    expect(name).toBe(`PROTO_SC${id}`);
  }
  expect(protoRegister.getRegisterCls(10203)).toBeUndefined();
});

test.each([
  ['client', 'SC'],
  ['server', 'CS'],
])(
  'the %s accepts a damaged frame as a whole or not at all, and the next one works',
  (_, prefix) => {
    const classes = [...messageClasses.values()].filter((cls) => cls.className.startsWith(prefix));
    const mailbox = encode(SC11000.of({ mails: [{ id: 1, subject: 'Hello' }] }));
    const blanks = new Map(classes.map((cls) => [cls, encode(new cls())]));
    let refused = 0;
    for (const [cls, bytes] of brokenFrames(classes, 100_000)) {
      const message = protoRegister.get(cls);
      if (!message.decode(new ByteArray(bytes))) {
        refused++;
        // A frame can fail halfway, after some fields have been read. The message must then encode
        // like a new one, because it goes back to the pool and may be handed out again.
        if (refused % 50 === 0) expect(encode(message)).toEqual(blanks.get(cls));
      }
      protoRegister.put(message);
      if (refused % 100 === 1) {
        const good = new SC11000();
        expect(good.decode(new ByteArray(mailbox))).toBe(true);
        expect(good.mails[0]?.subject).toBe('Hello');
      }
    }
    // Keeps the test from passing emptily: if nearly all frames were accepted, the checks for
    // refused ones would hardly run.
    expect(refused).toBeGreaterThan(20_000);
  },
);
