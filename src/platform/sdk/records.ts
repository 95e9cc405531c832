import { Config } from '../../Config';
import type { DataType } from './SDKEvent';

export type Data = Readonly<Record<string, unknown>>;

/** Converts an object, or its JSON text, to a record; null if it isn't one. */
export function recordOf(value: unknown): Data | null {
  try {
    const record = typeof value === 'string' ? JSON.parse(value) : value;
    return typeof record === 'object' ? record : null;
  } catch {
    return null;
  }
}

export interface Product {
  readonly id: number | string;
  readonly name: string;
  readonly desc: string;
  /** In yuan. */
  readonly price: number;
  /** The pack or offer being paid for; 0 = none. */
  readonly extraId: number | string;
  /** Identifies this purchase, so that an order received twice is delivered only once. */
  readonly order: string;
}

const inFen = ({ price }: Product) => String(Math.round(100 * price));

/** Passed along with the payment through the SDK to the order service. */
const attachment = ({ id, extraId, order }: Product) =>
  JSON.stringify({
    platform: String(Config.PlatformName ?? ''),
    account: Config.Account,
    role_id: Config.RoleID,
    role_lev: String(Config.RoleLev),
    role_name: Config.RoleName,
    channel: Config.Channel,
    subid: String(Config.SDKSubID),
    sdkchannel: String(Config.SDKChannel),
    product_id: String(id),
    server_id: String(Config.MainSrvID),
    rand_charge_id: String(extraId),
    order_id: order,
  });

const role = () => ({
  roleID: Config.RoleID,
  roleName: Config.RoleName,
  roleLevel: String(Config.RoleLev),
});

const server = () => ({ serverID: String(Config.SrvID), serverName: Config.SrvName });

export const nativeOrder = (product: Product) => ({
  productId: String(product.id),
  productName: product.name,
  productDesc: product.desc,
  price: inFen(product),
  ratio: '100',
  buyNum: '1',
  ...server(),
  ...role(),
  vip: String(Config.RoleVip),
  attach: attachment(product),
});

export const miniGameOrder = (product: Product) => ({
  channel: Config.Channel,
  account: Config.Account,
  server_id: String(Config.SrvID),
  product_name: product.name,
  product_desc: product.desc,
  count: '1',
  price: inFen(product),
  attach: attachment(product),
  app_version: '1',
  platform_version: Config.PlatformVersion,
});

export const extraData = (type: DataType) => ({
  dataType: String(type),
  ...role(),
  roleCreateTime: String(Config.RoleCtime),
  roleLevelUpTime: String(Config.RoleUpTime),
  ...server(),
  moneyNum: String(Config.MoneyNum),
  vipLv: String(Config.RoleVip),
  unionName: Config.UnionName,
});

/** For the SDK's user centre and customer service. */
export const userData = () => ({ ...server(), ...role(), vip: String(Config.RoleVip) });
