/*
 * Connects the fight page with the rest of the game: it adds entries from other features, sends
 * the first requests and leads from a tap on a battle button to the search for a match. `startPVP`
 * and `startPVE` check that the mode is open, then `doPreThings` has the panel fade out and opens
 * the match view. A cancelled search comes back as an event and ends in `reset`, which restores
 * the panel and announces the main page. Whether a search is under way is not stored here but
 * asked of the panel through `getSelectNode`.
 */
import { register, type TouchEvent } from '../../../../engine';
import { EventMgr } from '../../../core/EventMgr';
import { CliModIndex } from '../../../dataEnum/ModEDataEnum';
import { MatchType } from '../../../proto/ProtoVO';
import { BaseView } from '../../../ui/BaseView';
import { isShieldUI } from '../../../ui/isShieldUI';
import { UIID } from '../../../ui/UIID';
import { uiManager } from '../../../ui/uiManager';
import { gameUtil } from '../../../util/gameUtil';
import { ModModel } from '../../common/unlocks/ModModel';
import { tellWhenOpen } from '../../common/unlocks/tellWhenOpen';
import { LoginWelfareCtrl } from '../../events/loginWelfare/LoginWelfareCtrl';
import { AdController } from '../../gains/ad/AdController';
import { AdType } from '../../gains/ad/AdEnum';
import { MainMenuID } from '../../main/main/MainEnum';
import { MainEvent } from '../../main/main/MainEvent';
import { GiftEvent } from '../../market/gift/GiftEvent';
import { GiftModel } from '../../market/gift/GiftModel';
import { onceCovered } from '../fightMatch/onceCovered';
import { FightMainPanel } from './FightMainPanel';
import { loadPart } from './loadPart';
import { lockMode } from './lockMode';

/** Places a part among the icons, which are ordered by whole numbers. */
const SECOND = 0.5;
/** Seconds for the overlay to fade in or out. */
const COST_TIME = 0.3;

/** The page from which battles start. */
export class FightMainUIView extends BaseView {
  readonly fightUI = this.bind('fightUI', FightMainPanel);
  private readonly rightItems = this.bind('rightItems');

  override onLoad(): void {
    this.reset();
  }

  override onEnable(): void {
    AdController.send10686();
  }

  override start(): void {
    loadPart('ui/prefabs/task/TaskMainEntry', this.rightItems);
    loadPart('ui/prefabs/dailyWelfare/DailyWelfareEntry', this.fightUI.leftItemsNode, SECOND);
    if (!isShieldUI(UIID.UIGift)) loadPart('ui/prefabs/gift/GiftEntry', this.fightUI.leftItemsNode);
    EventMgr.on(MainEvent.MAIN_CANCELMATCH, this.onCancelMatch, this);
    EventMgr.on(MainEvent.MAIN_MENU_SELECT, this.onSelectHandler, this);
    EventMgr.on(GiftEvent.SHOW_GIFT, this.OnGiftBtn, this);
    // The flag may have been set before this view was listening, so it is handled once by hand.
    if (GiftModel.isShowGift) this.OnGiftBtn();
    // The requests are queued as separate later callbacks instead of being sent together during
    // the start. The second argument is the object each method is called on.
    gameUtil.addLaterCallback(AdController.send10607, AdController);
    gameUtil.addLaterCallback(AdController.send10608, AdController);
    gameUtil.addLaterCallback(AdController.send10686, AdController);
    gameUtil.addLaterCallback(LoginWelfareCtrl.onSend12400, LoginWelfareCtrl);
    const { fightNode } = this.fightUI;
    gameUtil.addLaterCallback(lockMode, this, fightNode, CliModIndex.PVP);
  }

  /** The gifts aren't offered, so a tap only marks them as seen. */
  OnGiftBtn(): void {
    GiftModel.isShowGift = false;
  }

  startPVP(event: TouchEvent): void {
    // A tap on a closed mode ends in `isFree`, before the page is hidden.
    if (isFree(CliModIndex.PVP)) this.doPreThings(MatchType.BATTLE_TYPE_AGAINST, event);
  }

  startPVE(event: TouchEvent): void {
    if (isFree(CliModIndex.TEAM)) this.doPreThings(MatchType.BATTLE_TYPE_COORDINATION, event);
  }

  onWatchTeamVideo(): void {
    AdController.watchVideo(AdType.Team);
  }

  /** Hides the page and starts the search for a match. */
  doPreThings(type: MatchType, event: TouchEvent): void {
    onceCovered(this, () => {
      // Checked inside the callback and not before it: if two taps both got this far, the first
      // has set the node by now and the second stops here.
      if (this.fightUI.getSelectNode()) return;
      // The panel goes first, because it returns the node that the match view receives as its
      // `target`.
      const target = this.fightUI.doPreThings(event);
      uiManager.open(UIID.UIFightMatchView, { type, target, costTime: COST_TIME });
    });
  }

  onCancelMatch(): void {
    // During a search the page first fades in from its present opacity, and the reset follows at
    // the end, since `reset` would set full opacity at once and cut the fade off. Without a search
    // there is nothing to fade.
    if (this.fightUI.getSelectNode()) this.fightUI.doTween(255, () => this.reset());
    else this.reset();
  }

  onSelectHandler(choice: MainMenuID | { id: MainMenuID }): void {
    // The event carries either the bare id or an object with further fields, like the one
    // `DeckStrip` sends with `paging` and `part`. Only the id matters here.
    const id = typeof choice === 'object' ? choice.id : choice;
    if (id === MainMenuID.Fight) this.reset();
  }

  reset(): void {
    // The panel is restored before `SHOW_MAIN` goes out, so listeners find it visible and without
    // a selected node.
    this.fightUI.reset();
    EventMgr.emit(MainEvent.SHOW_MAIN, true);
  }
}

/** The lock over a closed mode may still be loading. */
function isFree(mode: CliModIndex): boolean {
  // Asks the model and doesn't rely on the lock node to catch the tap.
  const open = ModModel.isOpen(mode);
  if (!open) tellWhenOpen(mode);
  return open;
}

register({ FightMainUIView });
