import { Alignment, use } from '../../../../engine';
import { MainMenu } from '../../../../src/mod/main/MainMenu';
import { node, sprite, title } from '../../kit';

/** Points to the neighbouring page. It keeps to its edge while the tab grows. */
const neighbour = (picture: string, edge: '_left' | '_right') =>
  sprite(picture, {
    size: [22, 22],
    at: [0, 6],
    opacity: 0,
    color: '#d08f42',
    with: use(Alignment, { [edge]: 8, _mode: 'always' }),
  });

export default node(
  { size: [132, 128], with: MainMenu },
  {
    left: neighbour('ui/frame/arrowLeft', '_left'),
    right: neighbour('ui/frame/arrowRight', '_right'),
    body: node({}, { icon: sprite('', { size: [70, 70], at: [0, 16] }) }),
    desc: title(22, { width: 126, at: [0, -30] }),
  },
);
