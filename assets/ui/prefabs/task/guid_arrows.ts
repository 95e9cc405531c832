import { Clip, ClipPlayer, use, WrapMode } from '../../../../engine';
import { node, sprite } from '../../kit';

const nod = new Clip({
  name: 'nod',
  wrapMode: WrapMode.LOOP,
  tracks: [
    {
      path: 'pointer',
      property: 'x',
      keys: [
        [0, -110, 'sineOut'],
        [0.5, -94, 'sineOut'],
        [1, -110],
      ],
    },
  ],
});

/** A hand that nods at what it stands beside. */
export default node(
  { with: use(ClipPlayer, { _clips: [nod], _defaultClip: nod, _playOnLoad: true }) },
  { pointer: sprite('ui/images/pointer', { size: [80, 80], angle: -90, at: [-110, 0] }) },
);
