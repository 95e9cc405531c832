/*
 * Lists the free goods that ShopModel holds and lists them again on each UPDATE_FREE_SHOP. A cell
 * gets the good itself as its data, not an index to look it up by.
 */
import { register } from '../../../../engine';
import { EventMgr } from '../../../core/EventMgr';
import { CellRow } from './CellRow';
import { ShopBase } from './ShopBase';
import { ShopEvent } from './ShopEvent';
import { ShopFreeItemCP } from './ShopFreeItemCP';
import { ShopModel } from './ShopModel';

/** Boxes for videos. The server sends them unasked. */
export class ShopFree extends ShopBase {
  private readonly cells = new CellRow(this, () => ShopFreeItemCP.create(this.itemsNode));

  override start(): void {
    super.start();
    this.loadCells('ShopFreeItem');
  }

  override onInit(): void {
    EventMgr.on(ShopEvent.UPDATE_FREE_SHOP, this.updateShop, this);
    // The boxes may have arrived before this view began to listen.
    this.updateShop();
  }

  override updateShop(): void {
    this.cells.show(ShopModel.getFreeGoods(), (cell, data) => cell.updateArgs({ data }));
  }
}

register({ ShopFree });
