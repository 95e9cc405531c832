/*
 * Lays out one reward cell: background, icon, number, and inactive marks for a lock and a tag.
 * ConRechargeAward exports this same prefab, so a change here reaches it too.
 */
import { ClipPlayer, Sprite } from '../../../../engine';
import { RewardItemCP } from '../../../../src/features/common/components/RewardItemCP';
import { node, plate, sprite, title } from '../../kit';

/**
 * The parts with z 1 belong above the background and icon.
 */
export default node(
  { size: [116, 122], with: RewardItemCP },
  {
    bg: plate('cell', { size: [116, 122], at: [0, 2.5] }),
    icon: sprite('', { size: [86, 86], at: [0, 4] }),
    effectAnim: node({ size: [116, 116], z: 1, active: false, with: [Sprite, ClipPlayer] }),
    num: title(26, { align: 'right', width: 104, at: [52, -40], z: 1 }),
    lock: sprite('ui/icons/item/item_lock', { size: [44, 44], at: [40, 42], z: 1, active: false }),
    tag: sprite('ui/icons/item/item_vip', { size: [52, 40], at: [-36, 44], z: 1, active: false }),
  },
);
