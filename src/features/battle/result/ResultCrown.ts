import { Component, type Node, register, stopTweens, tween } from '../../../../engine';

/** The scale while it stands alone. */
const LARGE = 1.55;
const ABOVE = 900;
/** Where the emblem stands while the ribbon is alone. */
const OVER = { x: 0, y: 128, scale: 1.55 };

/** The outcome for one player: a ribbon with an emblem, above their panel. */
export class ResultCrown extends Component {
  private readonly emblem = this.bind('resultSprite');
  private readonly home = placeOf(this.node);
  private readonly beside = placeOf(this.emblem);

  /** Falls in, large and alone, down to this height above its panel. */
  fall(y: number): void {
    const { node, emblem } = this;
    stopTweens(node);
    stopTweens(emblem);
    node.setPosition(this.home.x, y + ABOVE);
    node.scale = LARGE;
    emblem.setPosition(OVER.x, OVER.y);
    emblem.scale = 0;
    tween(node)
      .to(0.16, { y }, 'sineIn')
      .to(0.06, { scaleX: 1.12 * LARGE, scaleY: 0.86 * LARGE })
      .to(0.1, { scale: LARGE })
      .start();
    tween(emblem)
      .wait(0.2)
      .to(0.12, { scale: 1.2 * OVER.scale }, 'sineOut')
      .to(0.1, { scale: OVER.scale })
      .start();
  }

  /** Takes its place above the panel. */
  settle(): void {
    const { node, emblem, home, beside } = this;
    stopTweens(node);
    stopTweens(emblem);
    tween(node)
      .to(0.2, { ...home, scale: 1 }, 'cubicOut')
      .start();
    tween(emblem)
      .to(0.2, { ...beside, scale: 1 }, 'cubicOut')
      .start();
  }
}

const placeOf = ({ x, y }: Node) => ({ x, y });

register({ ResultCrown });
