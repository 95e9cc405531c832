import { Component, Mask, register, Sprite, stopTweens, tween } from '../../../engine';
import type { Point } from '../../util/layout/place';
import type { Monster } from '../types';

/** Radius of the light around the house and the monster that reached it. */
const LIGHT = 118;
const DARK = 205;
/** How much larger the light is at first. */
const WIDE = 6;
const HOP = 24;

/**
 * Shows which monster gets into a house. If that costs the last life, everything else goes dark for
 * a moment.
 */
export class LastSight extends Component {
  private readonly mask = this.bind('mask', Mask);
  private readonly shade = this.bind('mask/shade');
  private readonly guest = this.bind('guest', Sprite);

  override onLoad(): void {
    this.mask.drawing.circle(0, 0, LIGHT);
    this.mask.drawing.fill();
  }

  /** Shows a copy, as the monster itself has already been removed. */
  slipIn({ rootSprite, seenX, seenY, node: { x, y } }: Monster): void {
    const { node } = this.guest;
    stopTweens(node);
    this.guest.frame = rootSprite.frame;
    node.setPosition(seenX, seenY);
    node.setScale(rootSprite.node.scaleX, 1);
    node.opacity = 255;
    tween(node)
      .to(0.1, { x, y })
      .repeat(
        tween(node)
          .to(0.1, { y: y + HOP }, 'sineOut')
          .to(0.1, { y }, 'sineIn'),
        2,
      )
      .to(0.3, { y: y + HOP, scale: 0.2 }, 'sineIn')
      .to(0.05, { opacity: 0 })
      .start();
  }

  /** The light stays on the house until the result view darkens the screen itself. */
  darken({ x, y }: Point): void {
    const { shade } = this;
    const { node } = this.mask;
    for (const each of [node, shade]) stopTweens(each);
    node.active = true;
    node.setPosition(x, y);
    node.scale = WIDE;
    tween(node).to(0.25, { scale: 1 }, 'cubicOut').start();
    shade.opacity = 0;
    tween(shade)
      .to(0.15, { opacity: DARK })
      .wait(0.45)
      .to(0.35, { opacity: 0 })
      .call(() => {
        node.active = false;
      })
      .start();
  }

  reset(): void {
    for (const node of [this.guest.node, this.mask.node, this.shade]) stopTweens(node);
    this.guest.node.opacity = 0;
    this.mask.node.active = false;
  }
}

register({ LastSight });
