/*
 * Builds one step of the season track: a piece of path, a score mark, an empty node on either side
 * for rewards and a gate for a new tier. The finished part of the path is anchored at its top, so
 * changing its height moves its lower end. The reward nodes at x -212 and 226 line up with the
 * lane headings in IntegralView.
 */
import { IntegralAwardView } from '../../../../src/features/events/integral/IntegralAwardView';
import { label, light, node, plate, press, sprite, stretched, title } from '../../kit';

/**
 * Height of the gate. Centred at y 352, it spans 234 to 470, so it overlaps the top of the 250
 * unit path by 16 and leaves no gap.
 */
const ARCH = 236;

/** Taller where a tier begins. Positions are relative to its lower edge. */
export default node(
  { size: [720, 250], anchor: [0.5, 0], with: IntegralAwardView },
  {
    way: sprite('ui/atlas/season/way', { size: [64, 250], anchor: [0.5, 0] }),
    done: sprite('ui/atlas/season/wayDone', { size: [30, 250], anchor: [0.5, 1], at: [0, 250] }),
    gate: sprite(
      'ui/images/season/gate',
      { size: [960, ARCH], at: [0, 352], with: press('onGate') },
      {
        emblem: sprite('', { size: [110, 110], at: [-236, -22] }),
        name: title(42, { at: [0, 8], width: 320 }),
        stars: sprite('', { at: [0, -42] }),
        condition: label(24, { at: [0, -84], width: 340, color: '#0f3f66' }),
        gift: sprite('ui/atlas/main/gift', { size: [100, 100], at: [236, -22] }),
      },
    ),
    mark: node(
      { at: [0, 125] },
      {
        bg: stretched('ui/atlas/season/mark', { size: [108, 52] }),
        score: title(28, { width: 96 }),
      },
    ),
    own: node(
      { at: [0, 55] },
      {
        head: node({ scale: 0.74 }),
        pill: plate(
          'pill',
          { size: [100, 32], at: [0, -36] },
          {
            trophy: sprite('ui/icons/item/4', { size: [26, 26], at: [-32, 0] }),
            num: light(20, { at: [12, 0], width: 62 }),
          },
        ),
      },
    ),
    general: node({ at: [-212, 125] }),
    vip: node({ at: [226, 125] }),
  },
);
