import { Clip, WrapMode } from '../../../../engine';

/** A plant hops on the spot. */
export default new Clip({
  name: 'play',
  wrapMode: WrapMode.LOOP,
  tracks: [
    {
      path: 'picture',
      property: 'y',
      keys: [
        [0, 0],
        [0.14, 0, 'sineOut'],
        [0.36, 46, 'sineIn'],
        [0.58, 0],
        [0.8, 0],
      ],
    },
    {
      path: 'picture',
      property: 'scaleY',
      keys: [
        [0, 1, 'sineOut'],
        [0.14, 0.82, 'sineOut'],
        [0.28, 1.1],
        [0.52, 1],
        [0.62, 0.86],
        [0.8, 1],
      ],
    },
    {
      path: 'picture',
      property: 'scaleX',
      keys: [
        [0, 1, 'sineOut'],
        [0.14, 1.12, 'sineOut'],
        [0.28, 0.94],
        [0.52, 1],
        [0.62, 1.1],
        [0.8, 1],
      ],
    },
  ],
});
