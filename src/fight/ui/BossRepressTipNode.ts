import { Component, register } from '../../../engine';
import { EventMgr } from '../../core/EventMgr';
import { UIID } from '../../ui/UIID';
import { uiManager } from '../../ui/uiManager';
import { GameEvent } from '../../util/GameEvent';
import { assetsMgr } from '../AssetMgr';

/**
 * In co-op, shows whether the player's cards are stronger than the boss of the round. A touch opens
 * the details.
 */
export class BossRepressTipNode extends Component {
  /** Shown if they are stronger, and if they aren't. */
  protected readonly good = this.bind('good');
  protected readonly bad = this.bind('bad');

  override start(): void {
    EventMgr.on(GameEvent.GUIDE_TEAM_ROUND, this.showTip, this);
    this.node.onTouch('end', () => uiManager.open(UIID.UIBossRepressView), this);
  }

  override onDestroy(): void {
    EventMgr.off(GameEvent.GUIDE_TEAM_ROUND, this.showTip, this);
  }

  private showTip(): void {
    this.good.active = assetsMgr.getRepressInfo();
    this.bad.active = !this.good.active;
  }
}

register({ BossRepressTipNode });
