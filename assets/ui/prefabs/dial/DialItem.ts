/*
 * Lays out one prize of the dial: a plate, the item, its number and sparks in front. The selection
 * light is 164 wide against 108, so it shows 28 around each side.
 */
import { DialItemCP } from '../../../../src/features/events/dial/DialItemCP';
import { Sparks } from '../../../../src/ui/components/Sparks';
import { node, sprite, title } from '../../kit';

export default node(
  { size: [108, 108], with: DialItemCP },
  {
    selectSp: sprite('ui/atlas/dial/light', { size: [164, 164], active: false }),
    bgSp: sprite('ui/atlas/dial/plate', { size: [108, 112], at: [0, -2] }),
    itemNode: node({ at: [0, 10] }, { thing: node({ scale: 0.72 }) }),
    num: title(24, { at: [0, -32], width: 100, z: 1 }),
    sparks: node(
      { z: 2, with: Sparks },
      { spark: sprite('ui/icons/item/28', { size: [40, 40], active: false }) },
    ),
  },
);
