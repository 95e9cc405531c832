import { type Frame, register } from '../../../../engine';
import { langEnum } from '../../../dataEnum/LangEnum';
import { assetsMgr } from '../../../fight';
import { BaseView } from '../../../ui/BaseView';
import { gameUtil } from '../../../util/gameUtil';
import { HurtCalcPanel } from './HurtCalcPanel';

/** The damage of each plant in a battle. Opened from its result, while the data is still there. */
export class HurtCalcView extends BaseView {
  static override readonly stored: readonly string[] = ['flagFrames'];

  /** The flags for won and lost. */
  flagFrames: Frame[] = [];
  private readonly panels = [this.bind('own', HurtCalcPanel), this.bind('other', HurtCalcPanel)];

  override start(): void {
    this.setRootTitle(gameUtil.getI18nString(langEnum.UI_HURT_CALC_BTN_LABEL));
  }

  override onOpen(): void {
    const [won = null, lost = null] = this.flagFrames;
    this.panels[0]?.setArgs(assetsMgr.isWin ? won : lost);
    const other = this.panels[1];
    if (!other) return;
    // A player who fought alone has the window to themselves.
    other.node.active = (assetsMgr.endRolesData?.length ?? 0) > 1;
    if (other.node.active) other.setArgs(assetsMgr.isWin ? lost : won, true);
    else if (this.panels[0]) this.panels[0].node.x = 0;
  }
}

register({ HurtCalcView });
