import { type ComponentClass, canvas, resources, screen } from '../../../engine';
import { EventMgr } from '../../core/EventMgr';
import { resLoader } from '../../core/resLoader';
import type { MatchType } from '../../proto/codes';
import { battleViews, UICF } from '../../ui/UICF';
import { UIID } from '../../ui/UIID';
import { uiManager } from '../../ui/uiManager';
import { GameEvent } from '../../util/GameEvent';
import { gameUtil } from '../../util/gameUtil';
import { pool } from '../../util/Pool';
import { PoolType } from '../../util/PoolType';
import { prefabPool } from '../../util/PrefabPool';
import { QuadTree } from '../../util/QuadTree';
import { whenDrawn } from '../../util/whenDrawn';
import { assetsMgr } from '../AssetMgr';
import { FightResType, MapType, SIDES } from '../enums';
import { BOSS_MARK } from '../looks/BossMark';
import { MapGuildNode } from '../map/MapGuildNode';
import { MapPVENode } from '../map/MapPVENode';
import { MapPVPNode } from '../map/MapPVPNode';
import { MapRiskNode } from '../map/MapRiskNode';
import { FightCharacterData } from '../roleData/FightCharacterData';
import { LevRole } from '../roles/LevRole';
import { MonsterRole } from '../roles/MonsterRole';
import { PlayRole } from '../roles/PlayRole';
import { TargetLevRole } from '../roles/TargetLevRole';
import type { BattleMap, BattleMessage, SideEntry } from '../types';

/** Registers a side from its entry in the message that starts the battle. */
export function addCharacter(entry: SideEntry): void {
  const side = assetsMgr.getMapTypeById(entry.role_id);
  pool.put(assetsMgr._characters[side]);
  const character = pool.get(PoolType.TYPE_CHARACTER, FightCharacterData);
  assetsMgr._characters[side] = character;
  assetsMgr._realm2MapType[entry.realm] = side;
  character.mapType = side;
  character.parse(entry);
  if (side === MapType.MAP_SELF) {
    character.readRandomPlants(entry.random_plants);
    assetsMgr.selfIsMaster = entry.is_master > 0;
  }
  assetsMgr.getMapNode()?.noticeRefresh(side, true);
}

/** Called during matchmaking: loads the parts for this kind of battle and creates the first units. */
export function prepareBattle(type: MatchType): void {
  fetchPictures(type);
  const urls = [...partsOf(type), ...assetsMgr.getPreLoadingURL()];
  resLoader.loadArray(urls, () => {
    const map = [assetsMgr.getMapURL(type), assetsMgr.getMapCls(type), 1] as const;
    for (const [path, unit, count] of [map, ...FIRST_UNITS]) {
      // One per frame, so that the overlay keeps moving.
      for (let made = 1; made <= count; made++) {
        gameUtil.addPriorityLaterCallback(1, () => {
          if (!assetsMgr.getMapNode()) prefabPool.init(path, made, unit);
        });
      }
    }
  });
}

/** Loads pictures in the background, along with the tip for a plant that is held. */
function fetchPictures(type: MatchType): void {
  resources.load(battleViews[UIID.UIPlantTip].prefab, 'prefab');
  for (const folder of PICTURES) resources.loadFolder(folder, 'frame');
  assetsMgr.fetchDefaultMap(type);
  if (assetsMgr.checkIsRiskType(type)) resources.loadFolder('fight/riskbgs');
}

/** The prefabs needed in every battle of this kind, as far as they exist. */
function partsOf(type: MatchType): string[] {
  const result = UICF[assetsMgr.getResultView(type)].prefab;
  const flag = 'fight/prefabs/monsterCount';
  const parts = [assetsMgr.getMapURL(type), flag, 'fight/prefabs/hp', result];
  return parts.filter((path) => resources.known(path, 'prefab'));
}

/** Loads and builds the map, then calls back. `first`: shows the loading view. */
export function preLoadMap(message: BattleMessage, first: boolean, ready: () => void): void {
  const isLevel = assetsMgr.canUseMapBid(message.type);
  assetsMgr.riskMapDataIndex = isLevel ? message.map_bid : Number.NaN;
  if (isLevel) assetsMgr.riskId = message.risk_id;
  fetchPictures(message.type);
  assetsMgr._fightPreLoad.push(...partsOf(message.type));
  assetsMgr.getPreLoadingURL(assetsMgr._fightPreLoad);
  assetsMgr.setMapSpriteFrames(true);
  assetsMgr.startLoadRes(!first, () => {
    // The player may have left or rejoined another battle in the meantime.
    const enter = () => {
      if (assetsMgr.fightRoleHeadData === message) buildMap(ready);
    };
    whenDrawn(enter);
  });
}

let stands: (map: BattleMap) => void = () => {};

function buildMap(ready: () => void): void {
  EventMgr.off(GameEvent.BATTLE_MAP_INIT, stands);
  stands = (map) => {
    assetsMgr._curMapNode = map;
    assetsMgr.setMapSpriteFrames();
    map.buildBg();
    openQuadTree();
    if (!assetsMgr.isEnd) {
      ready();
      whenDrawn(() => resources.loadFolder(RESULT, 'frame'), Number.POSITIVE_INFINITY);
      return;
    }
    map.closeSocket();
    assetsMgr.tellEnd();
  };
  EventMgr.once(GameEvent.BATTLE_MAP_INIT, stands);
  prefabPool.get(assetsMgr.getMapURL(), canvas, assetsMgr.getMapCls());
}

/** Covers the whole screen; in battles between opponents, a band at the lower edge has no monsters. */
function openQuadTree(): void {
  const band = assetsMgr.checkIsTeam() ? 0 : 100;
  const { width, height } = screen.visibleSize;
  const region = QuadTree.getDefault(width, height - band, 0, null, 0, band / 2);
  assetsMgr._quadTree = QuadTree.getQuat(region);
}

const isSound = (url: string) => url.startsWith('audios/');

/**
 * Loads everything collected for the battle. Sounds load in the background, and if everything else
 * is already loaded, no loading view appears.
 */
export function startLoadRes(silent = true, done?: () => void): void {
  const all = assetsMgr._fightPreLoad.splice(0);
  resLoader.loadArray(all.filter(isSound), undefined, assetsMgr.LOAD_RES_KEY);
  const urls = all.filter((url) => !isSound(url));
  const isReady = urls.every((url) => resources.cached(url) !== null);
  if (isReady) done?.();
  else if (silent) resLoader.loadArray(urls, () => done?.(), assetsMgr.LOAD_RES_KEY);
  else {
    const callback = () => done?.();
    uiManager.open(UIID.UILoad, { urls, callback, autoClose: true, withPictures: true });
  }
}

const MAPS = {
  MapPVP: MapPVPNode,
  MapPVE: MapPVENode,
  MapRisk: MapRiskNode,
  MapGuild: MapGuildNode,
} as const;

/** The component of the map for this mode. */
export const getMapCls = (type?: MatchType): ComponentClass<BattleMap> =>
  MAPS[assetsMgr.getMapName(type)];

const POOLED = [
  PoolType.TYPE_ROLE_PLAY,
  PoolType.TYPE_ROLE_MONSTER,
  PoolType.TYPE_ROLE_MAP,
  PoolType.TYPE_BULLET,
  PoolType.TYPE_HIT_LABEL,
  PoolType.TYPE_LASER,
  PoolType.TYPE_ELEMENT_BULLET,
  PoolType.TYPE_LIGHT,
] as const;

/** The pages of these are all that a battle shows, except for the battlefield. */
const PICTURES = ['ui/atlas/fight', 'fight/model'];

/** Loaded during the battle. */
const RESULT = 'ui/atlas/result';

/** How many of each are created before the battle begins. */
const FIRST_UNITS = [
  ['fight/prefabs/roles/levRole', LevRole, 5],
  ['fight/prefabs/roles/targetLevNode', TargetLevRole, 5],
  ['fight/prefabs/roles/fightRole', PlayRole, 8],
  ['fight/prefabs/roles/monster', MonsterRole, 12],
] as const;

/** All monsters share their pages, as do all effects, so loading the first one is enough. */
const FIRST_OF_PAGES = ['fight/model/2001', 'autoAnim/effect/10002_play'];

/**
 * Adds the prefabs of units, shots and labels, so that they can later be created synchronously and
 * in order.
 */
export function getPreLoadingURL(list: string[] = []): string[] {
  const { TYPE_ROLE_LEV } = PoolType;
  const cards = SIDES.map((side) => assetsMgr.getPrefabURL(TYPE_ROLE_LEV, side));
  for (const path of [...cards, ...POOLED.map((kind) => assetsMgr.getPrefabURL(kind))]) {
    if (path) list.push(path);
  }
  list.push(BOSS_MARK, ...FIRST_OF_PAGES);
  return list;
}

/** Adds the path of a unit's picture or sound, once. Effects are loaded when they first play. */
export function getFightRes(
  res: string | number | null | undefined,
  kind: FightResType,
  list: string[] = [],
): string[] {
  if (!res || kind === FightResType.EFFECT) return list;
  const sound = kind === FightResType.AUDIO;
  const path = sound ? `audios/fight/${res}` : assetsMgr.getModelFrameURL(res);
  if (!list.includes(path)) list.push(path);
  return list;
}

/** Queues a resource for loading before the battle; if the map is already there, loads it at once. */
export function addFightPreloadRes(
  res: string | number | null | undefined,
  kind: FightResType,
): void {
  assetsMgr.getFightRes(res, kind, assetsMgr._fightPreLoad);
  if (assetsMgr.getMapNode() && assetsMgr._fightPreLoad.length > 0) assetsMgr.startLoadRes();
}
