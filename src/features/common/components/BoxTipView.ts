import { Label, register, Sprite } from '../../../../engine';
import { langEnum } from '../../../dataEnum/LangEnum';
import { BaseView } from '../../../ui/BaseView';
import { showLoud } from '../../../ui/showLoud';
import { UIID } from '../../../ui/UIID';
import { uiManager } from '../../../ui/uiManager';
import type { Id } from '../../../util/data/reader';
import { EDataUtil } from '../../../util/EDataUtil';
import { gameUtil } from '../../../util/gameUtil';
import { BoxContents } from './BoxContents';
import { showCost } from './showCost';

interface BoxTipArgs {
  /** A box, or a key: then the box it opens is shown under the key's name. */
  readonly bid: Id;
  /** Replaces the item's own description. */
  readonly tip?: string;
  /** The code of the currency that pays for the box. */
  readonly costType?: number;
  readonly costNum?: number;
  /** The box costs a video. */
  readonly isAd?: boolean;
  readonly confirmText?: string | undefined;
  /** It isn't available yet: the button doesn't shine. */
  readonly isQuiet?: boolean;
  /** Runs after the button, not when the window is closed in another way. */
  readonly callback?: (() => void) | undefined;
  readonly closeNodeCallback?: () => void;
}

const VIDEO = 'ui/atlas/main/video';

declare module '../../../ui/UIID' {
  interface ViewArgs {
    [UIID.UIBoxTip]: BoxTipArgs;
  }
}

/** What a box can hold at the player's level. */
export class BoxTipView extends BaseView {
  private readonly contents = this.bind('contents', BoxContents);
  private readonly assetIcon = this.bind('assetIcon', Sprite);
  private readonly confirmNode = this.bind('confirmNode', Sprite);
  private readonly confirmLabel = this.bind('confirmNode/content/label', Label);
  private readonly tip = this.bind('tip', Label);
  private args: BoxTipArgs = { bid: 0 };

  override init(args: BoxTipArgs): void {
    this.args = args;
  }

  override start(): void {
    this.updateView();
  }

  override onClose(): void {
    uiManager.close(UIID.UIPlantShowTip);
  }

  updateView(): void {
    const { bid, tip, closeNodeCallback } = this.args;
    const row = EDataUtil.getItemEData(bid);
    if (!row) return;
    this.setRootTitle(EDataUtil.getItemName(bid) ?? '');
    this.showTip(tip ?? (row.desc && gameUtil.getI18nConfigString(row.desc)));
    this.showPrice();
    this.contents.show(Number(bid));
    if (closeNodeCallback) this.root?.setCloseNodeCallback(closeNodeCallback);
    this.contents.fitWindow(this);
  }

  confirm(): void {
    const { callback } = this.args;
    this.close();
    callback?.();
  }

  private showTip(text: string | undefined): void {
    this.tip.text = text ?? '';
    this.tip.node.active = !!text;
  }

  private showPrice(): void {
    const { costType, costNum = 0, isAd, isQuiet, confirmText } = this.args;
    const { assetIcon, confirmLabel } = this;
    if (costType) {
      showCost(assetIcon, confirmLabel, costType, costNum);
      return;
    }
    assetIcon.node.active = !!isAd;
    if (isAd) EDataUtil.setSpriteFrame(assetIcon, VIDEO);
    confirmLabel.text = confirmText ?? gameUtil.getI18nString(langEnum.UI_CONFIRM);
    if (!isQuiet) return;
    EDataUtil.setSpriteFrame(this.confirmNode, 'ui/frame/chip');
    showLoud(confirmLabel, false);
  }
}

register({ BoxTipView });
