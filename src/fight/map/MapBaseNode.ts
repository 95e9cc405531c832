import { Button, Label, Sprite, stopTweens, tween } from '../../../engine';
import { AudioMgr } from '../../core/AudioMgr';
import { EventMgr } from '../../core/EventMgr';
import { playSoundEffects } from '../../core/playSoundEffects';
import { resLoader } from '../../core/resLoader';
import { langEnum } from '../../dataEnum/LangEnum';
import { GuideManager } from '../../features/start/guide/GuideManager';
import { ClientSocketType, protoLib } from '../../proto/ProtoLib';
import { CS10206, type SC10215, type SC10217 } from '../../proto/ProtoMessages';
import { battleViews, UICF } from '../../ui/UICF';
import { UIID } from '../../ui/UIID';
import { UILayer } from '../../ui/UILayer';
import { uiManager } from '../../ui/uiManager';
import { animationPool } from '../../util/AnimationPool';
import { EDataUtil } from '../../util/EDataUtil';
import { GameEvent } from '../../util/GameEvent';
import { gameUtil } from '../../util/gameUtil';
import { ServerTime } from '../../util/ServerTime';
import { UIUtil } from '../../util/UIUtil';
import { whileAlive } from '../../util/whileAlive';
import { assetsMgr } from '../AssetMgr';
import { FightAnimEffect } from '../effect/FightAnimEffect';
import { MapType } from '../enums';
import { LastSight } from '../looks/LastSight';
import { refuse } from '../looks/refuse';
import type { SidePanel } from '../types';
import { MapLine } from './MapLine';

/** Views on these layers mustn't cover a battle. */
const CLOSED_LAYERS = [
  UILayer.Guide,
  UILayer.Window,
  UILayer.Window2,
  UILayer.Static,
  UILayer.Notice,
  UILayer.TopWindow,
  UILayer.Notify,
];
/** Seconds for which the call button is disabled after a tap. */
const CALL_REST = 0.2;
const BANNER = 0.8;
const BANNER_CHECK = 0.1;
/** Position of the banner's text when a boss is shown next to it. */
const BESIDE_BOSS = -190;
/** Seconds for which both players look at the deck they share. */
export const MIRROR = 4;
/** Initial darkness of the map, and the seconds until it is bright. */
const SHADE = 170;
const LIGHTEN = 0.4;

/** The map of a battle: its layers, the labels for the player, and the round. */
export class MapBaseNode extends MapLine {
  /**
   * The layers, in this order: summoned objects; plants, cards and monsters; effects; numbers;
   * circling bullets.
   */
  readonly callNode = this.bind('callNode');
  readonly fighterNode = this.bind('fighterNode');
  readonly effectNode = this.bind('effectNode');
  readonly topNode = this.bind('topNode');
  readonly bulletNode = this.bind('bulletNode');
  /** Where gained energy is shown. */
  readonly spNode = this.topNode;
  protected readonly selfNameLabel = this.bind('selfNameLabel', Label);
  readonly callButton = this.bind('callButton', Button);
  /** The price on the call button. */
  readonly spCostLabel = this.bind('spCostLabel', Label);
  protected readonly spLabel = this.bind('spLabel', Label);
  protected readonly tipLabel = this.bind('tipLabel', Label);
  protected readonly tipMaskNode = this.bind('tipMaskNode');
  readonly tipBgNode = this.bind('tipBgNode');
  protected readonly hitFlagNode = this.bind('hitFlagNode');
  private readonly shadeNode = this.bind('shadeNode');
  readonly lastSight = this.bind('lastSight', LastSight);
  /** Where the copies of the cards fly. */
  readonly mirrorNode = this.bind('mirrorNode');
  protected readonly bossFlagSprite = this.bind('bossFlagSprite', Sprite);
  _init = false;
  /** Server time at which the boss appears, in seconds. */
  _bossBornSec = Number.NaN;
  _bossHasBorn = false;
  /** Whether the player has given up. */
  private hasLeft = false;

  override onLoad(): void {
    this.node.z = UILayer.Fight;
  }

  override start(): void {
    this.reuse();
  }

  override update(dt: number): void {
    assetsMgr.passTime();
    this.updateLine();
    this.updateSub(dt);
  }

  override lateUpdate(): void {
    assetsMgr.lateUpdate();
  }

  /** Prepares the map for a battle, whether it is new or from the pool. Only runs once per battle. */
  reuse(): void {
    if (this._init) return;
    this._init = true;
    this.hasLeft = false;
    this.initMapFight();
    protoLib.on(10215, this.onSpRefresh, this);
    this.openLine();
    this.playStartSound();
    // While the main view is open, closing a window can open the next one.
    uiManager.close(UIID.UIMain);
    uiManager.closeLayer(CLOSED_LAYERS);
    uiManager.initUIConf(battleViews);
    uiManager.close(UIID.UILoad);
    this.hitFlagNode.active = true;
    this.hitFlagNode.opacity = 0;
    this.closeBanner();
    this.lighten();
    assetsMgr.sendInBattle(true);
    this.callButton.interactable = true;
    this.reuseSub();
    this.buildBg();
    EventMgr.emit(GameEvent.BATTLE_MAP_INIT, this);
    GuideManager.getInstance().changeNormalGuide();
  }

  /** Sets up the paths and panels for the mode. */
  initMapFight(): void {}
  reuseSub(): void {}

  /** Called when the map returns to its pool. */
  unuse(): void {
    this.closeSocket(true);
    this.closeBanner();
    this.lastSight.reset();
    stopTweens(this.hitFlagNode);
    stopTweens(this.shadeNode);
    for (const node of this.effectNode.children) {
      animationPool.put(node.getComponent(FightAnimEffect), FightAnimEffect);
      node.detach();
    }
    this._init = this._bossHasBorn = false;
    this._bossBornSec = Number.NaN;
  }

  override closeSocket(keep = false): void {
    super.closeSocket(keep);
    uiManager.initUIConf(UICF);
    GuideManager.getInstance().changeNormalGuide(false);
    protoLib.off(10215, this.onSpRefresh, this);
    this.closeMirror();
  }

  // Sides

  getTypeNode(_side: MapType): SidePanel | null {
    return null;
  }

  /** Called when a plant appears that the player hasn't called. */
  showHelp(): void {}
  setExtBgUrl(_path: string): void {}
  buildBg(): void {}
  clearMonsterFlags(): void {}

  /** A side's lives have changed. Unless `silent` is set, this is shown and heard. */
  noticeRefresh(side: MapType, silent = false): void {
    this.getTypeNode(side)?.noticeRefresh(silent);
    if (silent) return;
    if (side === MapType.MAP_SELF || assetsMgr.checkIsTeam()) this.playHitEffect();
    this.playHitAudio();
  }

  playHitEffect(): void {
    stopTweens(this.hitFlagNode);
    this.hitFlagNode.opacity = 255;
    tween(this.hitFlagNode).to(0.8, { opacity: 0 }).start();
  }

  playHitAudio(): void {
    playSoundEffects('hurt');
  }

  /** If both sides play the same deck, it is shown before the battle begins. */
  copyAndPlayLevRoles(check = true): void {
    const panel = this.getTypeNode(MapType.MAP_SELF);
    if (!panel || (check && !this.loaded)) return;
    this.mirrorNode.active = true;
    panel.copyAndPlayLevRoles(true);
    this.scheduleOnce(this.closeMirror, MIRROR);
  }

  private readonly closeMirror = (): void => {
    this.mirrorNode.active = false;
    for (const copy of this.mirrorNode.children) if (copy.name === 'copyRole') copy.destroy();
  };

  // The player

  /**
   * Energy of the player's side according to the server. Ignored if it doesn't include the latest
   * call yet.
   */
  onSpRefresh({ realm, sp, call_time }: SC10215): void {
    const side = assetsMgr.getCharacterData();
    const isOwn = assetsMgr.getMapTypeByRealm(realm) === MapType.MAP_SELF;
    if (!side || !isOwn || call_time < side.callTime) return;
    side.callTime = call_time;
    side.sp = sp;
    this.showEnergy();
    EventMgr.emit(GameEvent.REFRESH_FIGHT_SP, sp);
  }

  /**
   * Updates name, price and energy. Called on a new connection; whatever was sent on the last one
   * may have been lost.
   */
  onRefreshAll(): void {
    if (this.hasLeft) this.doSurrend();
    const side = assetsMgr.getCharacterData();
    if (!side) return;
    this.selfNameLabel.text = side.name || 'Plant';
    this.showEnergy();
  }

  private showEnergy(): void {
    const energy = assetsMgr.getCharacterData()?.sp ?? 0;
    const cost = assetsMgr.getCurCallCost();
    this.spCostLabel.node.active = cost > 0;
    this.spCostLabel.text = assetsMgr.getFightNumber(cost, '0');
    this.spLabel.text = assetsMgr.getFightNumber(energy, '0');
    UIUtil.setGreys(this.callButton.node, !(cost <= energy));
  }

  /** Called by the button to buy a plant. */
  onRollPlantHandler(): void {
    EventMgr.emit(GameEvent.BATTLE_VALID_DOING);
    const calls = assetsMgr.getCharacterData()?.callTime;
    assetsMgr.callPlant();
    if (assetsMgr.getCharacterData()?.callTime === calls) refuse(this.callButton.node);
    else this.showEnergy();
    this.callButton.interactable = false;
    this.scheduleOnce(this.releaseCall, CALL_REST);
  }

  private releaseCall(): void {
    this.callButton.interactable = true;
  }

  /** Gives up the battle. The server then ends it. */
  doSurrend(): void {
    this.hasLeft = true;
    protoLib.send(new CS10206(), ClientSocketType.BATTLE);
  }

  // The round

  /**
   * Starts a new round. `countdown`: the time until the boss is running; `showBoss`: the list of
   * bosses may open.
   */
  setExtInfo(message: SC10217, countdown = true, _showBoss = true): void {
    this._bossHasBorn = false;
    if (countdown) this._bossBornSec = message.countdown;
    this.setRoundInfo(message.bid);
  }

  /** Shows the picture of the round's boss, given its id or the resource itself. */
  setRoundInfo(id: number | string, isRes = false): void {
    const picture = isRes ? id : EDataUtil.getEData('MonEData', 'PlantMonsterEData', id)?.res_bid;
    const path = picture ? assetsMgr.getModelFrameURL(picture) : this.getDefaultBossFrame();
    EDataUtil.setSpriteFrame(this.bossFlagSprite, path);
    assetsMgr.clearRoundDeBuff = true;
    assetsMgr.bossBid = Number(id);
  }

  /** The picture for bosses without one of their own. */
  getDefaultBossFrame(): string {
    return 'ui/atlas/fight/boss';
  }

  openBossInfo(): void {}

  /** Updates the countdown to the boss. */
  updateSub(_dt: number): void {
    if (this._bossHasBorn || assetsMgr.isPause || Number.isNaN(this._bossBornSec)) return;
    const seconds = this._bossBornSec - ServerTime.now;
    if (seconds <= 0) {
      this._bossHasBorn = true;
      this.showTips(gameUtil.getI18nString(langEnum.UI_FIGHT_BOSS_BORN_TIME));
      // The boss may already have risen.
      this.tipLabel.node.x = BESIDE_BOSS;
    }
    this.updateBossDelSec(seconds);
  }

  updateBossDelSec(_seconds: number): void {}

  /** Shows a banner with a text for this many seconds. */
  showTips(text: string, seconds = 1.3): void {
    const { tipBgNode, tipMaskNode } = this;
    this.closeBanner();
    stopTweens(this.tipLabel.node);
    this.tipLabel.node.opacity = 255;
    this.tipLabel.node.x = 0;
    this.tipLabel.text = text;
    tween(tipBgNode)
      .to(BANNER, { scaleY: 1 })
      .wait(seconds + 0.2)
      .to(BANNER, { scaleY: 0 })
      .start();
    tween(tipMaskNode)
      .wait(0.1)
      .to(BANNER, { height: tipBgNode.height })
      .wait(seconds)
      .to(BANNER, { height: 0 })
      .start();
  }

  /** Waits until the banner has gone before showing something in its place. */
  protected afterBanner(show: () => void): void {
    if (this.tipBgNode.scaleY > 0) this.scheduleOnce(() => this.afterBanner(show), BANNER_CHECK);
    else show();
  }

  /** Moves the text aside for a boss that rises in the middle of the banner. */
  moveTipText(): void {
    tween(this.tipLabel.node).to(0.2, { x: BESIDE_BOSS }, 'sineOut').start();
  }

  /** Brightens the map gradually: after the dark matchmaking screen, a bright garden would be a flash. */
  private lighten(): void {
    this.shadeNode.opacity = SHADE;
    tween(this.shadeNode).to(LIGHTEN, { opacity: 0 }).start();
  }

  private closeBanner(): void {
    for (const node of [this.tipBgNode, this.tipMaskNode]) stopTweens(node);
    this.tipBgNode.scaleY = this.tipMaskNode.height = 0;
  }

  /** Plays a short signal, followed by the battle music. */
  private playStartSound(): void {
    const url = AudioMgr.getSoundUrl('match');
    const play = whileAlive(this, () => {
      AudioMgr.stopMusic();
      const music = whileAlive(this, () => assetsMgr.switchMusic());
      if (AudioMgr.playSound('match', false, music) === null) music();
    });
    if (url) resLoader.loadRes(url, 'audio', play, 'match');
  }
}
