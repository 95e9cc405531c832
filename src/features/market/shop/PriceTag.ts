import { Component, Label, register, Sprite } from '../../../../engine';
import { langEnum } from '../../../dataEnum/LangEnum';
import { VIDEO } from '../../../dataEnum/ShopEnum';
import { AssetVOCodeType } from '../../../proto/ProtoVO';
import { EDataUtil } from '../../../util/EDataUtil';
import { gameUtil } from '../../../util/gameUtil';
import type { Price } from './priceOf';

/** The colour shows the means of payment: nothing, a video, earnings from the game, or money. */
type Colour = 'gold' | 'blue' | 'green' | 'grey' | 'violet';

const WHITE = '#ffffff';
const TOO_DEAR = '#ffa592';
/** For these, the player sees the amount they have. */
const counted: readonly number[] = [
  AssetVOCodeType.FRIEND_VALUE,
  AssetVOCodeType.GOLD_KEY,
  AssetVOCodeType.SLIVER_KEY,
];

/** The price of a good. It looks like a button, but the whole cell takes the tap. */
export class PriceTag extends Component {
  private readonly icon = this.bind('assetIcon', Sprite);
  private readonly num = this.bind('assetNum', Label);

  show({ code, amount, isEnough, held }: Price): void {
    const { UI_SHOP_FREE } = langEnum;
    if (amount <= 0) this.write('gold', gameUtil.getI18nString(UI_SHOP_FREE));
    else if (code === VIDEO) this.showVideo(gameUtil.getI18nString(UI_SHOP_FREE));
    else if (code === AssetVOCodeType.MONEY_CHARGE) {
      this.showMoney(`${amount} ${EDataUtil.getAssetDesc(code)}`);
    } else this.showItem(code, counted.includes(code) ? `${held}/${amount}` : amount, isEnough);
  }

  /** Also shows how much the player has of it. */
  showCount({ code, amount, isEnough, held }: Price): void {
    this.showItem(code, `${held}/${amount}`, isEnough);
  }

  showSoldOut(): void {
    this.write('grey', gameUtil.getI18nString(langEnum.UI_SHOP_SELL_OUT));
  }

  /** The price is a video; the text says what for. */
  showVideo(text: string): void {
    this.write('blue', text, 'ui/atlas/main/video');
  }

  showMoney(text: string): void {
    this.write('violet', text);
  }

  private showItem(code: number, text: string | number, isEnough: boolean): void {
    const words = typeof text === 'number' ? gameUtil.grouped(text) : text;
    this.write(isEnough ? 'green' : 'grey', words);
    this.num.node.color = isEnough ? WHITE : TOO_DEAR;
    this.icon.node.active = true;
    EDataUtil.setItemSpriteFrame(this.icon, code);
  }

  private write(colour: Colour, text: string, picture = ''): void {
    EDataUtil.setSpriteFrame(this.getComponent(Sprite), `ui/frame/price/${colour}`);
    this.icon.node.active = !!picture;
    EDataUtil.setSpriteFrame(this.icon, picture);
    this.num.text = text;
    this.num.node.color = WHITE;
  }
}

register({ PriceTag });
