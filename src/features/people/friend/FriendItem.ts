import { Button, Component, Label, register, tween } from '../../../../engine';
import { EventMgr } from '../../../core/EventMgr';
import { langEnum } from '../../../dataEnum/LangEnum';
import { MatchType } from '../../../proto/codes';
import { MessageEvent } from '../../../ui/MessageEvent';
import { UIUtil } from '../../../util/UIUtil';
import { PlayerCP } from '../../common/components/PlayerCP';
import { RedPoint } from '../../common/components/RedPoint';
import { ChatEvent } from '../chat/ChatEvent';
import { ChatModel } from '../chat/ChatModel';
import { RoomController } from '../chat/RoomController';
import { talkTo } from '../chat/talkTo';
import { FriendController } from './FriendController';
import { FRIEND_RECV } from './FriendEnum';
import { FriendEvent } from './FriendEvent';
import { type Friend, FriendModel } from './FriendModel';

/** Seconds in which a heart reaches a friend, and in which he jumps up. */
const FLIGHT = 0.4;
const JOY = 0.1;
/** The chat opens first, where the invitation then shows: it ends all earlier ones. */
const INVITE_SECONDS = 0.5;

/** A friend, and what one can do together. */
export class FriendItem extends Component {
  private readonly player = this.bind('player', PlayerCP);
  private readonly fightBtn = this.bind('fightBtn', Button);
  private readonly teamBtn = this.bind('teamBtn', Button);
  private readonly chatBtn = this.bind('chatBtn');
  private readonly loveBtn = this.bind('loveBtn');
  private readonly thanksBtn = this.bind('thanksBtn');
  private readonly given = this.bind('given');
  private readonly delBtn = this.bind('delBtn');
  private readonly online = this.bind('online');
  private readonly offline = this.bind('offline', Label);
  private readonly heart = this.bind('heart');
  private itemData: Friend | null = null;
  private hasHeart = false;
  /** Counts the friend's messages that wait to be read. */
  private redPoint: RedPoint | null = null;
  private isDele = false;

  override onLoad(): void {
    EventMgr.on(FriendEvent.UPDATE_Delete, () => this.setDelBtn(true), this);
    EventMgr.on(FriendEvent.UPDATE_No_Delete, () => this.setDelBtn(false), this);
    RedPoint.createByUrl1(this.chatBtn, [], null, (badge) => {
      this.redPoint = badge;
      this.countMessages();
    });
  }

  setDate(friend: Friend): void {
    const isGiven = this.itemData === friend && !this.hasHeart && friend.is_send > 0;
    this.itemData = friend;
    this.hasHeart = friend.is_send > 0;
    if (isGiven) this.flyHeart();
    const isOnline = friend.is_online > 0;
    this.player.show(friend);
    this.online.active = isOnline;
    this.offline.node.active = !isOnline;
    this.offline.text = FriendModel.getOffLineDesc(friend);
    for (const { node } of [this.fightBtn, this.teamBtn]) UIUtil.setGreys(node, !isOnline);
    this.showHearts();
    this.countMessages();
  }

  setDelBtn(isDele: boolean): void {
    this.isDele = isDele;
    this.delBtn.active = isDele;
    this.showHearts();
  }

  onFightBtn(): void {
    this.invite(MatchType.BATTLE_TYPE_ROOM_AGAINST);
  }

  onTeamBtn(): void {
    this.invite(MatchType.BATTLE_TYPE_COORDINATION);
  }

  onLoveBtn(): void {
    if (this.itemData) FriendController.send11412(this.itemData.id);
  }

  /** Takes what the friend gave, and gives something back. */
  onThanksBtn(): void {
    const { itemData: friend } = this;
    if (!friend) return;
    FriendController.send11413(friend.id);
    if (!friend.is_send) FriendController.send11412(friend.id);
  }

  onChatBtn(): void {
    if (this.itemData) talkTo(this.itemData);
  }

  onDelBtn(): void {
    if (this.itemData) FriendController.send11409(this.itemData.id);
  }

  /** The row may show somebody else by the time the chat is open. */
  private invite(type: MatchType): void {
    const { itemData: friend } = this;
    if (!friend?.is_online) {
      EventMgr.emit(MessageEvent.MESSAGE_KEY, langEnum.UI_FRIEND_NOT_ONLINE);
      return;
    }
    const invite = () => RoomController.send12104(friend.id, type);
    talkTo(friend, () => this.scheduleOnce(invite, INVITE_SECONDS));
  }

  /** To the friend's head, who is glad. */
  private flyHeart(): void {
    const { heart, loveBtn, player } = this;
    heart.active = true;
    heart.position = loveBtn.position;
    tween(heart)
      .to(FLIGHT, { position: player.node.position }, 'cubicOut')
      .call(() => {
        heart.active = false;
        tween(player.node).to(JOY, { scale: 1.12 }).to(JOY, { scale: 1 }).start();
      })
      .start();
  }

  private countMessages(): void {
    const { id = '' } = this.itemData ?? {};
    const events = [ChatEvent.UPDATE_PERSON_MSGS, ChatEvent.UPDATE_PERSON_RED_(id)];
    this.redPoint?.bindEvent(events, () => ChatModel.getPersonRedNum(id));
  }

  private showHearts(): void {
    const { is_recv, is_send } = this.itemData ?? {};
    const waits = is_recv === FRIEND_RECV.gain;
    this.thanksBtn.active = !this.isDele && waits;
    this.loveBtn.active = !this.isDele && !waits && !is_send;
    this.given.active = !this.isDele && !waits && !!is_send;
  }
}

register({ FriendItem });
