import { RiskEData, RiskLevelEData } from '../../assets/data/adventure';
import { battlefieldOf } from '../../assets/data/battlefields';
import { DungEData, TUTORIAL_LEVELS } from '../../assets/data/dungeons';
import { cast, type MonsterKind } from '../../assets/data/monsters';
import { UnionEData } from '../../assets/data/union';
import { GRID_CELLS } from '../../src/dataEnum/gridCells';
import { MatchType } from '../../src/proto/codes';
import type { Card } from '../../src/rules/strength';
import { adventureTempo } from '../../src/rules/tempo';
import {
  ADVENTURE_ROUNDS,
  adventurePlan,
  coopPlan,
  versusPlan,
  type WavePlan,
} from '../../src/rules/waves';

/** What makes one kind of battle differ from another, beside what clients know: see `battleKinds`. */
export interface Mode {
  readonly type: MatchType;
  /** The monsters, by the cards of all players. */
  plan(cards: readonly Card[]): WavePlan<MonsterKind>;
  readonly lives: number;
  /**
   * Who fights beside or against the player: nobody, somebody who looks for the same, or else one of the
   * server's; always one of the server's; only a certain friend.
   */
  readonly other: 'nobody' | 'anybody' | 'neighbour' | 'friend';
  /** The neighbour is a beginner. */
  readonly isEasy?: boolean;
  /** The first two plants are equal, so that they can be merged. */
  readonly beginsWithPair?: boolean;
  /** Monsters keep coming, and take no last life, until the player has merged two plants. */
  readonly teachesMerge?: boolean;
  /** Bosses swallow the other monsters of their side, while all stand and watch. */
  readonly swallows?: boolean;
  /** The client may stop the clocks. */
  readonly pauses?: boolean;
  /** Rounds aren't announced. */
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

const LIVES = 3;

const versus: Mode = {
  type: MatchType.BATTLE_TYPE_AGAINST,
  plan: (cards) => versusPlan(cast, cards),
  lives: LIVES,
  other: 'anybody',
  swallows: true,
};

const coop: Mode = {
  type: MatchType.BATTLE_TYPE_COORDINATION,
  plan: (cards) => coopPlan(cast, cards),
  lives: LIVES,
  other: 'anybody',
};

/** Friends who have met in a room. */
export const friendly: Mode = {
  ...versus,
  type: MatchType.BATTLE_TYPE_ROOM_AGAINST,
  other: 'friend',
};

const tutorial: Mode = {
  ...versus,
  type: MatchType.BATTLE_TYPE_TUTORIAL_A1,
  other: 'neighbour',
  isEasy: true,
  beginsWithPair: true,
  pauses: true,
};

/** Who does no more than he is shown has some five plants: they are to keep the first boss out, too. */
const EASE = 0.8;
const [newcomer] = cast.kinds;
const [gobbo] = cast.bosses;
const easyBoss = gobbo && { ...gobbo, hp: gobbo.hp * 0.6 };
/** It only brings energy, so that there is something to do about the boss. */
const escort = newcomer && { ...newcomer, size: 2, hp: 0.25, energy: 0.5 };

/** A short battle for newcomers. It ends when all monsters are gone, and then nobody has lost. */
const lesson =
  (round: number, boss?: MonsterKind): Mode['plan'] =>
  (cards) => {
    const plan = versusPlan(cast, cards);
    return {
      tempo: { ...plan.tempo, round, haste: boss && plan.tempo.haste },
      strength: plan.strength * EASE,
      rounds: 1,
      kindsOf: () => cast.kinds.slice(0, 1),
      bossOf: () => boss,
      escort: boss && escort,
    };
  };

/** Each round ends with the boss that the map shows. */
const dungeon = (type: MatchType): Mode => ({
  ...versus,
  type,
  plan(cards) {
    const { icon } = UnionEData.UnionDungEData?.[type] ?? {};
    const boss = [...cast.bosses, ...cast.giants].find(({ bid }) => String(bid) === icon);
    return { ...versusPlan(cast, cards), bossOf: () => boss };
  },
  other: 'nobody',
  pauses: true,
  isSilent: true,
  limit: 180_000,
  map: 1,
});

/** Modes that a player can look for. */
export const searched: ReadonlyMap<number, Mode> = new Map(
  [
    versus,
    coop,
    { ...versus, type: MatchType.BATTLE_TYPE_COMPETITION },
    // Announcements bring back what the first chapter hides.
    { ...tutorial, isSilent: true, teachesMerge: true, delay: 8000, plan: lesson(30_000) },
    {
      ...tutorial,
      type: MatchType.BATTLE_TYPE_TUTORIAL_A2,
      delay: 5000,
      plan: lesson(45_000, easyBoss),
    },
    { ...tutorial, type: MatchType.BATTLE_TYPE_TUTORIAL_A3 },
    {
      ...tutorial,
      ...coop,
      type: MatchType.BATTLE_TYPE_TUTORIAL_C1,
      other: 'neighbour' as const,
      swallows: false,
    },
    {
      ...versus,
      type: MatchType.BATTLE_TYPE_MIRROR_IMAGE,
      delay: 4000,
    },
    dungeon(MatchType.BATTLE_TYPE_CHAIN),
    dungeon(MatchType.BATTLE_TYPE_LIFE),
  ].map((mode) => [mode.type, mode]),
);

/** So long the monsters of the last round may take, however much plants slow them. */
const LAST_WALK_MS = 150_000;

/** A level of the adventure, or the tutorial's, which has no clock. */
export function adventure(level: number, isTutorial = false): Mode {
  const { round, entrance } = adventureTempo;
  return {
    type: isTutorial ? MatchType.BATTLE_TYPE_ADVENTURE1 : MatchType.BATTLE_TYPE_ADVENTURE,
    plan: (cards) => adventurePlan(cast, level, cards),
    lives: RiskEData.RiskMainEData?.[level]?.hp_max ?? LIVES,
    other: 'nobody',
    swallows: true,
    pauses: true,
    beginsWithPair: isTutorial,
    limit: isTutorial ? undefined : ADVENTURE_ROUNDS * (round + entrance) + LAST_WALK_MS,
    level,
    map: battlefieldOf(level),
  };
}

const layoutOf = ({ map }: Mode) => (map === undefined ? undefined : RiskLevelEData[map]);

export const pathsOf = (mode: Mode): number => layoutOf(mode)?.paths.length ?? 1;

/** What the client looks up as the battle's dungeon. */
export const dungeonOf = ({ type, level = 0 }: Mode): number =>
  type === MatchType.BATTLE_TYPE_ADVENTURE1 ? TUTORIAL_LEVELS + level : type;

/** All cells; those of a tutorial in the order in which it fills them. */
export function cellsOf(mode: Mode): number[] {
  const count = layoutOf(mode)?.grids.length ?? GRID_CELLS;
  const first = DungEData.DungTutorialEData?.[dungeonOf(mode)]?.grids ?? [];
  const all = Array.from({ length: count }, (_, i) => i + 1);
  return [...first, ...all.filter((cell) => !first.includes(cell))];
}
