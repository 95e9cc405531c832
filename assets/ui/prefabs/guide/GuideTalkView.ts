/*
 * Lays out a conversation with a speaker on each side and a speech box in front. The speakers
 * stand 150 above the lower edge and the box covers 100 to 318, so it hides their lower part; that
 * needs the box to be declared after them.
 */
import { GuideTalkView } from '../../../../src/features/start/guide/GuideTalkView';
import { label, node, type Props, plate, screen, sprite, title } from '../../kit';

/**
 * The face becomes the sprite's name, which keeps the two sides apart for code. Anchored at the
 * lower edge, pictures of different heights stand on the same line.
 */
const speaker = (face: string, props: Props) =>
  node(props, { [face]: sprite('', { scale: 1.1, anchor: [0.5, 0] }) });

/**
 * The top edge of -34 lifts the plate, so 34 of its 66 stick out above the box and 32 overlap it.
 */
const name = (label: string, x: number) =>
  plate(
    'button/gold',
    { size: [200, 66], at: [x, 0], edges: { top: -34 } },
    { [label]: title(34, { width: 170 }) },
  );

/**
 * The box is anchored at its lower edge and placed at -109, half of 218, so a greater height makes
 * it grow upwards while its foot stays in place.
 */
export default screen(
  { with: GuideTalkView },
  {
    light: sprite('ui/frame/light', {
      size: [900, 900],
      at: [0, -60],
      color: '#ffe9a0',
      opacity: 150,
    }),
    left: speaker('leftSprite', { at: [-70, 0], edges: { bottom: 150 } }),
    right: speaker('rightSprite', { at: [70, 0], edges: { bottom: 150 } }),
    talk: node(
      { size: [656, 218], edges: { bottom: 100 } },
      {
        box: plate(
          'panel',
          { size: [656, 218], anchor: [0.5, 0], at: [0, -109] },
          {
            talkLabel: label(42, {
              width: 560,
              wrap: true,
              align: 'left',
              anchor: [0, 1],
              edges: { left: 44, top: 54 },
            }),
            leftName: name('leftLabel', -200),
            rightName: name('rightLabel', 200),
          },
        ),
        tipNode: sprite('ui/frame/arrowDown', { size: [44, 44], at: [280, -66], color: '#ffb52e' }),
      },
    ),
  },
);
