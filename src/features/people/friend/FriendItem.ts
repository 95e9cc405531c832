import { Button, Component, clock, Label, register, tween } from '../../../../engine';
import { EventMgr } from '../../../core/EventMgr';
import { MessageEvent } from '../../../core/MessageEvent';
import { langEnum } from '../../../dataEnum/LangEnum';
import { MatchType } from '../../../proto/codes';
import { AssetVOCodeType } from '../../../proto/ProtoVO';
import { UIID } from '../../../ui/UIID';
import { uiManager } from '../../../ui/uiManager';
import { UIUtil } from '../../../util/UIUtil';
import { PlayerCP } from '../../common/components/PlayerCP';
import { RedPoint } from '../../common/components/RedPoint';
import { PushEvent } from '../../gains/push/PushEvent';
import { ChatEvent } from '../chat/ChatEvent';
import { ChatModel } from '../chat/ChatModel';
import { RoomController } from '../chat/RoomController';
import { talkTo } from '../chat/talkTo';
import { FriendController } from './FriendController';
import { FRIEND_RECV } from './FriendEnum';
import { FriendEvent } from './FriendEvent';
import { type Friend, FriendModel } from './FriendModel';

/** Seconds for a heart to reach a friend, and for the friend's jump. */
const FLIGHT = 0.4;
const JOY = 0.1;
/** The delay between hearts that are given together. */
const APART_MS = 60;
let freeAt = 0;
/** The chat has to open first: doing so ends earlier invitations, and the new one appears there. */
const INVITE_SECONDS = 0.5;
/** Seconds between two updates of how long the friend has been away. */
const MINUTE = 60;

/** A friend, with everything the player can do together with them. */
export class FriendItem extends Component {
  private readonly player = this.bind('player', PlayerCP);
  private readonly fightBtn = this.bind('fightBtn', Button);
  private readonly teamBtn = this.bind('teamBtn', Button);
  private readonly chatBtn = this.bind('chatBtn');
  private readonly loveBtn = this.bind('loveBtn');
  private readonly thanksBtn = this.bind('thanksBtn');
  /** Highlights the next heart to accept, and only that one. */
  private readonly light = this.bind('light');
  private readonly given = this.bind('given');
  private readonly delBtn = this.bind('delBtn');
  private readonly online = this.bind('online');
  private readonly offline = this.bind('offline', Label);
  private readonly heart = this.bind('heart');
  private itemData: Friend | null = null;
  /** Whether a heart was given today, and whether one from the friend is waiting. */
  private hasHeart = false;
  private waits = false;
  /** Counts the friend's unread messages. */
  private redPoint: RedPoint | null = null;
  private isDele = false;

  override onLoad(): void {
    EventMgr.on(FriendEvent.UPDATE_Delete, () => this.setDelBtn(true), this);
    EventMgr.on(FriendEvent.UPDATE_No_Delete, () => this.setDelBtn(false), this);
    EventMgr.on(FriendEvent.UPDATE_SEND_NUM, this.showHearts, this);
    this.schedule(this.showAbsence, MINUTE);
    RedPoint.createByUrl1(this.chatBtn, [], null, (badge) => {
      this.redPoint = badge;
      this.countMessages();
    });
  }

  setDate(friend: Friend): void {
    const isSame = this.itemData === friend;
    const isGiven = isSame && !this.hasHeart && friend.is_send > 0;
    const isTaken = isSame && this.waits && friend.is_recv === FRIEND_RECV.over;
    this.itemData = friend;
    this.hasHeart = friend.is_send > 0;
    this.waits = friend.is_recv === FRIEND_RECV.gain;
    if (isGiven) this.flyHeart();
    if (isTaken && this.node.live) {
      const { FRIEND_VALUE } = AssetVOCodeType;
      EventMgr.emit(PushEvent.FLIES_FROM, FRIEND_VALUE, [this.thanksBtn.toWorld()]);
    }
    const isOnline = friend.is_online > 0;
    this.player.show(friend);
    this.online.active = isOnline;
    this.offline.node.active = !isOnline;
    this.showAbsence();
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

  /** Accepts the friend's heart and returns one. */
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

  /** By the time the chat is open, the row may show another friend. */
  private invite(type: MatchType): void {
    const { itemData: friend } = this;
    if (!friend?.is_online) {
      EventMgr.emit(MessageEvent.MESSAGE_KEY, langEnum.UI_FRIEND_NOT_ONLINE);
      return;
    }
    // Players who have closed the chat by then don't want to wait for an answer.
    const invite = () => {
      if (uiManager.isOpen(UIID.UIChat)) RoomController.send12104(friend.id, type);
    };
    talkTo(friend, () => this.scheduleOnce(invite, INVITE_SECONDS));
  }

  /** A heart flies to the friend's head. */
  private flyHeart(): void {
    const { heart, loveBtn } = this;
    heart.active = true;
    heart.position = loveBtn.position;
    const wait = Math.max(freeAt - clock.now, 0);
    freeAt = clock.now + wait + APART_MS;
    tween(heart)
      .wait(wait / 1000)
      .to(FLIGHT, { position: this.player.node.position }, 'cubicOut')
      .call(() => {
        heart.active = false;
        this.jump();
      })
      .start();
  }

  /** The friend jumps for joy. */
  jump(): void {
    tween(this.player.node).to(JOY, { scale: 1.12 }).to(JOY, { scale: 1 }).start();
  }

  private readonly showAbsence = (): void => {
    if (this.itemData) this.offline.text = FriendModel.getOffLineDesc(this.itemData);
  };

  private countMessages(): void {
    const { id = '' } = this.itemData ?? {};
    const events = [ChatEvent.UPDATE_PERSON_MSGS, ChatEvent.UPDATE_PERSON_RED_(id)];
    this.redPoint?.bindEvent(events, () => ChatModel.getPersonRedNum(id));
  }

  private showHearts(): void {
    const { is_send } = this.itemData ?? {};
    const waits = this.waits && FriendModel.canTake;
    this.thanksBtn.active = !this.isDele && waits;
    this.light.active = this.thanksBtn.active && FriendModel.nextGift === this.itemData?.id;
    this.loveBtn.active = !this.isDele && !waits && !is_send;
    this.given.active = !this.isDele && !waits && !!is_send;
  }
}

register({ FriendItem });
