import { below, Mask, use } from '../../../../engine';
import { PlantTipAttrItem } from '../../../../src/mod/plant/PlantTipAttrItem';
import { LightSweep } from '../../../../src/ui/components/LightSweep';
import { label, line, node, sprite, stretched } from '../../kit';

const size = [600, 56] as const;

export default node(
  { size, with: PlantTipAttrItem },
  {
    bg: stretched('ui/atlas/plant/lab_bg1', { size }),
    flashNode: node(
      { size: [size[0] - 8, size[1] - 8], with: Mask, active: false },
      {
        light: node(
          { with: use(LightSweep, { speed: 9, moveNode: below('ray') }) },
          { ray: sprite('ui/frame/light', { size: [60, 160], angle: 45, opacity: 150 }) },
        ),
      },
    ),
    attrIcon: sprite('', { size: [42, 42], at: [-270, 0] }),
    attrName: label(25, { align: 'left', width: 280, at: [-238, 0] }),
    values: line(
      { anchor: [1, 0.5], at: [286, 0], gap: 12, height: 40 },
      { cur: label(27, { width: 200 }), add: label(27, { width: 130, color: '#3f8f1e' }) },
    ),
  },
);
