/*
 * Turns ids, unit kinds and match types into resource paths, and looks up rows of the skill, plant
 * and monster tables. Most functions only build a string or read a table, so they keep no state.
 * Only `fetchBattle` starts a load, and `getRandomBossInfo` fills a list that the caller owns.
 * Calls between these functions go through `assetsMgr`.
 */
import { resources } from '../../../engine';
import { resLoader } from '../../core/resLoader';
import type { Row } from '../../dataEnum/tables';
import { BATTLE_PACK } from '../../dataEnum/tables/packs';
import type { MatchType } from '../../proto/codes';
import { EDataUtil } from '../../util/EDataUtil';
import { PoolType } from '../../util/PoolType';
import { assetsMgr } from '../AssetMgr';
import { MapType } from '../enums';
import type { SkillRow } from '../types';

export const getMapURL = (type?: MatchType): string =>
  `fight/prefabs/map/${assetsMgr.getMapName(type)}`;

/** Loads the battle code along with its map, and everything else needed, before the battle begins. */
export function fetchBattle(type: MatchType): void {
  const map = assetsMgr.getMapURL(type);
  // Without a known prefab for the map nothing is loaded, not even the battle pack.
  if (!resources.known(map, 'prefab')) return;
  resLoader.loadArray([BATTLE_PACK, map], (error) => {
    if (!error) assetsMgr.prepareBattle(type);
  });
}

/**
 * 12 gives `fight/model/12`, or `fight/model/effect/12` if `isPlant` is off. `getEvolvedURL`
 * relies on the `/model/` part.
 */
export const getModelFrameURL = (res: string | number, isPlant = true): string =>
  `fight/model/${isPlant ? '' : 'effect/'}${res}`;

/** The picture of the evolved form of a plant. */
export const getEvolvedURL = (model: string | null): string | null =>
  model?.replace('/model/', '/evolved/') ?? null;

export const getQualityBgURL = (quality: number | string): string => `fight/model/bg_${quality}`;

export const getTypeURL = (type: number): string => `fight/model/type${type}`;

export const getAnimPlayName = (id: string | number, suffix = '_play'): string => `${id}${suffix}`;

/**
 * No separator is added, so `folder` must end with a slash.
 */
export const getAnimURL = (name: string, folder = 'autoAnim/effect/'): string => folder + name;

const PREFABS: Partial<Record<PoolType, string>> = {
  [PoolType.TYPE_ROLE_MONSTER]: 'roles/monster',
  [PoolType.TYPE_ROLE_PLAY]: 'roles/fightRole',
  [PoolType.TYPE_ROLE_MAP]: 'roles/mapRole',
  [PoolType.TYPE_BULLET]: 'bullet',
  [PoolType.TYPE_HIT_LABEL]: 'hitLabel',
  [PoolType.TYPE_LASER]: 'laser',
  [PoolType.TYPE_ELEMENT_BULLET]: 'element_bullet',
  [PoolType.TYPE_LIGHT]: 'lightLink',
};

/** Null if the kind has no prefab. */
export function getPrefabURL(kind: PoolType, side: MapType = MapType.MAP_SELF): string | null {
  // This kind isn't in `PREFABS` because its prefab depends on the side.
  const name =
    kind === PoolType.TYPE_ROLE_LEV
      ? `roles/${side === MapType.MAP_SELF ? 'levRole' : 'targetLevNode'}`
      : PREFABS[kind];
  return name ? `fight/prefabs/${name}` : null;
}

/** Whether the picture of a summoned object is animated. */
export function checkIsAnim(res: string): boolean {
  return !!EDataUtil.getEData('AniExEEData', 'fight/model/effect')?.anims?.[res];
}

type Boss = Row<'MonEData', 'PlantMonsterEData'>;

/**
 * Adds all bosses to the list, as rows or as the paths of their pictures. Returns the position of
 * the selected one.
 */
export function getRandomBossInfo(
  list: (Boss | string)[],
  asRows = false,
  selected?: number,
  kind: number = assetsMgr.SPECIAL_MONSTER_TYPE,
): number {
  let place = -1;
  // A kind without bosses leaves the list as it was and gives -1.
  for (const id of EDataUtil.getEData('MonEData', 'PlantMonsterEDataTypeBidUniqueEData', kind) ??
    []) {
    const row = EDataUtil.getEData('MonEData', 'PlantMonsterEData', id);
    if (!row) continue;
    // Taken before the push, so it is the index the boss is about to get. Earlier entries count,
    // skipped ids don't: if the list came with 2 entries and the first boss added is the selected
    // one, the result is 2.
    if (row.bid === selected) place = list.length;
    list.push(asRows ? row : assetsMgr.getModelFrameURL(row.res_bid));
  }
  return place;
}

/**
 * A missing row becomes null, which `skillsOf` drops from its list.
 */
export function getSkillData(id: number): SkillRow | null {
  return EDataUtil.getEData('SkillEData', 'SkillEData', id) ?? null;
}

export function getCallData(id: number): Row<'PlantEData', 'CallEData'> | null {
  return EDataUtil.getEData('PlantEData', 'CallEData', id) ?? null;
}
