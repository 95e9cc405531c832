import { Label, type NodeSpec, use } from '../../engine';
import { node, type Props } from '../ui/kit';

type NumberFont = 'LV' | 'PLANT' | 'COMPOSE' | 'CRIT' | 'NORMAL';

/** A number in one of the battle's fonts, as `getFightNumber` writes it. */
export function digits(font: NumberFont, size: number, props: Props = {}, text = ''): NodeSpec {
  return node({ ...props, with: use(Label, { _font: font, _fontSize: size, _text: text }) });
}
