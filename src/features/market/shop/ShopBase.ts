import { Component, Label, NodeEvent, register } from '../../../../engine';
import { EventMgr } from '../../../core/EventMgr';
import { loadAllSurely } from '../../../core/loadSurely';
import { langEnum } from '../../../dataEnum/LangEnum';
import { ShopType } from '../../../dataEnum/ShopEnum';
import { CountdownCP } from '../../../ui/components/CountdownCP';
import { countDown } from '../../../ui/components/countDown';
import { EDataUtil } from '../../../util/EDataUtil';
import { gameUtil } from '../../../util/gameUtil';
import { UIUtil } from '../../../util/UIUtil';
import { ShopController } from './ShopController';
import { ShopEvent } from './ShopEvent';
import { ShopModel } from './ShopModel';

/** The space below the cells. */
const MARGIN = 32;

/**
 * The panel of one shop. With an `itemsNode`, it grows to the height of its cells. A label `time`
 * says when new goods arrive.
 */
export class ShopBase extends Component {
  static override readonly stored: readonly string[] = ['shopType'];

  shopType: ShopType = ShopType.Limit;
  protected readonly title = this.bind('title', Label);
  protected readonly itemsNode = this.node.find('itemsNode');
  private readonly countdown = this.node.find('time')?.addComponent(CountdownCP);

  override start(): void {
    const { itemsNode } = this;
    const name = EDataUtil.getShopEData(this.shopType)?.name ?? '';
    this.title.text = gameUtil.getI18nConfigString(name) ?? '';
    if (!itemsNode) return;
    itemsNode.on(NodeEvent.SIZE_CHANGED, this.resize, this);
    this.resize();
  }

  /** Loads the prefabs of the cells from the shop's folder, then starts the panel. */
  protected loadCells(...names: string[]): void {
    const paths = names.map((name) => UIUtil.getPrefabPath('shop', name));
    loadAllSurely(paths, this, () => this.onInit());
  }

  /** Must be called once the panel can create its cells. Requests the goods. */
  onInit(): void {
    EventMgr.on(ShopEvent.UPDATE_SHOP, this.updateBase, this);
    ShopController.send10700(this.shopType);
  }

  updateBase(shop: number): void {
    if (shop !== this.shopType) return;
    this.updateShop();
    this.showTime();
  }

  /** Shows new or changed goods. */
  updateShop(): void {}

  /** The time of the next new goods, in seconds. */
  protected get end(): number {
    return ShopModel.getShop(this.shopType)?.timestamp ?? 0;
  }

  protected showTime(countdown = this.countdown): void {
    const { end } = this;
    const { UI_SHOP_TIME_DAYS, UI_SHOP_TIME_FORMAT } = langEnum;
    const formats = [UI_SHOP_TIME_DAYS, UI_SHOP_TIME_FORMAT, UI_SHOP_TIME_FORMAT] as const;
    if (countdown) countDown(countdown, end, formats);
  }

  resize(): void {
    const { itemsNode } = this;
    if (itemsNode) this.node.height = itemsNode.height - itemsNode.y + MARGIN;
  }
}

register({ ShopBase });
