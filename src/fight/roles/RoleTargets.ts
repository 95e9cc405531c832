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

/** At whom a unit aims. */
export class RoleTargets extends RoleBuffs {
  /** The units that a skill aims at, or null. */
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

  /** Those around this unit. */
  getSelfRange(_skill: SkillRow, _given: readonly Unit[] | null = null): readonly Unit[] | null {
    return null;
  }

  /** The plants of a side with this unit's level, behind those found before. Null for a side without plants. */
  getSamePointRoles(side: MapType, found: Unit[] | null = null): Unit[] | null {
    const plants = assetsMgr.getMapRoleTypeRoles(side, PoolType.TYPE_ROLE_PLAY);
    if (!plants) return null;
    const level = this.self.getLev(0);
    const same = plants.filter((plant) => plant?.getIsValid() && plant.getLev() === level);
    return [...(found ?? []), ...(same as Unit[])];
  }

  /** Between both nodes, or their bounds; not-a-number without a valid unit. */
  distance(other: Unit | null, withBounds = false): number {
    if (!other?.getIsValid()) return Number.NaN;
    const between = Math.hypot(other.node.x - this.node.x, other.node.y - this.node.y);
    return withBounds ? between - other.getReach() - this.getReach() : between;
  }

  /** From its place to its edge. */
  getReach(): number {
    return this.getBoundUseHeight()
      ? this.getBoundHeight() * this.getBoundAnchorY()
      : this.getBoundWidth() * this.getBoundAnchorX();
  }

  /** In co-op the shared stretch belongs to both sides. */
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
