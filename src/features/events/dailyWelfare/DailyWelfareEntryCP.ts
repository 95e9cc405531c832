/*
 * Turns a node into the entrance to the daily gifts: a tap opens the page, and a badge counts what
 * is ready. The same badge feeds both the beckoning icon and `Waiting`, so they agree on the
 * count.
 */
import { Component, register } from '../../../../engine';
import { UIID } from '../../../ui/UIID';
import { UITouchListener } from '../../../ui/UITouchListener';
import { uiManager } from '../../../ui/uiManager';
import { gameUtil } from '../../../util/gameUtil';
import { beckon } from '../../common/attention/beckon';
import { Waiting } from '../../common/attention/Waiting';
import { RedPoint } from '../../common/components/RedPoint';
import { DailyWelfareController } from './DailyWelfareController';
import { DailyWelfareEvent } from './DailyWelfareEvent';
import { DailyWelfareModel } from './DailyWelfareModel';

/** The fight page's way to the daily gifts, with how many can be claimed. */
export class DailyWelfareEntryCP extends Component {
  override start(): void {
    UITouchListener.get(this.node).on('end', () => uiManager.open(UIID.UIDaily), this);
    // The count is of kinds, not of gifts, so it runs from 0 to 2: three gold gifts left with no
    // wait add just 1.
    const badge = RedPoint.createInNode(
      this.bind('redPoint'),
      [DailyWelfareEvent.UPDATE_DAILY],
      () => DailyWelfareModel.getRedNum(),
    );
    const call = beckon(this.bind('icon'), () => badge);
    Waiting.at(this, { turn: 71, count: () => badge.count, call }, UIID.UIDaily);
    // Sent after the badge is set up, so that the answer's UPDATE_DAILY updates it.
    DailyWelfareController.send11304();
    gameUtil.preLoadUIAssets(UIID.UIDaily);
  }
}

register({ DailyWelfareEntryCP });
