/*
 * Lists the charges that ChargeModel holds for this shop's type, and lists them again on each
 * UPDATE_CHARGES. Its cells are given a charge id, not the index of a good in ShopModel.
 */
import { register } from '../../../../engine';
import { EventMgr } from '../../../core/EventMgr';
import { UIUtil } from '../../../util/UIUtil';
import { ChargeEvent } from '../charge/ChargeEvent';
import { ChargeModel } from '../charge/ChargeModel';
import { CellRow } from './CellRow';
import { ShopBase } from './ShopBase';
import { ShopItem } from './ShopItem';

const HEIGHT = 220;
/** The height of the note below the cells. */
const NOTE = 34;

/** Sells diamonds for money. */
export class ShopDiamond extends ShopBase {
  private readonly tip = this.bind('tip');
  private readonly cells = new CellRow(this, () => ShopItem.create(this.itemsNode, HEIGHT));

  override start(): void {
    super.start();
    this.loadCells('ShopItem');
  }

  override onInit(): void {
    super.onInit();
    EventMgr.on(ChargeEvent.UPDATE_CHARGES, this.upadteCharges, this);
    // The charges may have arrived before this view began to listen, so they are shown once
    // without waiting for the event.
    this.upadteCharges();
  }

  upadteCharges(): void {
    const { shopType: type } = this;
    this.cells.show(ChargeModel.getChargesIDArray(type), (cell, id) =>
      cell.updateArgs({ type, id }),
    );
  }

  override resize(): void {
    super.resize();
    // Comes on top of the height that super.resize() leaves, so that call has to be first.
    this.node.height += NOTE;
    UIUtil.updateAlignment(this.tip);
  }
}

register({ ShopDiamond });
