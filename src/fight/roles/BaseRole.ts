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
 * A unit in battle: a plant, a deck card, a monster or an object on a path. Built up in layers:
 * `RoleBody`, `RoleLooks`, `RoleBuffs`, `RoleTargets`, `RoleSkills`.
 */
export class BaseRole extends RoleSkills implements Caster {
  protected readonly players = new PlayerList(this.node);
  private readonly hear = (status: PlayStatus) => this.playStatus(status);

  /** Sets the record that the unit shows and owns from now on. `clearStop`: unblocks its skills. */
  setData(data: BasePlayerData, clearStop = true): void {
    pool.put(this._data);
    this._data = data;
    this.updateSpriteFrame();
    if (clearStop) this.offActionFlag(STOP_SKILL);
  }

  /**
   * Call when the record has changed; `born`: so much that the unit appears anew. False if the unit
   * is leaving.
   */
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

  /** Runs one frame: buffs, skills, then ongoing actions. Returns the status of the last player. */
  play(dt: number): PlayStatus {
    if (!this.getVisible()) return PlayStatus.PLAYABLE;
    if (!this._data) {
      log.debug('-----绑定信息已删除---aaaa--------');
      return PlayStatus.PLAYABLE;
    }
    // During a pause, buffs and their changes stand still, while shots still land.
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

  /**
   * Clears buffs and their changes, the timing of skills, and flags; `keepMain`: ongoing actions
   * such as walking continue.
   */
  clearPlayers(keepMain = false): void {
    if (!keepMain) this.players.clear();
    this.buffs.clear();
    this.forgetSkills();
    this.clearRunAttr(RunAttrType.ALL);
    this._actionMask = 0;
  }

  /** Called with the status of each player. */
  playStatus(status: PlayStatus): void {
    if (status === PlayStatus.BOSS_COMPOSE_MOVE_END) this.deleteSelf(0);
  }

  /** Called after all players have run. */
  playerListEnd(): void {}

  /** Leaves the battle, immediately or after this many seconds. */
  deleteSelf(delay: number): void {
    if (delay > 0) this.scheduleOnce(() => this.deleteSelf(0), delay);
    else if (this._data) {
      const kind = this._data.getType() as UnitKind;
      assetsMgr.delMapRole(this.getMapType(), kind, this._data.getUid());
    }
  }

  override unuse(): void {
    // Buffs that end now mustn't redraw the unit.
    this.onActionFlag(START_UNUSE);
    this.clearPlayers();
    this.onActionFlag(STOP_SKILL);
    this.unuseSub();
    super.unuse();
    this.unscheduleAll();
  }
}
