import type { SideEntry } from '../../src/fight/types';
import type { Message } from '../../src/proto/ProtoBase';
import { SC10200, type Some } from '../../src/proto/ProtoMessages';
import { AttrVO, MatchType } from '../../src/proto/ProtoVO';
import { ByteArray } from '../../src/util/ByteBuffer';

/** The player's own realm is 1. */
export const OWN = '1';
export const OTHER = '2';
const DECK = [10101, 10201, 10301, 10401, 10501];

function attributes(values: Partial<AttrVO>): AttrVO {
  return Object.assign(new AttrVO(), values);
}

const card = (bid: number) => ({
  bid,
  lev: 1,
  base_attr: attributes({ atk: 20, aspd: 1000, crit_dmg: 2_000_000 }),
});

/** The next calls bring the deck's plants in turn, with the uids 1001, 1002 … */
const queue = Array.from({ length: 20 }, (_, i) => ({
  index: i + 1,
  tid: 1001 + i,
  bid: DECK[i % DECK.length],
}));

const side = (role_id: string, realm: number, own: boolean): Some<SideEntry> => ({
  role_id,
  realm,
  name: `Player ${role_id}`,
  lev: 1,
  real_lev: 1,
  hp: 3,
  hp_max: 3,
  sp: 100,
  skin_id: 101,
  is_master: own ? 1 : 0,
  base_plants: DECK.map(card),
  random_plants: own ? queue : [],
});

/** The values that a test changes. */
export type Values = Some<Omit<SC10200, keyof Message>>;

/** A versus battle at its start. The player's client leads. */
export function battleMessage(values: Values = {}): SC10200 {
  const type = values.type ?? MatchType.BATTLE_TYPE_AGAINST;
  const roles = [side(OWN, 1, true), side(OTHER, 2, false)];
  return SC10200.of({ type, dung_id: type, dung_bid: type, roles, ...values });
}

/** As received over the network, with all its fields. */
export function received<T extends Message>(message: T): T {
  const bytes = new ByteArray();
  message.encode(bytes);
  const copy = new (message.constructor as new () => T)();
  copy.decode(new ByteArray(bytes.rawBuffer));
  return copy;
}
