import { below, call, Mask, type NodeSpec, use } from '../../engine';
import { GemEntryCP } from '../../src/features/garden/gem/GemEntryCP';
import { LightSweep } from '../../src/ui/components/LightSweep';
import {
  i18n,
  label,
  node,
  type Props,
  plate,
  press,
  progress,
  sprite,
  stretched,
  title,
} from './kit';

/** The parts shared by several prefabs of the plant page. */

/** A quiet tab in the header of a panel, with a `mark` that shows while it is chosen. */
export const panelTab = (width: number, at: readonly [number, number]): NodeSpec =>
  node(
    { size: [width, 66], at },
    {
      mark: stretched('ui/atlas/plant/chosen', { size: [width, 58], active: false }),
      label: label(26, { width: width - 24 }),
    },
  );

/** The cards towards the next level: a bar, and an arrow that jumps on the spot. */
export const cardBar = {
  expBar: progress({ size: [112, 28], at: [0, -68] }),
  jump: node({ at: [-47, -48] }, { arrow: sprite('', { size: [40, 40], at: [0, -16] }) }),
} satisfies Record<string, NodeSpec>;

/** On the card's lower edge. */
export const level = title(23, { at: [0, -38], width: 116 });
export const cards = title(20, { at: [2, -67], width: 90 });

/** Two quiet buttons side by side, for what strengthens all plants. */
export const shelf = (props: Props, children: Record<string, NodeSpec>): NodeSpec =>
  node({ size: [344, 66], ...props }, { ground: plate('board', { size: [344, 60] }), ...children });

export const onward = sprite('ui/atlas/plant/onward', { size: [18, 28], at: [146, 0] });

/** Leads to the gems. */
export const gemEntry = shelf(
  {
    at: [-178, 0],
    with: [GemEntryCP, press(call('open', { on: 'librayNode/gemEntry', component: 'GemEntryCP' }))],
  },
  {
    words: node(
      {},
      {
        icon: sprite('ui/atlas/gem/gem4', { size: [40, 40], at: [-138, 0] }),
        name: label(24, { text: i18n('UI_GEM_DESC2'), align: 'left', at: [-108, 0], width: 150 }),
        level: label(26, { align: 'right', at: [122, 0], width: 66 }),
        arrow: onward,
      },
    ),
  },
);

/** Recently gained. */
export const newMark = plate(
  'badge',
  { size: [36, 36], at: [52, 80], active: false },
  { label: title(20, { text: '!' }) },
);

const ray: Props = { size: [50, 170], angle: 45, opacity: 170 };

/** A light that runs across a plant's card or a button to show that something is available. */
export const glint = (props: Props = {}, speed = 4, look: Props = ray): NodeSpec =>
  node(
    { size: [110, 118], with: Mask, ...props },
    {
      light: node(
        { with: use(LightSweep, { speed, moveNode: below('ray') }) },
        // Without a size of its own, the ray starts at the corner instead of far outside.
        { ray: node({}, { ray: sprite('ui/frame/light', look) }) },
      ),
    },
  );

/** Behind a plant that can level up. */
export const lit = stretched('ui/atlas/plant/lit', { size: [134, 182], active: false });
