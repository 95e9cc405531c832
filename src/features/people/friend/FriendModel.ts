import { Config } from '../../../Config';
import { BaseModel } from '../../../core/BaseModel';
import { EventMgr } from '../../../core/EventMgr';
import { CliModIndex } from '../../../dataEnum/ModEDataEnum';
import type {
  Item,
  SC11400,
  SC11401,
  SC11402,
  SC11410,
  SC11411,
  SC11417,
} from '../../../proto/ProtoMessages';
import { EDataUtil } from '../../../util/EDataUtil';
import { ModModel } from '../../common/unlocks/ModModel';
import { ChatModel } from '../chat/ChatModel';
import { FRIEND_RECV, FRIEND_STATUS, type FriendPanel } from './FriendEnum';
import { FriendEvent } from './FriendEvent';
import { panels, subPanels } from './friendPanels';
import { offlineText } from './offlineText';

export type Friend = Item<SC11400, 'friends'>;
export type Applicant = SC11410['apply'];
export type Recommended = Item<SC11401, 'friends'>;

/** Online friends first, then by trophies. */
const byRank = (a: Friend, b: Friend) =>
  b.is_online - a.is_online || b.lev - a.lev || b.score - a.score;

/** The player's friends, their requests, and the hearts they exchange. */
class Model extends BaseModel {
  readonly panels = panels;
  readonly subPanels = subPanels;
  readonly mods = new Map<FriendPanel, CliModIndex>();
  /** The current panel. */
  panel: FriendPanel | null = null;
  /** By player id. */
  friendDate = new Map<string, Friend>();
  /** In display order. */
  friendDateSort: string[] = [];
  /** The friends whose gifts are waiting, newest first. */
  friendAwardSort: string[] = [];
  friendApply: Applicant[] = [];
  recommendList: Recommended[] = [];
  /** Friend suggestions are turned off. */
  closeRecommend = false;
  /** The players asked since the login. */
  readonly ardsend = new Set<string>();
  /** The number of gifts given today. */
  sendNum = 0;
  gainNum = 0;
  isAgree = 0;
  private isSort = false;
  private hasSeenGifts = false;
  private hasSeenApplicants = false;

  override ready(): void {
    for (const { panel, index } of panels) this.mods.set(panel, index);
  }

  clearData(): void {
    this.friendDate = new Map();
    this.friendDateSort = [];
    this.friendAwardSort = [];
    this.friendApply = [];
    this.recommendList = [];
    this.ardsend.clear();
    this.sendNum = this.gainNum = 0;
    this.isSort = this.closeRecommend = false;
    this.hasSeenGifts = this.hasSeenApplicants = false;
    this.panel = null;
  }

  updataDate({ close_recommend, friends, ...times }: SC11400): void {
    this.updateItems(times);
    this.isSort = true;
    this.closeRecommend = close_recommend === 0;
    this.friendDate = new Map(friends.map((friend) => [friend.id, friend]));
    this.friendDateSort = this.friendSort();
    this.updataFriendAward();
    EventMgr.emit(FriendEvent.UPDATE_FRIEND);
  }

  /** New friends, whose requests are then settled, and updated records. */
  updataOneFriendInfo(friends: readonly Friend[]): void {
    const asked = this.friendApply.length;
    for (const friend of friends) {
      this.friendDate.set(friend.id, friend);
      this.ardsend.delete(friend.id);
    }
    this.friendApply = this.friendApply.filter(({ id }) => !friends.some((one) => one.id === id));
    this.isSort = true;
    this.friendDateSort = this.friendSort();
    if (this.friendApply.length < asked) EventMgr.emit(FriendEvent.FRIEND_RED_POINT_UPDATA);
    EventMgr.emit(FriendEvent.UPDATE_FRIEND);
  }

  updateFriendStatus({ friends }: SC11411): void {
    for (const { id, kvs } of friends) if (this.friendDate.has(id)) this.setFriendStatus(id, kvs);
    this.friendDateSort = this.friendSort();
    EventMgr.emit(FriendEvent.UPDATE_FRIEND);
  }

  setFriendStatus(id: string, changes: readonly { key: number; val: number }[]): void {
    const friend = this.friendDate.get(id);
    if (!friend) return;
    for (const { key, val } of changes) {
      if (key === FRIEND_STATUS.LEV) friend.lev = val;
      else if (key === FRIEND_STATUS.SCORE) friend.score = val;
      else if (key === FRIEND_STATUS.LOGIN_TIME) friend.login_time = val;
      else if (key === FRIEND_STATUS.IS_SEND) friend.is_send = val;
      else if (key === FRIEND_STATUS.RECV_TIME) friend.recv_time = val;
      else if (key === FRIEND_STATUS.IS_RECV) this.updateFriendVal(id, val);
      else if (key === FRIEND_STATUS.IS_ONLINE) {
        this.isSort ||= friend.is_online !== val;
        friend.is_online = val;
      }
    }
  }

  updateFriendVal(id: string, state: FRIEND_RECV): void {
    const friend = this.friendDate.get(id);
    if (!friend || friend.is_recv === state) return;
    friend.is_recv = state;
    const others = this.friendAwardSort.filter((other) => other !== id);
    this.friendAwardSort = state === FRIEND_RECV.gain ? [id, ...others] : others;
    this.isClickLove = false;
  }

  updataFriendApply({ applies }: Pick<SC11402, 'applies'>): void {
    this.friendApply = applies;
    EventMgr.emit(FriendEvent.FRIEND_RED_POINT_UPDATA);
  }

  /** A repeated request by the same player isn't reported again. */
  updateOneApplyFriendInfo(apply: Applicant): void {
    const place = this.friendApply.findIndex(({ id }) => id === apply.id);
    if (place >= 0) {
      this.friendApply[place] = apply;
      return;
    }
    this.friendApply.push(apply);
    this.isClickAddFriend = false;
  }

  deleFriendApplyInfo(id: string): void {
    const place = this.friendApply.findIndex((apply) => apply.id === id);
    if (place < 0) return;
    this.friendApply.splice(place, 1);
    EventMgr.emit(FriendEvent.FRIEND_RED_POINT_UPDATA);
  }

  deleFriend(id: string): void {
    if (!this.friendDate.delete(id)) return;
    this.friendDateSort = this.friendDateSort.filter((other) => other !== id);
    this.friendAwardSort = this.friendAwardSort.filter((other) => other !== id);
    EventMgr.emit(FriendEvent.UPDATE_FRIEND);
  }

  /** A gift couldn't be accepted: rebuilds the list from what is known. */
  checkIsDelLove(): void {
    this.updataFriendAward();
    EventMgr.emit(FriendEvent.UPDATE_FRIEND_VAL);
  }

  updataFriendAward(): void {
    this.friendAwardSort = this.awardSort();
  }

  awardSort(): string[] {
    return [...this.friendDate.values()]
      .filter(({ is_recv }) => is_recv === FRIEND_RECV.gain)
      .sort((a, b) => b.recv_time - a.recv_time)
      .map(({ id }) => id);
  }

  updateRecommendList({ friends }: Pick<SC11401, 'friends'>): void {
    this.recommendList = friends;
    // A player who has declined can be asked again.
    for (const { id, is_apply } of friends) if (!is_apply) this.ardsend.delete(id);
    EventMgr.emit(FriendEvent.UPDATE_RECOMMEND);
  }

  setRecommend(isClosed: boolean): void {
    this.closeRecommend = isClosed;
    EventMgr.emit(FriendEvent.UPDATE_RECOMMEND);
  }

  updateItems({ send_times, recv_times }: Pick<SC11417, 'send_times' | 'recv_times'>): void {
    this.sendNum = send_times;
    this.gainNum = recv_times;
    EventMgr.emit(FriendEvent.UPDATE_SEND_NUM);
  }

  addSelfApply(id: string): void {
    this.ardsend.add(id);
    EventMgr.emit(FriendEvent.UPDATA_Send);
  }

  endSelfApply(id: string): void {
    this.ardsend.delete(id);
    const proposed = this.recommendList.find((other) => other.id === id);
    if (proposed) proposed.is_apply = 0;
    EventMgr.emit(FriendEvent.UPDATA_Send);
  }

  selfApplied(id: string): boolean {
    return this.ardsend.has(id);
  }

  findFriend(id: string): Friend | undefined {
    return this.friendDate.get(id);
  }

  checkHasFriend(id: string): boolean {
    return this.friendDate.has(id);
  }

  /** Whether a player can be sent a friend request. */
  canAsk(id: string | undefined): boolean {
    return !!id && ModModel.isOpen(CliModIndex.FRIEND) && !this.friendDate.has(id);
  }

  getFriendNum(): number {
    return this.friendDate.size;
  }

  getOnlineFriendNum(): number {
    return [...this.friendDate.values()].filter(({ is_online }) => is_online).length;
  }

  hasRealFriend(): boolean {
    return Config.IsWX;
  }

  getApplyNum(): number {
    return this.hasSeenApplicants ? 0 : this.friendApply.length;
  }

  /** Waiting gifts that can still be accepted today. */
  getGiftNum(): number {
    return this.hasSeenGifts || !this.canTake ? 0 : this.friendAwardSort.length;
  }

  /** Everything from friends that awaits the player: messages, requests and gifts. */
  getAllRedPoint(): number {
    return ChatModel.getRedNum() + this.getApplyNum() + this.getGiftNum();
  }

  /** The highest friend in the list with a waiting gift. */
  get nextGift(): string | undefined {
    return this.friendDateSort.find((id) => this.friendAwardSort.includes(id));
  }

  /** How many gifts can still be given today. */
  get giftsLeft(): number {
    return Math.max((EDataUtil.getFriendEData('send_max_times') ?? 0) - this.sendNum, 0);
  }

  /** The daily limit for accepting gifts is the same as for giving them. */
  get canTake(): boolean {
    return this.gainNum < (EDataUtil.getFriendEData('send_max_times') ?? 0);
  }

  get isClickLove(): boolean {
    return this.hasSeenGifts;
  }

  /** Whether the player has looked at the gifts since the last one arrived. */
  set isClickLove(seen: boolean) {
    this.hasSeenGifts = seen;
    EventMgr.emit(FriendEvent.UPDATE_FRIEND_VAL);
  }

  get isClickAddFriend(): boolean {
    return this.hasSeenApplicants;
  }

  /** The same for friend requests. */
  set isClickAddFriend(seen: boolean) {
    this.hasSeenApplicants = seen;
    EventMgr.emit(FriendEvent.FRIEND_RED_POINT_UPDATA);
  }

  /** Re-sorts only when friends are added or removed; otherwise rows would keep jumping around. */
  friendSort(): string[] {
    if (!this.isSort) return this.friendDateSort;
    this.isSort = false;
    return [...this.friendDate.values()].sort(byRank).map(({ id }) => id);
  }

  getOffLineDesc({ login_time }: Friend): string {
    return offlineText(login_time);
  }
}

export const FriendModel = new Model();
