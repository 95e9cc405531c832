/*
 * Shows the friends with their counts and common actions, and the newest pending request above
 * them. Events from FriendModel drive it: changed friends refresh the list, changed requests go to
 * showRequest. Once the displayed request is no longer pending, showRequest leaves it to
 * dismissRequest, whose animation ends by calling showRequest again. The flag isLeaving keeps
 * other calls out in the meantime.
 */
import {
  Alignment,
  Component,
  Label,
  type Node,
  register,
  Sprite,
  tween,
} from '../../../../engine';
import { EventMgr } from '../../../core/EventMgr';
import { langEnum } from '../../../dataEnum/LangEnum';
import { ListView2 } from '../../../ui/lists/ListView2';
import { UIID } from '../../../ui/UIID';
import { uiManager } from '../../../ui/uiManager';
import { EDataUtil } from '../../../util/EDataUtil';
import { gameUtil } from '../../../util/gameUtil';
import { FriendApplyItem } from './FriendApplyItem';
import { FriendController } from './FriendController';
import { FriendEvent } from './FriendEvent';
import { FriendItem } from './FriendItem';
import { FriendModel } from './FriendModel';

const REQUEST_HEIGHT = 128;
/** Seconds for an answered request to reach its place among the friends, or to disappear. */
const MOVING = 0.25;
const FADING = 0.15;

/** All friends, with the actions for all of them. */
export class FriendSelf extends Component {
  /** The newest friend request, above the friends. */
  private readonly request = this.bind('request', FriendApplyItem);
  /** Its background colour, which a friend's row doesn't have. */
  private readonly asking = this.bind('request/ground');
  private readonly all = this.bind('all', Alignment);
  private readonly listView = this.bind('all/listView', ListView2);
  private readonly tip = this.bind('all/tip');
  private readonly num = this.bind('all/num', Label);
  private readonly times = this.bind('all/times', Label);
  private readonly bar = this.bind('bar');
  private readonly giveNode = this.bind('bar/giveNode', Sprite);
  private readonly deleLabel = this.bind('bar/deleSprite/label', Label);
  private isLeaving = false;
  private _isDele = false;

  override start(): void {
    EventMgr.on(FriendEvent.UPDATE_FRIEND, this.updateView, this);
    EventMgr.on(FriendEvent.UPDATE_SEND_NUM, this.updateGiveTimes, this);
    EventMgr.on(FriendEvent.FRIEND_RED_POINT_UPDATA, this.showRequest, this);
    this.showRequest();
    this.updateView();
  }

  /** The friends make room for the request. An answered one leaves first. */
  showRequest(): void {
    // Nothing is lost by returning: dismissRequest calls this again when it ends, and the model is
    // read afresh.
    if (this.isLeaving) return;
    const { friendApply } = FriendModel;
    const newest = friendApply.at(-1);
    const { apply, node } = this.request;
    if (node.active && apply && !friendApply.some(({ id }) => id === apply.id)) {
      // FriendModel.updataOneFriendInfo emits the request event before UPDATE_FRIEND, so the list
      // doesn't have the new row yet and the animation must wait. The flag is set at once to stop
      // a second one from being scheduled.
      this.isLeaving = true;
      // By then the list has the new friend.
      this.scheduleOnce(this.dismissRequest);
      return;
    }
    node.active = !!newest;
    if (newest) this.request.setDate(newest);
    // The margin becomes 128 with a request and 0 without. The alignments are applied inside the
    // callback, so the new layout is in place when it returns.
    this.listView.glide(() => {
      this.all.top = newest ? REQUEST_HEIGHT : 0;
      for (const part of this.all.node.getComponentsInChildren(Alignment)) part.alignNow();
    });
  }

  /** Moves a new friend to their place in the list. */
  private dismissRequest(): void {
    const { apply, node } = this.request;
    // An accepted request has a row to move to if the list shows one for that player; otherwise,
    // as after a refusal, it fades where it is.
    const row = this.listView.rowOf(apply?.id ?? '');
    const { y } = node;
    // The distance is measured in world coordinates and added to the node's own y. With y at 50,
    // the row at 300 and the request at 700, the target is 50 + 300 - 700 = -350.
    const end = row ? { y: y + row.toWorld().y - node.toWorld().y } : { opacity: 0 };
    if (row) tween(this.asking).to(FADING, { opacity: 0 }).start();
    tween(node)
      .to(row ? MOVING : FADING, end, 'cubicOut')
      .call(() => {
        // The same node serves the next request, so its place, opacity and colour are restored.
        // The flag must be cleared before showRequest, which would otherwise return immediately.
        Object.assign(node, { y, opacity: 255, active: false });
        this.asking.opacity = 255;
        row?.getComponent(FriendItem)?.jump();
        this.isLeaving = false;
        this.showRequest();
      })
      .start();
  }

  /** Rows are numbered from 1. */
  renderHandler(node: Node, index: number): void {
    // Row 1 shows friendDateSort[0]. If the id or its friend is gone, the row is left as it was.
    const friend = FriendModel.findFriend(FriendModel.friendDateSort[index - 1] ?? '');
    const row = node.getComponent(FriendItem);
    if (!friend || !row) return;
    row.setDate(friend);
    // Rows rendered after switchDelete has emitted its event learn the mode here.
    row.setDelBtn(this._isDele);
  }

  updateView(): void {
    const [here, all] = [FriendModel.getOnlineFriendNum(), FriendModel.getFriendNum()];
    this.num.text = gameUtil.getI18nString(langEnum.UI_FRIEND_COUNT_FMT, here, all);
    this.tip.active = all === 0;
    this.bar.active = all > 0;
    // The keys are player ids, which is what dismissRequest relies on to find a row.
    this.listView.showKeys(FriendModel.friendDateSort);
    this.updateGiveTimes();
  }

  updateGiveTimes(): void {
    const { giftsLeft } = FriendModel;
    this.times.text = gameUtil.getI18nString(langEnum.UI_LOVE_LEAVE_DESC, giftsLeft);
    // With a limit of 20 and 20 gifts given, giftsLeft is 0 and the button turns grey.
    EDataUtil.setSpriteFrame(this.giveNode, `ui/frame/button/${giftsLeft ? 'pink' : 'grey'}`);
  }

  /** Enters or leaves the mode for removing friends. */
  switchDelete(): void {
    this._isDele = !this._isDele;
    EventMgr.emit(this._isDele ? FriendEvent.UPDATE_Delete : FriendEvent.UPDATE_No_Delete);
    const key = this._isDele ? langEnum.UI_CANL_DEL_BTN : langEnum.UI_DEL_BTN;
    this.deleLabel.text = gameUtil.getI18nString(key);
  }

  addFriend(): void {
    uiManager.open(UIID.UIFriendAddView);
  }

  deleOffline(): void {
    uiManager.open(UIID.UINotify, {
      desc: gameUtil.getI18nString(langEnum.UI_DEL_NOT_ONLINE_TIPS),
      cancelCallback: () => {},
      confirmCallback: () => FriendController.send11418(),
    });
  }

  give(): void {
    FriendController.send11414();
  }
}

register({ FriendSelf });
