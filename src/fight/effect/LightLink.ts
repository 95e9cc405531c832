import { Component, register } from '../../../engine';
import type { Unit } from '../types';

/** A beam between two units, drawn anew in each frame. */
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
    if (!this._from || !this._to) return;
    const { node } = this;
    const from = this._from.node;
    const to = this._to.node;
    const x = to.x - from.x;
    const y = to.y - from.y;
    node.opacity = from.life === this.fromLife && to.life === this.toLife ? 255 : 0;
    node.setPosition(from.x, from.y);
    node.angle = (Math.atan2(y, x) * 180) / Math.PI;
    node.scaleX = Math.hypot(x, y) / node.width;
  }

  unuse(): void {
    this._from = this._to = null;
  }
}

register({ LightLink });
