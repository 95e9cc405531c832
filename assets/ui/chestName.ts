import type { NodeSpec } from '../../engine';
import { light, type Props, plate } from './kit';

const SIDE = 12;

/** The name of an evolution chest. The colours of the qualities need a dark ground. */
export function chestName(
  name: string,
  font: number,
  { size, ...props }: Props & { size: readonly [number, number] },
): NodeSpec {
  const width = size[0] - 2 * SIDE;
  return plate('pill', { size, ...props }, { [name]: light(font, { width }) });
}
