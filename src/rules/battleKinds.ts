import { MatchType } from '../proto/codes';

/** Which of several effects listed in a data row apply. */
export enum FightTypeResEnum {
  COMMON = 0,
  PVP = 1,
  PVE = 2,
}

/**
 * Battles that end earlier count for less, or not at all. Otherwise, two accounts could take turns
 * giving up.
 */
export const HARDLY_BEGUN_MS = 30_000;

/** Sent in a result's `extra` as the number of wins if the victory came too soon to count in full. */
export const TOO_SOON = 0;

/** What client and server need to know about a kind of battle. */
export interface BattleKind {
  /**
   * Against an opponent; with a partner on joining paths, sharing their lives; a level with its own
   * paths and cells; or such a level where damage is what counts. Each has its own map, rules and
   * result.
   */
  readonly form: 'versus' | 'coop' | 'level' | 'dungeon';
  readonly values: FightTypeResEnum;
  /** What the result earns; undefined for friendly battles. */
  readonly pays?: 'trophies' | 'wins' | 'cards' | 'levels' | 'score';
  /** Whether it appears in the players' battle records. */
  readonly isNoted?: boolean;
  readonly isTutorial?: boolean;
  /** Whether both players have the same deck. */
  readonly isMirror?: boolean;
  /** Whether all monsters share each hit. */
  readonly sharesHits?: boolean;
}

const versus: BattleKind = {
  form: 'versus',
  values: FightTypeResEnum.PVP,
  pays: 'trophies',
  isNoted: true,
};

const coop: BattleKind = {
  form: 'coop',
  values: FightTypeResEnum.PVE,
  pays: 'cards',
  isNoted: true,
};

/** Against an opponent, with nothing at stake. */
const friendly: BattleKind = { form: 'versus', values: FightTypeResEnum.COMMON };

const tutorial: BattleKind = { ...friendly, pays: 'levels', isTutorial: true };
const level: BattleKind = { form: 'level', values: FightTypeResEnum.COMMON, pays: 'levels' };
const dungeon: BattleKind = { form: 'dungeon', values: FightTypeResEnum.COMMON, pays: 'score' };

export const battleKinds: Readonly<Record<MatchType, BattleKind>> = {
  [MatchType.BATTLE_TYPE_AGAINST]: versus,
  [MatchType.BATTLE_TYPE_COORDINATION]: coop,
  [MatchType.BATTLE_TYPE_COMPETITION]: { ...friendly, pays: 'wins', isNoted: true },
  [MatchType.BATTLE_TYPE_TUTORIAL_A1]: tutorial,
  [MatchType.BATTLE_TYPE_TUTORIAL_A2]: tutorial,
  [MatchType.BATTLE_TYPE_TUTORIAL_A3]: tutorial,
  [MatchType.BATTLE_TYPE_TUTORIAL_C1]: { ...tutorial, form: 'coop' },
  [MatchType.BATTLE_TYPE_ROOM_AGAINST]: friendly,
  [MatchType.BATTLE_TYPE_MIRROR_IMAGE]: { ...friendly, isMirror: true },
  [MatchType.BATTLE_TYPE_ADVENTURE]: level,
  [MatchType.BATTLE_TYPE_CHAIN]: { ...dungeon, sharesHits: true },
  [MatchType.BATTLE_TYPE_LIFE]: dungeon,
  [MatchType.BATTLE_TYPE_TEST]: friendly,
  [MatchType.BATTLE_TYPE_ADVENTURE1]: { ...level, isTutorial: true },
};

/** A server may be newer than its clients: kinds they don't know are treated as friendly battles. */
export const kindOf = (type: MatchType): BattleKind => battleKinds[type] ?? friendly;
