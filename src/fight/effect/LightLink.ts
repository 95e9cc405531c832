import { Component, register } from '../../../engine';
import type { Unit } from '../types';

/** A beam between two units, drawn anew in each frame. */
export class LightLink extends Component {
  static override readonly updateOrder: number = 4;

  _from: Unit | null = null;
  _to: Unit | null = null;

  linkRoles(from: Unit, to: Unit): void {
    this._from = from;
    this._to = to;
  }

  unuse(): void {
    this._from = this._to = null;
  }
}

register({ LightLink });
