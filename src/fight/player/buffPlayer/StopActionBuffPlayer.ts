/*
 * Holds one action flag on a unit: each action switches it on and `recoverySpecialFlag` switches
 * it off. `setExt` selects the flag, which is otherwise STOP_MOVE.
 */
import { ActionFlagType } from '../../../dataEnum/FightSkillEnum';
import { PoolType } from '../../../util/PoolType';
import { BaseBuffPlayer } from './BaseBuffPlayer';

/** Stops its unit from walking or using skills. */
export class StopActionBuffPlayer extends BaseBuffPlayer {
  _stopType = ActionFlagType.STOP_MOVE;

  override getType(): PoolType {
    return PoolType.TYPE_PLAYER_STOP_ACTION_BUFF;
  }

  /**
   * Call this before the first action; recovery switches off only the flag stored last.
   */
  override setExt(flag: ActionFlagType): void {
    this._stopType = flag;
  }

  override getStopSkillRun(): boolean {
    return this._stopType === ActionFlagType.STOP_SKILL;
  }

  override _runStopAction(): void {
    this._player?.onActionFlag(this._stopType);
  }

  override recoverySpecialFlag(): void {
    this._player?.offActionFlag(this._stopType);
    super.recoverySpecialFlag();
  }

  override unuse(): void {
    super.unuse();
    // Reset last, so a recovery during `super.unuse()` would still find the chosen flag.
    this._stopType = ActionFlagType.STOP_MOVE;
  }
}
