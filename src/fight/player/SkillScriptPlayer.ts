import { SkillEnum } from '../../dataEnum/FightSkillEnum';
import type { SkillScript } from '../../dataEnum/scriptArguments';
import { PoolType } from '../../util/PoolType';
import { PlayStatus } from '../enums';
import { skillLib } from '../skill/skillLib';
import type { SkillRow, Unit } from '../types';
import { BasePlayer } from './BasePlayer';

/** Runs one script of a skill the next time its unit is updated. */
export class SkillScriptPlayer extends BasePlayer {
  _skillData: SkillRow | null = null;
  /** The entry in the skill's list of scripts. */
  _script: SkillScript | null = null;
  _hurtTargets: readonly Unit[] = [];
  /** `life` of the targets' nodes when the skill was used. */
  private targetLives: readonly number[] = [];
  override priority = 1;

  override getType(): PoolType {
    return PoolType.TYPE_PLAYER_SKILL_SCRIPT;
  }

  /** Scripts run before other waiting actions, except the one by which a unit removes itself. */
  setScriptArgs(skill: SkillRow, script: SkillScript, targets: readonly Unit[]): void {
    this._skillData = skill;
    this._script = script;
    this._hurtTargets = targets;
    this.targetLives = targets.map(({ node }) => node.life);
    this.priority = script[0] === SkillEnum.SKILL_KILL_SELF ? 0 : 1;
  }

  override update(): PlayStatus {
    const { _skillData: skill, _script: script, _player: caster } = this;
    if (this.getValidPlayer() && skill && script) {
      const [id, args] = script;
      skillLib.runSkillScript(skill, id, caster, args, this.getTargets());
    }
    return PlayStatus.UNPLAYABLE;
  }

  /** Leaves out targets that have left, even if their nodes have been reused. */
  private getTargets(): Unit[] {
    return this._hurtTargets.filter(({ node }, i) => node.life === this.targetLives[i]);
  }

  override unuse(): void {
    super.unuse();
    this._skillData = this._script = null;
    this._hurtTargets = this.targetLives = [];
    this.priority = 1;
  }
}
