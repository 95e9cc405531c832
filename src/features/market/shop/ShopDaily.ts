import { Label, register } from '../../../../engine';
import { EventMgr } from '../../../core/EventMgr';
import { langEnum } from '../../../dataEnum/LangEnum';
import { CountdownCP } from '../../../ui/components/CountdownCP';
import { UIID } from '../../../ui/UIID';
import { UITouchListener } from '../../../ui/UITouchListener';
import { uiManager } from '../../../ui/uiManager';
import { gameUtil } from '../../../util/gameUtil';
import { UIUtil } from '../../../util/UIUtil';
import { PlantEvent } from '../../garden/plant/PlantEvent';
import { CellRow } from './CellRow';
import { DailyRefresh } from './DailyRefresh';
import { ShopBase } from './ShopBase';
import { ShopItem } from './ShopItem';
import { ShopModel } from './ShopModel';

const CELL = 220;
/** Of the bar under the cells. */
const BAR = 84;

/** New goods each day. */
export class ShopDaily extends ShopBase {
  private readonly countdown = this.bind('time', Label).addComponent(CountdownCP);
  private readonly checkNode = this.bind('checkNode');
  private readonly bottomNode = this.bind('bottomNode', DailyRefresh);
  private readonly cells = new CellRow(this, () => ShopItem.create(this.itemsNode, CELL));

  override start(): void {
    super.start();
    UITouchListener.get(this.checkNode).on('end', this.checkAll, this);
    this.loadCells('ShopItem');
  }

  override onInit(): void {
    super.onInit();
    // The cells tell which plants the player lacks.
    for (const event of [PlantEvent.UPDATE_PLANTS, PlantEvent.ACTIVE_PLANT]) {
      EventMgr.on(event, this.updateShop, this);
    }
  }

  override updateShop(): void {
    const { shopType: type } = this;
    const shop = ShopModel.getShop(type);
    if (!shop) return;
    this.cells.show(shop.items, (cell, { index }) => cell.updateArgs({ type, index }));
    const format = gameUtil.getI18nString(langEnum.UI_SHOP_TIME_FORMAT);
    this.countdown.setTimestamp(shop.timestamp, format);
    this.bottomNode.updateView();
  }

  /** Shows all that the shop can hold. */
  checkAll(): void {
    uiManager.open(UIID.UILIMITCHECK);
  }

  override resize(): void {
    super.resize();
    this.node.height += BAR;
    UIUtil.updateAlignment(this.bottomNode);
  }
}

register({ ShopDaily });
