/*
 * Lists the steps of the season's road, with a countdown to its end and a VIP node for players
 * without VIP. updateView copies the road from IntegralModel and runs on opening and again at each
 * INTEGRALVIEW_UPDATA. The virtual list draws its rows through renderHandler, while NextClaim
 * moves it on after a claim.
 */
import { type Node, register, VirtualList } from '../../../../engine';
import { EventMgr } from '../../../core/EventMgr';
import { langEnum } from '../../../dataEnum/LangEnum';
import { ShopType } from '../../../dataEnum/ShopEnum';
import { BaseView } from '../../../ui/BaseView';
import { CountdownCP } from '../../../ui/components/CountdownCP';
import { countDown } from '../../../ui/components/countDown';
import { UIID } from '../../../ui/UIID';
import { uiManager } from '../../../ui/uiManager';
import { RoleModel } from '../../account/role/RoleModel';
import { MainEvent } from '../../main/main/MainEvent';
import { toShop } from '../../market/shop/toShop';
import { IntegralAwardView } from './IntegralAwardView';
import { IntegralEvent } from './IntegralEvent';
import { IntegralModel, type RoadStep } from './IntegralModel';
import { NextClaim } from './NextClaim';

const SCROLL_SECONDS = 0.5;

/** The road of the season with all its steps. */
export class IntegralView extends BaseView {
  private readonly countdown = this.bind('timeLabel', CountdownCP);
  private readonly listView = this.bind('listView', VirtualList);
  private readonly vipNode = this.bind('vipNode');
  private awardArrData: readonly RoadStep[] = [];
  /**
   * Must stay below listView: fields are initialized in order, and this one passes the list on.
   */
  private readonly nextClaim = new NextClaim(this.listView);

  override get firstPictures(): readonly string[] {
    return ['ui/images/season/gate'];
  }

  override onLoad(): void {
    EventMgr.on(IntegralEvent.INTEGRALVIEW_UPDATA, this.updateView, this);
  }

  override onOpen(): void {
    this.updateView();
    // firstWaiting looks at each lane, paid ones included. getDuanJumpID, the fallback, prefers a
    // free reward and then the next step above the current trophies.
    const first = IntegralModel.firstWaiting ?? IntegralModel.getDuanJumpID();
    // Compared with null because index 0 is a valid target; null means that the road is empty. The
    // scroll comes after updateView, which gives the list its length.
    if (first !== null) this.listView.scrollTo(first, SCROLL_SECONDS);
  }

  updateView(): void {
    countDown(this.countdown, IntegralModel.endTimes, [
      langEnum.UI_INTE_END_TIME_DAY,
      langEnum.UI_INTE_END_TIME_HOUR,
      langEnum.UI_BOSS_BOX_TIME3,
    ]);
    this.vipNode.active = !RoleModel.hasVip;
    this.awardArrData = IntegralModel.getAwardArr();
    this.listView.numItems = this.awardArrData.length;
    // Scrolls only when the first claimable step moves further down, for example from index 3 to
    // 5. A first call just records the place.
    this.nextClaim.update(this.awardArrData);
  }

  renderHandler(node: Node, index: number): void {
    const { awardArrData: steps } = this;
    const step = steps[index];
    if (!step) return;
    // The neighbours are undefined at the two ends of the road.
    node.getComponent(IntegralAwardView)?.setStepData(step, steps[index - 1], steps[index + 1]);
  }

  onHelp(): void {
    uiManager.open(UIID.UIIntegralHelp);
  }

  onCloseBtn(): void {
    EventMgr.emit(MainEvent.INTEGRALVIEW_CLOSE);
    this.close();
  }

  /** Opens the page that sells the VIP card. */
  onVIPBtn(): void {
    toShop(ShopType.High);
  }
}

register({ IntegralView });
