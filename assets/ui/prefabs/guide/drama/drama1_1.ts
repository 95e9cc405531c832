import { i18n, node, screen, sprite, title } from '../../../kit';

export default screen(
  {},
  {
    words: title(46, { text: i18n('UI_DRAMA_GARDEN'), width: 640, edges: { top: 250 } }),
    plants: node(
      { edges: { top: 700 } },
      {
        blossom: sprite('ui/title/daisy', { size: [170, 170], at: [-210, 0] }),
        sunny: sprite('fight/model/sunny', { size: [307, 397], at: [0, -30] }),
        tulip: sprite('ui/title/tulip', { size: [170, 170], at: [210, 0] }),
      },
    ),
  },
);
