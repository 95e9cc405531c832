/*
 * Shows the day's progress through two series of video rewards, gold steps and card boxes, both
 * described by the same table rows. It draws at once from what DailyWelfareModel holds, then
 * requests the current state, and the answer comes back as UPDATE_DAILY and redraws the page. Rows
 * are matched to the counts by `id`, while cells and box icons are matched by position, so the
 * rows have to be in the order of their ids, starting at 1.
 */
import { Label, ProgressBar, register, Sprite } from '../../../../engine';
import { EventMgr } from '../../../core/EventMgr';
import { langEnum } from '../../../dataEnum/LangEnum';
import type { Row } from '../../../dataEnum/tables';
import { BaseView } from '../../../ui/BaseView';
import { UIID } from '../../../ui/UIID';
import { uiManager } from '../../../ui/uiManager';
import { EDataUtil } from '../../../util/EDataUtil';
import { gameUtil } from '../../../util/gameUtil';
import { UIUtil } from '../../../util/UIUtil';
import { nextVideo } from '../../market/shop/nextVideo';
import { DailyClaimCP } from './DailyClaimCP';
import { DailyWelfareController } from './DailyWelfareController';
import { DailyWelfareEvent } from './DailyWelfareEvent';
import { DailyKind, DailyWelfareModel } from './DailyWelfareModel';
import { WelFareItem } from './WelFareItem';

type Step = Row<'AdEData', 'AdWelfareEData'>;

/** The opacity of what was claimed today. */
const PALE = 90;

/** The daily rewards for videos: gold in steps, and card boxes. */
export class DailyWelfare extends BaseView {
  private readonly rewardList = this.bind('rewardList');
  private readonly pattern = this.bind('rewardList/step');
  private readonly rewardPros = this.bind('rewardPros', ProgressBar);
  private readonly getGoldTimes = this.bind('getGoldTimes', Label);
  private readonly cardTimes = this.bind('cardTimes', Label);
  private readonly boxIcon = this.bind('boxIcon', Sprite);
  private readonly boxes = this.bind('boxes').children;
  private readonly freeCardBtn = this.bind('freeCardBtn', DailyClaimCP);
  private readonly steps: WelFareItem[] = [];
  private readonly cfgs = Object.values<Step>(EDataUtil.getAdWelfareEData() ?? {});

  override start(): void {
    // Subscribed before the request below, so that its answer finds the page listening.
    EventMgr.on(DailyWelfareEvent.UPDATE_DAILY, this.updateView, this);
    this.updateView();
    DailyWelfareController.send11304();
  }

  updateView(): void {
    this.updateItems();
    this.getGoldTimes.text = this.leftOf(DailyKind.Gold);
    this.updateCardStatus();
  }

  /** Shows what is in the next box. It can be claimed from there, unless there is a wait. */
  viewBox(): void {
    const bid = this.nextBox;
    if (!bid) return;
    if (DailyWelfareModel.isReady(DailyKind.Card)) {
      uiManager.open(UIID.UIBoxTip, {
        bid,
        confirmText: gameUtil.getI18nString(langEnum.UI_BOX_OPEN_DESC),
        isAd: true,
        // Goes through the button, which checks readiness once more at the moment of confirming.
        callback: () => this.freeCardBtn.claim(),
      });
    } else {
      // Also reached when the day's limit is used up but a further box is listed, not just during
      // a wait.
      const tip = nextVideo(DailyWelfareModel.getCdTime(DailyKind.Card));
      uiManager.open(UIID.UIBoxTip, { bid, tip });
    }
  }

  /** Undefined when all have been claimed. */
  private get nextBox(): number | undefined {
    const used = DailyWelfareModel.getCardTimes();
    // With 2 boxes claimed, the row with id 3 is next. Past the last row `find` returns undefined,
    // which the callers take as nothing left.
    return this.cfgs.find(({ id }) => id === used + 1)?.box[0]?.[0];
  }

  private leftOf(kind: DailyKind): string {
    const words = gameUtil.getI18nString(langEnum.UI_LEAVE_TIMES);
    return `${words} ${DailyWelfareModel.getLeft(kind)}/${DailyWelfareModel.getLimit(kind)}`;
  }

  private updateItems(): void {
    const used = DailyWelfareModel.getGoldTimes();
    for (const [i, row] of this.cfgs.entries()) {
      // Cells are copied from the pattern on the first update and reused afterwards, so `init` has
      // to set everything that depends on the count.
      const step = this.steps[i] ?? WelFareItem.create(this.pattern);
      this.steps[i] = step;
      step.init(row, used);
    }
    // `init` changes the widths of the cells, so the layout must run before `next.x` is read
    // below, or the bar would end at an outdated position.
    UIUtil.doLayouts(this.rewardList);
    // The bar extends to the next one.
    const next = this.steps[used]?.node;
    const { width } = this.rewardPros.node;
    // `x` is measured from the middle, hence the half. On a bar 600 wide, a next step at -150
    // gives 0.25 and one at 0 gives 0.5. When every step is claimed there is no next node and the
    // bar is full.
    this.rewardPros.progress = next ? next.x / width + 0.5 : 1;
  }

  private updateCardStatus(): void {
    const used = DailyWelfareModel.getCardTimes();
    this.cardTimes.text = this.leftOf(DailyKind.Card);
    // After the last claim the final box stays on show, faded by the opacity below.
    const box = this.nextBox ?? this.cfgs.at(-1)?.box[0]?.[0];
    EDataUtil.setItemSpriteFrame(this.boxIcon, box);
    this.boxIcon.node.opacity = this.nextBox ? 255 : PALE;
    for (const [i, { box }] of this.cfgs.entries()) {
      const icon = this.boxes[i]?.getComponent(Sprite);
      // Rows without a matching icon node in the layout are skipped.
      if (!icon) continue;
      EDataUtil.setItemSpriteFrame(icon, box[0]?.[0]);
      icon.node.opacity = i < used ? PALE : 255;
    }
  }
}

register({ DailyWelfare });
