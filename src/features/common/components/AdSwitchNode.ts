/*
 * Keeps a button in one of two states, video or price, and lets a tap act on the current one. A
 * failed video load leads to the price, and a status event for the same ad type leads back. Each
 * handler sets switchType, whose setter changes the look and listens for the way back, and then
 * removes its own listener.
 */
import { Component, type Frame, type Node, register, Sprite } from '../../../../engine';
import { Config } from '../../../Config';
import { EventMgr } from '../../../core/EventMgr';
import { AdTypeEnum } from '../../../dataEnum/AdEDataEnum';
import { langEnum } from '../../../dataEnum/LangEnum';
import { ChannelSDKClr } from '../../../platform/sdk/ChannelSDKClr';
import { ADEvent, type AdNotice } from '../../../platform/sdk/SDKEvent';
import { UIID } from '../../../ui/UIID';
import { uiManager } from '../../../ui/uiManager';
import { EDataUtil } from '../../../util/EDataUtil';
import { gameUtil } from '../../../util/gameUtil';
import { AdController } from '../../gains/ad/AdController';

export const ADSwitchType = { AD: 0, ASSET: 1 } as const;
export type ADSwitchType = (typeof ADSwitchType)[keyof typeof ADSwitchType];

/**
 * A button that earns something for a video, or for a price when no video is available. Each way
 * has its own node, or its own frame of the button's sprite.
 */
export class AdSwitchNode extends Component {
  static override readonly stored: readonly string[] = [
    'adType',
    '_switchType',
    'replaceFrame',
    'nodes',
    'frames',
  ];

  adType: AdTypeEnum = AdTypeEnum.FIGHT;
  protected _switchType: ADSwitchType = ADSwitchType.AD;
  /** Switches between `frames` instead of `nodes`; both are indexed by `ADSwitchType`. */
  replaceFrame = false;
  nodes: (Node | null)[] = [];
  frames: (Frame | null)[] = [];

  get switchType(): ADSwitchType {
    return this._switchType;
  }

  set switchType(type: ADSwitchType) {
    // Setting the same type again changes nothing and adds no second listener.
    if (type === this._switchType) return;
    const before = this._switchType;
    this._switchType = type;
    if (type === ADSwitchType.AD && !Config.IsAD) return;
    if (this.replaceFrame) this.showFrame(this.frames[type]);
    else this.showNode(this.nodes[before], this.nodes[type]);
    this.listen();
  }

  override onLoad(): void {
    // A type that was never changed hasn't gone through the setter, so its first listener is added
    // here.
    this.listen();
  }

  clickHandler(): void {
    if (this._switchType === ADSwitchType.AD) {
      AdController.watchVideo(this.adType as number);
      return;
    }
    // Only the first cost entry is used. Without one, item is undefined and the tap does nothing;
    // an entry without an amount counts as 0.
    const [item, amount = 0] = EDataUtil.getAdCostByType(this.adType)?.cost?.[0] ?? [];
    if (!item) return;
    const price = EDataUtil.priceInWords(item, amount);
    uiManager.open(UIID.UINotify, {
      desc: gameUtil.getI18nString(langEnum.UI_SHOP_BUY_TIP, price),
      cancelCallback: () => {},
      // Confirming only sends the request. The button goes back to the video when AD_SWITCH_STATUS
      // arrives with its ad type.
      confirmCallback: () => AdController.send10689(this.adType as number),
    });
  }

  /** No video is available: offers the price. */
  onADLoadedFail({ type }: AdNotice): void {
    // The notice may be about another ad type, or a video of this type may still be available. In
    // both cases the button stays as it is and keeps listening.
    if (type !== (this.adType as number) || ChannelSDKClr.hasVideoAD(type)) return;
    this.switchType = ADSwitchType.ASSET;
    EventMgr.off(ADEvent.ON_LOAD_FAILDED, this.onADLoadedFail, this);
  }

  /** The price was paid. */
  onAssetHandler(type: number): void {
    // The event reaches every button that waits for it, so each one compares the type with its
    // own.
    if (type !== (this.adType as number)) return;
    this.switchType = ADSwitchType.AD;
    EventMgr.off(ADEvent.AD_SWITCH_STATUS, this.onAssetHandler, this);
  }

  private listen(): void {
    if (!Config.IsAD) return;
    if (this._switchType === ADSwitchType.AD) {
      EventMgr.on(ADEvent.ON_LOAD_FAILDED, this.onADLoadedFail, this);
    } else EventMgr.on(ADEvent.AD_SWITCH_STATUS, this.onAssetHandler, this);
  }

  private showFrame(frame: Frame | null | undefined): void {
    const sprite = this.getComponent(Sprite);
    // Without a frame for the new type, the sprite keeps the one it has.
    if (frame && sprite) sprite.frame = frame;
  }

  private showNode(before: Node | null | undefined, now: Node | null | undefined): void {
    if (before) before.active = false;
    if (now) now.active = true;
  }
}

register({ AdSwitchNode });
