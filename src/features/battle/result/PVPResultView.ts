import {
  Button,
  type Frame,
  Layout,
  type Node,
  register,
  Sprite,
  stopTweens,
  tween,
} from '../../../../engine';
import { Config } from '../../../Config';
import { AudioMgr } from '../../../core/AudioMgr';
import { EventMgr } from '../../../core/EventMgr';
import { langEnum } from '../../../dataEnum/LangEnum';
import { assetsMgr, MapType } from '../../../fight';
import type { SC10220 } from '../../../proto/ProtoMessages';
import { MatchType } from '../../../proto/ProtoVO';
import { kindOf } from '../../../rules/battleKinds';
import { Moments } from '../../../ui/components/Moments';
import { spin } from '../../../ui/endless';
import { makeCell } from '../../../ui/makeCell';
import { UIID } from '../../../ui/UIID';
import { uiManager } from '../../../ui/uiManager';
import { EDataUtil } from '../../../util/EDataUtil';
import { gameUtil } from '../../../util/gameUtil';
import { ServerTime } from '../../../util/ServerTime';
import { UIUtil } from '../../../util/UIUtil';
import { RoleModel } from '../../account/role/RoleModel';
import { AdController } from '../../gains/ad/AdController';
import { AdType } from '../../gains/ad/AdEnum';
import { AdEvent } from '../../gains/ad/AdEvent';
import { AdModel } from '../../gains/ad/AdModel';
import { Confetti } from './Confetti';
import { type Amount, type EndRole, signed } from './EndRole';
import { leaveBattle } from './leaveBattle';
import { PVPPanelItem } from './PVPPanelItem';
import { PVPResultSubItem } from './PVPResultSubItem';
import { ResultView } from './ResultView';
import { StrengThenPanel } from './StrengThenPanel';

const { BATTLE_TYPE_COMPETITION, BATTLE_TYPE_ROOM_AGAINST } = MatchType;
const WITHOUT_VIDEO: readonly MatchType[] = [BATTLE_TYPE_COMPETITION, BATTLE_TYPE_ROOM_AGAINST];
/** So far below its place the opponent's block is out of sight. */
const AWAY = 1000;
/** The rewards: what stands around their rows, from row to row, and from the edges to the outer middles. */
const SHEET = { frame: 194, row: 102, top: 66, bottom: 98 };
/** Where the own result stands while it is alone, and the own block above the rewards. */
const [ALONE, TOP] = [60, 395];

declare module '../../../ui/UIID' {
  interface ViewArgs {
    /** The battle's end, and whether the tutorial shows it. */
    [UIID.UIResultPVP]: readonly [message: SC10220 | null, tutorial?: boolean];
  }
}

/** The end of a battle against somebody: first both players, then the rewards or how to get stronger. */
export class PVPResultView extends ResultView {
  static override readonly stored: readonly string[] = [
    'resultFrames',
    'upResultFrames',
    'winOrLoseFrames',
  ];

  /** The first for a victory, the second for a defeat. */
  resultFrames: Frame[] = [];
  upResultFrames: Frame[] = [];
  winOrLoseFrames: Frame[] = [];

  private readonly winFlagNode = this.bind('winFlagNode');
  private readonly loseFlagNode = this.bind('loseFlagNode');
  private readonly vsNode = this.bind('vsNode');
  private readonly panels = [
    this.bind('winFlagNode/panel', PVPPanelItem),
    this.bind('loseFlagNode/panel', PVPPanelItem),
  ];
  private readonly items = ['normal', 'combo', 'ads', 'total'].map((name) =>
    this.bind(`resultNode/${name}`, PVPResultSubItem),
  );
  private readonly resultNode = this.bind('resultNode');
  private readonly StrengThen = this.bind('StrengThen', StrengThenPanel);
  private readonly okBtn = this.bind('okBtn', Button);
  private readonly moreBtn = this.bind('moreBtn');
  private readonly layoutBG = this.bind('layoutBG');
  private readonly content = this.bind('content');
  private readonly hurtBtn = this.bind('hurtBtn');
  private readonly btns = this.bind('btns');
  private readonly light = this.bind('light');
  private readonly confetti = this.bind('confetti', Confetti);
  private readonly places = [this.winFlagNode, this.loseFlagNode].map(({ x, y }) => ({ x, y }));
  private readonly moments = this.bind('stage', Moments);
  private readonly itemList: Node[] = [];

  private _selfWin = false;
  private _step = 0;
  oterEndRole: EndRole | null = null;
  /** The sum of all rows. */
  private readonly total: Amount[] = [];
  private readonly con_Win = 0;
  /** A video of this result was asked for, and its reward hasn't come. */
  private awaitsReward = false;

  override onLoad(): void {
    EventMgr.on(AdEvent.FIGHT_CD, this.onVideoReward, this);
    spin(this.light, 12);
  }

  override onOpen(previous: number, args: readonly [SC10220 | null, boolean?]): void {
    const [message, tutorial = false] = args;
    this._step = 0;
    this._selfWin = this.awaitsReward = false;
    this.oterEndRole = null;
    this.total.length = 0;
    for (const node of [this.btns, this.resultNode, this.StrengThen.node]) node.scale = 0;
    this.okBtn.interactable = true;
    for (const { node } of this.items.slice(0, 3)) {
      node.scale = 1.2;
      node.opacity = 0;
    }
    for (const record of message?.roles ?? []) this.showRole(record);
    // In dungeons there is nobody else.
    this.vsNode.active = this.loseFlagNode.active = this.oterEndRole !== null;
    this.hurtBtn.active = !tutorial;
    this.offerVideo(!tutorial);
    this.StrengThen.info();
    super.onOpen(previous, args);
  }

  override onClose(): void {
    this.total.length = 0;
    for (const panel of this.panels) panel.unuse();
    for (const item of this.items) item.onClose();
  }

  onOKBtnHandler(): void {
    this.moreBtn.active = this.layoutBG.active = false;
    if (this._step > 0 || kindOf(assetsMgr.dungType).pays !== 'trophies') {
      this.awaitsReward = false;
      leaveBattle();
      return;
    }
    this._step = 1;
    this.hurtBtn.active = false;
    this.okBtn.interactable = false;
    this.tweenHandler();
  }

  openCalcHurt(): void {
    uiManager.open(UIID.UIHurtCalcView);
  }

  onWatchFightVideo(): void {
    this.awaitsReward = true;
    AdController.watchVideo(AdType.FIGHT);
  }

  /** What a video brings at the player's tier. */
  getAdRewardData(): Amount[] {
    const table = EDataUtil.getADGainEdata() ?? {};
    const rows = Object.keys(table).length;
    const tier = Math.min(Math.max(RoleModel.danLev ?? 1, 1), rows);
    return (table[tier]?.gain ?? []).map(([code, value]) => ({ code, value }));
  }

  setResultSubs({ con_win, normal, combo, ads }: EndRole): void {
    for (const [i, amounts] of [normal, combo, ads].entries()) {
      this.items[i]?.setArgs(con_win, amounts, this.total);
    }
    this.items[3]?.setArgs(con_win, this.total);
  }

  setAdResultSub(): void {
    this.items[2]?.setArgs(this.con_Win, this.getAdRewardData(), this.total);
    this.items[3]?.setArgs(this.con_Win, this.total);
    if (this._step !== 1) return;
    for (const { node } of this.arrangeRows()) {
      node.opacity = 255;
      node.scale = 1;
    }
  }

  /** Returns the rows that brought something, above the sum. A single one would only repeat that. */
  private arrangeRows(): PVPResultSubItem[] {
    const full = this.items.slice(0, 3).filter(({ hasGains }) => hasGains);
    const rows = full.length > 1 ? full : [];
    const height = SHEET.frame + SHEET.row * rows.length;
    this.resultNode.height = height;
    for (const [i, { node }] of rows.entries()) node.y = height / 2 - SHEET.top - SHEET.row * i;
    const sum = this.items[3]?.node;
    if (sum) sum.y = SHEET.bottom - height / 2;
    return rows;
  }

  private onVideoReward(): void {
    if (!this.awaitsReward) return;
    this.awaitsReward = false;
    this.setAdResultSub();
    if (this._step === 0) this.onOKBtnHandler();
    else if (this.okBtn.interactable) this.items[3]?.saveData();
  }

  private showRole(record: EndRole): void {
    const side = assetsMgr.getMapTypeById(record.role_id);
    const panel = this.panels[side - 1];
    if (!panel) return;
    const won = record.is_win !== 0;
    const look = won ? 0 : 1;
    panel.resultSprite.frame = this.resultFrames[look] ?? null;
    panel.resultBgSprite.frame = this.upResultFrames[look] ?? null;
    panel.titleLabel.text = gameUtil.getI18nString(
      won ? langEnum.UI_RESULT_WIN : langEnum.UI_RESULT_LOSS,
    );
    panel.setArgs(record, this.winOrLoseFrames[look], !won);
    if (side !== MapType.MAP_SELF) {
      this.oterEndRole = record;
      return;
    }
    this._selfWin = won;
    this.setResultSubs(record);
  }

  private offerVideo(allowed: boolean): void {
    const isDue = AdModel.figthtCD <= ServerTime.nowInt;
    const offered =
      allowed &&
      this._selfWin &&
      isDue &&
      Config.IsAD &&
      !WITHOUT_VIDEO.includes(assetsMgr.dungType);
    this.moreBtn.active = this.layoutBG.active = offered;
    if (offered) this.initAdrewardShow();
  }

  private initAdrewardShow(): void {
    const rewards = this.getAdRewardData();
    for (const [i, { code, value }] of rewards.entries()) {
      const cell = this.itemList[i] ?? makeReward(this.content);
      this.itemList[i] = cell;
      cell.active = true;
      EDataUtil.setItemSpriteFrame(cell.child('icon')?.getComponent(Sprite), code);
      UIUtil.setText(cell.child('Label'), signed(value));
    }
    for (const cell of this.itemList.slice(rewards.length)) cell.active = false;
  }

  /** The own result comes first, and alone. A tap brings the rest at once. */
  protected enter(): void {
    AudioMgr.loadJingle(this._selfWin ? 'resultWin' : 'resultLoss');
    const { winFlagNode: own, loseFlagNode: other, vsNode, light } = this;
    const [ownPlace = own, otherPlace = other] = this.places;
    const { btns, layoutBG, moreBtn } = this;
    for (const node of [own, other, vsNode, btns, layoutBG, moreBtn]) stopTweens(node);
    own.setPosition(ownPlace.x, ownPlace.y);
    other.setPosition(otherPlace.x, otherPlace.y - AWAY);
    for (const node of [vsNode, btns, layoutBG, moreBtn]) node.scale = 0;
    light.opacity = 0;
    light.y = ALONE;
    const [panel] = this.panels;
    if (panel) {
      panel.body.active = false;
      panel.crown.fall(ALONE - ownPlace.y);
    }
    this.node.onTouch('end', this.moments.hurry, this, { capture: true });
    this.moments.play(
      [0.25, () => this.land()],
      [0.5, () => this.unfold()],
      [0.45, () => this.showOther(otherPlace)],
      [0.2, () => this.showButtons()],
    );
  }

  private land(): void {
    this.panels[0]?.showOutcome(this._selfWin);
    if (!this._selfWin) return;
    tween(this.light).to(0.3, { opacity: 255 }).start();
    this.confetti.play();
  }

  /** The player's own panel, under its ribbon. */
  private unfold(): void {
    const [own] = this.panels;
    if (!own) return;
    own.crown.settle();
    tween(this.light)
      .to(0.2, { y: this.winFlagNode.y, opacity: this._selfWin ? 255 : 0 })
      .start();
    const { body } = own;
    body.active = true;
    body.scale = 0.4;
    tween(body).to(0.16, { scale: 1.06 }, 'sineOut').to(0.08, { scale: 1 }).start();
  }

  private showOther({ x, y }: { x: number; y: number }): void {
    tween(this.loseFlagNode).to(0.2, { x, y }, 'sineOut').start();
    tween(this.vsNode).wait(0.1).to(0.1, { scale: 1.3 }).to(0.1, { scale: 1 }).start();
  }

  private showButtons(): void {
    this.node.offTouch('end', this.moments.hurry, this);
    for (const node of [this.btns, this.layoutBG, this.moreBtn]) {
      tween(node).to(0.2, { scale: 1.08 }, 'sineOut').to(0.1, { scale: 1 }).start();
    }
  }

  /** The opponent leaves, and the own block makes room for what comes. */
  private tweenHandler(): void {
    this.moments.hurry();
    for (const node of [this.vsNode, this.loseFlagNode, this.winFlagNode]) stopTweens(node);
    tween(this.vsNode).to(0.15, { scale: 0 }).start();
    tween(this.loseFlagNode).by(0.15, { y: -AWAY }).start();
    tween(this.light).to(0.15, { y: TOP }).start();
    tween(this.winFlagNode)
      .to(0.15, { y: TOP })
      .call(() => this.tweenSecondHandler())
      .start();
  }

  private tweenSecondHandler(): void {
    const shown = this._selfWin ? this.resultNode : this.StrengThen.node;
    tween(shown).to(0.2, { scale: 1 }).start();
    const rows = this.arrangeRows();
    for (const [i, { node }] of rows.entries()) {
      tween(node)
        .wait(0.3 * (i + 1))
        .to(0.08, { opacity: 255 })
        .to(0.15, { scale: 1 })
        .start();
    }
    this.scheduleOnce(this.onRowsShown, 0.3 * (rows.length + 1));
  }

  private readonly onRowsShown = (): void => {
    this.okBtn.interactable = true;
    this.items[3]?.saveData();
  };
}

const makeReward = (parent: Node) =>
  makeCell(Layout, 'ui/prefabs/result/ADResultItem', parent).node;

register({ PVPResultView });
