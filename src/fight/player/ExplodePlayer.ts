import { PoolType } from '../../util/PoolType';
import type { SkillRow } from '../types';
import { BasePlayer } from './BasePlayer';

/** Shows a skill's impact on its unit. */
export class ExplodePlayer extends BasePlayer {
  _skillData: SkillRow | null = null;
  /** Shown in place of the skill's own effect. */
  _replaceRes: string | null = null;

  override getType(): PoolType {
    return PoolType.TYPE_PLAYER_EXPLODE;
  }

  setSkillData(skill: SkillRow, replacement: string | null = null): void {
    this._skillData = skill;
    this._replaceRes = replacement;
  }

  override unuse(): void {
    super.unuse();
    this._skillData = this._replaceRes = null;
  }
}
