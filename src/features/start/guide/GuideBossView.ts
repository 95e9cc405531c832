import { Label, register } from '../../../../engine';
import { assetsMgr } from '../../../fight';
import { BaseView } from '../../../ui/BaseView';
import { ServerTime } from '../../../util/ServerTime';

/** Seconds from one look at the clock to the next. */
const LOOK = 0.1;

/** Warns of the boss and counts down to it. It goes with a tap, or when the boss comes. */
export class GuideBossView extends BaseView {
  private readonly timeLabel = this.bind('timeLabel', Label);

  override start(): void {
    this.node.onTouch('end', () => this.close(), this);
    this.look();
    this.schedule(this.look, LOOK);
  }

  /** While the battle stands still, so does the count. Without a boss to come there is none. */
  private readonly look = (): void => {
    if (assetsMgr.isPause && this.timeLabel.text) return;
    const seconds = (assetsMgr.getMapNode()?._bossBornSec ?? Number.NaN) - ServerTime.now;
    this.timeLabel.text = seconds > 0 ? String(Math.ceil(seconds)) : '';
    if (seconds <= 0) this.close();
  };
}

register({ GuideBossView });
