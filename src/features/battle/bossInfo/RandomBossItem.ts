/*
 * Shows a boss's picture in a cell that RandomBossUIView reuses as its strip runs past. readData
 * hides the name, and showNameBg reveals it once the strip has landed.
 */
import { Component, Label, register, Sprite, stopTweens, tween } from '../../../../engine';
import { assetsMgr } from '../../../fight';
import { EDataUtil } from '../../../util/EDataUtil';
import { gameUtil } from '../../../util/gameUtil';
import type { Boss } from './bosses';

/** A boss of the strip. */
export class RandomBossItem extends Component {
  private readonly sprite = this.bind('sprite', Sprite);
  private readonly nameLabel = this.bind('nameLabel', Label);
  private readonly labelBgNode = this.bind('labelBgNode');
  private data: Boss | null = null;

  readData(boss: Boss): void {
    // The strip calls this in each frame. Returning early spares setting the picture again and
    // keeps a name that showNameBg has revealed from being hidden.
    if (boss === this.data) return;
    this.data = boss;
    EDataUtil.setSpriteFrame(this.sprite, assetsMgr.getModelFrameURL(boss.res_bid));
    this.labelBgNode.active = false;
    this.nameLabel.text = (boss.name && gameUtil.getI18nConfigString(boss.name)) ?? '';
  }

  /** Shows the name of the chosen boss. */
  showNameBg(): void {
    const { labelBgNode: plate, sprite } = this;
    plate.active = true;
    // A tween still running on the plate would work against the new one, which starts from a width
    // of zero.
    stopTweens(plate);
    plate.scaleX = 0;
    tween(plate).to(0.1, { scaleX: 1 }).start();
    // The picture swells to 1.35 and settles at 1.2, so the chosen boss stays larger.
    tween(sprite.node).to(0.1, { scale: 1.35 }, 'sineOut').to(0.1, { scale: 1.2 }).start();
  }
}

register({ RandomBossItem });
