/*
 * Starts the impact effect on a unit in one update and returns UNPLAYABLE whether or not there was
 * something to show. The effect then runs on its own, so this player keeps no reference to it.
 */
import { PoolType } from '../../util/PoolType';
import { assetsMgr } from '../AssetMgr';
import { playFollowing } from '../effect/playFollowing';
import { PlayStatus } from '../enums';
import type { SkillRow, Unit } from '../types';
import { BasePlayer } from './BasePlayer';

/** Shows the impact of a skill on its unit. */
export class ExplodePlayer extends BasePlayer {
  _skillData: SkillRow | null = null;
  /** Replaces the skill's own effect. */
  _replaceRes: string | null = null;

  override getType(): PoolType {
    return PoolType.TYPE_PLAYER_EXPLODE;
  }

  setSkillData(skill: SkillRow, replacement: string | null = null): void {
    this._skillData = skill;
    this._replaceRes = replacement;
  }

  override update(): PlayStatus {
    // Only null falls through to the skill's effect; an empty replacement shows nothing.
    const res = this._replaceRes ?? assetsMgr.getFightTypeRes(this._skillData?.res);
    if (this.getValidPlayer() && this._player && res) this.show(this._player, res);
    return PlayStatus.UNPLAYABLE;
  }

  private show(unit: Unit, res: string): void {
    const effect = playFollowing(unit, res);
    // The skill is passed on even if its effect was replaced; the path serves only when there is
    // no skill.
    effect?.setArgs(this._skillData ?? res);
    effect?.setMap(unit.getMap());
  }

  override unuse(): void {
    super.unuse();
    this._skillData = this._replaceRes = null;
  }
}
