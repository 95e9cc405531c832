import { clock, type Node, register, tween } from '../../../../engine';
import { assetsMgr } from '../../../fight';
import { BaseView } from '../../../ui/BaseView';

const CIRCLE = 4;
const BLINK_AFTER = 2.4;
const BAT = { after: 3, time: 3, way: { x: -1240, y: -160 }, beat: 0.12 };

/** The garden at night, behind everything that the tutorial shows before the main view. */
export class GuideNightView extends BaseView {
  private readonly sky = this.bind('sky');
  private readonly eyes = this.bind('eyes');
  private readonly fireflies = this.bind('fireflies');
  private readonly bat = this.bind('bat');
  private readonly homes = this.fireflies.children.map(({ x, y }) => ({ x, y }));

  /** The sky is visible from the start: only the fireflies are animated. */
  override getAnimaionNode(): Node {
    return this.fireflies;
  }

  override start(): void {
    for (const [i, pair] of this.eyes.children.entries()) blink(pair, i);
    const { bat } = this;
    tween(bat).wait(BAT.after).by(BAT.time, BAT.way).start();
    const beat = tween(bat).to(BAT.beat, { scaleY: 0.7 }).to(BAT.beat, { scaleY: 1 });
    tween(bat).repeat(beat).start();
  }

  override update(): void {
    // The sky is invisible behind a battle.
    this.sky.active = !assetsMgr.getMapNode();
    for (const [i, fly] of this.fireflies.children.entries()) {
      const home = this.homes[i];
      const phase = (clock.now / 1000 / CIRCLE) * 2 * Math.PI + i * 2;
      if (home) fly.setPosition(home.x + 30 * Math.sin(phase), home.y + 14 * Math.sin(2 * phase));
      fly.opacity = 170 + 80 * Math.sin(phase * 3);
    }
  }
}

/** Two pairs never blink at the same time. */
function blink(pair: Node, index: number): void {
  const { scaleY } = pair;
  const once = tween(pair)
    .wait(BLINK_AFTER + index * 0.3)
    .to(0.06, { scaleY: scaleY * 0.1 })
    .to(0.08, { scaleY });
  tween(pair).repeat(once).start();
}

register({ GuideNightView });
