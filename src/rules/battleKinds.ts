import { MatchType } from '../proto/codes';

/** Of data rows that name several effects, which ones count. */
export enum FightTypeResEnum {
  COMMON = 0,
  PVP = 1,
  PVE = 2,
}

/** What ends before has hardly begun: it counts less, or not at all. Else two accounts would give up by turns. */
export const HARDLY_BEGUN_MS = 30_000;

/** Why a victory brings less, or nothing. A result's `extra` names it as its number of wins. */
export enum Slight {
  TOO_SOON = 0,
  /** The player has beaten the same person today. */
  REPEATED = -1,
}

/** What client and server must know of a kind of battle. */
export interface BattleKind {
  /**
   * Against somebody; beside somebody on joining paths, for the same lives; a level with paths and cells of
   * its own; such a one where damage counts. Each has its map, its rules and its result.
   */
  readonly form: 'versus' | 'coop' | 'level' | 'dungeon';
  readonly values: FightTypeResEnum;
  /** What its end brings; nothing among friends. */
  readonly pays?: 'trophies' | 'wins' | 'cards' | 'levels' | 'score';
  /** It stands in the players' records. */
  readonly isNoted?: boolean;
  readonly isTutorial?: boolean;
  /** Both players have the same deck. */
  readonly isMirror?: boolean;
  /** All monsters share each hit. */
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

/** Against somebody, for nothing. */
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

/** A server may be newer than its clients: what they don't know, they take for a battle among friends. */
export const kindOf = (type: MatchType): BattleKind => battleKinds[type] ?? friendly;
