import {
  Alignment,
  instantiate,
  type Node,
  PageEvent,
  register,
  resources,
  ScrollEvent,
} from '../../../../engine';
import { Config } from '../../../Config';
import { AudioMgr } from '../../../core/AudioMgr';
import { EventMgr } from '../../../core/EventMgr';
import { loadSurely } from '../../../core/loadSurely';
import { MatchType } from '../../../proto/ProtoVO';
import { kindOf } from '../../../rules/battleKinds';
import { BaseView } from '../../../ui/BaseView';
import { UIID } from '../../../ui/UIID';
import { uiManager } from '../../../ui/uiManager';
import { gameUtil } from '../../../util/gameUtil';
import { RoleController } from '../../account/role/RoleController';
import { ModEvent } from '../../common/unlocks/ModEvent';
import { ModModel } from '../../common/unlocks/ModModel';
import { ActivityEvent } from '../../events/activity/ActivityEvent';
import { ActivityModel } from '../../events/activity/ActivityModel';
import { countMails } from '../email/countMails';
import { NoticeEvent } from '../notice/NoticeEvent';
import { NoticeModel } from '../notice/NoticeModel';
import { isMainBare } from './isMainFree';
import { MainBar } from './MainBar';
import { MainMenuID } from './MainEnum';
import { MainEvent } from './MainEvent';
import { MainModel } from './MainModel';
import { MainPages } from './MainPages';

/** Pages load after everything needed for what is already visible. */
const PAGE_PRIORITY = 10;

declare module '../../../ui/UIID' {
  interface ViewArgs {
    [UIID.UIMain]: number | undefined;
  }
}

/** The width of the menu at the top right, which makes room for the currencies. */
const MENU_WIDTH = 82;

/** Whether a battle of this type starts from the events' page. */
const isEventBattle = (battle: MatchType): boolean =>
  battle === MatchType.BATTLE_TYPE_COMPETITION || kindOf(battle).form === 'dungeon';

/** The hub of the game: the garden, a bar of tabs, a page for each, and the player's top bar. */
export class MainView extends BaseView {
  private readonly top = this.bind('top');
  private readonly assets = this.bind('assets', Alignment);
  private readonly bottom = this.bind('bottom');
  private readonly bar = this.bind('bottom', MainBar);
  private readonly pages = this.bind('pages', MainPages);
  private readonly chat = this.bind('chat');
  /** The menu for further functions. */
  private topMenu: Node | null = null;

  override onLoad(): void {
    this.initMenus();
    // The notice comes right after the main view has opened.
    EventMgr.on(NoticeEvent.OPEN_NOTICE, this.openNotice, this);
  }

  override start(): void {
    EventMgr.on(MainEvent.SHOW_MAIN, this.showMain, this);
    EventMgr.on(MainEvent.MAIN_MENU_SELECT, this._onSelectMenu, this);
    EventMgr.on(MainEvent.WALLET_OVER, this.makeRoom, this);
    EventMgr.on(MainEvent.ENABLED_SCROLL, this._onEnabledScroll, this);
    // The chosen tab's feature may have closed.
    EventMgr.on(ModEvent.UPDATE, this._onPageTurning, this);
    RoleController.send10310();
    gameUtil.preLoadUIAssets(UIID.UIReconnection);
    const view = this.pages.view.node;
    view.on(ScrollEvent.TOUCH_UP, this._onPageTurning, this);
    view.on(PageEvent.TURNED, this._onPageTurning, this);
    view.on(ScrollEvent.ENDED, this._onScrollEnded, this);
    // One of the two buttons is for mini-games.
    const [used, other] = Config.IsXYX ? ['XYXTopMenu', 'topMenu'] : ['topMenu', 'XYXTopMenu'];
    this.top.child(other)?.destroy();
    this.topMenu = this.top.child(used);
    const badge = this.topMenu?.children.find(({ name }) => name.endsWith('RedPoint'));
    if (badge) countMails(badge);
  }

  override onEnable(): void {
    gameUtil.addLaterCallback(this.playMusic, this);
  }

  override onUpdate(): void {
    this.unschedule(this.tellFree);
    this.scheduleOnce(this.tellFree, 0);
  }

  /** Receives the type of the battle the player has left, if any. */
  override onOpen(_previous: number, battle?: number): void {
    const isEvent = battle !== undefined && isEventBattle(battle);
    if (isEvent) ActivityModel.nowActivityId = battle;
    if (!this.bar.ready) {
      // The game was restarted during the battle: the tabs have to be created first.
      if (isEvent) gameUtil.addLaterCallback(this.directToMenu, this, MainMenuID.Activity);
      return;
    }
    EventMgr.emit(MainEvent.MAIN_INIT);
    if (!isEvent) return;
    EventMgr.emit(ActivityEvent.ACTIVITY_UPDATE_LIST);
    this.directToMenu(MainMenuID.Activity);
  }

  override onClose(): void {
    MainModel.defID = MainMenuID.Fight;
  }

  onApplyBtn(): void {
    uiManager.open(UIID.UIApplyBtnList, this.topMenu);
  }

  openNotice(): void {
    NoticeModel.openNotice();
  }

  private readonly tellFree = (): void => {
    if (isMainBare()) EventMgr.emit(MainEvent.MAIN_FREE);
  };

  private initMenus(): void {
    const tabs = MainModel.getMenus();
    const first = MainModel.defID;
    // Tabs and pages take their sizes from their parents.
    for (const alignment of this.node.getComponentsInChildren(Alignment)) alignment.alignNow();
    this.bar.initMenus(tabs);
    for (const tab of tabs) this.pages.add(tab, tab.id === first);
    this.pages.show(first, 0);
    this.loadPages([...new Set([first, ...tabs.map(({ id }) => id)])]);
    gameUtil.addLaterCallback(this.directToMenu, this, first);
    this._onEnabledScroll();
  }

  /** Loads one page after the other. */
  private loadPages([id, ...others]: readonly MainMenuID[]): void {
    if (id === undefined) {
      EventMgr.emit(MainEvent.MAIN_INIT);
      return;
    }
    this.loadPage(id);
    gameUtil.addPriorityLaterCallback(PAGE_PRIORITY, this.loadPages, this, others);
  }

  private loadPage(id: MainMenuID): void {
    const page = this.pages.page(id);
    const url = MainModel.getMenuUrl(id);
    if (!page || !url || page.childCount > 0 || !resources.known(url, 'prefab')) return;
    loadSurely(url, page, (prefab) => {
      if (page.childCount === 0) page.addChild(instantiate(prefab));
    });
  }

  /** Switches without an animation. */
  private directToMenu(id: MainMenuID): void {
    const menu = this.bar.menu(id);
    if (!menu || !this.isOpen(id)) return;
    this.pages.show(id, 0);
    menu.click();
  }

  private isOpen(id: MainMenuID): boolean {
    const tab = MainModel.getMenu(id);
    return !!tab && ModModel.isOpen(tab.index);
  }

  private _onSelectMenu({ id }: { id?: MainMenuID }): void {
    if (id === undefined || !this.isOpen(id)) return;
    MainModel.menuID = id;
    this.chat.active = id === MainMenuID.Fight;
    this.bar.choose(id);
    this.pages.show(id);
    EventMgr.emit(MainEvent.CHECK_FRIEND, id);
    const isAmongFriends = id === MainMenuID.Friend;
    this.top.active = !isAmongFriends;
    // Mini-game platforms have a menu of their own in that corner.
    this.assets.left = isAmongFriends && !Config.IsXYX ? MENU_WIDTH : 0;
    this.assets.right = -this.assets.left;
    EventMgr.emit(MainEvent.ON_MENU_SELECT, id);
    this.pages.setOpacityDirty();
  }

  /** On the friends' page the currencies aren't where a window has them: the two would overlap. */
  private makeRoom(isCovered: boolean): void {
    this.assets.node.opacity = isCovered && MainModel.menuID === MainMenuID.Friend ? 0 : 255;
  }

  /** Another page has come into view, mostly by a swipe. */
  private _onPageTurning(): void {
    const id = this.pages.current;
    if (id !== undefined && id !== MainModel.menuID) this._onSelectMenu({ id });
  }

  private _onScrollEnded(): void {
    // The pages passed on the way are out of sight now; their backgrounds extend beyond them.
    this.pages.setOpacityDirty();
    if (this.pages.current !== undefined) EventMgr.emit(MainEvent.SCROLL_ENDED);
  }

  private showMain(show: boolean): void {
    for (const node of [this.top, this.assets.node, this.bottom]) node.active = show;
    this.pages.setMask(show);
    this.pages.setScroll(show && MainModel.isScroll);
    this.chat.active = show && MainModel.menuID === MainMenuID.Fight;
  }

  private _onEnabledScroll(): void {
    this.pages.setScroll(MainModel.isScroll);
  }

  private playMusic(): void {
    AudioMgr.loadMusic('main');
  }
}

register({ MainView });
