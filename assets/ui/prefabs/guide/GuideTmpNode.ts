/*
 * Builds a speech bubble with a head picture at its left end and wrapping room of 330 for the
 * words, which are set at run time.
 */
import { GuideTmpNode } from '../../../../src/features/start/guide/GuideTmpNode';
import { label, node, sprite, stretched } from '../../kit';

export default node(
  { with: GuideTmpNode },
  {
    bubble: node(
      {},
      {
        bgNode: stretched('ui/guide/tip', { size: [440, 80] }),
        iconSprite: sprite('ui/guide/head', { size: [110, 110], at: [-200, 4] }),
        talkLable: label(27, { at: [26, 4], width: 330 }),
      },
    ),
  },
);
