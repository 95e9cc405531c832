/*
 * Shows the tab of one day, with its red count, its tick and the mark of the chosen tab. A tap on
 * an open day emits SELECT_DAY, which the tabs themselves hear too: each sets its mark by
 * comparing the chosen day with its own, so none needs to know the others.
 */
import { Component, Label, type Node, register } from '../../../../engine';
import { EventMgr } from '../../../core/EventMgr';
import { MessageEvent } from '../../../core/MessageEvent';
import { langEnum } from '../../../dataEnum/LangEnum';
import { makeCell } from '../../../ui/makeCell';
import { UITouchListener } from '../../../ui/UITouchListener';
import { EDataUtil } from '../../../util/EDataUtil';
import { gameUtil } from '../../../util/gameUtil';
import { GrowthFundEvent } from './GrowthFundEvent';
import { FundStatus, GrowthFundCon, GrowthFundModel } from './GrowthFundModel';

const PREFAB = 'ui/prefabs/growthFund/GrowthFundMenu';
const CLOSED_OPACITY = 130;

/** The tab of a day. */
export class GrowthFundMenuCP extends Component {
  private readonly mark = this.bind('mark');
  private readonly desc = this.bind('desc', Label);
  private readonly tick = this.bind('tick');
  private readonly red = this.bind('red');
  private readonly redLabel = this.bind('red/label', Label);
  private day = 0;

  static create(parent: Node): GrowthFundMenuCP {
    return makeCell(GrowthFundMenuCP, PREFAB, parent);
  }

  override onLoad(): void {
    EventMgr.on(GrowthFundEvent.SELECT_DAY, this.onSelect, this);
    EventMgr.on(GrowthFundEvent.UPDATE_DAY, this.updateRP, this);
    EventMgr.on(GrowthFundEvent.UPDATE_TARGET, this.updateRP, this);
  }

  override start(): void {
    const touch = UITouchListener.get(this.node);
    touch.enableScale = false;
    touch.on('end', this.select, this);
  }

  initMenu(day: number): void {
    this.day = day;
    this.desc.text =
      gameUtil.getI18nConfigString(EDataUtil.getGrowthFundEData(day)?.title ?? '') ?? '';
    // dayIsOpen returns either true or a tuple that starts with false. A tuple is truthy, so the
    // comparison with true is needed.
    this.desc.node.opacity = GrowthFundModel.dayIsOpen(day) === true ? 255 : CLOSED_OPACITY;
    this.updateRP();
  }

  /**
   * Serves two events whose arguments differ, a day and a target id, so it ignores them and
   * recounts its own day.
   */
  updateRP(): void {
    const { day } = this;
    const count = GrowthFundModel.getCurDayNum(day) + GrowthFundModel.getIsCurrDayReward(day);
    this.red.active = count > 0;
    this.redLabel.text = String(count);
    // The tick waits until the count is 0, even if the day itself is already CLAIMED.
    this.tick.active = count === 0 && GrowthFundModel.getDay(day)?.status === FundStatus.CLAIMED;
  }

  /** The tab of a closed day says when it opens. */
  select(): void {
    const opening = GrowthFundModel.dayIsOpen(this.day);
    if (opening === true) EventMgr.emit(GrowthFundEvent.SELECT_DAY, this.day);
    else EventMgr.emit(MessageEvent.MESSAGE_TIP, this.reasonOf(opening));
  }

  private onSelect(day: number): void {
    this.mark.active = day === this.day;
  }

  /**
   * For Prev the text is given this tab's day; any other reason is told with the score, or 0 if
   * the tuple has none.
   */
  private reasonOf([, reason, score]: readonly [false, GrowthFundCon, number?]): string {
    if (reason === GrowthFundCon.Prev) {
      return gameUtil.getI18nString(langEnum.UI_JIJIN_TIPS4, this.day);
    }
    const text = gameUtil.getI18nConfigString('jijin_tips2') ?? '';
    return gameUtil.stringFormat2(text, [score ?? 0]);
  }
}

register({ GrowthFundMenuCP });
