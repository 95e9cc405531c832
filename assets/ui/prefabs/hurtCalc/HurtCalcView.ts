/*
 * Places two damage panels side by side, one for the player's side and one for the opponent's.
 * Both come from one builder and differ in map type, position and name colour. The map type tells
 * each panel which side it stands for.
 */
import { use } from '../../../../engine';
import { HurtCalcPanel } from '../../../../src/features/battle/hurtCalc/HurtCalcPanel';
import { HurtCalcView } from '../../../../src/features/battle/hurtCalc/HurtCalcView';
import { MapType } from '../../../../src/fight/enums';
import { column, label, node, picture, row, sprite } from '../../kit';
import { head } from '../../results';
import { theme } from '../../theme';

/**
 * The list is anchored at its top edge, so added rows push downwards from y 164 and the first row
 * stays put. Its width of 280 equals that of a HurtCalcItem.
 */
const side = (mapType: MapType, x: number, nameColour: string) =>
  row(
    { size: [292, 650], at: [x, 0], with: use(HurtCalcPanel, { mapType }) },
    {
      head: head({ at: [-82, 258] }),
      flagSprite: sprite('', { size: [104, 101], at: [78, 258] }),
      nameLabel: label(26, { at: [0, 186], width: 264, color: nameColour }),
      hurtLabel: label(22, { at: [56, 258], size: [150, 90], wrap: true }),
      list: column({ anchor: [0.5, 1], at: [0, 164], gap: 2, width: 280 }),
    },
  );

/**
 * Index 0 holds `emblem1` and index 1 holds `emblem2`, so the order matters to whoever picks by
 * index.
 */
const flagFrames = [1, 2].map((n) => picture(`ui/atlas/result/emblem${n}`));

export default node(
  { size: [604, 650], with: use(HurtCalcView, { flagFrames }) },
  {
    own: side(MapType.MAP_SELF, -154, theme.buttons.green.outline),
    other: side(MapType.MAP_TARGET, 154, theme.text),
  },
);
