/*
 * Gives each child node the won or the missed picture, and lets the won ones pop up in turn.
 */
import { Component, type Frame, register, Sprite, stopTweens, tween } from '../../../../engine';

/** A star for each life that is left, one after the other. */
export class LifeStars extends Component {
  static override readonly stored: readonly string[] = ['frames'];

  /** Won, missed. */
  frames: Frame[] = [];

  show(lives: number): void {
    for (const [i, star] of this.node.children.entries()) {
      // With 2 lives and three stars, the first two are won. With 0 all are missed.
      const won = i < lives;
      const sprite = star.getComponent(Sprite);
      if (sprite) sprite.frame = this.frames[won ? 0 : 1] ?? null;
      // A pop still running from an earlier call would overwrite the scale set next.
      stopTweens(star);
      star.scale = won ? 0 : 1;
      if (!won) continue;
      tween(star)
        .wait(0.6 + 0.25 * i)
        .to(0.18, { scale: 1.4 }, 'sineOut')
        .to(0.12, { scale: 1 }, 'sineIn')
        .start();
    }
  }
}

register({ LifeStars });
