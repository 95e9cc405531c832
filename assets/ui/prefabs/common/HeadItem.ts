/*
 * Puts a head icon on a default frame; scaled by 0.9, its 84 becomes 75.6.
 */
import { HeadItemCP } from '../../../../src/features/common/components/HeadItemCP';
import { node, sprite } from '../../kit';

export default node(
  { size: [96, 96], with: HeadItemCP },
  {
    bg: sprite('ui/icons/head/frame1', { size: [96, 96] }),
    icon: sprite('', { size: [84, 84], scale: 0.9 }),
    sex: sprite('', { size: [32, 32], at: [34, -34], active: false }),
  },
);
