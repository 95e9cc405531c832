/*
 * Gives a unit another picture, and optionally other bullets, for as long as the buff acts on it.
 * Each action sets these again where needed, and `unuse` removes the overrides and has the unit
 * redraw itself.
 */
import { ActionFlagType, type BuffEnum } from '../../../dataEnum/FightSkillEnum';
import type { BuffArguments } from '../../../dataEnum/scriptArguments';
import { PoolType } from '../../../util/PoolType';
import { assetsMgr } from '../../AssetMgr';
import { BaseBuffPlayer } from './BaseBuffPlayer';

/** Temporarily changes the look of its unit. */
export class ChangeShapeBuffPlayer extends BaseBuffPlayer {
  _playChangeTime = 0;
  private url: string | null = null;

  override getType(): PoolType {
    return PoolType.TYPE_PLAYER_CHANGE_SHAPE_BUFF;
  }

  /** Restores this look in case the unit has been redrawn since the last action. */
  override _runBuffChangeShape([
    picture,
    ,
    bullet,
    born,
  ]: BuffArguments[BuffEnum.BUFF_CHANGE_SHAPE]): void {
    const unit = this._player;
    if (!unit) return;
    this.url ??= assetsMgr.getModelFrameURL(picture);
    if (unit._rootURL !== this.url) unit.setRootSpriteFrame(picture);
    if (bullet) unit.setBulletRes(bullet);
    // The count is 0 only at the first action, so the animation isn't repeated by later ones.
    if (born && this._playChangeTime++ === 0) unit.doBornAnim('');
  }

  override unuse(): void {
    // Taken before the base class resets itself, as the unit is still needed below.
    const unit = this._player;
    super.unuse();
    this._playChangeTime = 0;
    this.url = null;
    if (!unit) return;
    unit.setElementRes(null);
    unit.setBulletRes(null);
    if (!unit.isActionFlagOn(ActionFlagType.START_UNUSE)) unit.refresh();
  }
}
