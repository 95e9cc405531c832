import { SkillRangeType, SkillTargetType } from '../../dataEnum/FightSkillEnum';
import { PoolType } from '../../util/PoolType';
import { assetsMgr } from '../AssetMgr';
import { MapType } from '../enums';
import { homeOf } from '../kinds';
import type { SkillRow, Unit } from '../types';
import { RoleBuffs } from './RoleBuffs';

const { NONE, SELF, SAME_POINT, SELF_RANGE, RANDOM_FIRST, RANDOM_COUNT_FLOOR, FF_OTHER_RANDOM } =
  SkillRangeType;
const { SELF_PLANT, TARGET_PLANT, ALL_PLANT } = SkillTargetType;

/** Determines which units this one aims at. */
export class RoleTargets extends RoleBuffs {
  /** The targets of a skill, or null. */
  getTargetRoles(skill: SkillRow, given: readonly Unit[] | null = null): readonly Unit[] | null {
    switch (skill.target_type ?? NONE) {
      case NONE:
        return given;
      case SELF:
        return [this.self];
      case SAME_POINT:
        return this.getSameLevel(skill, given);
      case SELF_RANGE:
        return this.getSelfRange(skill, given);
      case RANDOM_FIRST:
      case RANDOM_COUNT_FLOOR:
      case FF_OTHER_RANDOM:
        return this.getMap()?.getAttackRoles(this.self, skill) ?? null;
      default:
        return assetsMgr.getSkillTargets(skill, this.self);
    }
  }

  private getSameLevel({ type }: SkillRow, given: readonly Unit[] | null): readonly Unit[] | null {
    const own = homeOf(this.self);
    const other = assetsMgr.getTargetMapType(own);
    if (type === SELF_PLANT) return this.getSamePointRoles(own);
    if (type === TARGET_PLANT) return this.getSamePointRoles(other);
    if (type === ALL_PLANT) return this.getSamePointRoles(other, this.getSamePointRoles(own));
    return given;
  }

  /** The units around this one. */
  getSelfRange(_skill: SkillRow, _given: readonly Unit[] | null = null): readonly Unit[] | null {
    return null;
  }

  /**
   * A side's plants on the same level as this unit, added to those already found. Null if the side
   * has no plants.
   */
  getSamePointRoles(side: MapType, found: Unit[] | null = null): Unit[] | null {
    const plants = assetsMgr.getMapRoleTypeRoles(side, PoolType.TYPE_ROLE_PLAY);
    if (!plants) return null;
    const level = this.self.getLev(0);
    const same = plants.filter((plant) => plant?.getIsValid() && plant.getLev() === level);
    return [...(found ?? []), ...(same as Unit[])];
  }

  /**
   * Distance between both nodes or, with `withBounds`, between their bounds; NaN if the other unit
   * isn't valid.
   */
  distance(other: Unit | null, withBounds = false): number {
    if (!other?.getIsValid()) return Number.NaN;
    const between = Math.hypot(other.node.x - this.node.x, other.node.y - this.node.y);
    return withBounds ? between - other.getReach() - this.getReach() : between;
  }

  /** Distance from its position to its edge. */
  getReach(): number {
    return this.getBoundUseHeight()
      ? this.getBoundHeight() * this.getBoundAnchorY()
      : this.getBoundWidth() * this.getBoundAnchorX();
  }

  /** In co-op, the shared section belongs to both sides. */
  checkSameMapType(other: Unit | MapType): boolean {
    if (!this.getIsValid()) return false;
    if (typeof other === 'object' && !other.getIsValid()) return false;
    const theirs = typeof other === 'object' ? other.getListType() : other;
    const own = this.getListType();
    if (own === theirs) return true;
    const shared = own === MapType.MAP_COMMON || theirs === MapType.MAP_COMMON;
    return shared && assetsMgr.checkIsTeam();
  }
}
