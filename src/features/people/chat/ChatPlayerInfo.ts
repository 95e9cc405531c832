/*
 * Shows a small panel beside the head that was tapped, with buttons that act on the author of that
 * message. init() stores the head and the author's id, which onOpen() needs to place the panel and
 * to label the block button. Each button handler goes through act(), which closes the panel and
 * then passes on the stored id. The requests themselves are left to the controllers, and nothing
 * here waits for their answers.
 */
import { Alignment, Label, type Node, register } from '../../../../engine';
import { ChatMsgType } from '../../../dataEnum/ChatEnum';
import { langEnum } from '../../../dataEnum/LangEnum';
import { BaseView } from '../../../ui/BaseView';
import { UIID } from '../../../ui/UIID';
import { UITouchListener } from '../../../ui/UITouchListener';
import { uiManager } from '../../../ui/uiManager';
import { gameUtil } from '../../../util/gameUtil';
import { UIUtil } from '../../../util/UIUtil';
import { NoticeController } from '../../main/notice/NoticeController';
import { FriendController } from '../friend/FriendController';
import { FriendModel } from '../friend/FriendModel';
import { ChatController } from './ChatController';
import type { ChatMsg } from './ChatEvent';
import { ChatModel } from './ChatModel';
import { RoomController } from './RoomController';

/** The panel's height, with and without the button to become friends. */
const HEIGHT = { stranger: 412, friend: 346 };

/** The actions for the author of a message, next to their head. Any tap closes the panel. */
export class ChatPlayerInfo extends BaseView {
  private readonly win = this.bind('win');
  private readonly arrow = this.bind('win/arrow');
  private readonly shieldLab = this.bind('win/list/shield/label', Label);
  private readonly addFirend = this.bind('win/list/addFirend');
  private target: Node | null = null;
  private sender = '';

  override init({ node, msg }: { readonly node: Node; readonly msg: ChatMsg }): void {
    this.target = node;
    this.sender = msg.from_id;
    const isFriend = FriendModel.checkHasFriend(this.sender);
    this.addFirend.active = !isFriend;
    // Hiding the button leaves a gap, so the panel gets lower by the same step: 412 for a
    // stranger, 346 for a friend, which is 66 less.
    this.win.height = isFriend ? HEIGHT.friend : HEIGHT.stranger;
  }

  override start(): void {
    // The whole view listens for taps, so the usual scaling on touch would move everything on it.
    UITouchListener.get(this.node).enableScale = false;
    UITouchListener.get(this.node).on('end', this.close, this);
  }

  /** Must run before the panel begins to grow. */
  override onOpen(): void {
    // recalcPos() works with world positions, so the view has to be aligned before they are read.
    this.getComponent(Alignment)?.alignNow();
    this.recalcPos();
    const isShielded = ChatModel.isShield(this.sender);
    // Read once for each opening. That is enough, because the button closes the panel and the next
    // opening asks the model again.
    this.shieldLab.text = gameUtil.getI18nString(
      isShielded ? langEnum.UI_CHAT_PLAY_INFO_UNSHIELD : langEnum.UI_CHAT_PLAY_INFO_SHIELD,
    );
  }

  override getAnimaionNode(): Node {
    // Only the panel is animated, not the full view that catches the taps around it.
    return this.win;
  }

  OnPlayerInfo(): void {
    this.act((sender) => ChatController.send12010(sender));
  }

  OnPvp(): void {
    this.act((sender) => RoomController.send12104(sender, ChatMsgType.Team));
  }

  OnPve(): void {
    this.act((sender) => RoomController.send12104(sender, ChatMsgType.PVP));
  }

  OnReport(): void {
    this.act((sender) => {
      uiManager.open(UIID.UINotify, {
        desc: gameUtil.getI18nString(langEnum.UI_FIGHT_RECORD_REPORT),
        // The report is sent only after the player confirms. The panel has closed by then, but the
        // callback keeps the id it was given.
        confirmCallback: () => NoticeController.send10901(sender),
      });
    });
  }

  OnShield(): void {
    this.act((sender) => {
      // The choice follows the block list at the moment of the tap. The list itself changes only
      // when ChatModel.updateShields() receives a new one.
      if (ChatModel.isShield(sender)) RoomController.send12109(sender);
      else RoomController.send12108(sender);
    });
  }

  OnAdd(): void {
    this.act((sender) => FriendController.send11405(sender));
  }

  /** Buttons keep their taps to themselves, so the panel has to be closed here. */
  private act(action: (sender: string) => void): void {
    this.close();
    action(this.sender);
  }

  /** Keeps the panel on the screen, with its arrow touching the head. */
  private recalcPos(): void {
    const { arrow, target, win } = this;
    const tip = UIUtil.getAnchorOffset(arrow, { x: 0, y: 0.5 });
    // The middle of the arrow's left edge, converted from the arrow's own coordinates to the
    // panel's. The next line lays this point on the middle of the head's right edge, which moves
    // the panel as a whole.
    const point = UIUtil.wpToAnchor(arrow.toWorld(tip.x, tip.y), win);
    UIUtil.setPosRelativeBase(win, point, target, { x: 1, y: 0.5 });
    UIUtil.keepInCanvas(win);
    // keepInCanvas() may have shifted the panel and its arrow with it, so the arrow alone is set
    // against the head again. This has to come last.
    if (target) UIUtil.setPosRelativeBase(arrow, { x: 0, y: 0.5 }, target, { x: 1, y: 0.5 });
  }
}

register({ ChatPlayerInfo });
