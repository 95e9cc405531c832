/*
 * Shows a story scene with three monsters under a line of text, the middle one stepping forward.
 * The clip addresses it as `monsters/second`, so renaming either node breaks the movement.
 */
import { Clip, ClipPlayer, use } from '../../../../../engine';
import { i18n, node, screen, sprite, title } from '../../../kit';

/**
 * Unlike a hop, this does not return: y ends at -60, which widens the drop below the two outer
 * monsters, at y 30, from 60 to 90.
 */
const approach = new Clip({
  name: 'approach',
  tracks: [
    {
      path: 'monsters/second',
      property: 'y',
      keys: [
        [0, -30, 'sineOut'],
        [0.5, -60],
      ],
    },
  ],
});

export default screen(
  { with: use(ClipPlayer, { _clips: [approach] }) },
  {
    words: title(46, { text: i18n('UI_DRAMA_MONSTERS'), width: 640, edges: { top: 340 } }),
    monsters: node(
      { edges: { top: 960 } },
      {
        first: sprite('fight/model/2001', { size: [150, 150], at: [-220, 30] }),
        second: sprite('fight/model/2002', { size: [150, 150], at: [0, -30] }),
        third: sprite('fight/model/2003', { size: [150, 150], at: [220, 30] }),
      },
    ),
  },
);
