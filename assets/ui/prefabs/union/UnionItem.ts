/*
 * Builds a union's row for `UnionItemCP`: a logo, three lines of text and a green plate for
 * joining. The plate has no click of its own here.
 */
import { UnionItemCP } from '../../../../src/features/people/union/UnionItemCP';
import { label, line, plate, row, sprite, title } from '../../kit';
import { theme } from '../../theme';

/**
 * Where it is spread first, keys after it can still override the colour.
 */
const second = { color: theme.secondText };

/**
 * Heading, text and foot begin at -176. The text ends at 154, before the plate's left edge at 166.
 */
export default row(
  { size: [632, 164], with: UnionItemCP },
  {
    logo: sprite('', { size: [108, 108], at: [-244, 2] }),
    heading: line(
      { gap: 8, height: 36, anchor: [0, 0.5], at: [-176, 44] },
      { unionName: label(28, { width: 200 }), unionNum: label(22, { ...second, width: 110 }) },
    ),
    desc: label(22, { align: 'left', at: [-176, 4], width: 330 }),
    foot: line(
      { gap: 8, height: 30, anchor: [0, 0.5], at: [-176, -38] },
      {
        assetIcon: sprite('ui/icons/item/4', { size: [28, 28] }),
        assetNum: label(20, second),
        limitLab: label(20, { ...second, width: 190 }),
      },
    ),
    joinSprite: plate(
      'button/green',
      { size: [132, 84], at: [232, 0] },
      { joinLab: title(26, { width: 112 }) },
    ),
  },
);
