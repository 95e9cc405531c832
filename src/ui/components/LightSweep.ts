/*
 * Moves a node diagonally across its parent's area, down to the right, and starts over once it is
 * past the end. `start` computes the path, and `update` takes one step along it per frame; later
 * changes to the area's size aren't followed.
 */
import { Component, type Mask, type Node, register, Vec2 } from '../../../engine';

/** A light that keeps sweeping across an area, making it glint. */
export class LightSweep extends Component {
  static override readonly stored: readonly string[] = ['speed', 'moveNode', 'mask'];

  /** Units per frame. */
  speed = 50;
  moveNode: Node | null = null;
  /** Clips the light to the area. */
  mask: Mask | null = null;
  private from = new Vec2();
  private to = new Vec2();
  private way = new Vec2();

  override onEnable(): void {
    if (this.moveNode) this.moveNode.active = true;
  }

  override start(): void {
    const { moveNode, node } = this;
    const area = node.parent;
    if (!moveNode || !area) return;
    this.from = new Vec2(-area.width * area.anchorX, area.height * area.anchorY);
    this.to = new Vec2(this.from.x + area.width, this.from.y - area.height);
    const whole = this.to.sub(this.from);
    const length = whole.length();
    // Has length 1, so `speed` is the length of a step: in an area of 300 by 400, it is (0.6,
    // -0.8), and a speed of 50 moves the light by (30, -40).
    if (length > 0) this.way = new Vec2(whole.x / length, whole.y / length);
    moveNode.setPosition(this.from.x - moveNode.height, this.from.y + moveNode.height);
  }

  override update(): void {
    const { moveNode, way, speed, from, to } = this;
    if (!moveNode) return;
    const x = moveNode.x + way.x * speed;
    const y = moveNode.y + way.y * speed;
    // Starts over only when past both edges, as the light may cross one before the other.
    if (x > to.x && y < to.y) moveNode.setPosition(from.x, from.y);
    else moveNode.setPosition(x, y);
  }

  override onDisable(): void {
    if (this.moveNode && !this.moveNode.destroyed) this.moveNode.active = false;
  }
}

register({ LightSweep });
