import { Config } from '../../../Config';
import { ShopType, VIDEO } from '../../../dataEnum/ShopEnum';
import { AssetVOCodeType } from '../../../proto/ProtoVO';
import { EDataUtil } from '../../../util/EDataUtil';
import { ServerTime } from '../../../util/ServerTime';
import { RoleModel } from '../../account/role/RoleModel';
import { type Good, ShopModel } from './ShopModel';

export interface Price {
  /** A currency, an item, or `VIDEO`. */
  readonly code: number;
  /** 0 if it is free. */
  readonly amount: number;
  /** How much the player has of it. */
  readonly held: number;
  readonly isEnough: boolean;
}

/** Whether a player who has agreed to one price is paying the other. */
export const isSamePrice = (one: Price, other: Price | undefined): boolean =>
  one.code === other?.code && one.amount === other.amount;

const heldOf = (code: number) => Number(RoleModel.asset.getSubVal(code));

/** When the box shop takes a video again, in seconds. */
export const videoTime = (): number => ShopModel.getShop(ShopType.Box)?.ad_cd ?? 0;

/** A price, with whether the player can pay it now. */
export function priceOfAsset(
  [code, amount]: readonly [number, number],
  held = heldOf(code),
): Price {
  const isReady = code === VIDEO && videoTime() - ServerTime.now < 1;
  return { code, amount, held, isEnough: isReady || (code !== VIDEO && held >= amount) };
}

/**
 * What the player pays for a good: the first price they can afford, or else the last one. Undefined
 * if it isn't available at all.
 */
export function priceOf(shop: ShopType, good: Good): Price | undefined {
  const row = EDataUtil.getShopGoodEData(good.goods_id);
  if (!row) return undefined;
  const [first] = row.assets;
  if (row.asset_val > 0 || !first) return priceOfAsset([row.asset_type, row.asset_val]);
  if (shop === ShopType.Exchange) return priceOfAsset(first, good.goods_num);
  const ways = row.assets.filter(([code]) => {
    if (code === VIDEO) return Config.IsAD;
    // Some are sold for diamonds only a limited number of times a day.
    return code !== AssetVOCodeType.DIAMOND || row.buy > 0 || good.goods_num >= 0;
  });
  const prices = ways.map((way) => priceOfAsset(way));
  return prices.find(({ isEnough }) => isEnough) ?? prices.at(-1);
}
