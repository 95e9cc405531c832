/*
 * Builds the square and card-shaped cells that show items and plants. All three take a size from
 * the props or fall back to a default, and derive the picture and the text from it, so a cell of
 * another size keeps its proportions. The caller's children are joined to the cell's own.
 */
import type { NodeSpec } from '../../../engine';
import type { Quality } from '../theme';
import { type Children, join, type Props, sizeOf } from './node';
import { plate, sprite } from './pictures';
import { light, type Text, title } from './texts';

/** An item to get or owned, with its number at the lower edge. */
export function reward(
  icon = '',
  props: Props & { num?: Text } = {},
  children?: Children,
): NodeSpec {
  // Without a number the label is still there, only empty, so it can be filled later.
  const { num = '', ...rest } = props;
  const [width, height] = sizeOf(rest, [84, 89]);
  // At the default 84 by 89 the picture is 60 wide, and the number sits at 18 - 44.5 = -26.5.
  const side = Math.round(width * 0.72);
  const own = {
    icon: sprite(icon, { size: [side, side], at: [0, 2] }),
    num: title(20, {
      text: num,
      align: 'right',
      width: width - 8,
      at: [width / 2 - 4, 18 - height / 2],
    }),
  };
  return plate('cell', { ...rest, size: [width, height] }, join(own, children));
}

/** A plant on a card in the colours of its quality. */
export function card(
  quality: Quality,
  props: Props & { icon?: string; text?: Text } = {},
  children?: Children,
): NodeSpec {
  const { icon = '', text = '', ...rest } = props;
  const [width, height] = sizeOf(rest, [92, 104]);
  const side = Math.round(width * 0.76);
  const own = {
    icon: sprite(icon, { size: [side, side], at: [0, 5] }),
    label: title(20, { text, width, at: [0, 8 - height / 2] }),
  };
  // The quality becomes part of the plate's name, so each Quality needs a plate of its own.
  return plate(`card${quality}`, { ...rest, size: [width, height] }, join(own, children));
}

/** An empty place. */
export function slot(props: Props & { text?: Text } = {}, children?: Children): NodeSpec {
  const { text, ...rest } = props;
  const [width, height] = sizeOf(rest, [148, 148]);
  // Unlike in the other cells, the label exists only if a text is given.
  const own = { label: text !== undefined && light(22, { text, width: width - 24 }) };
  return sprite('ui/frame/slot', { ...rest, size: [width, height] }, join(own, children));
}
