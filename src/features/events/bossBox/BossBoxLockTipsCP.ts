/*
 * Fills a small notice with a level number and a countdown to the time at which that level opens.
 * The level comes from the caller through `initArgs`, but the time is read from BossBoxModel.
 */
import { Component, Label, type Node, register } from '../../../../engine';
import { langEnum } from '../../../dataEnum/LangEnum';
import { CountdownCP } from '../../../ui/components/CountdownCP';
import { countDown } from '../../../ui/components/countDown';
import { makeCell } from '../../../ui/makeCell';
import { gameUtil } from '../../../util/gameUtil';
import { BossBoxModel } from './BossBoxModel';

const PREFAB = 'ui/prefabs/bossBox/BossBoxLockTips';

/** Shows when the next level opens by itself. */
export class BossBoxLockTipsCP extends Component {
  private readonly tips = this.bind('tips', Label);
  private readonly countdown = this.bind('time', CountdownCP);

  static create(parent: Node): BossBoxLockTipsCP {
    return makeCell(BossBoxLockTipsCP, PREFAB, parent);
  }

  /** Level 0 hides it. */
  initArgs(level: number): void {
    // Set before the early return, so that a notice already on screen disappears once the level
    // goes back to 0.
    this.node.active = level > 0;
    if (level === 0) return;
    this.tips.text = gameUtil.getI18nString(langEnum.UI_BOSS_BOX_LOCK_TIPS, level);
    // The model holds one time, that of its `cdt_lev`, so the text and the countdown agree if
    // `level` is that same level.
    countDown(this.countdown, BossBoxModel.getLockLevTime(), [
      langEnum.UI_BOSS_BOX_LOCK_TIME1,
      langEnum.UI_BOSS_BOX_LOCK_TIME2,
      langEnum.UI_BOSS_BOX_LOCK_TIME3,
    ]);
  }
}

register({ BossBoxLockTipsCP });
