import { Component, type Node, register, stopTweens, tween } from '../../../../engine';

/** Seconds for each offer. */
const TURN = 4;

/** Limited-time offers share one place and take turns there. A new one shows first. */
export class OfferStack extends Component {
  private offers: readonly Node[] = [];
  private shown: Node | undefined;
  private turns = 0;

  override start(): void {
    this.schedule(this.goOn, TURN);
  }

  override update(): void {
    const offers = this.node.children.filter(({ active }) => active);
    const fresh = offers.find((offer) => !this.offers.includes(offer));
    const isGone = !!this.shown && !offers.includes(this.shown);
    this.offers = offers;
    if (fresh || isGone) this.show(fresh ?? offers[0]);
  }

  private readonly goOn = (): void => {
    // The lowest one has waited longest.
    if (this.offers.length > 1) this.show(this.offers[0]);
  };

  private show(next: Node | undefined): void {
    this.shown = next;
    if (!next) return;
    for (const offer of this.node.children) offer.opacity = offer === next ? 255 : 0;
    next.z = ++this.turns;
    stopTweens(next);
    tween(next).set({ scale: 0.6 }).to(0.15, { scale: 1 }, 'sineOut').start();
  }
}

register({ OfferStack });
