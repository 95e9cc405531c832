/*
 * Previews one reward beside the tier it belongs to, with a single button whose role depends on
 * the reward's state. onOpen keeps the arguments for clickBtn, fills the reward cell and the
 * tier's pictures, and leaves the button's look to setBtn. A click claims the reward, runs the
 * caller's callback or does nothing more, and then closes the window.
 */
import { Label, register, Sprite } from '../../../../engine';
import { langEnum } from '../../../dataEnum/LangEnum';
import { BaseView } from '../../../ui/BaseView';
import { EDataUtil } from '../../../util/EDataUtil';
import { gameUtil } from '../../../util/gameUtil';
import { UIUtil } from '../../../util/UIUtil';
import { IntegralAwardItemCP } from './IntegralAwardItemCP';
import { IntegralController } from './IntegralController';
import { InteAwardStatus } from './IntegralEnum';

interface IntegralTipArgs {
  readonly bid: number;
  /** The tier. */
  readonly inteNum: number;
  /**
   * The amount. Zero is passed on as null, just like a missing one.
   */
  readonly shopNum?: number | null | undefined;
  /** The reward's state. Without it, the caller sets what the button says and does. */
  readonly gain?: number;
  /** The id to claim. */
  readonly shopId?: number;
  /**
   * Used only when gain is missing; with a state given, setBtn picks the text itself.
   */
  readonly confirmText?: string;
  readonly confirmCallback?: () => void;
}

declare module '../../../ui/UIID' {
  interface ViewArgs {
    [UIID.UIIntegralTip]: IntegralTipArgs;
  }
}

const { Gain, noGain } = InteAwardStatus;

/** The reward of a tier, with the tier itself. */
export class IntegralTipView extends BaseView {
  private readonly item = this.bind('item');
  private readonly btnNode = this.bind('btnNode', Sprite);
  private readonly btnLabel = this.bind('btnNode/label', Label);
  private readonly inteSp = this.bind('inteSp', Sprite);
  private readonly inteName = this.bind('inteName', Label);
  private readonly inteNameBg = this.bind('inteNameBg', Sprite);
  private args: IntegralTipArgs | null = null;

  override start(): void {
    this.setRootTitle(gameUtil.getI18nString(langEnum.UI_INTE_AWARD_PREVIEW_TITLE));
  }

  override onOpen(_previous: number, args: IntegralTipArgs): void {
    this.args = args;
    const { bid, shopNum, inteNum, shopId = 0 } = args;
    const cell = IntegralAwardItemCP.create(this.item);
    cell.node.scale = 1.1;
    // The cell gets noGain whatever args.gain says, so only the button reflects the real state.
    cell.initArg({ bid, num: shopNum || null, isVip: false, gainStatus: noGain, shopId });
    const tier = EDataUtil.getLevelDauanEData(inteNum);
    if (tier) {
      EDataUtil.setIntegralSprite(this.inteSp, inteNum);
      EDataUtil.setIntegralStarSprite(this.inteNameBg, tier.icon2);
      this.inteName.text = gameUtil.getI18nConfigString(tier.name1) ?? '';
    }
    this.setBtn(args);
    UIUtil.doLayouts(this.node);
    this.root?.resize();
  }

  clickBtn(): void {
    // A missing gain counts as noGain here, so confirmCallback runs in both cases. For Over and
    // inteOver neither branch applies and the click just closes the window.
    const { gain = noGain, shopId = 0, confirmCallback } = this.args ?? {};
    if (gain === Gain) IntegralController.send10601(shopId);
    else if (gain === noGain) confirmCallback?.();
    this.close();
  }

  private setBtn({ gain, confirmText }: IntegralTipArgs): void {
    // Confirm for noGain, otherwise the claim text when ready and the claimed text when not.
    const text = (isReady: boolean) => {
      const key = isReady ? langEnum.UI_GIFT_CAN_RECIVE : langEnum.UI_LOGIN_WELFARE_RECBTN;
      return gameUtil.getI18nString(gain === noGain ? langEnum.UI_CONFIRM : key);
    };
    // Over (2) and inteOver (-1) turn the button grey; noGain, Gain and a missing state keep it
    // green.
    const isDone = gain !== undefined && gain !== Gain && gain !== noGain;
    this.btnLabel.text = (gain === undefined ? confirmText : text(gain === Gain)) ?? '';
    EDataUtil.setSpriteFrame(this.btnNode, `ui/frame/button/${isDone ? 'grey' : 'green'}`);
  }
}

register({ IntegralTipView });
