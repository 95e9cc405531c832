/*
 * Shows one pack that is sold for money, with its prices, discount, first item and remaining
 * purchases for the day. initItem stores the pack's id, and each refresh looks the charge up again
 * by that id, so the counts are current. Updates of this charge or of the gems trigger a refresh,
 * the latter because the remaining count depends on whether fragments are still needed. The charge
 * found last is kept for the info tip and for paying.
 */
import { Component, Label, register, Sprite } from '../../../../engine';
import { EventMgr } from '../../../core/EventMgr';
import { langEnum } from '../../../dataEnum/LangEnum';
import { UITouchListener } from '../../../ui/UITouchListener';
import { EDataUtil } from '../../../util/EDataUtil';
import { gameUtil } from '../../../util/gameUtil';
import { UIUtil } from '../../../util/UIUtil';
import { GemEvent } from '../../garden/gem/GemEvent';
import { GemModel } from '../../garden/gem/GemModel';
import { ChargeController } from '../charge/ChargeController';
import { ChargeEvent } from '../charge/ChargeEvent';
import { type Charge, ChargeModel } from '../charge/ChargeModel';

/** The colours of the names, by the packs' positions. */
const colors = ['#4f9a2a', '#2274b8', '#7c3bb8', '#d97f12'];

const text = (key: number) => gameUtil.getI18nString(key) ?? '';

/** Something sold for money, up to a daily limit. */
export class StarGiftItemCP extends Component {
  private readonly buyNode = this.bind('buyNode');
  private readonly price = this.bind('buyNode/label', Label);
  private readonly title = this.bind('title', Label);
  private readonly desc = this.bind('desc', Label);
  private readonly times = this.bind('times', Label);
  private readonly oprice = this.bind('oprice', Label);
  private readonly discount = this.bind('discount', Label);
  private readonly infoNode = this.bind('infoNode');
  private readonly icon = this.bind('icon', Sprite);
  private m_id = '';
  private _charge: Charge | undefined;

  override start(): void {
    EventMgr.on(ChargeEvent.UPDATE_CHARGE_ID, this.onUpdate, this);
    EventMgr.on(GemEvent.UPDATE_GEM, this.updateCharge, this);
    for (const node of [this.icon.node, this.infoNode]) {
      UITouchListener.get(node).on('end', this.showInfo, this);
    }
    UITouchListener.get(this.buyNode).on('end', this.charge, this);
  }

  initItem(id: string): void {
    this.m_id = id;
    this.updateCharge();
  }

  updateCharge(): void {
    const charge = ChargeModel.getChargeByID(this.m_id);
    // An unknown id leaves the row and the stored charge as they were.
    if (!charge) return;
    this._charge = charge;
    const { day_limit: limit, day_count: count, pos } = charge;
    // Fragments that no gem can use mustn't be sold.
    const left = GemModel.needsFragments ? Math.max(0, limit - count) : 0;
    // A limit of 0 means there is no daily limit. With a limit of 5 and 3 bought, 2 are left while
    // fragments are needed; after 5 the count is 0 and the button is turned off.
    const isSold = limit === 0 || left > 0;
    UITouchListener.get(this.buyNode).enabled = isSold;
    UIUtil.setGreys(this.buyNode, !isSold);
    this.times.text =
      limit === 0 ? '' : gameUtil.getI18nString(langEnum.UI_STAR_REMAIN_TIMES_FMT, left);
    this.title.text = text(charge.name);
    // Positions start at 1, so 1 takes the first colour. Anything lower also gets the first, and
    // anything above 4 gets the last.
    this.title.node.color = colors[Math.min(Math.max(pos - 1, 0), colors.length - 1)] ?? '';
    this.desc.text = text(charge.desc);
    this.price.text = text(charge.show_price);
    this.oprice.text = text(charge.old_price);
    this.discount.text = text(charge.discount);
    EDataUtil.setItemSpriteFrame(this.icon, charge.show[0]?.bid);
  }

  showInfo(): void {
    const bid = this._charge?.show[0]?.bid;
    // Does nothing before a charge has been found, or if the pack shows no item.
    if (bid) EDataUtil.openTip({ bid });
  }

  charge(): void {
    ChargeController.pay(this._charge);
  }

  private onUpdate(id: string): void {
    // The event carries the id of one charge, so rows of other packs skip the redraw.
    if (id === this.m_id) this.updateCharge();
  }
}

register({ StarGiftItemCP });
