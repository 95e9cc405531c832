import { BaseController } from '../../../core/BaseController';
import { EventMgr } from '../../../core/EventMgr';
import { MessageEvent } from '../../../core/MessageEvent';
import { langEnum } from '../../../dataEnum/LangEnum';
import { protoLib } from '../../../proto/ProtoLib';
import {
  CS11400,
  CS11401,
  CS11402,
  CS11404,
  CS11405,
  CS11406,
  CS11407,
  CS11408,
  CS11409,
  CS11412,
  CS11413,
  CS11414,
  CS11415,
  CS11416,
  CS11418,
  type SC11400,
  type SC11401,
  type SC11402,
  type SC11403,
  type SC11405,
  type SC11406,
  type SC11407,
  type SC11408,
  type SC11409,
  type SC11410,
  type SC11411,
  type SC11412,
  type SC11413,
  type SC11415,
  type SC11417,
  type SC11418,
} from '../../../proto/ProtoMessages';
import { UIID } from '../../../ui/UIID';
import { uiManager } from '../../../ui/uiManager';
import { FriendEvent } from './FriendEvent';
import { FriendModel } from './FriendModel';

/** The code for a declined request, which may come long after it was sent. */
const DECLINED = 1236;

/** Exchanges friends with the server. */
class Controller extends BaseController {
  initListener(): void {
    protoLib.on(11400, this.onRecv11400, this);
    protoLib.on(11401, this.onRecv11401, this);
    protoLib.on(11402, this.onRecv11402, this);
    protoLib.on(11403, this.onRecv11403, this);
    protoLib.on(11404, this.onRecvResult, this);
    protoLib.on(11405, this.onRecv11405, this);
    protoLib.on(11406, this.onRecv11406, this);
    protoLib.on(11407, this.onRecv11407, this);
    protoLib.on(11408, this.onRecv11408, this);
    protoLib.on(11409, this.onRecv11409, this);
    protoLib.on(11410, this.onRecv11410, this);
    protoLib.on(11411, this.onRecv11411, this);
    protoLib.on(11412, this.onRecv11412, this);
    protoLib.on(11413, this.onRecv11413, this);
    protoLib.on(11414, this.onRecvResult, this);
    protoLib.on(11415, this.onRecv11415, this);
    protoLib.on(11416, this.onRecv11416, this);
    protoLib.on(11417, this.onRecv11417, this);
    protoLib.on(11418, this.onRecv11418, this);
  }

  /** Requests the friends. */
  send11400(): void {
    protoLib.ask(new CS11400());
  }

  /** Requests the open friend requests. */
  send11402(): void {
    protoLib.ask(new CS11402());
  }

  /** Turns off friend suggestions. */
  send11416(): void {
    protoLib.order(new CS11416());
  }

  /** Requests suggestions for friends. Each answer has others, so only a lost one is repeated. */
  send11401(): void {
    protoLib.insist(new CS11401());
  }

  /** Searches for a player. */
  send11404(id: string): void {
    protoLib.order(CS11404.of({ id }));
  }

  /** Sends a friend request. */
  send11405(id: string): void {
    FriendModel.note('发出好友申请:', id);
    protoLib.order(CS11405.of({ id }));
  }

  /** Sends requests to all suggested players. */
  send11406(): void {
    protoLib.order(new CS11406());
  }

  /** Answers a request; 1 accepts. Returns whether the answer has been sent. */
  send11407(id: string, is_agree: 0 | 1): boolean {
    FriendModel.isAgree = is_agree;
    return protoLib.order(CS11407.of({ is_agree, id }));
  }

  send11408(is_agree: 0 | 1): void {
    FriendModel.isAgree = is_agree;
    protoLib.order(CS11408.of({ is_agree }));
  }

  /** Ends a friendship. */
  send11409(id: string): void {
    protoLib.order(CS11409.of({ id }));
  }

  /** Gives hearts. */
  send11412(id: string): void {
    protoLib.order(CS11412.of({ id }));
  }

  /** Accepts the hearts from a friend. */
  send11413(id: string): void {
    protoLib.order(CS11413.of({ id }));
  }

  send11414(): void {
    protoLib.order(new CS11414());
  }

  /** Accepts all hearts, and returns some. */
  send11415(): void {
    protoLib.order(new CS11415());
  }

  /** Ends the friendship with everybody who has been away for long. */
  send11418(): void {
    protoLib.order(new CS11418());
  }

  private onRecv11400(message: SC11400): void {
    FriendModel.updataDate(message);
  }

  private onRecv11401(message: SC11401): void {
    FriendModel.updateRecommendList(message);
  }

  private onRecv11402(message: SC11402): void {
    FriendModel.updataFriendApply(message);
  }

  private onRecv11403({ friends }: SC11403): void {
    FriendModel.updataOneFriendInfo(friends);
  }

  private onRecv11416({ code }: { readonly code: number }): void {
    if (this.succeeded(code)) FriendModel.setRecommend(true);
  }

  /** The changes arrive in messages of their own. */
  private onRecvResult({ code }: { readonly code: number }): void {
    this.succeeded(code);
  }

  /** The player isn't told about a declined request; they can simply ask again. */
  private onRecv11405({ id, code }: SC11405): void {
    if (code === DECLINED) {
      FriendModel.endSelfApply(id);
      return;
    }
    if (!this.succeeded(code)) return;
    FriendModel.addSelfApply(id);
    EventMgr.emit(MessageEvent.MESSAGE_KEY, langEnum.UI_FRIEND_APPLY_SENT);
  }

  private onRecv11406({ code }: SC11406): void {
    if (this.succeeded(code)) FriendModel.updateRecommendList({ friends: [] });
  }

  private onRecv11407({ code, id }: SC11407): void {
    if (this.tellResult(code)) FriendModel.deleFriendApplyInfo(id);
    else EventMgr.emit(FriendEvent.FRIEND_RED_POINT_UPDATA);
  }

  private onRecv11408({ code }: SC11408): void {
    if (this.succeeded(code)) FriendModel.updataFriendApply({ applies: [] });
  }

  private onRecv11409({ code, id }: SC11409): void {
    if (!this.succeeded(code)) return;
    FriendModel.deleFriend(id);
    uiManager.close(UIID.UIPersonalInfo);
  }

  private onRecv11410({ apply }: SC11410): void {
    FriendModel.updateOneApplyFriendInfo(apply);
  }

  private onRecv11411(message: SC11411): void {
    FriendModel.updateFriendStatus(message);
  }

  private onRecv11412({ code }: SC11412): void {
    if (this.succeeded(code)) EventMgr.emit(FriendEvent.UPDATE_SEND_NUM);
  }

  private onRecv11413({ code }: SC11413): void {
    if (!this.succeeded(code)) FriendModel.checkIsDelLove();
  }

  private onRecv11415({ code }: SC11415): void {
    if (this.succeeded(code)) EventMgr.emit(MessageEvent.MESSAGE_KEY, langEnum.UI_GAIN_SUCCESS);
  }

  private onRecv11417(message: SC11417): void {
    FriendModel.updateItems(message);
  }

  private onRecv11418({ code, ids }: SC11418): void {
    if (this.succeeded(code)) for (const { id } of ids) FriendModel.deleFriend(id);
  }
}

export const FriendController = new Controller();
