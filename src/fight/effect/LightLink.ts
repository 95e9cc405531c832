/*
 * Spans two units by moving, turning and stretching a single node. The life numbers stored when
 * linking reveal whether either unit's node has since been reused, which hides the beam.
 */
import { Component, register } from '../../../engine';
import type { Unit } from '../types';

/** A beam between two units, redrawn every frame. */
export class LightLink extends Component {
  static override readonly updateOrder: number = 4;

  _from: Unit | null = null;
  _to: Unit | null = null;
  private fromLife = 0;
  private toLife = 0;

  linkRoles(from: Unit, to: Unit): void {
    this._from = from;
    this._to = to;
    this.fromLife = from.node.life;
    this.toLife = to.node.life;
    this.update();
  }

  override update(): void {
    const { node, _from: from, _to: to } = this;
    if (!from || !to) return;
    const x = to.seenX - from.seenX;
    const y = to.seenY - from.seenY;
    const isThere = from.node.life === this.fromLife && to.node.life === this.toLife;
    node.opacity = isThere ? 255 : 0;
    node.setPosition(from.seenX, from.seenY);
    node.angle = (Math.atan2(y, x) * 180) / Math.PI;
    // Units 300 apart in x and 400 in y are 500 apart, so a node 100 wide is scaled to 5.
    node.scaleX = Math.hypot(x, y) / node.width;
  }

  unuse(): void {
    this._from = this._to = null;
  }
}

register({ LightLink });
