/*
 * Keeps what the player knows of unions in one shared instance: the lists, the requests, their own
 * union and its members, buildings and dungeon. Methods that take new data store it first and emit
 * an event afterwards, so that listeners read the new state. Messages are kept by reference and
 * patched in place by later updates. The queries derive rights, goals and badge numbers from that
 * state, and `getRPNum` adds up what is waiting for the player.
 */
import { BaseModel } from '../../../core/BaseModel';
import { EventMgr } from '../../../core/EventMgr';
import { ChatChannel } from '../../../dataEnum/ChatEnum';
import { ShopType } from '../../../dataEnum/ShopEnum';
import type {
  Item,
  SC15710,
  SC15713,
  SC15714,
  SC15715,
  SC15717,
  SC15718,
  SC15720,
  SC15722,
  SC15723,
  SC15725,
  SC15726,
} from '../../../proto/ProtoMessages';
import { EDataUtil } from '../../../util/EDataUtil';
import { RoleModel } from '../../account/role/RoleModel';
import { UnionDungeonEvent, UnionDungRank } from '../../events/unionDungeon/UnionDungeonEvent';
import { ShopModel } from '../../market/shop/ShopModel';
import { ChatModel } from '../chat/ChatModel';
import {
  UNION_PERMISSION_AUDIT,
  UnionBuildType,
  UnionEvent,
  UnionMember,
  type UnionTargetType,
} from './UnionEnum';

/** A union as lists show it. */
export type UnionEntry = Item<SC15715, 'list'>;
export type UnionApplicant = Item<SC15720, 'applies'>;
export type Member = Item<SC15713, 'members'>;
export type Building = Item<SC15723, 'build_list'>;

/** Online members first, then by trophies. */
const byRank = (a: Member, b: Member) => b.is_online - a.is_online || b.score - a.score;

/** The unions that the player knows, and the state of their own. */
class Model extends BaseModel {
  /** Unions to join. */
  unionList: readonly UnionEntry[] = [];
  /** The unions that the player has asked to join. */
  applyList: UnionEntry[] = [];
  /** The player's own union. Without one, its `guild` has no id. */
  union: SC15710 | null = null;
  /** The union's members, in display order. */
  unionInfo: SC15713 | null = null;
  nuionBuild: SC15723 | null = null;
  /** Has the id 0 if the player has no union. */
  unionDungeon: SC15725 | null = null;
  unionDungRankP: SC15726 | null = null;

  /**
   * Unlike `exitUnion`, this emits nothing and leaves the chat messages alone.
   */
  clearData(): void {
    this.unionList = [];
    this.applyList = [];
    this.union = this.unionInfo = this.nuionBuild = null;
    this.unionDungeon = this.unionDungRankP = null;
  }

  initUnionList(list: readonly UnionEntry[]): void {
    this.unionList = list;
    EventMgr.emit(UnionEvent.UNION_LIST_UPDATE);
  }

  initApplyList(list: UnionEntry[]): void {
    // The array is kept, not copied, and `addApplyList` later pushes into it, so the caller must
    // not go on using it as its own.
    this.applyList = list;
    EventMgr.emit(UnionEvent.APPLY_LIST_UPDATE);
  }

  addApplyList(list: readonly UnionEntry[]): void {
    this.applyList.push(...list);
    EventMgr.emit(UnionEvent.ADD_APPLY_LIST);
  }

  /**
   * Emits once for each union that was really listed: with requests to 3 and 5, `[5, 9]` emits for
   * 5 alone.
   */
  removeApply(unions: readonly number[]): void {
    for (const union of unions) {
      if (!this.hasApply(union)) continue;
      this.applyList = this.applyList.filter(({ id }) => id !== union);
      EventMgr.emit(UnionEvent.REMOVE_APPLY, union);
    }
  }

  /**
   * The first message counts as a change of union too, because a missing id differs from any
   * number. Members received before it are dropped.
   */
  initUnion(message: SC15710): void {
    // The members of the last union are strangers now.
    if (message.guild.id !== this.union?.guild.id) this.forgetMembers();
    // Must come after the comparison, which needs the id of the previous union.
    this.union = message;
    EventMgr.emit(UnionEvent.UNION_UPDATE);
  }

  exitUnion(): void {
    // A second call finds no union and emits nothing.
    if (!this.union) return;
    this.union = null;
    this.forgetMembers();
    EventMgr.emit(UnionEvent.UNION_CHANGE);
  }

  /** Forgets the members and their messages. */
  private forgetMembers(): void {
    this.unionInfo = null;
    ChatModel.clearMsgs(ChatChannel.Union);
  }

  initUnionInfo(message: SC15713): void {
    // Sorts the message's own array. `getMemberByIdx` relies on this order, and `removeMember`
    // keeps it.
    message.members.sort(byRank);
    this.unionInfo = message;
    EventMgr.emit(UnionEvent.UNION_INFO_UPDATE);
  }

  updateNum({ cur_num, max_num, score }: SC15722): void {
    const union = this.getUnion();
    if (union) Object.assign(union, { cur_num, max_num });
    // The score goes to the member list's message alone; the guild gets just the two counts.
    if (this.unionInfo) Object.assign(this.unionInfo, { cur_num, max_num, score });
    EventMgr.emit(UnionEvent.UNION_NUM_UPDATE);
  }

  /**
   * The player's own post is kept twice: in `union.pos`, from which `may` derives their rights,
   * and in their entry among the members. A change of it can therefore emit both events, while
   * another member's change emits only the second.
   */
  updatePost(id: string, pos: number): void {
    if (id === RoleModel.id && this.union) {
      this.union.pos = pos;
      EventMgr.emit(UnionEvent.POST_UPDATE);
    }
    const member = this.getMemberByID(id);
    if (!member) return;
    member.pos = pos;
    EventMgr.emit(UnionEvent.MEMBER_POST_UPDATE, id);
  }

  removeMember(id: string): void {
    const { unionInfo } = this;
    if (!unionInfo || !this.getMemberByID(id)) return;
    // Puts a new array in place of the old one, so a reference to `members` taken earlier still
    // holds the removed member.
    unionInfo.members = unionInfo.members.filter((member) => member.id !== id);
    EventMgr.emit(UnionEvent.REMOVE_MEMBER, id);
  }

  targetReach(id: number): void {
    if (!this.union) return;
    // From here on `targetTaked` is true for this id, so `targetCanTake` is false.
    this.union.self_target_status.push(id);
    EventMgr.emit(UnionEvent.TARGET_REACH, id);
  }

  modifyInfo({ icon, desc, is_audit, lev_limit }: SC15714): void {
    const union = this.getUnion();
    if (!union) return;
    Object.assign(union, { icon, desc, is_audit, lev_limit });
    EventMgr.emit(UnionEvent.UNION_INFO_MODIFY);
  }

  addUnionApply(applies: readonly UnionApplicant[]): void {
    const union = this.getUnion();
    if (!union) return;
    union.applies.push(...applies);
    EventMgr.emit(UnionEvent.ADD_UNION_APPLY);
  }

  removeUnionApply(ids: readonly { readonly id: string }[]): void {
    const union = this.getUnion();
    for (const { id } of ids) {
      // The request is looked up afresh for each id, so an id that occurs twice emits only once.
      if (!union || !this.getUnionApply(id)) continue;
      union.applies = union.applies.filter((apply) => apply.id !== id);
      EventMgr.emit(UnionEvent.REMOVE_UNION_APPLY, id);
    }
  }

  clearUnionApply(): void {
    const union = this.getUnion();
    if (union) union.applies = [];
    EventMgr.emit(UnionEvent.CLEAR_UNION_APPLY);
  }

  updateDonate({ donate_id, donate_cur }: SC15717): void {
    const union = this.getUnion();
    if (!union) return;
    Object.assign(union, { donate_id, donate_cur });
    EventMgr.emit(UnionEvent.DONATE_UPDATE);
  }

  updateTarget({ target }: SC15718): void {
    const targets = this.getUnion()?.target;
    if (!targets) return;
    for (const news of target) {
      // A goal that is already known only gets its new value; one of a new type is added as it
      // came. Listeners get one event for each goal in the message.
      const known = targets.find(({ type }) => type === news.type);
      if (known) known.cur = news.cur;
      else targets.push(news);
      EventMgr.emit(UnionEvent.TARGET_UPDATE, news.type);
    }
  }

  updateUnionBuild(message: SC15723): void {
    this.nuionBuild = message;
    EventMgr.emit(UnionEvent.UNION_BUILD_UPDATE);
  }

  /** The battle of this week's dungeon; null for a player without one. */
  getNowUnionDungId(): number | null {
    // Uses `||` instead of `??` because the id 0 must become null as well.
    return this.unionDungeon?.id || null;
  }

  updateUnionDungeon(message: SC15725): void {
    this.unionDungeon = message;
    EventMgr.emit(UnionDungeonEvent.UNION_DUNGEON_UPDATE);
  }

  updateUnionDungRankP(message: SC15726): void {
    this.unionDungRankP = message;
    EventMgr.emit(UnionDungeonEvent.UNION_DUNGEON_RANK_UPDATE, UnionDungRank.Person);
  }

  get inUnion(): boolean {
    // `getUnion` doesn't make the second test: it can return a guild with the id 0 while this is
    // false.
    return !!this.union && this.union.guild.id !== 0;
  }

  getUnion(): SC15710['guild'] | null {
    return this.union?.guild ?? null;
  }

  /** Whether the player's post gives them a permission. */
  may(permission: number): boolean {
    // Permissions are bits: a post with 6 (binary 110) passes for 2 and for 4, but not for 1. If
    // several bits are asked for at once, one match is enough.
    const post = this.union && UnionMember[this.union.pos];
    return !!post && this.inUnion && (post.permission & permission) !== 0;
  }

  getUnionApplys(): readonly UnionApplicant[] {
    return this.getUnion()?.applies ?? [];
  }

  getUnionApply(player: string): UnionApplicant | undefined {
    return this.getUnionApplys().find(({ id }) => id === player);
  }

  /** Whether the player has asked to join that union. */
  hasApply(union: number): boolean {
    return this.applyList.some(({ id }) => id === union);
  }

  getMemberByID(player: string): Member | undefined {
    return this.unionInfo?.members.find(({ id }) => id === player);
  }

  /** Counts from 0, in display order. */
  getMemberByIdx(index: number): Member | undefined {
    return this.unionInfo?.members[index];
  }

  /** How many requests the player has yet to answer. */
  getUnionApplyNum(): number {
    // Without the right to answer requests the result is 0 even if some are known, so they don't
    // raise the badge.
    return this.may(UNION_PERMISSION_AUDIT) ? this.getUnionApplys().length : 0;
  }

  /** The steps of a goal, lowest first. */
  getTargetList(type: UnionTargetType) {
    // The sorting works on the new array from `filter`, so the table itself keeps its order. The
    // threshold of a step is the second number of its first target; a step without one counts as
    // 0.
    return Object.values(EDataUtil.getUnionTargetEData() ?? {})
      .filter((step) => step.type === type)
      .sort((a, b) => (a.target[0]?.[1] ?? 0) - (b.target[0]?.[1] ?? 0));
  }

  getTargetValue(type: number): number {
    // A goal with no entry in the guild counts as not begun.
    return this.getUnion()?.target.find((target) => target.type === type)?.cur ?? 0;
  }

  targetTaked(id: number): boolean {
    return this.union?.self_target_status.includes(id) ?? false;
  }

  targetCanTake(id: number): boolean {
    const step = EDataUtil.getUnionTargetEData(id);
    if (!step || !this.inUnion || this.targetTaked(id)) return false;
    // Reaching the threshold is enough: for a step at 50, a value of 50 passes and 49 doesn't.
    return this.getTargetValue(step.type) >= (step.target[0]?.[1] ?? 0);
  }

  /** Whether the player could build this right away. Players aren't called if it costs gold. */
  canBuild({ id, times }: Building): boolean {
    const kind = EDataUtil.getUnionBuildEData(id);
    // `times` is compared with the limit of this kind: with a limit of 2, a building with 1 can be
    // built again, and one with 2 can't.
    if (!kind || times >= kind.times) return false;
    if (id === UnionBuildType.General) return true;
    // For a cost of 3, having exactly 3 hammers is enough. A kind that is neither general nor
    // super gives false.
    return id === UnionBuildType.Super && RoleModel.asset.hammer >= (kind.cost[0]?.[1] ?? 0);
  }

  getBuildRedPoint(): 0 | 1 {
    // However many buildings are possible, they add just 1 to the badge; before the first building
    // message they add 0.
    return this.nuionBuild?.build_list.some((building) => this.canBuild(building)) ? 1 : 0;
  }

  /** Everything in the union that is waiting for the player. */
  getRPNum(): number {
    // The parts below may hold data although the player has no union, so this is tested first. For
    // 3 requests that the player may answer, new goods in the shop and a possible building, the
    // sum is 3 + 1 + 1 = 5.
    if (!this.inUnion) return 0;
    const hasNewGoods = ShopModel.getShopNew(ShopType.Union) ? 1 : 0;
    return this.getUnionApplyNum() + hasNewGoods + this.getBuildRedPoint();
  }
}

export const UnionModel = new Model();
