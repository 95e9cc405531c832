/*
 * Shows a story scene: a line of text over three mounds with two flowers, and a figure that hops
 * between them. The clip finds the figure by its path from the screen's root, so the child names
 * `plants` and `sunny` must stay in step with the track.
 */
import { Clip, ClipPlayer, use } from '../../../../../engine';
import { i18n, node, screen, sprite, title } from '../../../kit';

const mound = (at: [number, number], scale: number) => sprite('ui/title/mound', { at, scale });

/**
 * Rises 36 units, from -30 to 6, and is back at -30 by 0.5. The first and last keys equal the
 * figure's y in the layout, so the hop starts and ends without a jump.
 */
const hop = new Clip({
  name: 'hop',
  tracks: [
    {
      path: 'plants/sunny',
      property: 'y',
      keys: [
        [0, -30, 'sineOut'],
        [0.25, 6, 'sineIn'],
        [0.5, -30],
      ],
    },
  ],
});

export default screen(
  { with: use(ClipPlayer, { _clips: [hop] }) },
  {
    words: title(46, { text: i18n('UI_DRAMA_GARDEN'), width: 640, edges: { top: 250 } }),
    plants: node(
      { edges: { top: 700 } },
      {
        left: mound([-216, -164], 1),
        middle: mound([0, -216], 1.34),
        right: mound([216, -164], 1),
        blossom: sprite('ui/title/daisy', { size: [170, 170], at: [-216, -84] }),
        sunny: sprite('fight/model/sunny', { size: [307, 397], at: [0, -30] }),
        tulip: sprite('ui/title/tulip', { size: [170, 170], at: [216, -84] }),
      },
    ),
  },
);
