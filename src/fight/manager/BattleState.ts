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

/** The units of a side by kind. Plants stand at the index of their cell, with gaps. */
type SideUnits = { [K in UnitKind]?: (Units[K] | null)[] };
type BySide<T> = Partial<Record<MapType, T>>;

/** What is known of the one battle that can run at a time. */
export class BattleState {
  /** The size of a plant's cell. */
  readonly PLANT_WIDTH = 100;
  readonly PLANT_HEIGHT = 105;
  /** The battlefield of players who have chosen none. */
  readonly DEFAULT_MAP_ID = 101;
  /** A press of this length opens a unit's tip. */
  readonly FIGHT_TIPS_MS = 400;
  /** The monster type of the merged boss. */
  readonly SPECIAL_MONSTER_TYPE = UnitType.BOSS;
  /** Between two heartbeats; an answer that takes longer is slow. */
  readonly WIFI_DISABLE_MS = 500;
  /** So many slow answers make a weak network. */
  readonly WIFI_DISABLE_TIME = 4;
  readonly WEB_SOCKET_CERT = 'webSocket/cacert';
  /** The use key of what a battle loads. */
  readonly LOAD_RES_KEY = 'battle';

  dungType: MatchType = MatchType.BATTLE_TYPE_AGAINST;
  dungBid = 0;
  /** The dungeon whose map is loaded, 0 outside battles. */
  dungId = 0;
  /** The battlefield's table in `RiskLevelEData`; not-a-number in modes without one. */
  riskMapDataIndex = Number.NaN;
  riskId = 0;
  /** Server second at which an adventure ends. */
  riskTimeout = 0;
  round = 0;
  bossBid = 0;
  /** This client speaks for all monsters; see also `speaksFor`. */
  selfIsMaster = false;
  /** Milliseconds of the battle. Nobody walks, or loads for the next shot, in a pause or where nobody looks. */
  fightMS = 0;
  isPause = false;
  isEnd = false;
  isWin = false;
  /** The account is lost to this client: it tries no reconnection until the game starts anew. */
  isSwitchAccount = false;
  /** The tutorial forbids merging. */
  stopCompose = false;
  /** The server has announced a battle to come back to. */
  readyInFight = false;
  /** Free cells are taken in the order of their list instead of at random. */
  gridUseSort = false;
  canShowTips = true;
  /** The damage dealt so far. */
  totalHurtVal = 0;
  endRolesData: SC10220['roles'] | null = null;
  /** The end of the battle. The tutorial holds its result back, and so does a map that doesn't stand yet. */
  resultData: SC10220 | null = null;
  fightRoleHeadData: BattleMessage | null = null;
  /** Where the stretch that co-op partners share begins, in pixels along the path. */
  startSharePixel = Number.NaN;
  /** When each sound of a skill was last played. */
  skillPlaySoundDic: Record<string, number> = {};

  _roleReported = false;
  _curMapNode: BattleMap | null = null;
  _quadTree: QuadTree | null = null;
  /** Resources to be loaded before the battle. */
  _fightPreLoad: string[] = [];
  /** This frame's reports: dead monsters, and the uids of called objects that have ended. */
  readonly _deaths: Some<CS10208['mons'][number]>[] = [];
  readonly _endedCalls: number[] = [];
  /** The attacks of counted plants by uid, until they are reported. */
  readonly _atkCount = new Map<number, { realm: number; count: number }>();
  /** What each card has dealt so far, as decimal text. */
  readonly _damages = new Map<Unit, string>();
  _clearRoundDeBuff = false;
  _clearRoundStartMS = 0;
  _preFrameMS = Number.NaN;
  _preSetMaxTime = Number.NaN;
  _preSyncMS = Number.NaN;
  _monsterCount = 0;
  /** Idle full-screen effects by key. */
  _screenEffectPool: Record<string, ClipPlayer[]> = {};
  /** Those that play now, with their keys. */
  readonly _playingScreenEffects = new Map<ClipPlayer, string>();
  _riskPoolNodes: Partial<Record<RiskPrefabType, Node[]>> = {};

  _characters: BySide<FightCharacterData> = {};
  _realm2MapType: Record<number, MapType> = {};
  _mapRoles: BySide<SideUnits> = {};
  /** Own plants that were pushed off their cell, hidden until the server removes them. */
  _tmpSelfPlayRoles: PlayRole[] = [];
  _maps: BySide<Path[]> = {};
  _grids: MapGrid[] = [];
  /** Free cells of the own grid, from 1. */
  _gridIndices: number[] = [];
  _stopAction: BySide<boolean> = {};
  /** The uids of stopped plants. */
  _stopSkillIds: number[] = [];
  _visibleMapRoles: Record<number, Unit[]> = {};

  /** By order, then by side: the last monster and the head. */
  _monsterSortList: BySide<[last: Monster | null, head: Monster | null]>[] = [];
  /** By side, kind of plant and special skill; gear wheels at the index of their cell. */
  _specialSkillScriptRoles: BySide<
    Record<number, Partial<Record<SkillEnum, (PlayRole | null)[]>>>
  > = {};
  readonly _rect1 = new Rect();
  readonly _rect2 = new Rect();
  readonly _colliders: Unit[] = [];
  _effectZOrderDic: Record<string, number> = {};
  _effectZOrder = 0;
  /** By side, cell and effect: the ids of the playing nodes. */
  _gridEffects: BySide<Record<number, Record<string, number[]>>> = {};

  /** Harmful buffs end at once while it is on. */
  get clearRoundDeBuff(): boolean {
    return this._clearRoundDeBuff;
  }

  set clearRoundDeBuff(on: boolean) {
    this._clearRoundDeBuff = on;
    if (on) this._clearRoundStartMS = clock.now;
  }
}
