import { Label, type NodeSpec, use } from '../../engine';
import { node, type Props } from '../ui/kit';

/** `MERGE` puts a badge behind each digit; `HIT` has all that a hit label shows. */
type NumberFont = 'LV' | 'NORMAL' | 'MERGE' | 'HIT';

/** A number in one of the battle's fonts, as `getFightNumber` writes it. */
export function digits(font: NumberFont, size: number, props: Props = {}, text = ''): NodeSpec {
  return node({ ...props, with: use(Label, { _font: font, _fontSize: size, _text: text }) });
}
