/*
 * Shows a hand that moves up and down in an endless loop, starting as soon as it is loaded.
 */
import { Clip, ClipPlayer, use, WrapMode } from '../../../../engine';
import { node, sprite } from '../../kit';

/**
 * The path must match the child's key `pointer`. The first and last keys are both 78, also the
 * hand's resting height, so the loop restarts without a jump.
 */
const nod = new Clip({
  name: 'nod',
  wrapMode: WrapMode.LOOP,
  tracks: [
    {
      path: 'pointer',
      property: 'y',
      keys: [
        [0, 78, 'sineOut'],
        [0.5, 96, 'sineOut'],
        [1, 78],
      ],
    },
  ],
});

/** The guide's glove, tapping the sign's button. */
export default node(
  { with: use(ClipPlayer, { _clips: [nod], _defaultClip: nod, _playOnLoad: true }) },
  {
    pointer: sprite('ui/guide/hand', { size: [92, 120], anchor: [0.41, 0.814], at: [34, 78] }),
  },
);
