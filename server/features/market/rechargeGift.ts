import type { Feature } from '../../Feature';

/** Gifts for having paid. */
export const rechargeGift: Feature = {};
