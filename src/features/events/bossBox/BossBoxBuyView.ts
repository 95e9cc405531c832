/*
 * Shows samples of what the privilege gives, the time left in the season and a button with the
 * price. start fills everything once, then lays it out and fits the window to it. The button pays
 * for the season's charge, or only closes the window if the privilege is already owned.
 */
import { Label, register, Sprite } from '../../../../engine';
import { langEnum } from '../../../dataEnum/LangEnum';
import { CliModIndex } from '../../../dataEnum/ModEDataEnum';
import { BaseView } from '../../../ui/BaseView';
import { CountdownCP } from '../../../ui/components/CountdownCP';
import { countDown } from '../../../ui/components/countDown';
import { copyCell } from '../../../ui/copyCell';
import { EDataUtil } from '../../../util/EDataUtil';
import { gameUtil } from '../../../util/gameUtil';
import { UIUtil } from '../../../util/UIUtil';
import { ChargeController } from '../../market/charge/ChargeController';
import { type Charge, ChargeModel } from '../../market/charge/ChargeModel';
import { BossBoxModel } from './BossBoxModel';

/** What the privilege offers, and its price. */
export class BossBoxBuyView extends BaseView {
  private readonly desc1 = this.bind('desc1', Label);
  private readonly awardItem = this.bind('awardItem');
  private readonly buyBtn = this.bind('buyBtn', Sprite);
  private readonly buyLabel = this.bind('buyBtn/label', Label);
  private readonly countdown = this.bind('timeLabel', CountdownCP);

  override start(): void {
    this.root?.showLightBG(false);
    this.setRootTitle(gameUtil.getI18nString(langEnum.UI_BOSS_BOX_BUY_TITLE2));
    this.updateView();
    // Without data of the pass the end time is 0.
    countDown(this.countdown, Number(BossBoxModel.datas?.end_season ?? 0), [
      langEnum.UI_BOSS_BOX_BUY_TIME1,
      langEnum.UI_BOSS_BOX_BUY_TIME2,
      langEnum.UI_BOSS_BOX_BUY_TIME3,
    ]);
    // Must follow updateView, which adds the samples that the layouts have to place.
    UIUtil.doLayouts(this.node);
    this.root?.resize();
  }

  updateView(): void {
    const most = EDataUtil.getScreenRewardStaticEData('boss_chest_max_coin') ?? 0;
    this.desc1.text = gameUtil.getI18nString(langEnum.UI_BOSS_BOX_BUY_DESC1, most);
    // The first value of each entry is skipped; the others give the picture, the text colour and
    // the amount.
    for (const [, icon, colour, count] of EDataUtil.getScreenRewardStaticEData('show_plant') ??
      []) {
      // Makes a new copy of the template for every entry on each call, and start calls this only
      // once.
      const sample = copyCell(this.awardItem);
      const num = sample.getComponentInChildren(Label);
      if (num) {
        num.text = gameUtil.counted(count);
        num.node.color = colour;
      }
      EDataUtil.setItemSpriteFrame(sample.getComponentInChildren(Sprite), icon, false);
    }
    const isOwned = BossBoxModel.getPrivilege();
    // The price is a language key as well, so both cases go through the same lookup. Without a
    // charge the label keeps the text it had.
    const key = isOwned ? langEnum.UI_BOSS_BOX_BUY_BTN : this.charge?.show_price;
    if (key) this.buyLabel.text = gameUtil.getI18nString(key) ?? '';
    EDataUtil.setSpriteFrame(this.buyBtn, `ui/frame/button/${isOwned ? 'grey' : 'violet'}`);
  }

  clickBuyBtn(): void {
    // Closes in both cases and does not wait for the payment's outcome.
    if (!BossBoxModel.getPrivilege()) ChargeController.pay(this.charge);
    this.close();
  }

  /** The charge of the current season. */
  private get charge(): Charge | undefined {
    // The last charge in the map's order counts as the current one; with no charges the result is
    // undefined.
    return [...ChargeModel.getCharges(CliModIndex.BOSS_MEDAL_SEASON).values()].at(-1);
  }
}

register({ BossBoxBuyView });
