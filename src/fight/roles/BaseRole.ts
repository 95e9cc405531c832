import { log } from '../../../engine';
import { ActionFlagType } from '../../dataEnum/FightSkillEnum';
import { pool } from '../../util/Pool';
import { assetsMgr } from '../AssetMgr';
import { PlayStatus, RunAttrType } from '../enums';
import { PlayerList } from '../player/PlayerList';
import type { BasePlayerData } from '../roleData/BasePlayerData';
import type { Caster, Player, UnitKind } from '../types';
import { RoleSkills } from './RoleSkills';

const { START_UNUSE, STOP_SKILL } = ActionFlagType;

/**
 * A unit of the battle: a plant, a deck card, a monster or an object on a path. Each floor adds something:
 * `RoleBody`, `RoleLooks`, `RoleBuffs`, `RoleTargets`, `RoleSkills`.
 */
export class BaseRole extends RoleSkills implements Caster {
  protected readonly players = new PlayerList(this.node);
  private readonly hear = (status: PlayStatus) => this.playStatus(status);

  /** The unit shows this record from now on, and owns it. `clearStop`: its skills are free. */
  setData(data: BasePlayerData, clearStop = true): void {
    pool.put(this._data);
    this._data = data;
    this.updateSpriteFrame();
    if (clearStop) this.offActionFlag(STOP_SKILL);
  }

  /** The record has changed; `born`: so much that the unit appears anew. False while it leaves. */
  refresh(born = false): boolean {
    if (this.isActionFlagOn(START_UNUSE)) return false;
    if (born) {
      this.clearPlayers(true);
      this.unuseLevMask();
      this.unuseComposeLabel();
      this.doBornAnim();
    }
    this.changeDrag(false);
    this.setVisible(true);
    return true;
  }

  /** One frame: buffs, skills, then what goes on. Answers what the last player said. */
  play(dt: number): PlayStatus {
    if (!this.getVisible()) return PlayStatus.PLAYABLE;
    if (!this._data) {
      log.debug('-----绑定信息已删除---aaaa--------');
      return PlayStatus.PLAYABLE;
    }
    // In a pause buffs wait, with all that they have changed; shots still land.
    if (!assetsMgr.isEnd && !assetsMgr.isPause) {
      this._data.lateUpdate();
      this.playBuffPlayer(dt);
      this.setBuffIgnoreType();
    }
    this.doSkill();
    const status = this.players.run(dt, this.hear);
    if (this._data) this.playerListEnd();
    return status;
  }

  addPlayer(player: Player): void {
    player.setPlayRole(this);
    this.players.add(player);
  }

  /** Ends buffs, what they have changed, the turns of skills and flags; `keepMain`: what moves the unit goes on. */
  clearPlayers(keepMain = false): void {
    if (!keepMain) this.players.clear();
    this.buffs.clear();
    this.forgetSkills();
    this.clearRunAttr(RunAttrType.ALL);
    this._actionMask = 0;
  }

  /** What a player says. */
  playStatus(status: PlayStatus): void {
    if (status === PlayStatus.BOSS_COMPOSE_MOVE_END) this.deleteSelf(0);
  }

  /** After all players. */
  playerListEnd(): void {}

  /** Leaves the battle, at once or after so many seconds. */
  deleteSelf(delay: number): void {
    if (delay > 0) this.scheduleOnce(() => this.deleteSelf(0), delay);
    else if (this._data) {
      const kind = this._data.getType() as UnitKind;
      assetsMgr.delMapRole(this.getMapType(), kind, this._data.getUid());
    }
  }

  override unuse(): void {
    // Buffs that end now must not show the unit anew.
    this.onActionFlag(START_UNUSE);
    this.clearPlayers();
    this.onActionFlag(STOP_SKILL);
    this.unuseSub();
    super.unuse();
    this.unscheduleAll();
  }
}
