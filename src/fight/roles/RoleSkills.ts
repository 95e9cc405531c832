import { type SkillEnum, SkillPlayType, SkillScriptPlayType } from '../../dataEnum/FightSkillEnum';
import { assetsMgr } from '../AssetMgr';
import type { MapType } from '../enums';
import type { SkillRow, Unit } from '../types';
import { RoleBuffs } from './RoleBuffs';

/** Counts the plays of a skill until another one takes its turn. */
export interface ReplaceSkill {
  count: number;
  replaceSkillId: number | null;
}

/** When a unit plays its skills, and at whom. */
export class RoleSkills extends RoleBuffs {
  /** Engine times by skill: the last play, and the end of the first delay. */
  _skillPlayMS: Record<number, number> = {};
  _firstSkillDelayMS: Record<number, number> = {};
  _replaceSkill: Record<number, ReplaceSkill> | null = null;

  /** Plays the skills of a moment that are due; null: all skills at once. */
  doSkill(
    _play: SkillPlayType | null = SkillPlayType.INTERVAL,
    _script: SkillScriptPlayType = SkillScriptPlayType.INTERVAL,
    _given: readonly Unit[] | null = null,
  ): void {}

  /** One play; false for a shot without a target. */
  _doSkillAction(
    _script: SkillScriptPlayType,
    _skill: SkillRow,
    _targets: readonly Unit[] | null,
  ): boolean {
    return true;
  }

  /** When the skill became due; not-a-number while it isn't. */
  checkSkillPlay(_skill: SkillRow): number {
    return Number.NaN;
  }

  checkFirstPlaySkill(_skill: SkillRow): number {
    return Number.NaN;
  }

  getSkillPlayMS(id: number): number {
    return this._skillPlayMS[id] || Number.NaN;
  }

  setSkillPlayMS(_id: number, _ms?: number): void {}

  getReplaceSkill(id: number): ReplaceSkill | null {
    return this._replaceSkill?.[id] ?? null;
  }

  setReplaceSkill(id: number, record: ReplaceSkill): void {
    this._replaceSkill ??= {};
    this._replaceSkill[id] = record;
  }

  /** Plays a skill whatever the time. */
  doExtSkill(_skill: SkillRow | number): void {}

  /** Runs a script of the first skill that has it; answers that skill. */
  runSkillScript(_id: SkillEnum, _targets: readonly Unit[]): SkillRow | null {
    return null;
  }

  /** The first skill with this script. */
  getScriptSkill(_id: SkillEnum): SkillRow | null {
    return null;
  }

  /** The colour of its first skill, or the picture of its shots. */
  getSkillInfo(_colour = true): string | null {
    return null;
  }

  getCanPlayAction(): boolean {
    return !assetsMgr.isPause && !assetsMgr.getMapTypeStopAction(this.getMapType());
  }

  /** The units that a skill aims at, or null. */
  getTargetRoles(_skill: SkillRow, _given: readonly Unit[] | null = null): Unit[] | null {
    return null;
  }

  /** Those around this unit. */
  getSelfRange(_skill: SkillRow, _given: readonly Unit[] | null = null): Unit[] | null {
    return null;
  }

  /** The plants of a side with this unit's level. */
  getSamePointRoles(_side: MapType, found: Unit[] | null = null): Unit[] | null {
    return found;
  }

  /** Between both nodes, or their bounds; not-a-number without a valid unit. */
  distance(_other: Unit | null, _withBounds = false): number {
    return Number.NaN;
  }

  checkSameMapType(other: Unit | MapType): boolean {
    return (typeof other === 'object' ? other.getListType() : other) === this.getListType();
  }
}
