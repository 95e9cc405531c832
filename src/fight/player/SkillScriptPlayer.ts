import { SkillEnum } from '../../dataEnum/FightSkillEnum';
import { PoolType } from '../../util/PoolType';
import type { SkillRow, Unit } from '../types';
import { BasePlayer } from './BasePlayer';

/** Runs one script of a skill in its unit's next turn. */
export class SkillScriptPlayer extends BasePlayer {
  _skillData: SkillRow | null = null;
  _scriptId: SkillEnum = 0 as number;
  _args: readonly unknown[] = [];
  _hurtTargets: readonly Unit[] | null = null;
  override priority = 1;

  override getType(): PoolType {
    return PoolType.TYPE_PLAYER_SKILL_SCRIPT;
  }

  /** All scripts run before what waits, but the one by which a unit ends itself. */
  setScriptArgs(
    skill: SkillRow,
    id: SkillEnum,
    args: readonly unknown[],
    targets: readonly Unit[] | null,
  ): void {
    this._skillData = skill;
    this._scriptId = id;
    this._args = args;
    this._hurtTargets = targets;
    this.priority = id === SkillEnum.SKILL_KILL_SELF ? 0 : 1;
  }

  override unuse(): void {
    super.unuse();
    this._skillData = this._hurtTargets = null;
    this._args = [];
    this.priority = 1;
  }
}
