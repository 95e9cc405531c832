/*
 * Shows rankings of platform friends by posting messages to the platform, which does the drawing
 * in an OpenDataView. Choosing a ranking stores its type and posts it, and the view is added the
 * first time this happens. Visibility is handled apart from that: showContext compares the main
 * menu and FriendModel.panel with this page whenever the component is enabled or disabled, or the
 * menu stops scrolling.
 */
import {
  Component,
  Label,
  type Node,
  OpenDataView,
  register,
  TOUCH_TYPES,
  type TouchEvent,
} from '../../../../engine';
import { EventMgr } from '../../../core/EventMgr';
import { PlatformEvent } from '../../../core/PlatformEvent';
import { langEnum } from '../../../dataEnum/LangEnum';
import { CliModIndex } from '../../../dataEnum/ModEDataEnum';
import { platformMgr } from '../../../platform/PlatformMgr';
import { RankType } from '../../../proto/codes';
import { copyCell } from '../../../ui/copyCell';
import { UIID } from '../../../ui/UIID';
import { UITouchListener } from '../../../ui/UITouchListener';
import { uiManager } from '../../../ui/uiManager';
import { gameUtil } from '../../../util/gameUtil';
import { ModModel } from '../../common/unlocks/ModModel';
import { MainMenuID } from '../../main/main/MainEnum';
import { MainEvent } from '../../main/main/MainEvent';
import { MainModel } from '../../main/main/MainModel';
import { FriendPanel } from './FriendEnum';
import { FriendModel } from './FriendModel';
import { showScopeNotify } from './showScopeNotify';

const ranks = [
  [RankType.RANK_AGAINST, langEnum.UI_FRIEND_FIGHT_RANK],
  [RankType.RANK_COORDINATION, langEnum.UI_FRIEND_TEAM_RANK],
] as const;

/** Friends on the player's platform. It draws them itself: the game doesn't know who they are. */
export class FriendRealMain extends Component {
  private readonly toggle = this.bind('toggles/toggle');
  private readonly contextNode = this.bind('contextNode');
  private readonly marks = new Map<RankType, Node>();
  private type: RankType | null = null;
  private contextView: OpenDataView | null = null;

  override start(): void {
    EventMgr.on(MainEvent.SCROLL_ENDED, this.showContext, this);
    EventMgr.on(PlatformEvent.SCOPE, this.updateContext, this);
    // Posted ahead of the first ranking type, which selectPanel sends at the end of start.
    platformMgr.postMessage({ round_fmt: gameUtil.getI18nString(langEnum.UI_FRIEND_ROUND_FMT) });
    // The platform's drawing handles its own touches.
    const keep = (event: TouchEvent) => event.stop();
    for (const type of TOUCH_TYPES) this.contextNode.onTouch(type, keep, this, { capture: true });
    for (const [type, name] of ranks) {
      const toggle = copyCell(this.toggle);
      const label = toggle.getComponentInChildren(Label);
      if (label) label.text = gameUtil.getI18nString(name);
      const mark = toggle.child('mark');
      if (mark) this.marks.set(type, mark);
      UITouchListener.get(toggle).on('end', () => this.selectPanel(type));
    }
    this.toggle.active = false;
    this.selectPanel(RankType.RANK_AGAINST);
  }

  override onEnable(): void {
    this.showContext();
  }

  /**
   * On a change of tab, FriendMainEntry sets FriendModel.panel before it toggles the panels, so
   * the check in showContext already fails here and the view is turned off.
   */
  override onDisable(): void {
    this.showContext();
  }

  /** The platform needs the player's permission to show friends. */
  selectPanel(type: RankType): void {
    // The type is null until start makes the first selection, so that one passes this check but
    // skips the permission dialog on the next line. Later choices of another ranking ask for it.
    if (type === this.type) return;
    if (this.type !== null) showScopeNotify();
    this.type = type;
    for (const [each, mark] of this.marks) mark.active = each === type;
    this.updateContext();
  }

  invite(): void {
    if (ModModel.isOpen(CliModIndex.INVITE_FRIEND)) uiManager.open(UIID.UIInviteFriend);
    else platformMgr.shareAppMessage(platformMgr.getShareArg());
  }

  private updateContext(): void {
    // Without platform friends the view is never created, and showContext then has nothing to do.
    if (!FriendModel.hasRealFriend()) return;
    this.contextView ??= this.contextNode.addComponent(OpenDataView);
    // A scope event also leads here and posts the unchanged type again, which selectPanel would
    // refuse to do.
    platformMgr.postMessage({ type: this.type });
  }

  /** Drawn only while it is visible. */
  private showContext(): void {
    const { contextView: view } = this;
    if (!view) return;
    const wasShown = view.enabled;
    // FriendModel.panel stays Real when the player goes to another page of the main menu, so the
    // menu has to be checked as well.
    view.enabled = MainModel.menuID === MainMenuID.Friend && FriendModel.panel === FriendPanel.Real;
    // Only the change from hidden to shown asks for a refresh; further calls while it stays shown
    // post nothing.
    if (view.enabled && !wasShown) platformMgr.postMessage({ refresh: true });
  }
}

register({ FriendRealMain });
