import { SkillEnum } from '../../dataEnum/FightSkillEnum';
import type { SkillScript } from '../../dataEnum/scriptArguments';
import { PoolType } from '../../util/PoolType';
import { PlayStatus } from '../enums';
import { skillLib } from '../skill/skillLib';
import type { SkillRow, Unit } from '../types';
import { BasePlayer } from './BasePlayer';

/** Runs one script of a skill in its unit's next turn. */
export class SkillScriptPlayer extends BasePlayer {
  _skillData: SkillRow | null = null;
  /** The entry of the skill's script list. */
  _script: SkillScript | null = null;
  _hurtTargets: readonly Unit[] = [];
  /** The lives that the targets had when the skill was played. */
  private targetLives: readonly number[] = [];
  override priority = 1;

  override getType(): PoolType {
    return PoolType.TYPE_PLAYER_SKILL_SCRIPT;
  }

  /** All scripts run before what waits, but the one by which a unit ends itself. */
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

  /** Without those that have left since, whoever has their place now. */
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
