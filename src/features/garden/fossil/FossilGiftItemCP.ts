/*
 * Shows one pack for sale with its icon, title, contents and a buy button. The owner passes a
 * feature and a pack id; bindArgs looks up the charge, keeps it and redraws the cell, and a press
 * hands the same charge to the payment controller. The button's text, colour and touch state all
 * come from one decision that combines the chest's status with the pack's daily limit.
 */
import { Component, Label, type Node, register, Sprite } from '../../../../engine';
import { FossilBoxStatus, type FossilType } from '../../../dataEnum/FossilEnum';
import { langEnum } from '../../../dataEnum/LangEnum';
import { makeCell } from '../../../ui/makeCell';
import { UITouchListener } from '../../../ui/UITouchListener';
import { EDataUtil } from '../../../util/EDataUtil';
import { gameUtil } from '../../../util/gameUtil';
import { UIUtil } from '../../../util/UIUtil';
import { ChargeController } from '../../market/charge/ChargeController';
import { type Charge, ChargeModel } from '../../market/charge/ChargeModel';
import { FossilModel } from './FossilModel';
import { fossilContents } from './fossilContents';

interface FossilGiftArgs {
  /** The feature that sells it. */
  readonly type: number;
  readonly id: string;
}

/** A pack belongs to the chest at the same place, and is sold while that can be opened. */
export class FossilGiftItemCP extends Component {
  private readonly icon = this.bind('icon', Sprite);
  private readonly title = this.bind('title');
  private readonly desc = this.bind('desc', Label);
  private readonly buyBtn = this.bind('buyBtn');
  private _charge: Charge | undefined;

  /** The prefab must be loaded. */
  static create(parent?: Node | null): FossilGiftItemCP {
    return makeCell(FossilGiftItemCP, 'ui/prefabs/fossil/FossilGiftItem', parent);
  }

  override onLoad(): void {
    // Attached once per cell; afterwards showButton only switches the listener on and off, so
    // rebinding the cell adds no second handler.
    UITouchListener.get(this.buyBtn).on('end', this.clickBuyBtn, this);
  }

  bindArgs({ type, id }: FossilGiftArgs): void {
    this._charge = ChargeModel.getCharge(type, id);
    this.updateView();
  }

  updateView(): void {
    const { _charge: charge } = this;
    if (!charge) return;
    const { pos, icon, show, name } = charge;
    // A pack without an icon of its own borrows that of the first item it shows, or 0 if it shows
    // none.
    EDataUtil.setItemSpriteFrame(this.icon, icon || (show[0]?.bid ?? 0));
    const colour = EDataUtil.getQualityColor(pos);
    UIUtil.setText(this.title, gameUtil.getI18nString(name) ?? '', colour);
    this.desc.text = fossilContents(pos);
    this.showButton(charge);
  }

  clickBuyBtn(): void {
    ChargeController.pay(this._charge);
  }

  private showButton({ pos, show_price, day_limit, day_count }: Charge): void {
    // The pack's position serves as the chest type: a pack at position 2 depends on the second
    // chest.
    const status = FossilModel.getFossilType(pos as FossilType);
    // A limit of 0 means no daily limit. With a limit of 1, a count of 1 already ends the sale,
    // even if the chest can be opened.
    const isOver = status === FossilBoxStatus.Over || (day_limit > 0 && day_count >= day_limit);
    const isSold = !isOver && status === FossilBoxStatus.Unlock;
    // A chest whose status isn't known yet is not finished, so it falls under "not reached".
    const reason = isOver ? langEnum.UI_FOSSIL_GIFT_OVER : langEnum.UI_NOT_REACH;
    UIUtil.setText(this.buyBtn, gameUtil.getI18nString(isSold ? show_price : reason) ?? '');
    UIUtil.setGreys(this.buyBtn, !isSold);
    UITouchListener.get(this.buyBtn).enabled = isSold;
  }
}

register({ FossilGiftItemCP });
