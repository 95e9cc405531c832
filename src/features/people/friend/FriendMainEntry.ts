/*
 * Fills the social page with a tab for each entry of FriendModel.panels and keeps
 * FriendModel.panel in step with the tab shown. The tabs are built once in start, which then opens
 * a default one. Later switches come from taps, menu jumps or a granted platform permission, and
 * they all go through switchPanel.
 */
import { register } from '../../../../engine';
import { Config } from '../../../Config';
import { EventMgr } from '../../../core/EventMgr';
import { PlatformEvent } from '../../../core/PlatformEvent';
import { resLoader } from '../../../core/resLoader';
import { PlatformScope } from '../../../platform/PlatformEnum';
import { platformMgr } from '../../../platform/PlatformMgr';
import { ModLockCP } from '../../common/components/ModLockCP';
import { ModLockURL } from '../../common/unlocks/ModEnum';
import { MainMenuID } from '../../main/main/MainEnum';
import { MainEvent } from '../../main/main/MainEvent';
import { FriendPanel } from './FriendEnum';
import { FriendEvent } from './FriendEvent';
import { FriendModel } from './FriendModel';
import { FriendTabs } from './FriendTabs';
import { showScopeNotify } from './showScopeNotify';

/** How much narrower the tabs are when three share the space of two. */
const NARROWER = 50;

/** The social page: friends, the union, and friends on the platform. */
export class FriendMainEntry extends FriendTabs<FriendPanel> {
  protected readonly place = this.bind('libraysNode');

  override start(): void {
    EventMgr.on(MainEvent.MAIN_MENU_SELECT, this.onMenuSelect, this);
    EventMgr.on(PlatformEvent.SCOPE, this.onScope, this);
    EventMgr.on(MainEvent.CHECK_FRIEND, this.prepare, this);
    // Tabs are made from menuNode in the loop below, so it has to be narrowed before the first
    // addTab.
    if (FriendModel.hasRealFriend()) {
      for (const part of [this.menuNode, ...this.menuNode.children]) part.width -= NARROWER;
    }
    for (const { panel: key, ...config } of FriendModel.panels) {
      ModLockCP.create(this.addTab({ key, ...config }), config.index, ModLockURL.SmallTab);
    }
    this.begin();
  }

  override switchPanel(panel: FriendPanel): boolean {
    const isFirst = this.chosen === null;
    const former = FriendModel.panel;
    // Set before the switch, because toggling the panels can enable or disable FriendRealMain,
    // which reads this value to decide whether to draw. A refused switch puts the former value
    // back.
    FriendModel.panel = panel;
    if (!super.switchPanel(panel)) {
      FriendModel.panel = former;
      return false;
    }
    // The tab that the page opens with raises no permission dialog. The check needs isFirst from
    // before the switch, since super.switchPanel sets chosen.
    if (panel === FriendPanel.Real && !isFirst) showScopeNotify();
    EventMgr.emit(FriendEvent.SELECT_PANEL, panel);
    return true;
  }

  /** Loads the other tabs ahead: the player will soon look at them. */
  private prepare(id: MainMenuID): void {
    if (id !== MainMenuID.Friend) return;
    for (const { url } of [...FriendModel.subPanels, ...FriendModel.panels]) {
      resLoader.loadRes(url, 'prefab');
    }
  }

  /** A jump may name one of the tabs. */
  private onMenuSelect(choice: MainMenuID | { id: MainMenuID; paging?: number }): void {
    // The feature that was closed may be open by now.
    if (this.chosen === null) this.begin();
    if (typeof choice !== 'object' || choice.id !== MainMenuID.Friend) return;
    // A missing or zero paging keeps the current tab.
    if (choice.paging) this.switchPanel(choice.paging);
  }

  /**
   * If the default tab is closed, chosen stays null and the next menu selection tries again.
   */
  private begin(): void {
    this.switchPanel(Config.IsWX ? FriendPanel.Real : FriendPanel.Friend);
  }

  private onScope(scope?: string): void {
    const isGranted = scope === PlatformScope.USER_INFO && platformMgr.hasScope(scope);
    if (isGranted) this.switchPanel(FriendPanel.Real);
  }
}

register({ FriendMainEntry });
