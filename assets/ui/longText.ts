import type { NodeSpec } from '../../engine';
import { column, type Props, rich, row, scroll } from './kit';

/** A long scrolling text on a background of this size. The text goes into `richText`. */
export function longText(size: readonly [number, number], props: Props = {}): NodeSpec {
  const [width, height] = [size[0] - 56, size[1] - 40];
  const richText = rich(26, { width, at: [-width / 2, 0] });
  const content = column({ width }, { richText });
  return row({ ...props, size }, { text: scroll({ size: [width, height] }, { content }) });
}
