import { Component, isValid, Label, register, Sprite } from '../../../../engine';
import type { PromoEntry } from '../../../platform/promo/GamePortal';
import { loadIcon } from '../../../platform/promo/loadIcon';
import { ChannelSDK } from '../../../platform/sdk/ChannelSDK';
import { UITouchListener } from '../../../ui/UITouchListener';

/** An advertised game. A tap opens it. */
export class XYXPromoItem extends Component {
  private readonly iconSprite = this.bind('iconSprite', Sprite);
  private readonly titleLabel = this.bind('titleLabel', Label);
  private _info: PromoEntry | null = null;

  override start(): void {
    UITouchListener.get(this.node).on('end', this.onTouchHandler, this);
  }

  setArgs(info: PromoEntry): void {
    this._info = info;
    this.titleLabel.text = info.box.txt;
    this.renderIcon(info);
  }

  onTouchHandler(): void {
    if (this._info) ChannelSDK.navigateToMiniGame(this._info);
  }

  /** If the service hasn't announced the game, only the box has its icon. */
  private renderIcon(info: PromoEntry): void {
    const { base, box } = info;
    if (base?.spriteFrame) {
      this.iconSprite.frame = base.spriteFrame;
      return;
    }
    this.iconSprite.frame = null;
    loadIcon(base?.iconUrl ?? box.iconUrl, (frame) => {
      if (base && frame) base.spriteFrame = frame;
      // The list may have reused the cell for another game meanwhile.
      if (isValid(this) && this._info === info) this.iconSprite.frame = frame;
    });
  }
}

register({ XYXPromoItem });
