import { type ComponentSpec, Label, type NodeSpec, use } from '../../engine';
import { node, type Props, sprite } from '../ui/kit';

/** `MERGE` puts a badge behind each digit; `HIT` has everything that a hit label shows. */
type NumberFont = 'LV' | 'NORMAL' | 'MERGE' | 'HIT';

/**
 * A number in one of the battle's fonts, as written by `getFightNumber`. With a size of its own, it
 * is laid out only when visible.
 */
export function digits(font: NumberFont, size: number, props: Props = {}, text = ''): NodeSpec {
  const look = { _font: font, _fontSize: size, _text: text };
  const box = { _sizing: 'box', _align: 'center' } as const;
  return node({ ...props, with: use(Label, props.size ? { ...look, ...box } : look) });
}

/** A button next to the deck, in a corner of the screen. */
export const corner = (
  icon: string,
  side: { left: number } | { right: number },
  pressing: ComponentSpec,
): NodeSpec =>
  node({ size: [88, 98], edges: { ...side, bottom: 14 }, with: pressing }, { icon: sprite(icon) });
