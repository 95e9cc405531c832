/*
 * Redeems a gift code through a web request and answers with a result code. All checks run before
 * anything changes; then the code is marked as used and the rewards are given. One set per player
 * stops repeats, and one for the whole server covers codes that work once.
 */
import { Code } from '../../Code';
import type { Feature } from '../../Feature';
import type { GameServer } from '../../GameServer';
import { kept } from '../../kept';
import { give, type Rewards } from '../../rewards';

interface Gift {
  readonly rewards: Rewards;
  /** Only for the first player to redeem it. */
  readonly single?: boolean;
  /** The days when the code is valid: "2020-01-31". */
  readonly from?: string;
  readonly until?: string;
}

/**
 * Keys must be in capitals, since typed codes are converted before the lookup.
 */
const gifts: Readonly<Record<string, Gift>> = {
  GARDEN: {
    rewards: [
      [2, 1000],
      [1, 100],
    ],
  },
  SUNFLOWER: { rewards: [[1, 60]] },
  FIRSTBIRD: { rewards: [[1, 500]], single: true },
  SPRING2020: { rewards: [[2, 500]], until: '2020-05-31' },
  TOMORROW: { rewards: [[2, 500]], from: '2099-01-01' },
};

const usedBy = kept('giftCodes', () => new Set<string>());
/** Single-use codes that have been redeemed. */
const spentOn = kept('spentCodes', (_: GameServer) => new Set<string>());

function redeem(server: GameServer, id: string, typed: string): number {
  const player = server.accounts.player(id);
  const code = typed.trim().toUpperCase();
  if (!player) return Code.NO_PLAYER;
  if (!code) return Code.GIFT_CODE_EMPTY;
  const gift = Object.hasOwn(gifts, code) ? gifts[code] : undefined;
  if (!gift) return Code.NO_GIFT_CODE;
  // The day number counts from 1970-01-01, so 18262 gives "2020-01-01". Dates in this form sort as
  // text, and both limits are inclusive: SPRING2020 still works on 2020-05-31.
  const today = new Date(server.day * 86_400_000).toISOString().slice(0, 10);
  if (gift.until && today > gift.until) return Code.GIFT_CODE_EXPIRED;
  if (gift.from && today < gift.from) return Code.GIFT_CODE_TOO_EARLY;
  // Comes before the check for spent codes, so whoever redeemed FIRSTBIRD is told of their own
  // use, others that it is spent.
  if (usedBy(player).has(code)) return Code.GIFT_CODE_USED_BEFORE;
  if (spentOn(server).has(code)) return Code.GIFT_CODE_SPENT;
  if (gift.single) spentOn(server).add(code);
  usedBy(player).add(code);
  give(player, gift.rewards);
  return Code.GIFT_CODE_WORKED;
}

/** Redeems codes for gifts. */
export const giftCode: Feature = {
  web: {
    '/gift': ({ query }, server) =>
      redeem(server, query.get('role') ?? '', query.get('code') ?? ''),
  },

  settings: ({ origin }) => ({
    card_url: `${origin}/gift?role=[RoleID]&srv=[SrvID]&code=[CardCode]`,
  }),
};
