import { Label, register } from '../../../../engine';
import { langEnum } from '../../../dataEnum/LangEnum';
import { CountdownCP } from '../../../ui/components/CountdownCP';
import { countDown } from '../../../ui/components/countDown';
import { CellRow } from './CellRow';
import { ShopBase } from './ShopBase';
import { ShopItem } from './ShopItem';
import { ShopModel } from './ShopModel';

const HEIGHT = 172;

/** Sells gold for diamonds, so much a week. */
export class ShopGold extends ShopBase {
  private readonly countdown = this.bind('time', Label).addComponent(CountdownCP);
  private readonly cells = new CellRow(this, () => ShopItem.create(this.itemsNode, HEIGHT));

  override start(): void {
    super.start();
    this.loadCells('ShopItem');
  }

  override updateShop(): void {
    const { shopType: type } = this;
    const end = ShopModel.getShop(type)?.timestamp ?? 0;
    const { UI_SHOP_TIME_DAYS, UI_SHOP_TIME_FORMAT } = langEnum;
    countDown(this.countdown, end, [UI_SHOP_TIME_DAYS, UI_SHOP_TIME_FORMAT, UI_SHOP_TIME_FORMAT]);
    this.cells.show(ShopModel.getGoods(type), (cell, { index }) =>
      cell.updateArgs({ type, index }),
    );
  }
}

register({ ShopGold });
