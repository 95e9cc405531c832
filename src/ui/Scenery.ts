import { Component, EngineEvent, engineEvents, register } from '../../engine';

/** Units per second. */
const WIND = 9;
/** Degrees to each side, and seconds for there and back. */
const SWING = 2.6;
const SWING_TIME = 3.4;

/** The garden behind whole screens: clouds drift, plants sway. It covers screens of any height. */
export class Scenery extends Component {
  private readonly ground = this.bind('ground');
  private readonly clouds = this.bind('clouds');
  private readonly plants = this.bind('plants');
  private time = 0;

  override onEnable(): void {
    engineEvents.on(EngineEvent.RESIZED, this.cover, this);
    this.cover();
  }

  override onDisable(): void {
    engineEvents.off(EngineEvent.RESIZED, this.cover, this);
  }

  override update(dt: number): void {
    this.time += dt;
    for (const cloud of this.clouds.children) {
      const end = (this.node.width + cloud.width) / 2;
      cloud.x = cloud.x > end ? -end : cloud.x + WIND * cloud.scaleX * dt;
    }
    for (const plant of this.plants.children) {
      // Those that stand apart don't swing together.
      const phase = this.time / SWING_TIME + plant.x / 400;
      plant.angle = SWING * Math.sin(phase * 2 * Math.PI);
    }
  }

  private cover(): void {
    const { ground, node } = this;
    ground.scale = Math.max(1, (node.parent?.height ?? 0) / ground.height);
  }
}

register({ Scenery });
