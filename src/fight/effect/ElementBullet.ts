import { Component, register } from '../../../engine';
import type { ElementBuffPlayer } from '../player/buffPlayer/ElementBuffPlayer';

/** Circles a unit and hurts what it touches. */
export class ElementBullet extends Component {
  static override readonly updateOrder: number = 3;

  readonly sprite = this.bind('sprite');
  _elementPlayer: ElementBuffPlayer | null = null;
  /** Where it started, in degrees. */
  _angle = 0;
  _radius = 0;
  _createMS = 0;
  _preHurtMS = Number.NaN;

  setCircleArgs(
    createMS: number,
    _index: number,
    angle: number,
    radius: number,
    player: ElementBuffPlayer,
  ): void {
    this._createMS = createMS;
    this._angle = angle;
    this._radius = radius;
    this._elementPlayer = player;
    this.calcPosition();
  }

  setStartAngle(angle: number): void {
    this._angle = angle;
  }

  /** Places it on its circle, so many ms further. */
  calcPosition(_offset = 0): void {}

  unuse(): void {
    this._elementPlayer = null;
    this._angle = this._radius = this.sprite.angle = 0;
    this._preHurtMS = Number.NaN;
  }
}

register({ ElementBullet });
