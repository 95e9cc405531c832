import type { Component } from '../../../engine';
import type { PoolType } from '../../util/PoolType';
import { PlayStatus } from '../enums';
import type { Player, Unit } from '../types';

/** An ongoing action of a unit, updated every frame. */
export abstract class BasePlayer<T extends Component = Unit> implements Player {
  next: Player | null = null;
  priority = 0;
  protected _player: T | null = null;
  /** `life` of the unit's node when it got this player. */
  private life = 0;

  abstract getType(): PoolType;

  setPlayRole(unit: T): void {
    this._player = unit;
    this.life = unit.node.life;
  }

  getPlayRole(): T | null {
    return this._player;
  }

  /** False if the unit has left or been reused. */
  getValidPlayer(): boolean {
    return this._player?.node.life === this.life;
  }

  update(_dt: number): PlayStatus {
    return this.getValidPlayer() ? PlayStatus.PLAYABLE : PlayStatus.UNPLAYABLE;
  }

  unuse(): void {
    this.next = this._player = null;
    this.priority = this.life = 0;
  }
}
