import { type ComponentSpec, Label, type NodeSpec, use } from '../../engine';
import { node, type Props, sprite } from '../ui/kit';

/** `MERGE` puts a badge behind each digit; `HIT` has all that a hit label shows. */
type NumberFont = 'LV' | 'NORMAL' | 'MERGE' | 'HIT';

/** A number in one of the battle's fonts, as `getFightNumber` writes it. */
export function digits(font: NumberFont, size: number, props: Props = {}, text = ''): NodeSpec {
  return node({ ...props, with: use(Label, { _font: font, _fontSize: size, _text: text }) });
}

/** A button beside the deck, in a corner of the screen. */
export const corner = (
  icon: string,
  side: { left: number } | { right: number },
  pressing: ComponentSpec,
): NodeSpec =>
  node({ size: [88, 98], edges: { ...side, bottom: 14 }, with: pressing }, { icon: sprite(icon) });
