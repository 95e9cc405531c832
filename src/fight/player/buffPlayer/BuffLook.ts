import type { FightAnimEffect } from '../../effect/FightAnimEffect';
import type { BuffRow, Unit } from '../../types';

/** The animation that a buff shows on its unit. */
export class BuffLook {
  _animPlayer: FightAnimEffect | null = null;
  _playAnimMS = Number.NaN;

  /** Starts what the row names; `stay`: what is left when the buff has ended. */
  start(_unit: Unit, _row: BuffRow, _count: number, _stay = false): void {}

  /** Repeats what plays at intervals. */
  update(_unit: Unit, _row: BuffRow): void {}

  stop(): void {
    this._animPlayer = null;
    this._playAnimMS = Number.NaN;
  }
}
