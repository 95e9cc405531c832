/*
 * Shows a plant item, how many of it are on offer, and a button with either a price or plain text.
 * `init` keeps the arguments and `start` builds the whole window from them once. `confirm` closes
 * the window and passes control to the caller's callback, which has to do the buying.
 */
import { Label, register, Sprite } from '../../../../engine';
import { langEnum } from '../../../dataEnum/LangEnum';
import { BaseView } from '../../../ui/BaseView';
import { gameUtil } from '../../../util/gameUtil';
import { UIUtil } from '../../../util/UIUtil';
import { PlantItem } from '../../garden/plant/PlantItem';
import { showCost } from './showCost';

interface ItemCostTipArgs {
  /** The plant whose cards are for sale. */
  readonly bid: number;
  readonly num: number;
  /** The code of the currency. */
  readonly costType?: number;
  readonly costNum?: number;
  /** The button's text, if there is no price. */
  readonly confirmText?: string;
  readonly callback?: () => void;
}

declare module '../../../ui/UIID' {
  interface ViewArgs {
    [UIID.UIItemCostTip]: ItemCostTipArgs;
  }
}

/** Asks for confirmation before plant cards are bought. */
export class ItemCostTipView extends BaseView {
  private readonly itemNode = this.bind('itemNode');
  private readonly num = this.bind('num', Label);
  private readonly confirmBtn = this.bind('confirmBtn');
  private readonly confirmLabel = this.bind('confirmBtn/content/label', Label);
  private readonly assetIcon = this.bind('assetIcon', Sprite);
  /**
   * Stands in until `init` brings the real arguments, so `start` has to come after `init`.
   */
  private args: ItemCostTipArgs = { bid: 0, num: 0 };

  override init(args: ItemCostTipArgs): void {
    this.args = args;
  }

  override start(): void {
    const { bid, num, costType, costNum, confirmText } = this.args;
    this.setRootTitle(gameUtil.getI18nString(langEnum.UI_NOTIFY_TITLE1));
    PlantItem.create(this.itemNode).bindArgs({ bid, click: true });
    this.num.text = `X${gameUtil.grouped(num)}`;
    // The two tests differ on purpose of the values: a currency of 0 means no price, while an
    // amount of 0 is still shown as one. Currency 2 with amount 0 goes to `showCost`; currency 2
    // without an amount gets the plain text.
    if (costType && costNum !== undefined) {
      showCost(this.assetIcon, this.confirmLabel, costType, costNum);
    } else {
      this.assetIcon.node.active = false;
      this.confirmLabel.text = confirmText ?? gameUtil.getI18nString(langEnum.UI_NOTIFY_CONFIRM);
    }
    // Needed after both branches, since either one changes what the button holds.
    UIUtil.doLayouts(this.confirmBtn);
  }

  confirm(): void {
    const { callback } = this.args;
    // Closing comes before the callback, which may open a window of its own.
    this.close();
    callback?.();
  }
}

register({ ItemCostTipView });
