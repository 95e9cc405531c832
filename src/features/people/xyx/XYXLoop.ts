import { register } from '../../../../engine';
import type { PromoEntry } from '../../../platform/promo/GamePortal';
import { PromoWidget } from './PromoWidget';

/** Games to play next, below a battle's result. Hidden if there are none. */
export class XYXLoop extends PromoWidget {
  override onLoad(): void {
    this.node.opacity = 0;
  }

  protected override show(entries: readonly PromoEntry[]): void {
    super.show(entries);
    this.node.opacity = entries.length > 0 ? 255 : 0;
  }
}

register({ XYXLoop });
