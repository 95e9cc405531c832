import { Component, register } from '../../../../engine';
import { UITouchListener } from '../../../ui/UITouchListener';
import { shopsOf, toShop } from './toShop';

/** On a currency's counter: a tap leads to where more of it is sold. */
export class ShopWay extends Component {
  static override readonly stored: readonly string[] = ['code'];

  code = 0;

  override start(): void {
    const shop = shopsOf[this.code];
    if (shop) UITouchListener.get(this.node).on('end', () => toShop(shop), this);
  }
}

register({ ShopWay });
