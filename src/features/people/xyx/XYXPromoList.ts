/*
 * Adds a shake to the promotion list; loading and filling stay in PromoWidget.
 */
import { register, stopTweens, tween } from '../../../../engine';
import { PromoWidget } from './PromoWidget';

/** Advertised games that can draw attention to themselves. */
export class XYXPromoList extends PromoWidget {
  shakeHandler(): void {
    const { node } = this;
    stopTweens(node);
    const once = tween(node).to(0.1, { angle: -15 }).to(0.1, { angle: 15 }).to(0.1, { angle: 0 });
    // Five swings of 0.3 s, 1.5 s in all.
    tween(node).repeat(once, 5).start();
  }
}

register({ XYXPromoList });
