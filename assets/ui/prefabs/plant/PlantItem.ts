/*
 * Draws a plant's card with background, picture, type and number, the last two hidden at first.
 */
import { Label, ref, use } from '../../../../engine';
import { PlantItem } from '../../../../src/features/garden/plant/PlantItem';
import { HslSprite } from '../../../../src/ui/components/HslSprite';
import { node, plate, sprite } from '../../kit';

const size = [92, 104] as const;
/**
 * Refers to the children by name, and both must carry an HslSprite; the outer plate isn't among
 * the parts that get recoloured.
 */
const parts = { hslList: [ref('bg', HslSprite), ref('icon', HslSprite)] };

/**
 * The plate behind is 108 wide against 92, which leaves a rim of 8 on either side.
 */
export default node(
  { size, with: use(PlantItem, parts) },
  {
    bgNode: plate('cell', { size: [108, 123], at: [0, 1] }),
    bg: sprite('', { size, with: HslSprite }),
    icon: sprite('', { size: [84, 84], at: [0, 6], with: HslSprite }),
    type: sprite('', { size: [34, 34], at: [-33, 38], active: false }),
    // Always 1, which is only misleading next to the plant's level.
    num: node({
      at: [33, 36],
      with: use(Label, { _font: 'PLANT', _fontSize: 24 }),
      active: false,
    }),
  },
);
