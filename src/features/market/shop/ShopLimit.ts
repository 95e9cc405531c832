import { Label, register } from '../../../../engine';
import { EventMgr } from '../../../core/EventMgr';
import { langEnum } from '../../../dataEnum/LangEnum';
import { CountdownCP } from '../../../ui/components/CountdownCP';
import { gameUtil } from '../../../util/gameUtil';
import { FossilEvent } from '../../garden/fossil/FossilEvent';
import { ChargeEvent } from '../charge/ChargeEvent';
import { ChargeModel } from '../charge/ChargeModel';
import { CellRow } from './CellRow';
import { ShopBase } from './ShopBase';
import { ShopLimitGroupCP } from './ShopLimitGroupCP';
import { ShopModel } from './ShopModel';

/** So many packs share a place. */
const GROUP = 3;

/** Packs that cost less than what is in them, so many a day or a week. */
export class ShopLimit extends ShopBase {
  private readonly countdown = this.bind('time', Label).addComponent(CountdownCP);
  private readonly groups = new CellRow(this, () => ShopLimitGroupCP.create(this.itemsNode));

  override start(): void {
    super.start();
    this.loadCells('ShopLimitGroup', 'ShopLimitItem');
  }

  override onInit(): void {
    super.onInit();
    EventMgr.on(ChargeEvent.UPDATE_CHARGES, this.updateCharge, this);
    EventMgr.on(FossilEvent.FOSSIL_STATUS_UPDATE_BY_SHOP, this.updateCharge, this);
    this.updateCharge();
  }

  override updateShop(): void {
    const end = ShopModel.getShop(this.shopType)?.timestamp ?? 0;
    this.countdown.setTimestamp(end, gameUtil.getI18nString(langEnum.UI_SHOP_TIME_FORMAT));
  }

  updateCharge(): void {
    const ids = ChargeModel.getChargesIDArray(this.shopType);
    const groups = ids.filter((_, i) => i % GROUP === 0);
    this.groups.show(groups, (group, first) => {
      const start = ids.indexOf(first);
      group.updateGroup(ids.slice(start, start + GROUP));
    });
  }
}

register({ ShopLimit });
