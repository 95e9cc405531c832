import { Component, register } from '../../../engine';
import { PoolType } from '../../util/PoolType';
import { prefabPool } from '../../util/PrefabPool';
import { assetsMgr } from '../AssetMgr';
import { PlayerList } from '../player/PlayerList';
import type { Player } from '../types';

const SECONDS = 0.2;

/** Stands for a monster beside its side. */
export class MonsterCountFlag extends Component {
  static override readonly updateOrder: number = 4;

  private readonly players = new PlayerList(this.node);
  /** It is there to stay, not on its way out. */
  _isBorn = false;

  /** Grows in, or shrinks and goes back to its pool. */
  setBorn(born = true): void {
    this._isBorn = born;
    const player = assetsMgr.getPlayer(PoolType.TYPE_PLAYER_SCALE);
    this.addPlayer(player);
    player.setMaxScale(born ? 1 : 0);
    player.setMinScale(born ? 0 : 1);
    player.setUseSec(SECONDS);
  }

  /** In place of the one that it has. */
  addPlayer(player: Player): void {
    this.players.clear();
    player.setPlayRole(this);
    this.players.add(player);
  }

  override update(dt: number): void {
    if (!this.players.first) return;
    this.players.run(dt, () => {});
    if (!this._isBorn && !this.players.first) prefabPool.put(MonsterCountFlag, this);
  }

  unuse(): void {
    this.players.clear();
    this._isBorn = false;
  }
}

register({ MonsterCountFlag });
