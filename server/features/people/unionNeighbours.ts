import { unionTexts } from '../../../assets/data/lang/rows/union';
import { CliModIndex } from '../../../src/dataEnum/ModEDataEnum';
import { neighbourUnion } from '../../../src/dataEnum/neighbourUnion';
import { lobbyOf } from '../../battle/Lobby';
import { isNeighbour, neighboursOf } from '../../battle/neighbours';
import type { GameServer } from '../../GameServer';
import type { Player } from '../../Player';
import { startOf } from '../../periods';
import { DAY } from '../../time';
import { isOpen } from '../../unlocks';
import { allUnions, found, isFull, Post, postOf, type Union, unionOf } from './unionBooks';
import { answerApplicant, apply, faultOfAsking } from './unionMembers';

/** The first logo; the others follow it. */
const LOGO = 10_001;

/** What the neighbours have founded. Its texts stand in assets/data/lang/rows/union.ts. */
const founded = [
  { name: 'Busy Bees', members: 14, minLevel: 1 },
  { name: 'Slow Snails', members: 9, minLevel: 1 },
  { name: 'Hedge Club', members: 18, minLevel: 5, isAudited: true },
  { name: 'Ladybugs', members: 12, minLevel: 1 },
  { name: 'Night Owls', members: 16, minLevel: 3, isAudited: true },
  { name: 'Frog Pond', members: 11, minLevel: 1 },
  { name: 'Early Birds', members: 13, minLevel: 4 },
  { name: 'Quick Foxes', members: 17, minLevel: 8, isAudited: true },
  { name: 'Butterflies', members: 8, minLevel: 1 },
  { name: 'Brown Bears', members: 15, minLevel: 6 },
];

/** So many pass until another one joins them. */
const WEEKS = 2;

/** So long a neighbour thinks about a request. */
const THINKING_MS = 4000;
/** So long he waits before he asks for a place. */
const ASKING_MS = 15_000;
/** So many ask at once, then another one each day, until it is a lively union. */
const FIRST_ASKING = 3;
const LIVELY = 15;

/** Neighbours live in unions, too, and are there before somebody first looks for one. */
export function settledUnions(server: GameServer): Union[] {
  const neighbours = neighboursOf(server);
  const unions = allUnions(server);
  if (unions.some(({ posts }) => neighbours.some(({ id }) => posts.has(id)))) return unions;
  const monday = startOf(server, 'week');
  let next = 0;
  for (const [i, { members, name, ...settings }] of founded.entries()) {
    // Weak and strong ones live side by side.
    const people = neighbours.filter((_, n) => n % founded.length === i).slice(-members);
    const [chairman, deputy, ...others] = people.toReversed();
    if (!chairman || !deputy || unions.some((union) => union.name === name)) continue;
    const wish = { icon: LOGO + next++, desc: '', isAudited: false, ...settings };
    const union = found(chairman, name, wish, monday - members * WEEKS * 7 * DAY);
    union.worked = monday;
    union.posts.set(deputy.id, Post.DEPUTY);
    for (const { id } of others) union.posts.set(id, Post.MEMBER);
    union.level = 1 + (i % 4);
  }
  return allUnions(server);
}

/** As players read it: each in his language. */
export function namesOf({ name }: Union): string[] {
  const texts = unionTexts[neighbourUnion(name).name] ?? [];
  return [name, ...texts].map((each) => each.toLowerCase());
}

const isLedByNeighbour = (server: GameServer, { posts }: Union): boolean =>
  [...posts].some(([id, post]) => {
    const member = post === Post.CHAIRMAN ? server.accounts.player(id) : undefined;
    return !!member && isNeighbour(member);
  });

/** A neighbour who leads a union lets everybody in for whom there is room. */
export function awaitAnswers(player: Player): void {
  const { server } = player;
  const asked = allUnions(server).filter((union) => union.applies.has(player.id));
  for (const { id } of asked) {
    server.time.after(THINKING_MS, () => {
      const union = allUnions(server).find((one) => one.id === id);
      if (union && isLedByNeighbour(server, union)) answerApplicant(union, player, !isFull(union));
    });
  }
}

/** Whether another neighbour would like to live there by now. */
function attracts({ server }: Player, { posts, applies, welcomed, created }: Union): boolean {
  const days = Math.floor((server.seconds - created) / DAY);
  return posts.size + applies.size < LIVELY && welcomed < FIRST_ASKING + days;
}

/** Some neighbours want to live in a union that a player leads, when he has time to see it. */
export function awaitNeighbours(player: Player): void {
  const { server } = player;
  const led = () => {
    const union = unionOf(player);
    const isLed = !!union && postOf(union, player) === Post.CHAIRMAN;
    return isLed && attracts(player, union) ? union : undefined;
  };
  if (isNeighbour(player) || !led()) return;
  server.time.after(ASKING_MS, () => {
    const union = led();
    if (!union || !player.connection || !isOpen(player, CliModIndex.UNION)) return;
    if (!lobbyOf(server).seatOf(player)) {
      const free = settledUnions(server) && neighboursOf(server);
      // The best ones live in other unions: with just anybody, this one would stay behind all of them.
      const [neighbour] = free
        .filter((one) => !faultOfAsking(one, union))
        .sort((a, b) => b.assets.score - a.assets.score);
      union.welcomed++;
      if (neighbour) apply(neighbour, union);
    }
    awaitNeighbours(player);
  });
}
