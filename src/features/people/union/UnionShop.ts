/*
 * Shows the goods of one of two shops, chosen by `shopType`, with the player's amount of the
 * matching currency and a countdown. `updateShop` redraws all of it and runs at the start, when a
 * good changes and when the player's assets change. Cells get only the shop's type and the good's
 * index, and look up the good themselves.
 */
import { Label, register } from '../../../../engine';
import { EventMgr } from '../../../core/EventMgr';
import { ShopType } from '../../../dataEnum/ShopEnum';
import { AssetVOCodeType } from '../../../proto/ProtoVO';
import { CountdownCP } from '../../../ui/components/CountdownCP';
import { EDataUtil } from '../../../util/EDataUtil';
import { gameUtil } from '../../../util/gameUtil';
import { RoleEvent } from '../../account/role/RoleEvent';
import { RoleModel } from '../../account/role/RoleModel';
import { CellRow } from '../../market/shop/CellRow';
import { ShopBase } from '../../market/shop/ShopBase';
import { ShopEvent } from '../../market/shop/ShopEvent';
import { ShopModel } from '../../market/shop/ShopModel';
import { UnionShopItemCP } from './UnionShopItemCP';

/** A shop of the union: for its coins, or for hammers. */
export class UnionShop extends ShopBase {
  private readonly goldNum = this.bind('coins/pill/num', Label);
  /**
   * Stays null if there is no such node or label; `updateTimeDesc` then shows no countdown.
   */
  private readonly shopTime = this.node.find('shopTime')?.getComponentInChildren(Label) ?? null;
  private readonly cells = new CellRow(this, () => UnionShopItemCP.create(this.itemsNode));

  override start(): void {
    super.start();
    EventMgr.on(ShopEvent.UPDATE_GOOD, this.updateShop, this);
    // The amount in the pill comes from the player's assets, so it would go stale without this
    // event.
    EventMgr.on(RoleEvent.UPDATE_ASSET, this.updateShop, this);
    this.onInit();
    this.updateShop();
    ShopModel.lookedShop(this.shopType);
  }

  override updateShop(): void {
    const { shopType: type } = this;
    const { union_coin, hammer } = RoleModel.asset;
    // Any type other than the union's own shop is treated as the shop for hammers, as in
    // `clickGold`.
    this.goldNum.text = gameUtil.grouped(type === ShopType.Union ? union_coin : hammer);
    this.cells.show(ShopModel.getGoods(type), (cell, { index }) => cell.bindArgs({ type, index }));
    this.updateTimeDesc();
  }

  /** The window keeps its height. */
  override resize(): void {}

  /** Leads to where more can be had. */
  clickGold(): void {
    const isUnion = this.shopType === ShopType.Union;
    EDataUtil.openTip({ bid: isUnion ? AssetVOCodeType.UNION_COIN : AssetVOCodeType.HAMMER });
  }

  private updateTimeDesc(): void {
    const { shopTime } = this;
    if (!shopTime) return;
    // Takes the countdown that is already on the label, so repeated updates don't add a second
    // one.
    this.showTime(shopTime.getComponent(CountdownCP) ?? shopTime.node.addComponent(CountdownCP));
  }
}

register({ UnionShop });
