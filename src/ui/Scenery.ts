import { Component, clock, type Node, register } from '../../engine';

/** Units per second. */
const WIND = 9;
/** Degrees to each side, and seconds for a full swing. */
const SWING = 2.6;
const SWING_TIME = 3.4;

/**
 * The garden behind full-screen views, with drifting clouds and swaying plants. Covers screens of
 * any height. Everything moves by the clock, so that switching from one garden to another isn't
 * noticeable.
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
      // Plants at different positions swing out of phase.
      const phase = seconds / SWING_TIME + plant.x / 400;
      plant.angle = SWING * Math.sin(phase * 2 * Math.PI);
    }
  }

  /** Scales the ground to reach the top and bottom edges of the screen. */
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
