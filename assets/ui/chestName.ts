import type { NodeSpec } from '../../engine';
import { light, plate } from './kit';

const WIDTH = 440;

/** The name of an evolution chest, above its row. The colours of the qualities need a dark ground. */
export const chestName = (name: string, left: number): NodeSpec =>
  plate(
    'pill',
    { size: [WIDTH, 40], at: [left + WIDTH / 2, 58] },
    { [name]: light(25, { align: 'left', at: [-WIDTH / 2 + 16, 0], width: WIDTH - 32 }) },
  );
