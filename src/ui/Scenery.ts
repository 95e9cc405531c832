import { Component, clock, type Node, register } from '../../engine';

/** Units per second. */
const WIND = 9;
/** Degrees to each side, and seconds for there and back. */
const SWING = 2.6;
const SWING_TIME = 3.4;

/**
 * The garden behind whole screens: clouds drift, plants sway. It covers screens of any height.
 * All move by the clock, so that one garden can take the place of another unseen.
 */
export class Scenery extends Component {
  private readonly ground = this.bind('ground');
  private readonly clouds = this.bind('clouds');
  private readonly plants = this.bind('plants');
  private readonly starts = new Map<Node, number>();

  override update(): void {
    this.cover();
    const seconds = clock.now / 1000;
    for (const cloud of this.clouds.children) {
      const start = this.starts.get(cloud) ?? cloud.x;
      this.starts.set(cloud, start);
      const way = this.node.width + cloud.width;
      const gone = start + way / 2 + WIND * cloud.scaleX * seconds;
      cloud.x = (gone % way) - way / 2;
    }
    for (const plant of this.plants.children) {
      // Those that stand apart don't swing together.
      const phase = seconds / SWING_TIME + plant.x / 400;
      plant.angle = SWING * Math.sin(phase * 2 * Math.PI);
    }
  }

  /** The ground reaches the upper and the lower edge of the screen. */
  private cover(): void {
    const { ground, node } = this;
    const { parent } = node;
    if (!parent) return;
    const below = node.y + parent.anchorY * parent.height;
    const high = ground.anchorY * ground.height;
    const above = (parent.height - below) / (ground.height - high);
    ground.scale = Math.max(1, above, high > 0 ? below / high : 0);
  }
}

register({ Scenery });
