/*
 * Stacks a background, a frame and a smaller face, with the sex mark at the lower right.
 */
import { FaceItemCP } from '../../../../src/features/common/components/FaceItemCP';
import { node, sprite } from '../../kit';

export default node(
  { size: [96, 96], with: FaceItemCP },
  {
    bg: sprite('', { size: [96, 96] }),
    frame: sprite('', { size: [96, 96] }),
    face: sprite('', { size: [72, 72] }),
    sex: sprite('', { size: [32, 32], at: [34, -34] }),
  },
);
