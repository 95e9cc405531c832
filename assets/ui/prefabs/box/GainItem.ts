/*
 * Lays out the card for a gained item, with separate holders for an item icon and a plant, a
 * number below and a corner badge. The burst clip is attached to the effect light, but light and
 * badge both start inactive and have to be activated before they show.
 */
import { Clip, ClipPlayer, use } from '../../../../engine';
import { GainItem } from '../../../../src/features/gains/box/GainItem';
import { i18n, node, plate, sprite, title } from '../../kit';
import { theme } from '../../theme';

/**
 * Two keys, start at time 0 and end at 0.6, eased by sineOut. As a scale, from(0.2, 2) grows the
 * 620 wide light from 124 to 1240, while from(255, 0) leaves it invisible at the last key.
 */
const from = (start: number, end: number) =>
  [
    [0, start, 'sineOut'],
    [0.6, end],
  ] as const;

/** A burst of light for a legendary plant. */
const burst = new Clip({
  name: 'burst',
  tracks: [
    { property: 'scaleX', keys: from(0.2, 2) },
    { property: 'scaleY', keys: from(0.2, 2) },
    { property: 'opacity', keys: from(255, 0) },
  ],
});

export default node(
  { size: [270, 290], with: GainItem },
  {
    bgLight: sprite('', { size: [620, 620] }),
    effect: sprite('ui/frame/light', {
      size: [620, 620],
      color: '#fff3a8',
      active: false,
      with: use(ClipPlayer, { _clips: [burst] }),
    }),
    itemNode: node({}, { icon: sprite('', { size: [200, 200] }) }),
    plantNode: node({ size: [256, 268] }),
    // The card's number is in the other corner.
    newIcon: plate(
      'badge',
      { size: [104, 56], at: [-104, 122], active: false },
      { label: title(34, { text: i18n('UI_GAIN_NEW'), width: 88, color: theme.white }) },
    ),
    num: title(44, { width: 640, at: [0, -186] }),
  },
);
