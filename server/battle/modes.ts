import { RiskLevelEData } from '../../assets/data/adventure';
import { DungEData } from '../../assets/data/dungeons';
import { cast, type MonsterKind } from '../../assets/data/monsters';
import { MatchType } from '../../src/proto/codes';
import type { Card } from '../../src/rules/strength';
import { coopPlan, versusPlan, type WavePlan } from '../../src/rules/waves';

/** What makes one kind of battle differ from another. */
export interface Mode {
  readonly type: MatchType;
  /** Players without an opponent or partner fight alone. */
  readonly players: 1 | 2;
  /** The monsters, by the cards of all players. */
  plan(cards: readonly Card[]): WavePlan<MonsterKind>;
  readonly lives: number;
  /** Both players stand for the same lives, and fight until these are used up. */
  readonly isTogether?: boolean;
  /** Each battle takes one of the day's co-op entries. */
  readonly takesEntry?: boolean;
  /** Bosses swallow the other monsters of their side, while all stand and watch. */
  readonly swallows?: boolean;
  /** The client may stop the clocks. */
  readonly pauses?: boolean;
  /** Rounds are announced with their boss. */
  readonly isSilent?: boolean;
  /** Milliseconds until the battle ends by itself. */
  readonly limit?: number;
  /** The first monster comes so much later. */
  readonly delay?: number;
  /** Row of the adventure level. */
  readonly level?: number;
  /** Row of the battlefield, for modes that have several. */
  readonly map?: number;
}

const CELLS = 15;
const LIVES = 3;
/** Adventure levels lie behind this number among the dungeons. */
const TUTORIAL_LEVELS = 9900;

const versus: Mode = {
  type: MatchType.BATTLE_TYPE_AGAINST,
  players: 2,
  plan: (cards) => versusPlan(cast, cards),
  lives: LIVES,
  swallows: true,
};

const coop: Mode = {
  type: MatchType.BATTLE_TYPE_COORDINATION,
  players: 2,
  plan: () => coopPlan(cast),
  lives: LIVES,
  isTogether: true,
  takesEntry: true,
};

/** Modes for which players look for somebody. */
export const searched: ReadonlyMap<number, Mode> = new Map(
  [versus, coop].map((mode) => [mode.type, mode]),
);

const layoutOf = ({ map }: Mode) => (map === undefined ? undefined : RiskLevelEData[map]);

export const pathsOf = (mode: Mode): number => layoutOf(mode)?.paths.length ?? 1;

/** What the client looks up as the battle's dungeon. */
export const dungeonOf = ({ type, level = 0 }: Mode): number =>
  type === MatchType.BATTLE_TYPE_ADVENTURE1 ? TUTORIAL_LEVELS + level : type;

/** All cells; those of a tutorial in the order in which it fills them. */
export function cellsOf(mode: Mode): number[] {
  const count = layoutOf(mode)?.grids.length ?? CELLS;
  const first = DungEData.DungTutorialEData?.[dungeonOf(mode)]?.grids ?? [];
  const all = Array.from({ length: count }, (_, i) => i + 1);
  return [...first, ...all.filter((cell) => !first.includes(cell))];
}
