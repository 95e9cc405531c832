import type { Player } from '../../Player';
import type { Period } from '../../periods';
import { type Rewards, together } from '../../rewards';
import { sendMail } from '../main/email';

interface Words {
  readonly ch: string;
  readonly en: string;
}

/** What has ended, and with it the chance to claim. */
const endings: Readonly<Record<Period | 'vipCard', Words>> = {
  day: { ch: '这一天结束了。', en: 'The day is over.' },
  week: { ch: '这一周结束了。', en: 'The week is over.' },
  season: { ch: '赛季结束了。', en: 'The season is over.' },
  vipCard: { ch: '你的VIP卡到期了。', en: 'Your VIP card has expired.' },
};

/**
 * Sends unclaimed rewards by mail, merged by kind.
 * @param source where the rewards come from
 */
export function sendUnclaimed(
  player: Player,
  { ch, en }: Words,
  rewards: Rewards,
  ended: keyof typeof endings,
): void {
  const gift = together([rewards]);
  if (gift.length === 0) return;
  const ending = endings[ended];
  sendMail(player, {
    subject: { ch: `${ch}：未领取的奖励`, en: `${en}: unclaimed rewards` },
    content: {
      ch: `${ending.ch}你已达成但未领取的奖励，现已补发。`,
      en: `${ending.en} Here are the rewards you earned but hadn't claimed.`,
    },
    gift,
  });
}
