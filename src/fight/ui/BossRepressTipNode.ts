import { Component, register } from '../../../engine';
import { EventMgr } from '../../core/EventMgr';
import { UIID } from '../../ui/UIID';
import { uiManager } from '../../ui/uiManager';
import { GameEvent } from '../../util/GameEvent';
import { assetsMgr } from '../AssetMgr';

/** Says in co-op whether the own cards are stronger than the round's boss. A touch tells more. */
export class BossRepressTipNode extends Component {
  /** Shown when they are, and when they aren't. */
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
