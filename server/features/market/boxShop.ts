import { Goods } from '../../../assets/data/goods';
import { VIDEO } from '../../../src/dataEnum/ShopEnum';
import { AssetVOCodeType } from '../../../src/proto/ProtoVO';
import type { Player } from '../../Player';
import { keptFor } from '../../periods';
import { payItem } from './payItem';
import { stock } from './Stock';

/** Seconds between two videos. */
const PAUSE = 600;
/** How far ahead the client's clock may be, in seconds. */
const EARLY = 2;
/** How many times a day some boxes are sold for diamonds. With keys there is no limit. */
const diamondLimits: Readonly<Record<number, number>> = { 1011: 2, 1012: 1 };
const SUPER_BOXES = 1;

export const boxStock = keptFor('day', 'boxShop', () => ({
  ...stock(Goods.BOXES),
  /** When a video pays for a box again, in seconds. */
  videoAt: 0,
  /** Boxes bought for diamonds, by row. */
  forDiamonds: new Map<number, number>(),
  superBoxes: 0,
}));

/** How many more times the player can buy a box for diamonds; also 0 if it has no limit. */
export const leftForDiamonds = (player: Player, box: number): number =>
  (diamondLimits[box] ?? 0) - (boxStock(player).forDiamonds.get(box) ?? 0);

/** Whether the box is available only for keys until midnight. */
export const takesKeysOnly = (player: Player, box: number): boolean =>
  !!diamondLimits[box] && leftForDiamonds(player, box) <= 0;

/** Takes one of a box's prices, or returns false and takes nothing. */
export function payBox(player: Player, box: number, code: number, amount: number): boolean {
  const today = boxStock(player);
  const now = player.server.seconds;
  if (code === VIDEO) {
    if (now < today.videoAt - EARLY) return false;
    today.videoAt = now + PAUSE;
    return true;
  }
  const isLimited = code === AssetVOCodeType.DIAMOND && !!diamondLimits[box];
  if (isLimited && takesKeysOnly(player, box)) return false;
  if (!payItem(player, code, amount)) return false;
  if (isLimited) today.forDiamonds.set(box, (today.forDiamonds.get(box) ?? 0) + 1);
  return true;
}

export const hasSuperBox = (player: Player): boolean => boxStock(player).superBoxes < SUPER_BOXES;

export function countSuperBox(player: Player): void {
  boxStock(player).superBoxes++;
}

/** What the client shows next to the boxes: the next video, and how many super boxes are left. */
export function boxState(player: Player) {
  const { videoAt, superBoxes } = boxStock(player);
  return { ad_cd: videoAt, times: SUPER_BOXES - superBoxes || -1 };
}
