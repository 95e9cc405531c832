import { Component, register, Sprite, stopTweens, tween } from '../../../../engine';
import { langEnum } from '../../../dataEnum/LangEnum';
import { breathe } from '../../../ui/endless';
import { UITouchListener } from '../../../ui/UITouchListener';
import { EDataUtil } from '../../../util/EDataUtil';
import { gameUtil } from '../../../util/gameUtil';
import { UIUtil } from '../../../util/UIUtil';
import { PriceTag } from './PriceTag';

const FADE = 0.15;
/** The opacity of sold-out goods. */
const PALE = 150;

/** What the cells of all shops have in common: a price, or the note that nothing is left. */
export class GoodCell extends Component {
  readonly price = this.bind('asset', PriceTag);
  private readonly mark = this.bind('mark');
  private readonly thing = this.node.find('itemNode') ?? this.node.find('icon');
  /** Lights up the one cell to be seen first. */
  private readonly shine = this.node.find('shine');
  private isLit = false;
  private isForSale: boolean | null = null;

  /** The `GoodCell` of any shop's cell. */
  static of(cell: Component): GoodCell {
    return cell.getComponent(GoodCell) ?? cell.addComponent(GoodCell);
  }

  override onLoad(): void {
    UIUtil.setText(this.mark, gameUtil.getI18nString(langEnum.UI_SHOP_SELL_OUT));
  }

  /** The whole cell takes the tap, except where its parts handle touches of their own. */
  onTap(tap: () => void): void {
    UITouchListener.get(this.node).on('end', ({ target }) => target === this.node && tap());
  }

  /** Sold-out goods can't be bought. */
  sell(isForSale: boolean): void {
    const { mark, price } = this;
    const hasChanged = this.isForSale === true && !isForSale;
    this.isForSale = isForSale;
    UITouchListener.get(this.node).enabled = isForSale;
    price.node.active = isForSale;
    mark.active = !isForSale;
    if (this.thing) {
      this.thing.opacity = isForSale ? 255 : PALE;
      UIUtil.setGreys(this.thing, !isForSale);
    }
    stopTweens(mark);
    mark.opacity = hasChanged ? 0 : 255;
    if (hasChanged) tween(mark).to(FADE, { opacity: 255 }).start();
    this.paint();
  }

  light(isLit: boolean): void {
    const { node } = this.price;
    if (isLit === this.isLit) return;
    this.isLit = isLit;
    stopTweens(node);
    node.scale = 1;
    if (isLit) breathe(node, 1.05, 0.4, 0.4);
    this.paint();
  }

  private paint(): void {
    const ground = this.isForSale === false ? 'goodOut' : this.isLit ? 'goodLit' : 'good';
    EDataUtil.setSpriteFrame(this.getComponent(Sprite), `ui/frame/${ground}`);
    if (this.shine) this.shine.active = this.isLit;
  }
}

register({ GoodCell });
