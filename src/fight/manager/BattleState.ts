import type { ClipPlayer, Node } from '../../../engine';
import { clock, Rect } from '../../../engine';
import type { SkillEnum } from '../../dataEnum/FightSkillEnum';
import { UnitType } from '../../dataEnum/scriptArguments';
import { MatchType } from '../../proto/codes';
import type { CS10208, SC10220, Some } from '../../proto/ProtoMessages';
import type { QuadTree } from '../../util/QuadTree';
import type { MapType, RiskPrefabType } from '../enums';
import type { MapGrid } from '../map/MapGrid';
import type { FightCharacterData } from '../roleData/FightCharacterData';
import type { PlayRole } from '../roles/PlayRole';
import type { BattleMap, BattleMessage, Monster, Path, Unit, UnitKind, Units } from '../types';

/** A side's units by kind. Plants are stored at the index of their cell, with gaps. */
type SideUnits = { [K in UnitKind]?: (Units[K] | null)[] };
type BySide<T> = Partial<Record<MapType, T>>;

/** The state of the current battle; there is only one at a time. */
export class BattleState {
  /** Size of a plant's cell. */
  readonly PLANT_WIDTH = 100;
  readonly PLANT_HEIGHT = 105;
  /** The battlefield for players who haven't chosen one. */
  readonly DEFAULT_MAP_ID = 101;
  /** How long to hold a unit to open its tip. */
  readonly FIGHT_TIPS_MS = 400;
  /** The unit type of the merged boss. */
  readonly SPECIAL_MONSTER_TYPE = UnitType.BOSS;
  /** Ms between two heartbeats; an answer that takes longer counts as slow. */
  readonly WIFI_DISABLE_MS = 500;
  /** Number of slow answers that make a weak connection. */
  readonly WIFI_DISABLE_TIME = 4;
  readonly WEB_SOCKET_CERT = 'webSocket/cacert';
  /** The use key for resources loaded by a battle. */
  readonly LOAD_RES_KEY = 'battle';

  dungType: MatchType = MatchType.BATTLE_TYPE_AGAINST;
  dungBid = 0;
  /** The dungeon whose map is loaded; 0 outside battles. */
  dungId = 0;
  /** The battlefield's table in `RiskLevelEData`; NaN in modes without one. */
  riskMapDataIndex = Number.NaN;
  riskId = 0;
  /** Server time at which an adventure ends, in seconds. */
  riskTimeout = 0;
  round = 0;
  bossBid = 0;
  /** Whether this client reports for all monsters; see also `speaksFor`. */
  selfIsMaster = false;
  /**
   * Battle time in ms. It stands still during a pause and while the game is hidden, and so do all
   * movements and reloads. It is never 0, which stands for a skill that hasn't been used yet.
   */
  fightMS = 1;
  isPause = false;
  isEnd = false;
  isWin = false;
  /** The account has been logged in elsewhere: no reconnection until the game restarts. */
  isSwitchAccount = false;
  /** Whether the tutorial forbids merging. */
  stopCompose = false;
  /** Whether the server has announced a battle to rejoin. */
  readyInFight = false;
  /** Whether free cells are taken in the order of their list rather than at random. */
  gridUseSort = false;
  canShowTips = true;
  /** Damage dealt so far. */
  totalHurtVal = 0;
  endRolesData: SC10220['roles'] | null = null;
  /**
   * The outcome of the battle. It isn't shown while the tutorial holds it back or the map isn't
   * ready yet.
   */
  resultData: SC10220 | null = null;
  fightRoleHeadData: BattleMessage | null = null;
  /** Where the section shared by co-op partners begins, in pixels along the path. */
  startSharePixel = Number.NaN;
  /** When the sound of each skill was last played. */
  skillPlaySoundDic: Record<string, number> = {};

  _roleReported = false;
  _curMapNode: BattleMap | null = null;
  _quadTree: QuadTree | null = null;
  /** Resources to load before the battle. */
  _fightPreLoad: string[] = [];
  /** Reports of this frame: dead monsters, and the uids of summoned objects that have ended. */
  readonly _deaths: Some<CS10208['mons'][number]>[] = [];
  readonly _endedCalls: number[] = [];
  /** Unreported attacks, by uid of the plant. */
  readonly _atkCount = new Map<number, { realm: number; count: number }>();
  /** Damage dealt so far by each card, as decimal text. */
  readonly _damages = new Map<Unit, string>();
  _clearRoundDeBuff = false;
  _clearRoundStartMS = 0;
  _preFrameMS = Number.NaN;
  _preSetMaxTime = Number.NaN;
  _preSyncMS = Number.NaN;
  _monsterCount = 0;
  /** Idle full-screen effects, by key. */
  _screenEffectPool: Record<string, ClipPlayer[]> = {};
  /** Full-screen effects being played, with their keys. */
  readonly _playingScreenEffects = new Map<ClipPlayer, string>();
  _riskPoolNodes: Partial<Record<RiskPrefabType, Node[]>> = {};

  _characters: BySide<FightCharacterData> = {};
  _realm2MapType: Record<number, MapType> = {};
  _mapRoles: BySide<SideUnits> = {};
  /** The player's plants that were pushed off their cell; hidden until the server removes them. */
  _tmpSelfPlayRoles: PlayRole[] = [];
  _maps: BySide<Path[]> = {};
  _grids: MapGrid[] = [];
  /** Free cells in the player's grid, counted from 1. */
  _gridIndices: number[] = [];
  _stopAction: BySide<boolean> = {};
  /** The uids of plants that can't act. */
  _stopSkillIds: number[] = [];
  _visibleMapRoles: Record<number, Unit[]> = {};

  /** By sort order, then by side: the last monster and the first. */
  _monsterSortList: BySide<[last: Monster | null, head: Monster | null]>[] = [];
  /** By side, kind of plant and special skill; gear wheels are stored at the index of their cell. */
  _specialSkillScriptRoles: BySide<
    Record<number, Partial<Record<SkillEnum, (PlayRole | null)[]>>>
  > = {};
  readonly _rect1 = new Rect();
  readonly _rect2 = new Rect();
  readonly _colliders: Unit[] = [];
  _effectZOrderDic: Record<string, number> = {};
  _effectZOrder = 0;
  /** By side, cell and effect: the ids of the nodes being played. */
  _gridEffects: BySide<Record<number, Record<string, number[]>>> = {};

  /** While on, harmful buffs end at once. */
  get clearRoundDeBuff(): boolean {
    return this._clearRoundDeBuff;
  }

  set clearRoundDeBuff(on: boolean) {
    this._clearRoundDeBuff = on;
    if (on) this._clearRoundStartMS = clock.now;
  }
}
