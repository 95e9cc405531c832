import type { NodeSpec } from '../../engine';
import { Backdrop } from '../../src/ui/Backdrop';
import { plate, sprite } from './kit';

/** As high as the tallest screen with its home bar, below which the middle stands a little higher. */
const size = [960, 1760] as const;

/** Fills any screen. What lies beneath never shows through, though the picture may come late. */
export const backdrop = (color: string, picture?: string): NodeSpec =>
  plate(
    'plain',
    { size, color, with: Backdrop },
    picture ? { picture: sprite(picture, { size }) } : {},
  );
