/*
 * Lists the charges that ChargeModel holds for this shop's type and puts a single cell with emojis
 * into the same parent node. The charges are listed again on each UPDATE_CHARGES, while the emoji
 * cell is made once and keeps itself up to date.
 */
import { register } from '../../../../engine';
import { EventMgr } from '../../../core/EventMgr';
import { ChargeEvent } from '../charge/ChargeEvent';
import { ChargeModel } from '../charge/ChargeModel';
import { CellRow } from './CellRow';
import { ShopBase } from './ShopBase';
import { ShopHighExpressionItem } from './ShopHighExpressionItem';
import { ShopHighItem } from './ShopHighItem';

/** Limited-time cards, followed by the emojis. */
export class ShopHigh extends ShopBase {
  private readonly cells = new CellRow(this, () => ShopHighItem.create(this.itemsNode));

  override start(): void {
    super.start();
    this.loadCells('ShopHighItem', 'ShopHighExpressionItem');
  }

  override onInit(): void {
    super.onInit();
    EventMgr.on(ChargeEvent.UPDATE_CHARGES, this.upadteCharges, this);
    // The charges may already be there, in which case no event would announce them.
    this.upadteCharges();
    ShopHighExpressionItem.create(this.itemsNode);
  }

  upadteCharges(): void {
    const { shopType: type } = this;
    this.cells.show(ChargeModel.getChargesIDArray(type), (cell, id) =>
      cell.updateArgs({ type, id }),
    );
  }
}

register({ ShopHigh });
