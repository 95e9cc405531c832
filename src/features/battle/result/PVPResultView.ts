import { Button, type Frame, Label, register } from '../../../../engine';
import { Config } from '../../../Config';
import { AudioMgr } from '../../../core/AudioMgr';
import { EventMgr } from '../../../core/EventMgr';
import { langEnum } from '../../../dataEnum/LangEnum';
import { assetsMgr, MapType } from '../../../fight';
import type { SC10220 } from '../../../proto/ProtoMessages';
import { AssetVOCodeType, MatchType } from '../../../proto/ProtoVO';
import { HARDLY_BEGUN_MS, kindOf, TOO_SOON } from '../../../rules/battleKinds';
import { UIID } from '../../../ui/UIID';
import { uiManager } from '../../../ui/uiManager';
import { EDataUtil } from '../../../util/EDataUtil';
import { gameUtil } from '../../../util/gameUtil';
import { ServerTime } from '../../../util/ServerTime';
import { RoleModel } from '../../account/role/RoleModel';
import { UnionDungeonController } from '../../events/unionDungeon/UnionDungeonController';
import { UnionDungeonEvent } from '../../events/unionDungeon/UnionDungeonEvent';
import { AdController } from '../../gains/ad/AdController';
import { AdType } from '../../gains/ad/AdEnum';
import { AdEvent } from '../../gains/ad/AdEvent';
import { AdModel } from '../../gains/ad/AdModel';
import { UnionModel } from '../../people/union/UnionModel';
import { countsDamage } from './countsDamage';
import { type Amount, type EndRole, sumOf } from './EndRole';
import { leaveBattle } from './leaveBattle';
import { PVPPanelItem } from './PVPPanelItem';
import { PVPResultSubItem } from './PVPResultSubItem';
import { ResultView } from './ResultView';
import { StrengThenPanel } from './StrengThenPanel';
import { VersusMoves } from './VersusMoves';
import { VideoOffer } from './VideoOffer';

const { BATTLE_TYPE_COMPETITION, BATTLE_TYPE_ROOM_AGAINST } = MatchType;
const WITHOUT_VIDEO: readonly MatchType[] = [BATTLE_TYPE_COMPETITION, BATTLE_TYPE_ROOM_AGAINST];
/**
 * The layout of the rewards: their upper edge, the height around the rows, the height of a row, and
 * the distance from each edge to the middle of the outermost row.
 */
const SHEET = { y: 166, frame: 178, row: 104, top: 72, bottom: 88 };
/** Seconds for a video's reward to reach the player's panel and be read. */
const READING = 1.4;

declare module '../../../ui/UIID' {
  interface ViewArgs {
    /** The battle's end, and whether the tutorial shows it. */
    [UIID.UIResultPVP]: readonly [message: SC10220 | null, tutorial?: boolean];
  }
}

/** The end of a versus battle: first both players, then the rewards or the ways to get stronger. */
export class PVPResultView extends ResultView {
  static override readonly stored: readonly string[] = [
    'resultFrames',
    'upResultFrames',
    'winOrLoseFrames',
  ];

  /** The first is for a victory, the second for a defeat. */
  resultFrames: Frame[] = [];
  upResultFrames: Frame[] = [];
  winOrLoseFrames: Frame[] = [];

  private readonly own = this.bind('winFlagNode/panel', PVPPanelItem);
  private readonly other = this.bind('loseFlagNode/panel', PVPPanelItem);
  private readonly items = ['normal', 'combo', 'ads', 'total'].map((name) =>
    this.bind(`resultNode/${name}`, PVPResultSubItem),
  );
  private readonly loseFlagNode = this.bind('loseFlagNode');
  private readonly vsNode = this.bind('vsNode');
  private readonly resultNode = this.bind('resultNode');
  private readonly StrengThen = this.bind('StrengThen', StrengThenPanel);
  private readonly okBtn = this.bind('okBtn', Button);
  private readonly moreBtn = this.bind('moreBtn', VideoOffer);
  private readonly hurtBtn = this.bind('hurtBtn');
  private readonly note = this.bind('note', Label);
  private readonly moves = this.bind('stage', VersusMoves);

  private _selfWin = false;
  /** True after a victory or, in a dungeon, which nobody wins, after a new personal best. */
  private isCheered = false;
  /** The union's place in the dungeon before this fight. */
  private formerPlace = 0;
  private _step = 0;
  oterEndRole: EndRole | null = null;
  /** The sum of all rows. */
  private readonly total: Amount[] = [];
  /** A video was requested from this result, and its reward hasn't arrived. */
  private awaitsReward = false;

  override onLoad(): void {
    EventMgr.on(AdEvent.FIGHT_CD, this.onVideoReward, this);
  }

  override onOpen(previous: number, args: readonly [SC10220 | null, boolean?]): void {
    const [message, tutorial = false] = args;
    this._step = 0;
    this._selfWin = this.isCheered = this.awaitsReward = false;
    this.oterEndRole = null;
    this.total.length = 0;
    this.okBtn.interactable = true;
    for (const { node } of this.items.slice(0, 3)) node.opacity = 0;
    for (const record of message?.roles ?? []) this.showRole(record);
    // In dungeons there is no opponent.
    this.vsNode.active = this.loseFlagNode.active = this.oterEndRole !== null;
    this.hurtBtn.active = !tutorial;
    this.offerVideo(!tutorial);
    this.StrengThen.info();
    super.onOpen(previous, args);
  }

  override onClose(): void {
    this.total.length = 0;
    for (const panel of [this.own, this.other]) panel.unuse();
    for (const item of this.items) item.onClose();
  }

  onOKBtnHandler(): void {
    this.moreBtn.node.active = false;
    const isInVain = this._selfWin && this.total.length === 0;
    if (this._step > 0 || isInVain || kindOf(assetsMgr.dungType).pays !== 'trophies') {
      this.awaitsReward = false;
      leaveBattle();
      return;
    }
    this._step = 1;
    this.hurtBtn.active = false;
    this.okBtn.interactable = false;
    const page = this._selfWin ? this.resultNode : this.StrengThen.node;
    const rows = this.arrangeRows().map(({ node }) => node);
    this.moves.turnPage(page, rows, () => {
      this.okBtn.interactable = true;
      this.items[3]?.saveData();
    });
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

  /** Adds the video's reward. It doesn't count towards the winning streak. */
  setAdResultSub(): void {
    this.items[2]?.setArgs(0, this.getAdRewardData(), this.total);
    this.items[3]?.setArgs(0, this.total);
    if (this._step !== 1) return;
    for (const { node } of this.arrangeRows()) {
      node.opacity = 255;
      node.scale = 1;
    }
  }

  /** Returns the rows that brought something, above the sum. A single row would only repeat it. */
  private arrangeRows(): PVPResultSubItem[] {
    const full = this.items.slice(0, 3).filter(({ hasGains }) => hasGains);
    const rows = full.length > 1 ? full : [];
    const height = SHEET.frame + SHEET.row * rows.length;
    this.resultNode.height = height;
    this.resultNode.y = SHEET.y - height / 2;
    for (const [i, { node }] of rows.entries()) node.y = height / 2 - SHEET.top - SHEET.row * i;
    const sum = this.items[3]?.node;
    if (sum) sum.y = SHEET.bottom - height / 2;
    return rows;
  }

  /** Adds the video's reward to the winnings while the player watches. */
  private onVideoReward(): void {
    if (!this.awaitsReward) return;
    this.awaitsReward = false;
    this.setAdResultSub();
    const gold = sumOf(this.getAdRewardData(), AssetVOCodeType.GOLD);
    const { own, moves, moreBtn } = this;
    if (this._step > 0) {
      own.addGold(gold);
      if (this.okBtn.interactable) this.items[3]?.saveData();
      return;
    }
    moves.collect(moreBtn.places, own.awaitGold(), () => own.addGold(gold));
    moreBtn.node.active = false;
    moves.play([READING, this.goOn]);
  }

  /** Moves on, unless the player has already done so or is reading the damage, shown only here. */
  private readonly goOn = (): void => {
    const view = UIID.UIHurtCalcView;
    const isReading = uiManager.isOpen(view) || uiManager.isComing(view);
    if (this._step === 0 && !isReading) this.onOKBtnHandler();
  };

  private showRole(record: EndRole): void {
    const side = assetsMgr.getMapTypeById(record.role_id);
    const panel = side === MapType.MAP_SELF ? this.own : this.other;
    const won = record.is_win !== 0;
    const look = won ? 0 : 1;
    const isForDamage = countsDamage();
    panel.resultSprite.frame = (!isForDamage && this.resultFrames[look]) || null;
    panel.resultBgSprite.frame = this.upResultFrames[look] ?? null;
    const outcome = won ? langEnum.UI_RESULT_WIN : langEnum.UI_RESULT_LOSS;
    const title = isForDamage ? langEnum.UI_BOSS_DEPRESS_HURT : outcome;
    panel.titleLabel.text = gameUtil.getI18nString(title);
    panel.setArgs(record, this.winOrLoseFrames[look], true);
    if (side !== MapType.MAP_SELF) {
      this.oterEndRole = record;
      return;
    }
    this._selfWin = won;
    this.isCheered = won;
    this.note.text = noteOn(record);
    if (isForDamage) this.compare(record.score);
    this.setResultSubs(record);
  }

  /** Compares with the player's best fight in the dungeon: only a better one is worth cheering. */
  private compare(score: number): void {
    const { score: best = 0, index: place = 0 } = UnionModel.unionDungeon ?? {};
    this.isCheered = score > best;
    const words = gameUtil.getI18nString(langEnum.UI_UNION_DUNG_RESULT_MAX_SCORE);
    this.note.text = `${words}: ${gameUtil.grouped(Math.max(score, best))}`;
    this.formerPlace = place;
    EventMgr.on(UnionDungeonEvent.UNION_DUNGEON_UPDATE, this.tellPlace, this);
    UnionDungeonController.send15725();
  }

  /** Says so if this fight has moved the union up. */
  private tellPlace(): void {
    const { formerPlace } = this;
    const place = UnionModel.unionDungeon?.index ?? 0;
    if (place === 0 || (formerPlace > 0 && place >= formerPlace)) return;
    this.formerPlace = place;
    const words = gameUtil.getI18nString(langEnum.UI_UNION_DUNG_RANK_NUM_DESC, place);
    this.note.text += `   ${words}`;
  }

  private offerVideo(allowed: boolean): void {
    const isDue = AdModel.figthtCD <= ServerTime.nowInt;
    const offered =
      allowed &&
      this._selfWin &&
      isDue &&
      Config.IsAD &&
      !WITHOUT_VIDEO.includes(assetsMgr.dungType);
    this.moreBtn.node.active = offered;
    if (offered) this.moreBtn.show(this.getAdRewardData());
  }

  /** A tap skips the animation. */
  protected enter(): void {
    const outcome = this._selfWin ? 'resultWin' : 'resultLoss';
    AudioMgr.loadJingle(countsDamage() ? 'resultTeam' : outcome);
    const { node, moves } = this;
    const first = { capture: true };
    node.onTouch('end', moves.hurry, moves, first);
    moves.enter(this.isCheered, () => node.offTouch('end', moves.hurry, moves, first));
  }
}

/** Why a victory has earned less than usual. */
function noteOn({ extra }: EndRole): string {
  const wins = extra.find(({ code }) => code === AssetVOCodeType.WIN)?.value;
  if (wins !== TOO_SOON) return '';
  const isRun = assetsMgr.dungType === BATTLE_TYPE_COMPETITION;
  const words = isRun ? langEnum.UI_ARENA_TOO_SOON : langEnum.UI_RESULT_TOO_SOON;
  return gameUtil.getI18nString(words, HARDLY_BEGUN_MS / 1000);
}

register({ PVPResultView });
