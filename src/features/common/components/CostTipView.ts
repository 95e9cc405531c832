/*
 * Shows a price on a button and lets the caller act once the player agrees to it. `init` keeps the
 * arguments, `start` fills the window from them through `updateView`, and `confirm` hands control
 * back to the caller. Nothing is paid in this class: the payment is left to the callback.
 */
import { Label, register, Sprite } from '../../../../engine';
import { langEnum } from '../../../dataEnum/LangEnum';
import { BaseView } from '../../../ui/BaseView';
import { gameUtil } from '../../../util/gameUtil';
import { UIUtil } from '../../../util/UIUtil';
import { showCost } from './showCost';

interface CostTipArgs {
  readonly title?: string;
  readonly desc: string;
  /** The code of the currency. */
  readonly costType: number;
  readonly costNum: number;
  /** Runs after the button, not when the window is closed in another way. */
  readonly callback?: () => void;
}

declare module '../../../ui/UIID' {
  interface ViewArgs {
    [UIID.UICostTip]: CostTipArgs;
  }
}

/** Asks for confirmation before a payment. */
export class CostTipView extends BaseView {
  private readonly desc = this.bind('desc', Label);
  private readonly confirmBtn = this.bind('confirmBtn');
  private readonly confirmLabel = this.bind('confirmBtn/content/label', Label);
  private readonly assetIcon = this.bind('assetIcon', Sprite);
  private args: CostTipArgs = { desc: '', costType: 0, costNum: 0 };

  override init(args: CostTipArgs): void {
    this.args = args;
  }

  override start(): void {
    this.updateView();
  }

  updateView(): void {
    const { title, desc, costType, costNum } = this.args;
    // An empty title is kept as it is; the standard one replaces just a missing title.
    this.setRootTitle(title ?? gameUtil.getI18nString(langEnum.UI_NOTIFY_TITLE1));
    this.desc.text = desc;
    showCost(this.assetIcon, this.confirmLabel, costType, costNum);
    // Comes after the text and the price, because a longer label changes the room the button's
    // content takes.
    UIUtil.doLayouts(this.confirmBtn);
  }

  confirm(): void {
    const { callback } = this.args;
    // The window closes first, so a window opened by the callback comes after this one has gone.
    this.close();
    callback?.();
  }
}

register({ CostTipView });
