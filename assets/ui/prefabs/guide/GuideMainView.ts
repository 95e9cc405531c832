import { GuideMainView } from '../../../../src/features/start/guide/GuideMainView';
import { list, node, screen, sprite, title } from '../../kit';

/** Between the two stops, where the background also has them. */
const step = (x: number, y: number, width: number) =>
  sprite('ui/guide/stop/step', {
    at: [x - 360, 640 - y],
    size: [width, width * 0.62],
    active: false,
  });

/** Slightly higher than the pictures, so that they continue behind a home bar. */
const size = [960, 1700] as const;

export default screen(
  { with: GuideMainView },
  {
    bgSprite: sprite('', { size }),
    formerSprite: sprite('', { size, active: false }),
    steps: node({}, { a: step(232, 676, 20), b: step(290, 702, 22), c: step(350, 728, 24) }),
    titleLabel: title(58, { width: 660, at: [0, 528] }),
    tip1Label: title(30, { width: 500, at: [0, 464], color: '#ffe9a8' }),
    // Wider and higher than its rows, whose light spreads far.
    list: list({
      size: [960, 900],
      at: [0, -132],
      item: 'ui/prefabs/guide/GuideMainItem',
      render: 'renderHandler',
      before: 200,
      gap: 0,
    }),
  },
);
