import type { ComponentClass } from '../../engine';
import { BelowNotch } from '../../src/ui/BelowNotch';
import { backdrop } from './backdrop';
import { i18n, light, node, type Props, plate, sprite, stretched, title } from './kit';

/** The part above the wooden header, which reaches the edge of the screen next to an island. */
const BEYOND = 180;

/** Behind a season's track, on any screen. */
export const seasonGround = backdrop('#8fce64', 'ui/images/season/ground');

/** A wooden bar at the upper edge. Its children are positioned relative to its lower edge. */
export const seasonHead = (height: number, children: NonNullable<Parameters<typeof node>[1]>) =>
  plate(
    'wood',
    {
      size: [720, height + BEYOND],
      anchor: [0.5, 0],
      edges: { left: 0, right: 0, top: -BEYOND },
      with: BelowNotch,
    },
    {
      edge: plate('plain', {
        size: [720, 7],
        color: '#5b3210',
        edges: { left: 0, right: 0, bottom: 0 },
      }),
      ...children,
    },
  );

/** The name of a lane above its rewards. */
export const seasonLane = (x: number, face: string, text: Parameters<typeof i18n>[0]) =>
  node(
    { at: [x, 34] },
    {
      bg: stretched(face, { size: [208, 50] }),
      name: title(26, { text: i18n(text), width: 184 }),
    },
  );

/** The time left in the season. */
export const seasonTime = (props: Props, ...counts: ComponentClass[]) =>
  plate(
    'pill',
    { size: [330, 40], ...props },
    {
      icon: sprite('ui/atlas/season/clock', { size: [32, 32], at: [-140, 0] }),
      timeLabel: light(21, { width: 270, at: [16, 0], with: counts }),
    },
  );
