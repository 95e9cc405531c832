import { below, Label, use } from '../../engine';
import { AssetCounter } from '../../src/features/common/components/AssetCounter';
import { Wallet } from '../../src/features/common/components/Wallet';
import { ShopWay } from '../../src/features/market/shop/ShopWay';
import { BelowNotch } from '../../src/ui/BelowNotch';
import { node, pill } from './kit';

const [DIAMOND, GOLD] = [1, 2];

/** A currency's counter in the upper right corner. */
export const currency = (code: number, right: number, props: Parameters<typeof pill>[1] = {}) =>
  pill(`ui/icons/item/${code}`, {
    size: [154, 44],
    edges: { right, top: 24 },
    more: true,
    ...props,
  });

const counter = (code: number, right: number) => {
  const amount = use(AssetCounter, {
    _assetBid: code,
    num: below('num', Label),
    awaitsFlight: true,
  });
  // The touch area is larger than what is visible.
  const finger = {
    size: [154, 90],
    edges: { right, top: 0 },
    with: use(ShopWay, { code }),
  } as const;
  return node(finger, { amount: currency(code, 0, { with: amount }) });
};

/**
 * Covers a window that sells something, exactly where the main screen has its own wallet, which the
 * window dims.
 */
export const wallet = node(
  { size: [720, 90], edges: { left: 0, right: 0, top: 0 }, with: [BelowNotch, Wallet] },
  { diamond: counter(DIAMOND, 98), gold: counter(GOLD, 260) },
);
