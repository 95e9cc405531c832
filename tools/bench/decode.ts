/*
 * Decodes two messages, a role and a ranking of fifty places, with the game's own protocol classes
 * and with protobufjs, and reports how long the first takes relative to the second. Both sides
 * encode the same plain objects beforehand, so that encoding stays out of the timing. The two
 * decoding functions then take turns in many short rounds, and the median of the rounds' ratios is
 * the figure.
 */
import protobuf from 'protobufjs';
import { protoRegister, SC10301, SC11100 } from '../../src/proto/ProtoMessages';
import { ByteArray } from '../../src/util/ByteBuffer';
import type { Figure } from '../bench';

/**
 * Odd, so that the sorted ratios have a true middle: 1001 >> 1 is 500, with 500 ratios on either
 * side.
 */
const ROUNDS = 1001;
/** Few, so that other processes rarely interrupt them. */
const DECODINGS = 20;

const adornments = [1, 2, 3].map((type1) => ({ type1, adorn_id: 1000 * type1 + 7 }));
const role = {
  id: '1000000000004711',
  name: '园丁 Rosalind',
  sex: 1,
  lev: 23,
  vip: 4,
  info_list: adornments,
};
/**
 * Chinese and Latin names alternate, so strings with three bytes and with one byte per character
 * are both decoded. The ids need more than 32 bits but stay below 2 ** 53, so `String` gives them
 * exactly.
 */
const ranking = {
  type: 1,
  my_index: 812,
  my_value: 1764,
  page_size: 50,
  page_num: 1,
  roles: Array.from({ length: 50 }, (_, place) => ({
    index: place + 1,
    lv: 30 - (place % 9),
    chg_index: place % 3,
    id: String(1000000000000000 + place * 7919),
    name: place % 2 ? `玩家${place}号` : `Player ${place}`,
    sex: place % 2,
    list: adornments,
    first: 5000 - place * 31,
    second: String(place),
    plants: [1, 2, 3, 4, 5].map((plant) => ({ bids: 10000 + plant * 13, evo: plant % 3 })),
  })),
};

/** The same two messages for the other package. */
const schema = protobuf.parse(`
  syntax = "proto3";
  message Adornment { int32 type1 = 1; int32 adorn_id = 2; }
  message Plant { int32 bids = 1; int32 evo = 2; }
  message Role {
    int64 id = 1; string name = 2; int32 sex = 3; int32 lev = 4; int32 vip = 5;
    repeated Adornment info_list = 6;
  }
  message Place {
    int32 index = 1; int32 lv = 2; int32 chg_index = 3; int64 id = 4; string name = 5;
    int32 sex = 6; repeated Adornment list = 7; int32 first = 8; string second = 9;
    repeated Plant plants = 10;
  }
  message Ranking {
    int32 type = 1; int32 my_index = 2; int32 my_value = 3; int32 page_size = 4;
    int32 page_num = 5; repeated Place roles = 6;
  }
`).root;

interface WithId {
  id: { toString(): string } | string;
}

function theirs(): () => unknown {
  const Role = schema.lookupType('Role');
  const Ranking = schema.lookupType('Ranking');
  const roleBytes = Role.encode(Role.fromObject(role)).finish();
  const rankingBytes = Ranking.encode(Ranking.fromObject(ranking)).finish();
  return () => {
    const one = Role.decode(roleBytes) as unknown as WithId;
    // Making strings of the ids counts towards the time: 51 per call, one for the role and fifty
    // for the places.
    one.id = one.id.toString();
    const many = Ranking.decode(rankingBytes) as unknown as { roles: WithId[] };
    for (const place of many.roles) place.id = place.id.toString();
    return [one, many];
  };
}

function ours(): () => unknown {
  // A frame is the message's number as a short, then its body. The timed part reads that number
  // first and finds the message by it, so the lookup counts, too.
  const frames = [SC10301.of(role), SC11100.of(ranking)].map((message) => {
    const writer = new ByteArray();
    writer.writeShort(message.getPid());
    message.encode(writer);
    return writer.rawBuffer;
  });
  return () =>
    frames.map((frame) => {
      const reader = new ByteArray(frame);
      const message = protoRegister.getRegisterCls(reader.readShort() ?? 0);
      if (!message?.decode(reader)) throw new Error('The frame was refused');
      return message;
    });
}

function time(decode: () => unknown): number {
  const start = performance.now();
  for (let i = 0; i < DECODINGS; i++) decode();
  return performance.now() - start;
}

/** Compares in rounds, so that a busy machine slows both equally. */
export async function run(): Promise<Figure[]> {
  const [own, other] = [ours(), theirs()];
  // Gives the engine time to compile the hot code; the sum is discarded.
  for (let i = 0; i < 100; i++) time(own) + time(other);
  const ratios = Array.from({ length: ROUNDS }, () => time(own) / time(other));
  ratios.sort((a, b) => a - b);
  // Below 1, the own classes are faster: 3 ms against 4 ms gives 0.75.
  const median = ratios[ROUNDS >> 1] ?? Number.NaN;
  return [{ name: 'decoding against protobufjs', value: median, limit: 1, unit: ' ×' }];
}
