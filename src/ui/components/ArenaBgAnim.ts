import { Component, type Node, register, type Tween } from '../../../engine';
import { spin } from '../endless';

/** Degrees per second, counter-clockwise. */
const GEARS = [360, -270, -270, 360, -270];
const CIRCLE = 360;
const LIGHT = -360;

/** Rotates the gears, the circle and the light behind the arena. */
export class ArenaBgAnim extends Component {
  static override readonly stored: readonly string[] = ['gearArr', 'circleBg', 'light'];

  gearArr: Node[] = [];
  circleBg: Node | null = null;
  light: Node | null = null;
  private turning: Tween[] = [];

  override onEnable(): void {
    this.gearAnim();
  }

  /** Restarts from the current angles. */
  gearAnim(): void {
    for (const each of this.turning) each.stop();
    this.turning = this.gearArr.flatMap((gear, i) => this.turn(gear, GEARS[i] ?? 0));
    this.turning.push(...this.turn(this.circleBg, CIRCLE), ...this.turn(this.light, LIGHT));
  }

  private turn(node: Node | null, angle: number): Tween[] {
    return node ? [spin(node, 1, angle)] : [];
  }
}

register({ ArenaBgAnim });
