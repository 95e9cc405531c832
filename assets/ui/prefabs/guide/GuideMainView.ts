import { GuideMainView } from '../../../../src/features/start/guide/GuideMainView';
import { list, screen, sprite, title } from '../../kit';

export default screen(
  { with: GuideMainView },
  {
    bgSprite: sprite('', { anchor: [0.5, 1], edges: { top: 0 } }),
    titleLabel: title(58, { width: 660, edges: { top: 270 } }),
    tip1Label: title(30, { width: 500, edges: { top: 350 } }),
    list: list({
      size: [600, 620],
      at: [0, -170],
      item: 'ui/prefabs/guide/GuideMainItem',
      render: 'renderHandler',
      gap: 30,
    }),
  },
);
