import { type Node, register, screen } from '../../../engine';
import { GemMainCP } from './GemMainCP';

/** The fossil panel: its mask is one screen taller than the library. */
export class FossilMainCP extends GemMainCP {
  static override readonly stored: readonly string[] = ['mask'];

  mask: Node | null = null;

  override resize(): void {
    super.resize();
    if (this.mask && this.librayNode) {
      this.mask.height = screen.visibleSize.height + this.librayNode.height;
    }
  }
}

register({ FossilMainCP });
