/*
 * Lays out one cell of a menu: picture, caption and an arrow on either side.
 */
import { MainMenu } from '../../../../src/features/main/main/MainMenu';
import { node, sprite, title } from '../../kit';

/** Points to the neighbouring page. */
const neighbour = (picture: string, edge: 'left' | 'right') =>
  sprite(picture, {
    size: [22, 22],
    at: [0, 6],
    opacity: 0,
    color: '#d08f42',
    edges: { [edge]: 8 },
  });

/**
 * Both arrows start fully transparent but active, so showing one means raising its opacity, not
 * activating it.
 */
export default node(
  { size: [132, 128], with: MainMenu },
  {
    left: neighbour('ui/frame/arrowLeft', 'left'),
    right: neighbour('ui/frame/arrowRight', 'right'),
    body: node({}, { icon: sprite('', { size: [70, 70], at: [0, 16] }) }),
    desc: title(22, { width: 126, at: [0, -30] }),
  },
);
