import { ActionFlagType } from '../../dataEnum/FightSkillEnum';
import { pool } from '../../util/Pool';
import { PlayStatus } from '../enums';
import { PlayerList } from '../player/PlayerList';
import type { BasePlayerData } from '../roleData/BasePlayerData';
import type { Caster, Player } from '../types';
import { RoleSkills } from './RoleSkills';

/** A unit of the battle: a plant, a deck card, a monster or an object on a path. */
export class BaseRole extends RoleSkills implements Caster {
  protected readonly players = new PlayerList(this.node);

  /** The unit shows this record from now on, and owns it. `clearStop`: its skills are free. */
  setData(data: BasePlayerData, clearStop = true): void {
    this._data = data;
    if (clearStop) this.offActionFlag(ActionFlagType.STOP_SKILL);
    this.updateSpriteFrame();
  }

  /** The record has changed; `born`: so much that the unit appears anew. False while it leaves. */
  refresh(_born = false): boolean {
    return this.getIsValid(false) && !this.isActionFlagOn(ActionFlagType.START_UNUSE);
  }

  /** One frame: buffs, skills, then what goes on. Answers what the last player said. */
  play(dt: number): PlayStatus {
    if (!this.getVisible()) return PlayStatus.PLAYABLE;
    const status = this.players.run(dt, (said) => this.playStatus(said));
    if (this.getIsValid(false)) this.playerListEnd();
    return status;
  }

  addPlayer(player: Player): void {
    player.setPlayRole(this);
    this.players.add(player);
  }

  /** `keepMain`: those that move the unit stay. */
  clearPlayers(_keepMain = false): void {
    this.players.clear();
  }

  /** What a player says. */
  playStatus(_status: PlayStatus): void {}
  /** After all players. */
  playerListEnd(): void {}

  /** Leaves the battle after so many seconds. */
  deleteSelf(_delay: number): void {}

  override unuse(): void {
    this.onActionFlag(ActionFlagType.START_UNUSE);
    this.unuseSub();
    this.clearPlayers();
    super.unuse();
    pool.put(this._data, this._data?.getType());
    this._data = null;
    this._actionMask = ActionFlagType.STOP_SKILL;
  }
}
