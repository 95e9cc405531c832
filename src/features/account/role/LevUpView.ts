/*
 * Shows the level passed on opening, with a sound and a background that keeps turning until the
 * view closes.
 */
import { Label, register } from '../../../../engine';
import { playSoundEffects } from '../../../core/playSoundEffects';
import { langEnum } from '../../../dataEnum/LangEnum';
import { BaseView } from '../../../ui/BaseView';
import { MaterialSprite } from '../../../ui/components/MaterialSprite';
import { gameUtil } from '../../../util/gameUtil';
import { RoleModel } from './RoleModel';

declare module '../../../ui/UIID' {
  interface ViewArgs {
    /**
     * The new level; null, as `RoleModel.lev` can be, leaves the label empty.
     */
    [UIID.UILevUp]: number | null;
  }
}

/** The player has reached a new level. */
export class LevUpView extends BaseView {
  private readonly levLab = this.bind('levLab', Label);
  private readonly levIconBg = this.bind('levIconBg');
  private readonly flashShader = this.bind('levIcon', MaterialSprite);
  private readonly closeTip = this.bind('closeTip', Label);
  private readonly title = this.bind('title', Label);

  override onOpen(_previous: number, lev: number | null): void {
    this.flashShader.enabled = true;
    playSoundEffects('levelup');
    this.levLab.text = String(lev ?? '');
    this.closeTip.text = gameUtil.getI18nString(langEnum.UI_CLOSE_TIP);
    this.title.text = gameUtil.getI18nString(langEnum.UI_LEV_SCORE_UP);
    this.schedule(this.turn);
    // Cleared here, not in `checkLvUp`, so a level whose view failed to open stays pending for the
    // next check.
    RoleModel.levUp = false;
  }

  /**
   * Stops `turn`, which `onOpen` schedules anew at the next opening.
   */
  override onClose(): void {
    this.unscheduleAll();
  }

  /**
   * An arrow function, because `schedule` receives it detached and it still needs `this`.
   */
  private readonly turn = (): void => {
    this.levIconBg.angle++;
  };
}

register({ LevUpView });
