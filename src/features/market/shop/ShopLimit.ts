/*
 * Lists a shop's charges in groups, each sharing one cell that shows a single pack at a time.
 * Charge and fossil events rebuild the groups from `ChargeModel`; in return, a group reports the
 * pack it shows through `onChosen`, which may change `end`.
 */
import { register } from '../../../../engine';
import { EventMgr } from '../../../core/EventMgr';
import { WEEKLY_PACK } from '../../../dataEnum/ChargeEnum';
import { FossilEvent } from '../../garden/fossil/FossilEvent';
import { ChargeEvent } from '../charge/ChargeEvent';
import { ChargeModel } from '../charge/ChargeModel';
import { CellRow } from './CellRow';
import { ShopBase } from './ShopBase';
import { ShopLimitGroupCP } from './ShopLimitGroupCP';
import { ShopModel } from './ShopModel';

/** How many packs share a slot. */
const GROUP = 3;

/** Packs at a discount, limited per day or week. */
export class ShopLimit extends ShopBase {
  /**
   * The arrow delays reading `onChosen` until a group is made; that field is initialised further
   * down and is still undefined here.
   */
  private readonly groups = new CellRow(this, () =>
    ShopLimitGroupCP.create(this.itemsNode, this.onChosen),
  );
  /**
   * Shared by all groups, so the last one to report decides the time.
   */
  private chosen = '';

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

  protected override get end(): number {
    // The weekly pack ends when this shop is refreshed, or at 0 while the shop isn't loaded.
    if (this.chosen !== WEEKLY_PACK) return super.end;
    return ShopModel.getShop(this.shopType)?.refresh_timeout ?? 0;
  }

  updateCharge(): void {
    const ids = ChargeModel.getChargesIDArray(this.shopType);
    // Keeps the first id of each group: of seven ids, those at 0, 3 and 6, for groups of three,
    // three and one.
    const groups = ids.filter((_, i) => i % GROUP === 0);
    this.groups.show(groups, (group, first) => {
      const start = ids.indexOf(first);
      group.updateGroup(ids.slice(start, start + GROUP));
    });
  }

  private readonly onChosen = (id: string): void => {
    this.chosen = id;
    this.showTime();
  };
}

register({ ShopLimit });
