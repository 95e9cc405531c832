import type { Player } from '../../Player';
import type { Rewards } from '../../rewards';
import { sendMail } from '../main/email';

/** Where the rewards come from. */
interface Source {
  readonly ch: string;
  readonly en: string;
}

/** What was reached in a season and not claimed comes by mail, each kind of thing once. */
export function sendUnclaimed(player: Player, { ch, en }: Source, rewards: Rewards): void {
  const counts = new Map<number, number>();
  for (const [item, count] of rewards) counts.set(item, (counts.get(item) ?? 0) + count);
  if (counts.size === 0) return;
  sendMail(player, {
    subject: { ch: `${ch}：未领取的奖励`, en: `${en}: what you left there` },
    content: {
      ch: '赛季结束了。你已达成但还没领取的奖励都在这里。',
      en: 'The season is over. Here is all that you had reached and not claimed yet.',
    },
    gift: [...counts],
  });
}
