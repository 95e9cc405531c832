import type { NodeSpec } from '../../engine';
import {
  type Children,
  label,
  node,
  type Props,
  plate,
  progress,
  sprite,
  type Text,
  title,
} from './kit';

/**
 * In the upper row of the main screen's board: something that battles and days fill. Its width is
 * that of its column.
 */
export const filling = (
  component: NonNullable<Props['with']>,
  [picture, path, on]: readonly [name: string, path: string, on?: Children],
  desc: Text,
  more?: Children,
): NodeSpec =>
  node(
    { size: [338, 74], with: component },
    {
      [picture]: sprite(path, { size: [54, 54], at: [0, 1], edges: { left: 9 } }, on),
      desc: label(20, { text: desc, align: 'left', width: 150, at: [0, 17], edges: { left: 74 } }),
      bar: progress({ size: [250, 22], at: [0, -10], edges: { left: 74, right: 14 } }),
      progress: title(18, { at: [30, -10], width: 140 }),
      ...more,
    },
  );

/** In the lower row: a feature for each day or season. */
export const entry = (
  component: NonNullable<Props['with']>,
  picture: string,
  desc: Text,
  more?: Children,
): NodeSpec =>
  node(
    { size: [96, 86], with: component },
    {
      icon: sprite(picture, { size: [56, 56], at: [0, 11] }),
      desc: label(20, { text: desc, width: 94, at: [0, -32] }),
      ...more,
    },
  );

/** The position of the count relative to an entry's picture. */
export const atEntry = [28, 31] as const;

/** The background for everything that isn't a way into battle. */
export const board = (props: Props, children: Children): NodeSpec =>
  plate('board', { size: [692, 176], ...props }, children);
