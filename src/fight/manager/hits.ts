import { AttrVOCodeType } from '../../proto/codes';
import { ATTR_RATIO } from '../../proto/ProtoVO';
import { kindOf } from '../../rules/battleKinds';
import { EDataUtil } from '../../util/EDataUtil';
import { PoolType } from '../../util/PoolType';
import { assetsMgr } from '../AssetMgr';
import { MapType } from '../enums';
import type { Amount, SkillRow, Unit } from '../types';

const { HIT, DODGE } = AttrVOCodeType;

/** Whether a shot hits, based on the attacker's accuracy and the target's dodge chance. */
export function checkHited(attacker: Unit | null, target: Unit): boolean {
  if (!target.getIsValid()) return false;
  if (!attacker?.getIsValid()) return true;
  const least = EDataUtil.getSkillStaticEData('hit_min') ?? 0;
  const most = EDataUtil.getSkillStaticEData('hit_max') ?? 1;
  const chance = 1 + attacker.getAttrSub(HIT) - target.getAttrSub(DODGE);
  return assetsMgr.random() <= Math.min(Math.max(chance, least), most);
}

/**
 * In modes where all monsters of a side share each hit, damages the others and returns what is left
 * for the one that was hit.
 */
export function doAllMapOtherRoles(
  hit: Unit,
  damage: Amount,
  skill: SkillRow | null,
  attacker: Unit | number | null,
  crit = false,
): Amount {
  if (!kindOf(assetsMgr.dungType).sharesHits || !hit.getIsValid()) return damage;
  const side = hit.getMapType();
  const registered = assetsMgr.getMapRoleTypeRoles(side, PoolType.TYPE_ROLE_MONSTER) ?? [];
  // A copy, as monsters killed by this leave the list.
  const monsters = [...registered];
  if (monsters.length === 0) return damage;
  const share = Math.ceil(Number(damage) / monsters.length);
  for (const monster of monsters) {
    if (monster !== hit && monster?.getIsValid()) monster.extHurt(share, attacker, skill, crit);
  }
  return share;
}

/** In co-op, the damage factor between units of different levels; otherwise 1. */
export function getRepressRatio(attacker: Unit, defender: Unit | number, base = 1): number {
  if (!assetsMgr.checkIsTeam() || !attacker.getIsValid(false)) return 1;
  if (typeof defender === 'object' && !defender.getIsValid(false)) return 1;
  const theirs = typeof defender === 'object' ? levelOf(defender) : defender;
  const step = EDataUtil.getSkillStaticEData('coop_step') ?? 0;
  const least = EDataUtil.getSkillStaticEData('coop_min') ?? 0;
  const ratio = base + ((levelOf(attacker) - theirs) * step) / ATTR_RATIO;
  return Math.max(ratio, least / ATTR_RATIO);
}

/** The level from the unit's row. */
const levelOf = (unit: Unit): number => Number(unit.getData()?.getCfg('lev') ?? 0);

/** Adds each card's advantage over the boss to the list; true if most cards have one. */
export function getRepressInfo(side: MapType = MapType.MAP_SELF, ratios: number[] = []): boolean {
  const { bossBid } = assetsMgr;
  const boss = EDataUtil.getEData('MonEData', 'PlantMonsterEData', bossBid)?.lev ?? 0;
  let balance = 0;
  for (const card of assetsMgr.getMapRoleTypeRoles(side, PoolType.TYPE_ROLE_LEV) ?? []) {
    if (!card) continue;
    const advantage = assetsMgr.getRepressRatio(card, boss) - 1;
    ratios.push(advantage);
    balance += advantage >= 0 ? 1 : -1;
  }
  return balance >= 0;
}
