import { Button, Label, type Node, register, stopTweens, tween } from '../../../../engine';
import { EventMgr } from '../../../core/EventMgr';
import { viewKey } from '../../../dataEnum/LangEnum';
import { assetsMgr, fightProtoMgr } from '../../../fight';
import { protoLib } from '../../../proto/ProtoLib';
import { CS10251, protoRegister, type SC10160, type SC10250 } from '../../../proto/ProtoMessages';
import type { MatchType } from '../../../proto/ProtoVO';
import { BaseView } from '../../../ui/BaseView';
import { gameUtil } from '../../../util/gameUtil';
import { RoleModel } from '../../account/role/RoleModel';
import { ArenaEvent } from '../../events/arena/ArenaEvent';
import { MainEvent } from '../../main/main/MainEvent';
import { MatchGrass } from './MatchGrass';
import { showRandomTip } from './showRandomTip';

interface MatchArgs {
  /** The kind of match to search for. */
  readonly type: MatchType;
  /** The node that was pressed. */
  readonly target: Node;
  /** Seconds for the overlay to fade in or out. */
  readonly costTime: number;
}

/** Seconds within which the server names the battle, if it still knows the search. */
const ANSWER = 1;
const LINES = 19;
const TIPS = 20;
/** The first tip explains what the game is about. */
const FIRST_TIP = 1;
/** The radius of the magnifier's path, a circle to the left of its place. */
const RADIUS = 50;
const RADIANS_PER_SECOND = 1.5;

declare module '../../../ui/UIID' {
  interface ViewArgs {
    [UIID.UIFightMatchView]: MatchArgs;
  }
}

/** Covers the main view while the server looks for an opponent or a partner. */
export class FightMatchNode extends BaseView {
  private readonly maskNode = this.bind('maskNode');
  private readonly scaleNode = this.bind('scaleNode');
  private readonly bgNode = this.bind('bgNode');
  private readonly glassNode = this.bind('glassNode');
  private readonly grassNode = this.bind('grassNode', MatchGrass);
  private readonly matchLabel = this.bind('matchLabel', Label);
  private readonly tipContentLabel = this.bind('tipContentLabel', Label);
  private readonly cancelButton = this.bind('cancelButton', Button);
  private _args: MatchArgs | null = null;
  /** Seconds since the magnifier began to move. */
  private _glassMove = Number.NaN;
  private glassPlace = { x: 0, y: 0 };

  override onLoad(): void {
    this.glassPlace = { x: this.glassNode.x, y: this.glassNode.y };
    this.maskNode.active = false;
    this.node.opacity = 0;
    this.cancelButton.interactable = false;
  }

  override onOpen(_previous: number, args: MatchArgs): void {
    this._args = args;
    this.scheduleOnce(this.playEffectAni, 0.01);
    EventMgr.emit(MainEvent.SHOW_MAIN, false);
    assetsMgr.fetchBattle(args.type);
  }

  override start(): void {
    EventMgr.on(ArenaEvent.HIDE_MATCH, this.close, this);
    protoLib.on(10150, this.onLineBack, this);
    protoLib.on(10160, this.onBattleLine, this);
    protoLib.on(10250, this.onAnswer, this);
    gameUtil.addPriorityLaterCallback(100, this.grassNode.initGrass, this.grassNode);
  }

  override update(dt: number): void {
    if (Number.isNaN(this._glassMove)) return;
    this._glassMove += dt;
    const angle = RADIANS_PER_SECOND * this._glassMove;
    const { x, y } = this.glassPlace;
    this.glassNode.setPosition(x + RADIUS * Math.cos(angle) - RADIUS, y + RADIUS * Math.sin(angle));
  }

  override onDisable(): void {
    this.unscheduleAll();
  }

  playEffect(time = 0.5, show = true): void {
    if (show) this._showEffect(time);
    else this._hideEffect(time);
  }

  /** Shows another tip. A tap asks for the next one. */
  randomTips(): void {
    showRandomTip(this.tipContentLabel, TIPS);
  }

  onCancelMatch(): void {
    protoLib.insist(new CS10251());
    this.leave();
  }

  /** After a refusal there is no search, unless the reason is that a battle is waiting already. */
  private onAnswer(answer: SC10250): void {
    if (fightProtoMgr.isRefused(answer)) this.leave();
  }

  private leave(): void {
    const { _args: args } = this;
    this._args = null;
    if (!args) return;
    this._hideEffect(args.costTime);
    EventMgr.emit(MainEvent.MAIN_CANCELMATCH, args.type);
    this.unscheduleAll();
    this.scheduleOnce(() => this.close(), args.costTime);
  }

  private readonly playEffectAni = (): void => {
    if (this._args) this.playEffect(this._args.costTime);
  };

  private readonly randomTopTip = (): void => {
    const line = Math.min(LINES, Math.floor(LINES * Math.random()) + 1);
    const key = viewKey(`UI_UIID_FIGHTMAIN_TIPS${line}`);
    this.matchLabel.text = key ? gameUtil.getI18nString(key) : '';
    const { node } = this.matchLabel;
    stopTweens(node);
    node.opacity = 0;
    tween(node).to(0.4, { opacity: 255 }).wait(1.2).to(0.4, { opacity: 0 }).start();
  };

  /** The request is sent once everything is shown, so that a cancel always comes after it. */
  private _showEffect(time: number): void {
    const { node, bgNode, scaleNode } = this;
    this.maskNode.active = true;
    const { win, loss } = RoleModel.asset;
    showRandomTip(this.tipContentLabel, win + loss > 0 ? TIPS : FIRST_TIP + 1);
    this._glassMove = 0;
    tween(node)
      .to(time, { opacity: 255 })
      .call(() => this.search())
      .start();
    tween(bgNode).to(time, { scale: 1.1 }).start();
    scaleNode.opacity = 0;
    scaleNode.scale = 0.5;
    tween(scaleNode).to(time, { scale: 1, opacity: 255 }, 'sineOut').start();
    this.randomTopTip();
    this.schedule(this.randomTopTip, 2);
    this.grassNode.randomGrass();
  }

  private search(): void {
    if (!this._args) return;
    this.cancelButton.interactable = true;
    assetsMgr.doBattle(this._args.type);
  }

  /**
   * The request may have been lost with the connection. If it wasn't, the server says so before the
   * delay is over.
   */
  private onLineBack(): void {
    this.scheduleOnce(this.searchAgain, ANSWER);
  }

  /** The server has stopped searching: the battle's connection was lost at that moment. */
  private onBattleLine({ code }: SC10160): void {
    if (!protoRegister.isOK(code)) this.scheduleOnce(this.searchAgain, ANSWER);
  }

  private readonly searchAgain = (): void => {
    if (this.cancelButton.interactable && fightProtoMgr.getTicket() === null) this.search();
  };

  private _hideEffect(time: number): void {
    const { node, bgNode, scaleNode, maskNode } = this;
    this.cancelButton.interactable = false;
    this.unschedule(this.randomTopTip);
    this.grassNode.stop();
    tween(node)
      .to(time, { opacity: 0 })
      .call(() => {
        maskNode.active = false;
      })
      .start();
    tween(bgNode).to(time, { scale: 1 }).start();
    tween(scaleNode).to(time, { scale: 0.5, opacity: 0 }).start();
  }
}

register({ FightMatchNode });
