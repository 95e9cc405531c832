/*
 * Sells two cards that run out, for money, and emojis for good, for an in-game price. The month
 * card pays some diamonds at once and the rest day by day: sendAllowance runs when the player
 * enters, on a new day and before a new month card starts, and mails whatever is due since the
 * last paid day. Changes to a card arrive as deeds, which update the client and send a farewell
 * when a card ends.
 */
import { ShopEData } from '../../../assets/data/shop';
import { ChargeType } from '../../../src/dataEnum/ChargeEnum';
import { CliModIndex as Mod } from '../../../src/dataEnum/ModEDataEnum';
import { SC10706, SC10707, SC11303 } from '../../../src/proto/ProtoMessages';
import { Code } from '../../Code';
import type { Charge } from '../../charges';
import type { Feature } from '../../Feature';
import { kept } from '../../kept';
import type { Player } from '../../Player';
import {
  addCard,
  type Card,
  endOfCard,
  gainEmojis,
  hasMonthCard,
  ownsEmojis,
  watchCards,
} from '../../privileges';
import { DAY } from '../../time';
import { isOpen } from '../../unlocks';
import { type Letter, sendMail } from '../main/email';
import { payItem } from './payItem';

const DIAMOND = 1;
/** The month card's diamonds, at once and per day. */
const [AT_ONCE, A_DAY] = [300, 20];

const monthCard: Charge = {
  id: 'monthCard',
  feature: Mod.SHOPHIGH,
  pos: 1,
  type: ChargeType.MonthCard,
  price: 30,
  name: 'charge_name_1',
  desc: 'charge_desc1',
  icons: [10501],
  gives: [[DIAMOND, AT_ONCE]],
  // Refuses a second month card while one is valid, so two never overlap. The VIP card has no such
  // check.
  isSold: (player) => !hasMonthCard(player),
  deliver(player) {
    // The last card may still owe some days.
    sendAllowance(player);
    // Both this and the payment above come before addCard. Afterwards endOfCard would speak for
    // the new card, and days without a card would be paid as well.
    allowanceOf(player).day = player.day;
    addCard(player, 'month');
  },
};

const vipCard: Charge = {
  id: 'vipCard',
  feature: Mod.SHOPHIGH,
  pos: 2,
  type: ChargeType.VipCard,
  price: 45,
  name: 'charge_name_2',
  desc: 'charge_desc2',
  icons: [10502],
  gives: [],
  deliver: (player) => addCard(player, 'vip'),
};

/** The last day whose diamonds have been paid. */
const allowanceOf = kept('monthCard', (player: Player) => ({ day: player.day }));

/** Pays for each midnight on which the card was valid. Missed days come in a single mail. */
function sendAllowance(player: Player): void {
  // This is the kept object itself, so the loop below moves the stored day forward. Days without a
  // card are passed over too, and a second call on the same day finds nothing to pay.
  const last = allowanceOf(player);
  const { day, midnight } = player.server;
  let days = 0;
  while (last.day < day) {
    last.day++;
    // Here midnight is the one that ends today. With day 10 and last paid day 7, the loop looks at
    // the starts of days 8, 9 and 10, which lie 3, 2 and 1 days before it. A card that ends during
    // day 9 pays for 8 and 9, so 40 diamonds.
    const begins = midnight - (day - last.day + 1) * DAY;
    if (begins <= endOfCard(player, 'month')) days++;
  }
  if (days === 0) return;
  sendMail(player, {
    subject: { ch: '月卡', en: 'Monthly card' },
    content:
      days === 1
        ? { ch: '今天的钻石到了！', en: "Here are today's diamonds!" }
        : { ch: `你${days}天的钻石都到了！`, en: `Here are your diamonds for ${days} days!` },
    gift: [[DIAMOND, A_DAY * days]],
  });
}

/**
 * A timeout of 0 tells the client that there is no valid card.
 */
const tellMonthCard = (player: Player) =>
  player.send(
    SC11303.of({ month_card_timeout: hasMonthCard(player) ? endOfCard(player, 'month') : 0 }),
  );

/** Tells players why their privileges are gone. */
const farewells: Record<Card, Letter> = {
  month: {
    subject: { ch: '月卡到期了', en: 'Your monthly card has expired' },
    content: { ch: '月卡的钻石已全部送达。', en: 'All of its diamonds have been sent to you.' },
  },
  vip: {
    subject: { ch: 'VIP卡到期了', en: 'Your VIP card has expired' },
    content: {
      ch: '赛季奖励不再双份，商店刷新次数也恢复原样。',
      en: 'Season rewards are no longer doubled, and the shop has its usual refreshes.',
    },
  },
};

function buyEmojis(player: Player): number {
  const [[item, amount] = [0, 0]] = ShopEData.ShopStaticEData?.buy_emoji_cost ?? [];
  if (!isOpen(player, Mod.SHOPHIGH)) return Code.NOT_OPEN;
  if (ownsEmojis(player)) return Code.BOUGHT_ALL;
  // Paying comes last, so a closed shop or emojis already owned cost nothing.
  if (!payItem(player, Number(item), amount)) return Code.TOO_FEW_DIAMONDS;
  gainEmojis(player);
  player.send(SC10707.of({ is_buy: 1 }));
  return Code.BOUGHT;
}

/** Limited-time cards, and emojis that are bought once. */
export const cards: Feature = {
  charges: [monthCard, vipCard],

  enter(player) {
    watchCards(player);
    tellMonthCard(player);
    sendAllowance(player);
    // The client takes any message of this kind as a purchase.
    if (ownsEmojis(player)) player.send(SC10707.of({ is_buy: 1 }));
  },

  newDay: sendAllowance,

  // Runs both when a card begins and when it ends. The month card's timeout is sent in either
  // case, the farewell just at the end.
  hears(player, deed) {
    if (deed.kind !== 'card') return;
    if (deed.card === 'month') tellMonthCard(player);
    if (!deed.begins) sendMail(player, farewells[deed.card]);
  },

  requests: { 10706: (player) => SC10706.of({ code: buyEmojis(player) }) },
};
