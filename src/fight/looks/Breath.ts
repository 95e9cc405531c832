import { Component, register } from '../../../engine';

/** Seconds of one breath, and of a shot's recoil. */
const BREATH = 2.4;
const RECOIL = 0.2;
const BACK = 9;

/** Lets a plant live: stands on the node of its picture, whose lower edge stays where it is. */
export class Breath extends Component {
  /** No two plants breathe together. */
  private time = Math.random() * BREATH;
  private recoil = 0;
  private backX = 0;
  private backY = 0;

  /** A shot in this direction throws it back a little. */
  kick(x: number, y: number): void {
    const length = Math.hypot(x, y) || 1;
    this.backX = (-x / length) * BACK;
    this.backY = (-y / length) * BACK;
    this.recoil = RECOIL;
  }

  override update(dt: number): void {
    const { node } = this;
    this.time = (this.time + dt) % BREATH;
    const breath = Math.sin((this.time / BREATH) * Math.PI * 2);
    this.recoil = Math.max(0, this.recoil - dt);
    const thrown = (this.recoil / RECOIL) ** 2;
    const high = 1 + 0.035 * breath - 0.14 * thrown;
    node.setScale(1 - 0.02 * breath + 0.08 * thrown, high);
    node.setPosition(this.backX * thrown, this.backY * thrown - ((1 - high) * node.height) / 2);
  }
}

register({ Breath });
