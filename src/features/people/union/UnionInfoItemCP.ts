/*
 * Draws one row of the member list, with the player, their post and online state, and buttons for
 * managing them or asking for friendship. setItem stores the member and draws everything, and
 * later events redraw only the post or the friendship from that stored member. The buttons act on
 * it as well, so they do nothing before the first setItem.
 */
import { Component, Label, type Node, register } from '../../../../engine';
import { EventMgr } from '../../../core/EventMgr';
import { langEnum } from '../../../dataEnum/LangEnum';
import type { ViewKey } from '../../../dataEnum/viewKeys';
import { makeCell } from '../../../ui/makeCell';
import { UIID } from '../../../ui/UIID';
import { uiManager } from '../../../ui/uiManager';
import { gameUtil } from '../../../util/gameUtil';
import { RoleModel } from '../../account/role/RoleModel';
import { PlayerCP } from '../../common/components/PlayerCP';
import { FriendController } from '../friend/FriendController';
import { FriendEvent } from '../friend/FriendEvent';
import { FriendModel } from '../friend/FriendModel';
import { UNION_PERMISSION_KICK, UnionEvent, UnionMember } from './UnionEnum';
import { type Member, UnionModel } from './UnionModel';

const text = (key: ViewKey) => gameUtil.getI18nString(key);

/** A member of the player's union. */
export class UnionInfoItemCP extends Component {
  private readonly player = this.bind('player', PlayerCP);
  private readonly optionNode = this.bind('optionNode');
  private readonly friendNode = this.bind('friendNode');
  private readonly here = this.bind('here');
  private readonly onlineLab = this.bind('onlineLab', Label);
  private readonly desc2 = this.bind('desc2', Label);
  /**
   * Null until setItem is called. Events can arrive earlier, so the methods that read it check for
   * that.
   */
  private _data: Member | null = null;

  static create(parent?: Node | null): UnionInfoItemCP {
    return makeCell(UnionInfoItemCP, 'ui/prefabs/union/UnionInfoItem', parent);
  }

  override start(): void {
    EventMgr.on(UnionEvent.MEMBER_POST_UPDATE, this.updatePost, this);
    // The player's own post matters to every row, because it decides whom they may manage.
    EventMgr.on(UnionEvent.POST_UPDATE, this.updatePost, this);
    EventMgr.on(FriendEvent.UPDATA_Send, this.showFriendship, this);
    EventMgr.on(FriendEvent.UPDATE_FRIEND, this.showFriendship, this);
  }

  setItem(member: Member): void {
    this._data = member;
    // The member's list value is handed on as face_id; the other fields keep their names.
    this.player.show({ ...member, face_id: member.list });
    this.showFriendship();
    this.here.active = member.is_online > 0;
    this.onlineLab.text = text(this.here.active ? langEnum.UI_ONLINE : langEnum.UI_OFFLINE);
    this.updatePost();
  }

  options(): void {
    if (!this._data) return;
    const { id, pos: post } = this._data;
    uiManager.open(UIID.UIUnionOption, { node: this.optionNode, id, post });
  }

  addFriend(): void {
    const { id } = this._data ?? {};
    if (!id) return;
    uiManager.open(UIID.UINotify, {
      desc: text(langEnum.UI_IS_ADD_FRIEND),
      cancelText: text(langEnum.UI_CANCEL),
      // The id was read before the question was shown, so the request goes to the right player
      // even if the row has been given another member since.
      confirmCallback: () => FriendController.send11405(id),
    });
  }

  /** A player can't be asked again before they have answered. */
  private showFriendship(): void {
    const { id } = this._data ?? {};
    const isStranger = !!id && !FriendModel.checkHasFriend(id) && !FriendModel.selfApplied(id);
    // Hides the button in the player's own row. A row without a member has no id and hides it too.
    this.friendNode.active = isStranger && id !== RoleModel.id;
  }

  private updatePost(): void {
    if (!this._data) return;
    const { pos } = this._data;
    // The post must be strictly higher: a vice chairman (1) gets the options for a member (0), but
    // not for another vice chairman or the chairman (2). This also rules out the player's own row.
    const isHigher = (UnionModel.union?.pos ?? 0) > pos;
    this.optionNode.active = isHigher && UnionModel.may(UNION_PERMISSION_KICK);
    const post = UnionMember[pos];
    // A post that UnionMember doesn't list leaves the label empty.
    this.desc2.text = post ? text(post.desc) : '';
  }
}

register({ UnionInfoItemCP });
