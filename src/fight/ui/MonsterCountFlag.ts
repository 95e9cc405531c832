import { Component, register } from '../../../engine';
import { PlayerList } from '../player/PlayerList';
import type { Player } from '../types';

/** Stands for a monster beside its side. */
export class MonsterCountFlag extends Component {
  static override readonly updateOrder: number = 4;

  private readonly players = new PlayerList(this.node);
  /** It is there to stay, not on its way out. */
  _isBorn = false;

  /** Grows in, or shrinks and goes back to its pool. */
  setBorn(born = true): void {
    this._isBorn = born;
  }

  addPlayer(player: Player): void {
    player.setPlayRole(this);
    this.players.add(player);
  }

  override update(dt: number): void {
    this.players.run(dt, () => {});
  }

  unuse(): void {
    this.players.clear();
    this._isBorn = false;
  }
}

register({ MonsterCountFlag });
