import { Label, register } from '../../../../engine';
import { assetsMgr } from '../../../fight';
import { BaseView } from '../../../ui/BaseView';
import { ServerTime } from '../../../util/ServerTime';

/** Seconds between checks of the clock. */
const LOOK = 0.1;

/** Warns of the boss and counts down to it. Closes at a tap, or when the boss appears. */
export class GuideBossView extends BaseView {
  private readonly timeLabel = this.bind('timeLabel', Label);

  override start(): void {
    this.node.onTouch('end', () => this.close(), this);
    this.look();
    this.schedule(this.look, LOOK);
  }

  /** The count pauses with the battle. Without a boss on its way there is no count. */
  private readonly look = (): void => {
    if (assetsMgr.isPause && this.timeLabel.text) return;
    const seconds = (assetsMgr.getMapNode()?._bossBornSec ?? Number.NaN) - ServerTime.now;
    this.timeLabel.text = seconds > 0 ? String(Math.ceil(seconds)) : '';
    if (seconds <= 0) this.close();
  };
}

register({ GuideBossView });
