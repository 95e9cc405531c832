import type { NodeSpec } from '../../engine';
import { Backdrop } from '../../src/ui/Backdrop';
import { plate, sprite } from './kit';

/** As high as the tallest screen with its home bar, which raises the centre slightly. */
const size = [960, 1760] as const;

/** Fills any screen. Whatever is behind it never shows through, even if the picture loads late. */
export const backdrop = (color: string, picture?: string): NodeSpec =>
  plate(
    'plain',
    { size, color, with: Backdrop },
    picture ? { picture: sprite(picture, { size }) } : {},
  );
