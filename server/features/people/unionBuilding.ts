/*
 * Lets members build for their union: a build takes its price from the player, adds experience to
 * the union and rewards the player. The daily counts belong to the player, the experience and
 * level to the union, and buildingOf joins both into one message. That level also decides the
 * bonuses in shared battles.
 */
import { GameEData } from '../../../assets/data/GameEData';
import { UnionEData } from '../../../assets/data/union';
import { MatchType } from '../../../src/proto/codes';
import { SC15723, SC15724 } from '../../../src/proto/ProtoMessages';
import type { Bonus } from '../../bonuses';
import { Code } from '../../Code';
import { did } from '../../deeds';
import type { Player } from '../../Player';
import { keptFor } from '../../periods';
import { give } from '../../rewards';
import { lackOf, payItem } from '../market/payItem';
import { gainExp, membersOf, unionOf } from './unionBooks';
import { catchUp } from './unionGoals';

const kinds = UnionEData.UnionBuildEData ?? {};

/** The battles in which a union's members are stronger. */
const together = new Set<MatchType | undefined>([
  MatchType.BATTLE_TYPE_COORDINATION,
  MatchType.BATTLE_TYPE_CHAIN,
  MatchType.BATTLE_TYPE_LIFE,
]);

/** How many times the player has built today, by kind. Changing the union doesn't reset this. */
const timesOf = keptFor('day', 'unionBuilds', () => ({ builds: new Map<number, number>() }));

export function buildingOf(player: Player): SC15723 {
  const union = unionOf(player);
  if (!union) return SC15723.of({ lev: 0, exp: 0, build_list: [] });
  // This can add experience and raise the level, so it must run before either is read.
  catchUp(player.server, union);
  const { builds } = timesOf(player);
  // Neighbours add fractions of experience: one of them brings 15 a day, so 0.625 after an hour,
  // which is shown as 0.
  return SC15723.of({
    lev: union.level,
    exp: Math.floor(union.exp),
    build_list: Object.keys(kinds).map((id) => ({
      id: Number(id),
      times: builds.get(Number(id)) ?? 0,
    })),
  });
}

/** Only the client knows whether the video was watched. */
export function build(player: Player, id: number): SC15724 {
  const answer = (code: Code) => SC15724.of({ code });
  const kind = kinds[id];
  const union = unionOf(player);
  if (!kind) return answer(Code.UNKNOWN);
  if (!union) return answer(Code.NO_UNION);
  const { builds } = timesOf(player);
  const times = builds.get(id) ?? 0;
  // With a limit of 3, counts 0, 1 and 2 pass and 3 is refused.
  if (times >= kind.times) return answer(Code.NO_BUILDS_LEFT);
  const [price] = kind.cost;
  // A kind without a price is free. Paying is the last step that can refuse.
  if (price && !payItem(player, ...price)) return answer(lackOf(price[0]));
  // Must come before the members are told, because the builder's own message reads this count.
  builds.set(id, times + 1);
  gainExp(union, kind.exp);
  // Each member needs a separate message, since the counts differ by player.
  for (const member of membersOf(player.server, union)) member.send(buildingOf(member));
  give(player, kind.gain);
  did(player, { kind: 'build', build: id });
  return answer(Code.DONE);
}

/** The bonuses apply where members fight side by side. */
export function unionBonuses(player: Player, battle?: MatchType): Bonus[] {
  if (!together.has(battle)) return [];
  // Players without a union look up level 0; without a row for it, they get no bonuses.
  const { attr = [] } = UnionEData.UnionLevEData?.[unionOf(player)?.level ?? 0] ?? {};
  return attr.map(([shown = 0, value = 0]) => [GameEData.AttachAttr?.[shown]?.attr ?? 0, value]);
}
