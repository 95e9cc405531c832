import type { NodeSpec } from '../../engine';
import { Backdrop } from '../../src/ui/Backdrop';
import { plate, sprite } from './kit';

/** Fills any screen. What lies beneath never shows through, though the picture may come late. */
export const backdrop = (color: string, picture?: string): NodeSpec =>
  plate(
    'plain',
    { size: [960, 1600], color, with: Backdrop },
    picture ? { picture: sprite(picture, { size: [960, 1600] }) } : {},
  );
