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

/** What distinguishes kinds of battles, apart from what clients know: see `battleKinds`. */
export interface Mode {
  readonly type: MatchType;
  /** The monsters, given the cards of all players. */
  plan(cards: readonly Card[]): WavePlan<MonsterKind>;
  readonly lives: number;
  /**
   * Who fights with or against the player: nobody; somebody with the same search, or else a player
   * controlled by the server; always one of those; or only a certain friend.
   */
  readonly other: 'nobody' | 'anybody' | 'neighbour' | 'friend';
  /** The neighbour is a beginner. */
  readonly isEasy?: boolean;
  /** The first two plants are equal, so that they can be merged. */
  readonly beginsWithPair?: boolean;
  /**
   * Players read as slowly as they like: the round lasts until they have merged two plants, monsters
   * never take the last life, and the battle waits longer for players who are called away.
   */
  readonly isLesson?: boolean;
  /** Bosses swallow the other monsters on their side, while everybody watches. */
  readonly swallows?: boolean;
  /** The client may stop the clocks. */
  readonly pauses?: boolean;
  /** Rounds aren't announced. */
  readonly isSilent?: boolean;
  /** Milliseconds until the battle ends by itself. */
  readonly limit?: number;
  /** How much later the first monster appears. */
  readonly delay?: number;
  /** The row of the adventure level. */
  readonly level?: number;
  /** The row of the battlefield, for modes with several. */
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

/** For friends who have met in a room. */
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

/**
 * Players who do only what they are shown have about five plants, which must still be enough
 * against the first boss.
 */
const EASE = 0.8;
const [newcomer] = cast.kinds;
const [gobbo] = cast.bosses;
const easyBoss = gobbo && { ...gobbo, hp: gobbo.hp * 0.6 };
/** Exists only to bring energy, so that the player can do something about the boss. */
const escort = newcomer && { ...newcomer, size: 2, hp: 0.25, energy: 0.5 };

/** A short battle for new players. It ends when all monsters are gone, and nobody has lost. */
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

/** Each round ends with the boss shown on the map. */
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

/** The modes that a player can search for. */
export const searched: ReadonlyMap<number, Mode> = new Map(
  [
    versus,
    coop,
    { ...versus, type: MatchType.BATTLE_TYPE_COMPETITION },
    // Announcements would bring back what the first chapter hides.
    { ...tutorial, isSilent: true, isLesson: true, delay: 8000, plan: lesson(30_000) },
    {
      ...tutorial,
      type: MatchType.BATTLE_TYPE_TUTORIAL_A2,
      isLesson: true,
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

/** How long the last round's monsters may take, however much the plants slow them down. */
const LAST_WALK_MS = 150_000;

/** An adventure level, or the tutorial's, which has no clock. */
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

/** All cells, in a tutorial in the order in which it fills them. */
export function cellsOf(mode: Mode): number[] {
  const count = layoutOf(mode)?.grids.length ?? GRID_CELLS;
  const first = DungEData.DungTutorialEData?.[dungeonOf(mode)]?.grids ?? [];
  const all = Array.from({ length: count }, (_, i) => i + 1);
  return [...first, ...all.filter((cell) => !first.includes(cell))];
}
