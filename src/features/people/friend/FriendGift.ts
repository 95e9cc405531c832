/*
 * Lists the friends whose hearts are waiting, and gives or accepts hearts for all friends at once.
 * FriendModel holds the order of the ids and the limits; the view redraws itself from there
 * whenever gifts, friends or the number given change. Rows are keyed by friend id, which also lets
 * a heart find the row it should fly from. The buttons only send requests, so their effect shows
 * when the model's events arrive.
 */
import { Component, type Node, register, Sprite } from '../../../../engine';
import { EventMgr } from '../../../core/EventMgr';
import { MessageEvent } from '../../../core/MessageEvent';
import { langEnum } from '../../../dataEnum/LangEnum';
import { AssetVOCodeType } from '../../../proto/ProtoVO';
import { ListView2 } from '../../../ui/lists/ListView2';
import { EDataUtil } from '../../../util/EDataUtil';
import { PushEvent } from '../../gains/push/PushEvent';
import { FriendAwardItem } from './FriendAwardItem';
import { FriendController } from './FriendController';
import { FRIEND_RECV } from './FriendEnum';
import { FriendEvent } from './FriendEvent';
import { FriendModel } from './FriendModel';

/** Hearts from friends. */
export class FriendGift extends Component {
  private readonly listView = this.bind('listView', ListView2);
  private readonly tip = this.bind('tip');
  private readonly giveNode = this.bind('tip/giveNode', Sprite);
  private readonly takeNode = this.bind('takeNode');
  /** Shown instead once no more can be accepted. */
  private readonly tomorrow = this.bind('tomorrow');

  override start(): void {
    EventMgr.on(FriendEvent.UPDATE_FRIEND_VAL, this.updateView, this);
    EventMgr.on(FriendEvent.UPDATE_FRIEND, this.updateView, this);
    EventMgr.on(FriendEvent.UPDATE_SEND_NUM, this.updateView, this);
    this.updateView();
  }

  /** Rows are numbered from 1. */
  renderHandler(node: Node, index: number): void {
    // The list holds only ids, so the friend is looked up at drawing time and the row gets the
    // current data.
    const friend = FriendModel.findFriend(FriendModel.friendAwardSort[index - 1] ?? '');
    if (friend) node.getComponent(FriendAwardItem)?.setDate(friend);
  }

  updateView(): void {
    const { friendAwardSort: ids } = FriendModel;
    // This must come before showKeys: the hearts start from rows on screen, and a friend whose
    // gift has just been taken may have none afterwards.
    if (this.node.live) this.flyHearts();
    this.tip.active = ids.length === 0;
    // The button sits inside the tip, so its colour matters only while no gifts are waiting.
    const colour = FriendModel.giftsLeft ? 'pink' : 'grey';
    EDataUtil.setSpriteFrame(this.giveNode, `ui/frame/button/${colour}`);
    // At most one of these two shows. With 3 gifts waiting it is takeNode while more can be taken
    // and `tomorrow` after that; with none waiting, both are hidden.
    this.takeNode.active = ids.length > 0 && FriendModel.canTake;
    this.tomorrow.active = ids.length > 0 && !FriendModel.canTake;
    this.listView.showKeys(ids);
  }

  /** Each heart flies from the row of the friend who gave it. */
  private flyHearts(): void {
    const starts = [...FriendModel.friendDate.values()].flatMap(({ id, is_recv }) => {
      // Only gifts already taken count. A friend without a row adds an empty array, which flatMap
      // drops: 3 taken gifts with 2 rows give 2 starting points.
      const row = is_recv === FRIEND_RECV.over ? this.listView.rowOf(id) : undefined;
      return row?.child('gainBtn')?.toWorld() ?? [];
    });
    if (starts.length > 0)
      EventMgr.emit(PushEvent.FLIES_FROM, AssetVOCodeType.FRIEND_VALUE, starts);
  }

  /** Giving hearts is rewarded. */
  give(): void {
    // Giving needs at least one friend; otherwise a message appears and nothing is sent.
    if (FriendModel.getFriendNum() > 0) FriendController.send11414();
    else EventMgr.emit(MessageEvent.MESSAGE_KEY, langEnum.UI_NOW_NO_FRIEND);
  }

  take(): void {
    if (FriendModel.friendAwardSort.length > 0) FriendController.send11415();
    else EventMgr.emit(MessageEvent.MESSAGE_KEY, langEnum.UI_NOW_NO_FRIEND_AWARD);
  }
}

register({ FriendGift });
