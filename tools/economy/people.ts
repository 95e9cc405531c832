import { UnionEData } from '../../assets/data/union';
import { unionOf } from '../../server/features/people/unionBooks';
import type { Client } from './Client';

const FRIENDS = 10;
const GOLD_BUILD = 2;
/** How much gold a player has before donating to the union. */
const ENOUGH_GOLD = 1500;
const goals = Object.keys(UnionEData.UnionTargetEData ?? {}).map(Number);

/** Exchanges hearts. */
export function friends(client: Client): void {
  client.ask(11415);
  const { friends = [] } = client.ask(11400) ?? {};
  if (friends.length >= FRIENDS) return;
  client.ask(11401);
  client.ask(11406);
}

/** Joins a union and contributes to it. */
export function union(client: Client): void {
  const { player } = client;
  if (!unionOf(player)) {
    const open = client.ask(15700)?.list.find(({ lev_limit }) => lev_limit <= player.level);
    if (open) client.ask(15703, { id: open.id });
    return;
  }
  if (player.assets.gold > ENOUGH_GOLD) client.ask(15724, { id: GOLD_BUILD });
  for (const id of goals) client.ask(15708, { id });
}
