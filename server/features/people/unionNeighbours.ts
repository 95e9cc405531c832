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

/** The unions founded by neighbours. Their texts are in assets/data/lang/rows/union.ts. */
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

/** How many weeks pass before another neighbour joins them. */
const WEEKS = 2;

/** How long a neighbour thinks about a request. */
const THINKING_MS = 4000;
/** How long a neighbour waits before asking to join. */
const ASKING_MS = 15_000;
/** How many ask at first. After that it is one a day, until the union is lively. */
const FIRST_ASKING = 3;
const LIVELY = 15;

/** Neighbours live in unions, too, which exist before anybody first looks for one. */
export function settledUnions(server: GameServer): Union[] {
  const neighbours = neighboursOf(server);
  const unions = allUnions(server);
  if (unions.some(({ posts }) => neighbours.some(({ id }) => posts.has(id)))) return unions;
  const monday = startOf(server, 'week');
  let next = 0;
  for (const [i, { members, name, ...settings }] of founded.entries()) {
    // Each union has weak and strong members.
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

/** The union's names in all languages. */
export function namesOf({ name }: Union): string[] {
  const texts = unionTexts[neighbourUnion(name).name] ?? [];
  return [name, ...texts].map((each) => each.toLowerCase());
}

const isLedByNeighbour = (server: GameServer, { posts }: Union): boolean =>
  [...posts].some(([id, post]) => {
    const member = post === Post.CHAIRMAN ? server.accounts.player(id) : undefined;
    return !!member && isNeighbour(member);
  });

/** A neighbour who leads a union accepts everybody as long as there is room. */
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

/** Whether it is time for another neighbour to ask to join. */
function attracts({ server }: Player, { posts, applies, welcomed, created }: Union): boolean {
  const days = Math.floor((server.seconds - created) / DAY);
  return posts.size + applies.size < LIVELY && welcomed < FIRST_ASKING + days;
}

/** Some neighbours ask to join a player's union, when the player has time to see it. */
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
      settledUnions(server);
      const free = neighboursOf(server).filter((one) => (unionOf(one) ?? union) === union);
      // The best neighbours are in other unions, so with random members this one would always lag
      // behind. Each asks only once, even if refused.
      const others = free.sort((a, b) => b.assets.score - a.assets.score).slice(union.welcomed++);
      const next = others.find((one) => !faultOfAsking(one, union));
      if (next) apply(next, union);
    }
    awaitNeighbours(player);
  });
}
