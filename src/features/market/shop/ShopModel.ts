import { Config } from '../../../Config';
import { BaseModel } from '../../../core/BaseModel';
import { EventMgr } from '../../../core/EventMgr';
import { ShopType } from '../../../dataEnum/ShopEnum';
import { protoLib } from '../../../proto/ProtoLib';
import {
  CS10708,
  type Item,
  type SC10700,
  type SC10701,
  type SC10750,
} from '../../../proto/ProtoMessages';
import { AssetVOCodeType } from '../../../proto/ProtoVO';
import { EDataUtil } from '../../../util/EDataUtil';
import { ServerTime } from '../../../util/ServerTime';
import { RoleModel } from '../../account/role/RoleModel';
import { ShopEvent } from './ShopEvent';

/** A good in its shop. `index` is its position there, from 1 on, and identifies it when buying. */
export type Good = Item<SC10700, 'items'> & { readonly index: number };
export type Shop = Omit<SC10700, 'items'> & { readonly items: readonly Good[] };
/** A box that costs videos. */
export type FreeGood = Item<SC10750, 'items'>;

const shopTypes = Object.values(ShopType).filter((type) => typeof type === 'number');
const LEGEND = 4;
/** How many of the boxes cost a single video each. */
const ONE_VIDEO = 2;

/** What the shops hold, and what the player has there. */
class Model extends BaseModel {
  /** The shop to show. It stays in view while others load, until the player scrolls. */
  sought: ShopType | null = null;
  freeGoods: readonly FreeGood[] | null = null;
  /** The box that the current video is for. */
  freeID: number | null = null;
  /** When the month card expires, in seconds. */
  monthTS = 0;
  /** From when a video earns ten draws again, in seconds. */
  advertCD = 0;
  /** The player owns the emojis for sale. */
  getHighEmoji = false;
  private readonly shops = new Map<number, Shop>();
  /** Shops whose goods may have changed. */
  private readonly awaited = new Set<number>();

  clearData(): void {
    this.sought = null;
    this.shops.clear();
    this.awaited.clear();
    this.freeGoods = this.freeID = null;
    this.monthTS = this.advertCD = 0;
    this.getHighEmoji = false;
  }

  /** The player has looked at a shop. */
  lookedShop(shop: number): void {
    protoLib.send(CS10708.of({ shop_id: shop }));
  }

  updateShop(message: SC10700): void {
    const { shop_id: type, ad_cd } = message;
    for (const [i, good] of message.items.entries()) Object.assign(good, { index: i + 1 });
    this.shops.set(type, message as unknown as Shop);
    this.awaited.delete(type);
    if (type === ShopType.Box) this.advertCD = ad_cd;
    EventMgr.emit(ShopEvent.UPDATE_SHOP, type);
    if (type === ShopType.Box) EventMgr.emit(ShopEvent.UPDATE_TEN_BOX_AD);
  }

  /** A good has been bought. */
  updateGood({ shop_id: type, index, num }: Pick<SC10701, 'shop_id' | 'index' | 'num'>): void {
    const good = this.getGood(type, index);
    if (!good) return;
    good.bought_times += num;
    EventMgr.emit(ShopEvent.UPDATE_GOOD, { type, index });
  }

  updateMonth(end: number): void {
    this.monthTS = end;
    EventMgr.emit(ShopEvent.UPDATE_MONTH);
  }

  updateFreeShop({ items }: Pick<SC10750, 'items'>): void {
    this.freeGoods = items;
    EventMgr.emit(ShopEvent.UPDATE_FREE_SHOP);
  }

  getShop(type: number): Shop | undefined {
    return this.shops.get(type);
  }

  getGoods(type: number): readonly Good[] {
    return this.shops.get(type)?.items ?? [];
  }

  getGood(type: number, index: number): Good | undefined {
    return this.getGoods(type)[index - 1];
  }

  getFreeGoods(): readonly FreeGood[] {
    return this.freeGoods ?? [];
  }

  getFreeGood(id: number): FreeGood | undefined {
    return this.getFreeGoods().find(({ goods_id }) => goods_id === id);
  }

  /** Blocks purchases until the goods have been sent again. Without a shop, blocks them in all. */
  awaitGoods(type?: number): void {
    for (const shop of type === undefined ? this.shops.keys() : [type]) this.awaited.add(shop);
  }

  /** The goods are unchanged after all. */
  keepGoods(type: number): void {
    this.awaited.delete(type);
  }

  awaitsGoods(type: number): boolean {
    return this.awaited.has(type);
  }

  monthCardCanBuy(): boolean {
    return ServerTime.now > this.monthTS;
  }

  /** The shop has something that the player hasn't seen. */
  getShopNew(type: number): boolean {
    return !!this.shops.get(type)?.is_new;
  }

  isSoldOut({ goods_id, bought_times }: Good): boolean {
    const { buy = 0 } = EDataUtil.getShopGoodEData(goods_id) ?? {};
    return buy > 0 && bought_times >= buy;
  }

  /** The trophies that open a slot of the daily shop. */
  unlockScore(index: number): number {
    return EDataUtil.getShopGoodStaticEData('daily_shop_unlock')?.[index - 1] ?? 0;
  }

  isLocked(index: number): boolean {
    return RoleModel.asset.score < this.unlockScore(index);
  }

  /** Whether something is free. */
  isFreeGoods(): boolean {
    return shopTypes.some((type) =>
      type === ShopType.Free
        ? Config.IsAD && this.getFreeGoods().some((good, place) => this.isReady(good, place))
        : this.getGoods(type).some((good) => this.isFree(type, good)),
    );
  }

  /** Whether one of these daily goods is legendary and still for sale. */
  isHaveQuality(goods: readonly Good[]): boolean {
    return goods.some((good) => {
      const item = EDataUtil.getShopGoodEData(good.goods_id)?.item_bid ?? 0;
      const thing = EDataUtil.getItemCommonEData(item);
      const quality = thing && 'quality' in thing ? thing.quality : 0;
      return quality >= LEGEND && !this.isSoldOut(good) && !this.isLocked(good.index);
    });
  }

  /** How many of the exchange's goods the player can have now. */
  isExchangeGoods(): number {
    return this.getGoods(ShopType.Exchange).filter((good) => {
      const [price] = EDataUtil.getShopGoodEData(good.goods_id)?.assets ?? [];
      return !!price && good.goods_num >= price[1] && !this.isSoldOut(good);
    }).length;
  }

  private isFree(type: ShopType, good: Good): boolean {
    const row = EDataUtil.getShopGoodEData(good.goods_id);
    if (!row || this.isSoldOut(good)) return false;
    const [price] = row.assets;
    if (price?.[0] === AssetVOCodeType.FRIEND_VALUE) {
      return RoleModel.asset.friend_value >= price[1];
    }
    const isClosed = type === ShopType.Daily && this.isLocked(good.index);
    return !price && row.buy > 0 && row.asset_val <= 0 && !isClosed;
  }

  private isReady({ goods_id, bought_times, ad_times, cd }: FreeGood, place: number): boolean {
    if (place >= ONE_VIDEO) return ad_times === 0;
    const { times = 0 } = EDataUtil.getShopADEData(goods_id) ?? {};
    return times > bought_times && cd <= ServerTime.nowInt;
  }
}

export const ShopModel = new Model();
