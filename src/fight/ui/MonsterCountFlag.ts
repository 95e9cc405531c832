import { Component, register } from '../../../engine';
import { PoolType } from '../../util/PoolType';
import { prefabPool } from '../../util/PrefabPool';
import { assetsMgr } from '../AssetMgr';
import { PlayerList } from '../player/PlayerList';
import type { Player } from '../types';

const SECONDS = 0.2;

/** Stands for one monster on its side's panel. */
export class MonsterCountFlag extends Component {
  static override readonly updateOrder: number = 4;

  private readonly players = new PlayerList(this.node);
  /** Whether it is here to stay, rather than disappearing. */
  _isBorn = false;

  /** Grows in, or shrinks and returns to its pool. */
  setBorn(born = true): void {
    this._isBorn = born;
    const player = assetsMgr.getPlayer(PoolType.TYPE_PLAYER_SCALE);
    this.addPlayer(player);
    player.setMaxScale(born ? 1 : 0);
    player.setMinScale(born ? 0 : 1);
    player.setUseSec(SECONDS);
  }

  /** Replaces the current player, if any. */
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
