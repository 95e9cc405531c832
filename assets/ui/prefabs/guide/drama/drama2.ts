import { i18n, node, screen, sprite, title } from '../../../kit';

export default screen(
  {},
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
