import { type Frame, Label, type Node, Sprite } from '../../../engine';
import { EventMgr } from '../../core/EventMgr';
import type { SC10215, SC10217 } from '../../proto/ProtoMessages';
import { GameEvent } from '../../util/GameEvent';
import { assetsMgr } from '../AssetMgr';
import type { MapType } from '../enums';
import type { SidePanel } from '../types';
import { MapLine } from './MapLine';

/** The map of a battle: its layers, the own player's labels, the round. */
export class MapBaseNode extends MapLine {
  /** Called objects; plants, cards and monsters; effects; numbers; bullets that circle. */
  readonly callNode = this.bind('callNode');
  readonly fighterNode = this.bind('fighterNode');
  readonly effectNode = this.bind('effectNode');
  readonly topNode = this.bind('topNode');
  readonly bulletNode = this.bind('bulletNode');
  protected readonly selfNameLabel = this.bind('selfNameLabel', Label);
  /** On the call button. */
  readonly spCostLabel = this.bind('spCostLabel', Label);
  protected readonly spLabel = this.bind('spLabel', Label);
  protected readonly tipLabel = this.bind('tipLabel', Label);
  protected readonly tipMaskNode = this.bind('tipMaskNode');
  protected readonly tipBgNode = this.bind('tipBgNode');
  protected readonly hitFlagNode = this.bind('hitFlagNode');
  protected readonly bossFlagSprite = this.bind('bossFlagSprite', Sprite);
  _init = false;
  /** Server second at which the boss comes. */
  _bossBornSec = Number.NaN;
  _bossHasBorn = false;

  override start(): void {
    this.reuse();
  }

  override update(dt: number): void {
    this.updateLine(dt);
    this.updateSub(dt);
  }

  override lateUpdate(): void {
    assetsMgr.lateUpdate();
  }

  /** Out of the pool, or new: prepares the map for a battle, once. */
  reuse(): void {
    if (this._init) return;
    this._init = true;
    this.openLine();
    this.initMapFight();
    this.reuseSub();
    EventMgr.emit(GameEvent.BATTLE_MAP_INIT, this);
  }

  /** Paths and panels of the mode. */
  initMapFight(): void {}
  reuseSub(): void {}

  /** Back in the pool. */
  unuse(): void {
    this.closeSocket(true);
    this._init = this._bossHasBorn = false;
    this._bossBornSec = Number.NaN;
    this.unscheduleAll();
  }

  /** The countdown to the boss. */
  updateSub(_dt: number): void {}
  updateBossDelSec(_seconds: number): void {}

  getTypeNode(_side: MapType): SidePanel | null {
    return null;
  }

  setExtBgUrl(_path: string): void {}
  buildBg(): void {}
  clearMonsterFlags(): void {}

  /** A side has other lives; unless silent the own side flashes. */
  noticeRefresh(side: MapType, silent = false): void {
    this.getTypeNode(side)?.noticeRefresh(silent);
    if (!silent) this.playHitEffect();
  }
  playHitEffect(): void {}
  playHitAudio(): void {}

  /** The server's energy of the own side. */
  onSpRefresh(_message: SC10215): void {}
  /** Writes name, price and energy. */
  onRefreshAll(): void {}
  /** Called by the button: buys a plant. */
  onRollPlantHandler(): void {}

  /** A new round. `countdown`: the boss's time counts; `showBoss`: the strip of bosses may open. */
  setExtInfo(_message: SC10217, _countdown = true, _showBoss = true): void {}
  /** The picture of the round's boss, by its id or by its resource. */
  setRoundInfo(_id: number | string, _isRes = false): void {}
  getDefaultBossFrame(): Frame | null {
    return null;
  }
  openBossInfo(): void {}

  /** Both sides play the same deck: copies of the own cards fly over. */
  copyAndPlayLevRoles(_check = true): void {}

  /** A banner with a text, for so many seconds. */
  showTips(_text: string, _seconds = 1.3): void {}

  /** Gives the battle up. */
  doSurrend(): void {}

  /** The layer in which energy gains rise. */
  get spNode(): Node {
    return this.topNode;
  }
}
