import { below, call, Mask, type NodeSpec, use } from '../../engine';
import { GemEntryCP } from '../../src/features/garden/gem/GemEntryCP';
import { LightSweep } from '../../src/ui/components/LightSweep';
import { i18n, label, node, type Props, plate, press, progress, row, sprite, title } from './kit';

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

/** Leads to the gems. */
export const gemEntry = row(
  {
    size: [700, 84],
    with: [GemEntryCP, press(call('open', { on: 'librayNode/gemEntry', component: 'GemEntryCP' }))],
  },
  {
    icon: sprite('ui/atlas/gem/gem4', { size: [56, 56], at: [-300, 0] }),
    name: label(26, { text: i18n('UI_GEM_DESC1'), align: 'left', at: [-258, 0], width: 400 }),
    level: title(34, { align: 'right', at: [266, 0], width: 100 }),
    arrow: sprite('ui/frame/arrowRight', { size: [40, 40], at: [308, 0] }),
  },
);

/** Gained lately. */
export const newMark = plate(
  'badge',
  { size: [36, 36], at: [46, 70], active: false },
  { label: title(20, { text: '!' }) },
);

const ray: Props = { size: [50, 170], angle: 45, opacity: 170 };

/** A light that runs over a plant's card, or over a button: it can be had now. */
export const glint = (props: Props = {}, speed = 4, look: Props = ray): NodeSpec =>
  node(
    { size: [92, 98], with: Mask, ...props },
    {
      light: node(
        { with: use(LightSweep, { speed, moveNode: below('ray') }) },
        // Without a size of its own the ray begins at the corner, not far beyond it.
        { ray: node({}, { ray: sprite('ui/frame/light', look) }) },
      ),
    },
  );

/** A golden ring around a plant's cell, and a light over the card: it can level up. */
export const flash = ([width, height]: readonly [number, number], props: Props = {}): NodeSpec =>
  node(props, {
    ring: plate('ring', { size: [width + 6, height + 1], at: [0, -22] }),
    glint: glint(),
  });
