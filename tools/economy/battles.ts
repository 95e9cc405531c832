import { RiskEData } from '../../assets/data/adventure';
import { beginner } from '../../assets/data/computerPlayers';
import { UnionEData } from '../../assets/data/union';
import { Battle } from '../../server/battle/Battle';
import { fightOf } from '../../server/battle/fights';
import { adventure, type Mode, searched } from '../../server/battle/modes';
import { neighboursOf } from '../../server/battle/neighbours';
import { chooseOpponent } from '../../server/battle/opponents';
import { passedOf } from '../../server/battle/progress';
import { settle } from '../../server/battle/rewards';
import type { Audience } from '../../server/battle/Side';
import { dungeonOf, scoreOf } from '../../server/features/events/DungeonWeek';
import type { Player } from '../../server/Player';
import { isOpen } from '../../server/unlocks';
import { CliModIndex } from '../../src/dataEnum/ModEDataEnum';
import { ATTR_RATIO, MatchType } from '../../src/proto/codes';
import { adventureStrength } from '../../src/rules/waves';
import { mean } from '../balance/figures';
import type { Client } from './Client';
import { figures } from './figures';
import { deckStrength } from './strength';

/** A battle granted by the server. */
interface Granted {
  readonly mode: Mode;
  readonly players: readonly Player[];
  /** Against a beginner, who loses. */
  readonly isEasy?: boolean;
}

/** The assumed course of a battle that isn't actually fought. */
interface Course {
  readonly isWon: boolean;
  readonly seconds: number;
  readonly round?: number;
  /** The number killed by each side. */
  readonly bosses?: readonly number[];
  readonly score?: number;
}

/** The time for the search before a battle, its result and the way back. */
const MENUS_MS = 30_000;
/** Players don't enjoy levels that they hardly ever pass. */
const WORTH_TRYING = 0.4;
const ARENA_OPTION = { enter: 1, end: 2 };

const silence: Audience = { now: 0, tellAll() {}, tell() {}, tellOthers() {}, repair() {} };

const between = ([from, to]: readonly [number, number]) => from + Math.random() * (to - from);

/** For both sides. */
const bossesIn = (range: readonly [number, number]) =>
  [range, range].map((each) => Math.round(between(each)));

function winChance(own: number, other: number): number {
  const odds = (own / other) ** figures.edge;
  return odds / (1 + odds);
}

/** Searches for a battle and pays for it. Undefined if the player can't have one. */
function search({ player, server }: Client, type: MatchType): Granted | undefined {
  const mode = searched.get(type);
  const rule = fightOf(server, type);
  if (!mode || !rule || rule.faultOf(player)) return undefined;
  rule.begin?.(player);
  const other = mode.other === 'nobody' ? undefined : chooseOpponent(player, mode);
  const players = other ? [player, other.player] : [player];
  return { mode, players, isEasy: other?.skill === beginner };
}

/** Lets the battle's time pass, then has the server settle it. */
function finish(client: Client, { mode, players }: Granted, course: Course): void {
  const { isWon, seconds, round = 1, bosses = [], score = 0 } = course;
  client.wait(1000 * seconds);
  const battle = new Battle(mode, players, silence, Math.random);
  const [own, other] = battle.sides;
  Object.assign(battle, { time: 1000 * seconds, round, score });
  for (const [i, side] of battle.sides.entries()) side.bosses = bosses[i] ?? 0;
  battle.winners = [isWon ? own : other].filter((side) => side !== undefined);
  settle(battle, players);
  client.ask(10252, { is_in_main: 1 });
  client.wait(MENUS_MS);
}

/** @param isEven ignores the decks */
export function versus(client: Client, isEven = false): boolean {
  const { player } = client;
  const granted = search(client, MatchType.BATTLE_TYPE_AGAINST);
  const [, other] = granted?.players ?? [];
  if (!granted || !other) return false;
  const chance = isEven ? 0.5 : winChance(deckStrength(player), deckStrength(other));
  const isWon = granted.isEasy || Math.random() < chance;
  const seconds = between(figures.versusSeconds);
  const round = Math.ceil(seconds / figures.roundSeconds);
  finish(client, granted, { isWon, seconds, round, bosses: bossesIn(figures.versusBosses) });
  return true;
}

export function coop(client: Client): boolean {
  const granted = search(client, MatchType.BATTLE_TYPE_COORDINATION);
  if (!granted) return false;
  const round = Math.round(between(figures.coopRounds));
  const seconds = round * figures.coopRoundSeconds;
  finish(client, granted, { isWon: false, seconds, round, bosses: bossesIn(figures.coopBosses) });
  return true;
}

/** The next level of the adventure, unless it is too hard. */
export function nextLevel(client: Client): boolean {
  const { player } = client;
  const level = 1 + (passedOf(player).get(MatchType.BATTLE_TYPE_ADVENTURE) ?? 0);
  const row = RiskEData.RiskMainEData?.[level];
  if (!row || !isOpen(player, CliModIndex.RISK) || player.assets.max_score < row.score_lock) {
    return false;
  }
  const chance = winChance(deckStrength(player) * figures.adventureEven, adventureStrength(level));
  if (chance < WORTH_TRYING) return false;
  const isWon = Math.random() < chance;
  const granted = { mode: adventure(level), players: [player] };
  finish(client, granted, { isWon, seconds: figures.adventureSeconds });
  client.ask(15802, { index: level });
  return true;
}

/** Players don't use their own plants there, so half of the battles are won. */
export function arena(client: Client): boolean {
  const id = MatchType.BATTLE_TYPE_COMPETITION;
  client.ask(12204, { id, option: ARENA_OPTION.enter });
  let [plant] = client.ask(12201, { id })?.plants_shows ?? [];
  while (plant) [plant] = client.ask(12202, { bid: plant })?.plants_shows ?? [];
  const granted = search(client, id);
  if (!granted) return false;
  const seconds = between(figures.versusSeconds);
  finish(client, granted, { isWon: Math.random() < 0.5, seconds });
  // Claims all prizes once the run is over.
  client.ask(12204, { id, option: ARENA_OPTION.end });
  return true;
}

/** The union's dungeon: the player does as much damage as neighbours with the same trophies. */
export function dungeon(client: Client): boolean {
  const { player, server } = client;
  const type = dungeonOf(server);
  // Further entries cost diamonds.
  const isFree =
    (client.ask(15725)?.num ?? 0) < (UnionEData.UnionStaticEData?.dung_free_times ?? 0);
  const granted = isFree ? search(client, type) : undefined;
  if (!granted) return false;
  const fighters = neighboursOf(server).filter((each) => scoreOf(each) > 0);
  // Some have lost all their trophies.
  const trophies = mean(fighters.map(({ assets }) => assets.score));
  const perTrophy = mean(fighters.map(scoreOf)) / Math.max(trophies, 1);
  const { ratio = ATTR_RATIO } = UnionEData.UnionDungEData?.[type] ?? {};
  const score = (perTrophy * player.assets.score * ATTR_RATIO) / ratio;
  finish(client, granted, { isWon: false, seconds: figures.dungeonSeconds, score });
  return true;
}
