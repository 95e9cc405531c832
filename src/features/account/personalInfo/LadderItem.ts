/*
 * Shows one tier of the ladder, with a bar for the way from the previous tier's trophies to its
 * own. It reads the player's score when `showTier` is called and doesn't follow later changes.
 */
import { Component, Label, ProgressBar, register, Sprite } from '../../../../engine';
import { EDataUtil } from '../../../util/EDataUtil';
import { gameUtil } from '../../../util/gameUtil';
import { RoleModel } from '../role/RoleModel';

/** A tier on the season's ladder. */
export class LadderItem extends Component {
  private readonly emblem = this.bind('emblem', Sprite);
  private readonly num = this.bind('num', Label);
  private readonly nameLabel = this.bind('nameLabel', Label);
  private readonly bar = this.bind('bar', ProgressBar);
  private readonly scoreBg = this.bind('scoreBg');
  private readonly scoreLabel = this.bind('scoreBg/label', Label);

  /** The bubble with the player's trophies hangs on the tier they are working through. */
  showTier(tier: number): void {
    const { score } = RoleModel.asset;
    const row = EDataUtil.getLevelEData(tier);
    if (!row) return;
    // Without a tier below, the bar starts from 0.
    const base = EDataUtil.getLevelEData(tier - 1)?.condition ?? 0;
    const width = row.condition - base;
    // With 400 trophies for the tier below and 600 for this one, a score of 450 gives 50 / 200 =
    // 0.25. A tier without width counts as complete, which avoids dividing by zero.
    const share = width > 0 ? (score - base) / width : 1;
    EDataUtil.setLevSpriteFrame(this.emblem, tier);
    this.num.text = gameUtil.grouped(row.condition);
    this.nameLabel.text = gameUtil.getI18nConfigString(row.name) ?? '';
    // The share is negative for tiers still ahead and above 1 for those passed.
    this.bar.progress = Math.min(Math.max(share, 0), 1);
    const isLast = !EDataUtil.getLevelEData(tier + 1);
    // Uses the unclamped share: at exactly 1 the bubble moves on to the next tier. The last tier
    // has no next one and keeps it.
    this.scoreBg.active = share >= 0 && (share < 1 || isLast);
    this.scoreLabel.text = gameUtil.grouped(score);
  }
}

register({ LadderItem });
