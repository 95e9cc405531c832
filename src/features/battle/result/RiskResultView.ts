/*
 * Shows the end of a battle fought alone, in a layout for victory or one for defeat. `onOpen`
 * fills everything in and then lets the base class darken the battle, which calls `enter` when it
 * is dark; `enter` pops in the block first and the buttons after it. The outcome is kept in
 * `_selfWin` because `enter` runs later and gets no message. The player then leaves through
 * `exitGame` or `onjumpBtn`, which pass their next steps to `leaveBattle`, or tries again through
 * `playAgain`, whose timer `onClose` cancels.
 */
import { type Frame, type Node, register, Sprite, stopTweens, tween } from '../../../../engine';
import { AudioMgr } from '../../../core/AudioMgr';
import { EventMgr } from '../../../core/EventMgr';
import { assetsMgr } from '../../../fight';
import type { SC10220 } from '../../../proto/ProtoMessages';
import { MatchType } from '../../../proto/ProtoVO';
import { spin } from '../../../ui/endless';
import { UIID } from '../../../ui/UIID';
import { uiManager } from '../../../ui/uiManager';
import { EDataUtil } from '../../../util/EDataUtil';
import { RewardRow } from '../../common/components/RewardRow';
import { RiskController } from '../../events/risk/RiskController';
import { RiskEvent } from '../../events/risk/RiskEvent';
import { RiskModel } from '../../events/risk/RiskModel';
import { RiskResultJumpItem } from '../../events/risk/RiskResultJumpItem';
import { JumpModel } from '../../main/jump/JumpModel';
import { Confetti } from './Confetti';
import type { Amount } from './EndRole';
import { leaveBattle } from './leaveBattle';
import { PVPPanelItem } from './PVPPanelItem';
import { ResultView } from './ResultView';

declare module '../../../ui/UIID' {
  interface ViewArgs {
    [UIID.UIRiskResult]: SC10220 | null;
  }
}

/** Seconds within which the next battle begins, even on a slow connection. */
const PATIENCE = 5;

/** The end of an adventure battle: its rewards, or how to get stronger and try again. */
export class RiskResultView extends ResultView {
  static override readonly stored: readonly string[] = ['kuangSprite', 'resultBgSprite'];

  /** The frames for won and lost. */
  kuangSprite: Frame[] = [];
  /** The frames for lost and won. */
  resultBgSprite: Frame[] = [];

  private readonly garden = this.bind('garden');
  private readonly loseIcon = this.bind('loseIcon');
  private readonly winIcon = this.bind('winIcon');
  private readonly winBg = this.bind('winBg');
  private readonly block = this.bind('block');
  private readonly panel = this.bind('panel', PVPPanelItem);
  private readonly resultBg = this.bind('resultBg', Sprite);
  private readonly winNode = this.bind('winNode');
  private readonly winTitle = this.bind('winTitle');
  private readonly lossTitle = this.bind('lossTitle');
  private readonly winBtn = this.bind('winBtn');
  private readonly lossBtns = this.bind('lossBtns');
  private readonly awardNode = this.bind('awardNode', RewardRow);
  private readonly strengThen = this.bind('strengThen');
  private readonly advice = this.node.getComponentsInChildren(RiskResultJumpItem);
  private readonly confetti = this.bind('confetti', Confetti);
  private _selfWin = false;
  /** Whether the battle was a level of the adventure. */
  private isLevel = false;

  override start(): void {
    EventMgr.on(RiskEvent.RISK_RESULT_JUMP, this.onjumpBtn, this);
  }

  /** The player fights alone, so there is one record. */
  override onOpen(previous: number, message: SC10220 | null): void {
    // A null message or an empty list gives no record. That counts as a defeat, and the panel
    // isn't filled.
    const [record] = message?.roles ?? [];
    const won = !!record?.is_win;
    this._selfWin = won;
    this.isLevel = assetsMgr.dungType === MatchType.BATTLE_TYPE_ADVENTURE;
    // `playAgain` shows the garden, so a view that opens again has to hide it first.
    this.garden.active = false;
    if (record) {
      // Without the third argument the panel keeps its gold stat hidden; the rewards have a row of
      // their own.
      this.panel.setArgs(record, this.kuangSprite[won ? 0 : 1]);
      if (won) this.showRewards(record.normal);
    }
    // The advice is numbered from 1, in the order in which the components were found under the
    // node.
    for (const [i, item] of this.advice.entries()) item.initArg(i + 1);
    this.setWinNode(won);
    // The order is the reverse of `kuangSprite`: a victory takes index 1 here, but index 0 there.
    this.resultBg.frame = this.resultBgSprite[won ? 1 : 0] ?? null;
    // Comes last because it starts the darkening that ends in `enter`, so the content has to be
    // ready.
    super.onOpen(previous, message);
  }

  override onClose(): void {
    // Otherwise the timer of `playAgain` could still fire after the retried battle has closed this
    // view.
    this.unschedule(this.offerAgain);
    this.panel.unuse();
  }

  setWinNode(won: boolean): void {
    const { winBg, winIcon, winNode, winTitle, winBtn, loseIcon, lossTitle, lossBtns } = this;
    // The two groups are set to opposite values, so the view can be reused after either outcome.
    // Nodes that both outcomes share, such as `block`, are in neither.
    for (const node of [winBg, winIcon, winNode, winTitle, winBtn]) node.active = won;
    for (const node of [loseIcon, lossTitle, lossBtns, this.strengThen]) node.active = !won;
  }

  exitGame(): void {
    // `isLevel` was taken in `onOpen`, so the choice below doesn't depend on what `dungType` says
    // by the time this callback runs.
    leaveBattle(() => {
      EventMgr.emit(RiskEvent.RISK_DATA_STATUS_UPDATE);
      // Returns to the map that the player came from.
      if (this.isLevel) uiManager.open(UIID.UIRiskMain);
    });
  }

  /** Retries the lost level. Its battle closes this view; if none begins, the buttons return. */
  playAgain(): void {
    // A player who rejoined the battle didn't choose the level in this session.
    const level = RiskModel.preIndex ?? assetsMgr.riskId;
    // The level has been read by now, so nothing that this does to `assetsMgr` can change which
    // one is requested.
    assetsMgr.unuse();
    this.garden.active = true;
    RiskController.chanlenge(level);
    // Hidden while the request is pending, so that a second tap can't ask for the level again.
    this.lossBtns.active = false;
    this.scheduleOnce(this.offerAgain, PATIENCE);
  }

  /**
   * A field with an arrow function, so that `scheduleOnce` and `unschedule` get the same function
   * and `this` stays bound.
   */
  private readonly offerAgain = (): void => {
    this.lossBtns.active = true;
  };

  onjumpBtn(jump?: number): void {
    leaveBattle(() => {
      // Both 0 and undefined mean that there is nowhere to jump to; the battle is left all the
      // same.
      if (jump) JumpModel.jumpToBid(jump);
      EventMgr.emit(RiskEvent.RISK_DATA_STATUS_UPDATE);
    });
  }

  private showRewards(rewards: readonly Amount[]): void {
    const cells = this.awardNode.show(
      rewards.map(({ code, value }) => ({ bid: code, num: value })),
    );
    // The backgrounds are set after `show`, as it returns the cells that hold them.
    for (const { bg } of cells) EDataUtil.setItemSpriteFrame(bg, 'item_bg', false);
  }

  protected enter(): void {
    AudioMgr.loadJingle(this._selfWin ? 'resultWin' : 'resultLoss');
    const { block, winBg } = this;
    // What appears after the block.
    const rest: readonly Node[] = this._selfWin ? [this.winBtn] : [this.strengThen, this.lossBtns];
    // `winBg` is included because its spin from an earlier showing may still be running. It isn't
    // scaled to 0 below, since it turns without popping in.
    for (const node of [block, winBg, ...rest]) stopTweens(node);
    for (const node of [block, ...rest]) node.scale = 0;
    if (this._selfWin) {
      spin(winBg, 2);
    }
    // Runs when the block has settled, 0.5 seconds after `enter`. The rest waits 0.2 seconds,
    // grows for 0.4 and settles for 0.1, so it stands at 1.2 seconds, while the confetti already
    // starts at 0.5.
    const showRest = () => {
      for (const node of rest) {
        tween(node).wait(0.2).to(0.4, { scale: 1.08 }, 'sineOut').to(0.1, { scale: 1 }).start();
      }
      if (this._selfWin) this.confetti.play();
    };
    tween(block).to(0.4, { scale: 1.04 }, 'sineOut').to(0.1, { scale: 1 }).call(showRest).start();
  }
}

register({ RiskResultView });
