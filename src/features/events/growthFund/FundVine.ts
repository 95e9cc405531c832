import {
  Component,
  type Node,
  ProgressBar,
  register,
  Sprite,
  stopTweens,
  tween,
} from '../../../../engine';
import { EDataUtil } from '../../../util/EDataUtil';

/** The share of the whole vine that grows per second. */
const SPEED = 0.25;
/** Seconds until the green has reached the next leaf. */
const GROWTH = 0.4;

/** How many days are done, with a leaf for each. */
export class FundVine extends Component {
  private readonly stem = this.bind('stem', ProgressBar);
  private readonly leaves = this.bind('leaves').children;
  private done: number | null = null;
  private grown = 0;

  /** A day completed while the player watches unfolds its leaf. */
  show(done: number, most: number): void {
    const before = this.done ?? done;
    this.done = done;
    this.grown = done / Math.max(most, 1);
    if (done <= before) this.stem.progress = this.grown;
    for (const [i, leaf] of this.leaves.entries()) {
      const sprite = leaf.getComponent(Sprite);
      const look = i < done ? 'leaf' : 'leafAhead';
      if (sprite) EDataUtil.setSpriteFrame(sprite, `ui/atlas/season/${look}`);
      if (i >= before && i < done) unfold(leaf);
    }
  }

  override update(dt: number): void {
    const { stem, grown } = this;
    if (stem.progress < grown) stem.progress = Math.min(stem.progress + SPEED * dt, grown);
  }
}

function unfold(leaf: Node): void {
  stopTweens(leaf);
  tween(leaf).set({ scale: 0 }).wait(GROWTH).to(0.2, { scale: 1.2 }).to(0.1, { scale: 1 }).start();
}

register({ FundVine });
