import { below, Mask, type NodeSpec, use } from '../../engine';
import { LightSweep } from '../../src/ui/components/LightSweep';
import { node, type Props, plate, progress, sprite, title } from './kit';

/** What several prefabs of the plant page are made of. */

/** A tab with a `mark` that shows while it is chosen. */
export const pageTab = (width: number, mark = 'mark'): NodeSpec =>
  plate(
    'chip',
    { size: [width, 66] },
    {
      [mark]: plate('button/gold', { size: [width, 73], active: false }),
      label: title(26, { width: width - 24 }),
    },
  );

/** The cards towards the next level: a bar, and an arrow that jumps around its place. */
export const cardBar = {
  expBar: progress({ size: [116, 30], at: [0, -64] }),
  jump: node({ at: [-44, -46] }, { arrow: sprite('', { size: [36, 36], at: [0, -16] }) }),
} satisfies Record<string, NodeSpec>;

/** Gained lately. */
export const newMark = plate(
  'badge',
  { size: [36, 36], at: [46, 70], active: false },
  { label: title(20, { text: '!' }) },
);

/** A light that runs over a plant's card. */
export const flash = (props: Props = {}): NodeSpec =>
  node(
    { size: [92, 98], with: Mask, ...props },
    {
      light: node(
        { with: use(LightSweep, { speed: 4, moveNode: below('ray') }) },
        { ray: sprite('ui/frame/light', { size: [50, 170], angle: 45, opacity: 170 }) },
      ),
    },
  );
