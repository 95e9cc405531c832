import { Component, Label, register } from '../../../../engine';
import { EventMgr } from '../../../core/EventMgr';
import { UIID } from '../../../ui/UIID';
import { UITouchListener } from '../../../ui/UITouchListener';
import { uiManager } from '../../../ui/uiManager';
import { gameUtil } from '../../../util/gameUtil';
import { DailyWelfareController } from './DailyWelfareController';
import { DailyWelfareEvent } from './DailyWelfareEvent';
import { DailyWelfareModel } from './DailyWelfareModel';

/** The way to the daily gifts on the fight page, with how many can be claimed. */
export class DailyWelfareEntryCP extends Component {
  private readonly redPoint = this.bind('redPoint');
  private readonly num = this.bind('redPoint/label', Label);

  override start(): void {
    UITouchListener.get(this.node).on('end', () => uiManager.open(UIID.UIDaily), this);
    EventMgr.on(DailyWelfareEvent.UPDATE_DAILY, this.setRedPoint, this);
    this.setRedPoint();
    DailyWelfareController.send11304();
    gameUtil.preLoadUIAssets(UIID.UIDaily);
  }

  setRedPoint(): void {
    const count = DailyWelfareModel.getRedNum();
    this.num.text = String(count);
    this.redPoint.active = count > 0;
  }
}

register({ DailyWelfareEntryCP });
