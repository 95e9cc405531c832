import { below, Mask, use } from '../../../engine';
import { CardChestCP } from '../../../src/features/battle/fightMain/CardChestCP';
import { LightSweep } from '../../../src/ui/components/LightSweep';
import { node, plate, progress, sprite, title } from '../kit';

/** The chest glints while it can be opened. */
const flash = node(
  { size: [180, 92], with: Mask },
  {
    light: sprite('ui/frame/light', { size: [70, 260], angle: -45, opacity: 170, active: false }),
  },
);

/** The chest of co-op cards. */
export const cardBox = plate(
  'box',
  { size: [190, 104], edges: { left: 16, top: 0 }, with: CardChestCP },
  {
    boxIcon: sprite('', { size: [72, 72], at: [-48, 14] }),
    assetNodes: sprite('ui/icons/item/3', { size: [44, 44], at: [38, 10] }),
    flash: { ...flash, with: [Mask, use(LightSweep, { speed: 4, moveNode: below('light') })] },
    bar: progress({ size: [170, 28], at: [0, -32], colour: 'gold' }),
    progress: title(20, { at: [0, -32], width: 150 }),
    desc: title(20, { at: [0, 52], width: 186 }),
  },
);
