/*
 * Deals one hit to a monster within a single update. The monster comes in through `setPlayRole`,
 * the attacker and the skill through `setArgs`, and `update` then takes the health and notes the
 * attacker on the monster. Each path returns UNPLAYABLE, whether the hit counted or not.
 */
import { PoolType } from '../../util/PoolType';
import { PlayStatus } from '../enums';
import { skillLib } from '../skill/skillLib';
import type { Monster, SkillRow, Unit } from '../types';
import { BasePlayer } from './BasePlayer';

/** Calculates the damage of a shot that has hit its monster. */
export class CalcHurtPlayer extends BasePlayer<Monster> {
  _actor: Unit | null = null;
  private actorLife = 0;
  _skillData: SkillRow | null = null;
  _showHitLabel = true;

  override getType(): PoolType {
    return PoolType.TYPE_PLAYER_CALC_HURT;
  }

  setArgs(actor: Unit, skill: SkillRow, showLabel = true): void {
    this._actor = actor;
    this.actorLife = actor.node.life;
    this._skillData = skill;
    this._showHitLabel = showLabel;
  }

  override update(): PlayStatus {
    const { _player: monster, _actor: actor, _skillData: skill } = this;
    if (!this.getValidPlayer() || !monster?.getIsValid()) return PlayStatus.UNPLAYABLE;
    // `changePlant` raises `life` when another plant takes over the unit. Without the comparison,
    // an earlier shot would be calculated with the new plant's values.
    if (!skill || !actor?.getIsValid(false) || actor.node.life !== this.actorLife) {
      return PlayStatus.UNPLAYABLE;
    }
    const damage = skillLib.calcNormalHurt(actor, monster, skill, this._showHitLabel);
    // With strong armour, the value could be negative and heal.
    if (Number(damage) > 0) monster.changeHP(damage, actor, skill);
    // Also reached when the damage was 0 or less and no health was taken.
    monster.addHitRole(actor);
    monster.addHitRole(actor, false);
    return PlayStatus.UNPLAYABLE;
  }

  override unuse(): void {
    super.unuse();
    this._actor = this._skillData = null;
    this._showHitLabel = true;
  }
}
