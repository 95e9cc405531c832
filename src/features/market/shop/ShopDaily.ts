import { type Node, register, stopTweens, tween } from '../../../../engine';
import { EventMgr } from '../../../core/EventMgr';
import { UIID } from '../../../ui/UIID';
import { UITouchListener } from '../../../ui/UITouchListener';
import { uiManager } from '../../../ui/uiManager';
import { UIUtil } from '../../../util/UIUtil';
import { PlantEvent } from '../../garden/plant/PlantEvent';
import { CellRow } from './CellRow';
import { DailyRefresh } from './DailyRefresh';
import { ShopBase } from './ShopBase';
import { ShopItem } from './ShopItem';
import { ShopModel } from './ShopModel';

const CELL = 220;
/** The height of the bar below the cells. */
const BAR = 84;

/** Seconds between two cells flipping over. */
const APART = 0.04;

/** New goods every day. */
export class ShopDaily extends ShopBase {
  private readonly checkNode = this.bind('checkNode');
  private readonly bottomNode = this.bind('bottomNode', DailyRefresh);
  private readonly cells = new CellRow(this, () => ShopItem.create(this.itemsNode, CELL));

  private goods = '';

  override start(): void {
    super.start();
    UITouchListener.get(this.checkNode).on('end', this.checkAll, this);
    this.loadCells('ShopItem');
  }

  override onInit(): void {
    super.onInit();
    // The cells show which plants the player lacks.
    for (const event of [PlantEvent.UPDATE_PLANTS, PlantEvent.ACTIVE_PLANT]) {
      EventMgr.on(event, this.updateShop, this);
    }
  }

  override updateShop(): void {
    const { shopType: type } = this;
    const shop = ShopModel.getShop(type);
    if (!shop) return;
    const goods = shop.items.map(({ goods_id }) => goods_id).join();
    const isSwapped = this.goods !== '' && goods !== this.goods;
    this.goods = goods;
    this.cells.show(shop.items, (cell, { index }) => {
      const fill = () => cell.updateArgs({ type, index });
      if (isSwapped) turnOver(cell.node, index, fill);
      else fill();
    });
    this.bottomNode.updateView();
  }

  /** Shows everything that the shop can hold. */
  checkAll(): void {
    uiManager.open(UIID.UILIMITCHECK);
  }

  override resize(): void {
    super.resize();
    this.node.height += BAR;
    UIUtil.updateAlignment(this.bottomNode);
  }
}

/** The cells flip over one after the other, with new goods on the back. */
function turnOver(node: Node, place: number, fill: () => void): void {
  stopTweens(node);
  tween(node)
    .wait(APART * place)
    .to(0.1, { scaleX: 0 })
    .call(fill)
    .to(0.14, { scaleX: 1 }, 'sineOut')
    .start();
}

register({ ShopDaily });
