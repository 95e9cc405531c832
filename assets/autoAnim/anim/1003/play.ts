import { Clip, WrapMode } from '../../../../engine';

/** A snail stretches forward and draws itself up. */
export default new Clip({
  name: 'play',
  wrapMode: WrapMode.LOOP,
  tracks: [
    {
      path: 'picture',
      property: 'scaleX',
      keys: [
        [0, 1, 'sineOut'],
        [0.6, 1.12, 'sineOut'],
        [1.2, 1],
      ],
    },
    {
      path: 'picture',
      property: 'x',
      keys: [
        [0, 0, 'sineOut'],
        [0.6, -14, 'sineOut'],
        [1.2, 0],
      ],
    },
  ],
});
