import { register } from '../../../../engine';
import { EventMgr } from '../../../core/EventMgr';
import { FossilEvent } from '../../garden/fossil/FossilEvent';
import { ChargeEvent } from '../charge/ChargeEvent';
import { ChargeModel } from '../charge/ChargeModel';
import { CellRow } from './CellRow';
import { ShopBase } from './ShopBase';
import { ShopLimitGroupCP } from './ShopLimitGroupCP';

/** So many packs share a place. */
const GROUP = 3;

/** Packs that cost less than what is in them, so many a day or a week. */
export class ShopLimit extends ShopBase {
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
