/*
 * Picks the records of the player and of somebody else from a battle, offers a friend request to
 * the other one, and lists ways to get stronger if the player's own record is a loss. The ways
 * come from a config table and are filtered by where the player can go now. Cells are kept between
 * calls and filled again.
 */
import { Component, register } from '../../../../engine';
import { assetsMgr } from '../../../fight';
import { UIID } from '../../../ui/UIID';
import { UITouchListener } from '../../../ui/UITouchListener';
import { EDataUtil } from '../../../util/EDataUtil';
import { RoleModel } from '../../account/role/RoleModel';
import { JumpModel } from '../../main/jump/JumpModel';
import { parseJump } from '../../main/jump/parseJump';
import { GiftModel } from '../../market/gift/GiftModel';
import { FriendController } from '../../people/friend/FriendController';
import { FriendModel } from '../../people/friend/FriendModel';
import type { EndRole } from './EndRole';
import { StrengThenItemCP } from './StrengThenItemCP';

/** After a defeat: the ways to get stronger. */
export class StrengThenPanel extends Component {
  private readonly strengThenContent = this.bind('strengThenContent');
  private readonly addFriendBtn = this.bind('addFriendBtn');
  /**
   * Indexed by the row's position in the table, so a row that has never been offered leaves a
   * hole.
   */
  private readonly itemList: StrengThenItemCP[] = [];
  /** Null in battles fought alone. */
  oterEndRole: EndRole | null = null;

  override start(): void {
    UITouchListener.get(this.addFriendBtn).on('end', this.addFriend, this);
  }

  /** Without a record, uses those of the battle that has just ended. */
  info(record?: EndRole): void {
    const roles = assetsMgr.endRolesData ?? [];
    const own = record ?? roles.find(({ role_id }) => role_id === RoleModel.id);
    this.oterEndRole = record
      ? null
      : (roles.findLast(({ role_id }) => role_id !== RoleModel.id) ?? null);
    // With a record passed in, the button keeps its state, and addFriend sends nothing because
    // there is no other role.
    if (!record) this.addFriendBtn.active = FriendModel.canAsk(this.oterEndRole?.role_id);
    // Only exactly 0 counts as a loss: a missing record shows no ways.
    if (own?.is_win === 0) this.showWays();
  }

  addFriend(): void {
    if (this.oterEndRole) FriendController.send11405(this.oterEndRole.role_id);
  }

  private showWays(): void {
    const rows = Object.values(EDataUtil.getStrengThenEdata() ?? {});
    for (const [slot, row] of rows.entries()) {
      const leads = JumpModel.canJump(row.uiId) && !isPaidFor(row.uiId);
      const item = this.itemList[slot];
      // This comes before the skip, so that a cell from an earlier call disappears when its row no
      // longer leads anywhere.
      if (item) item.node.active = leads;
      if (!leads) continue;
      this.itemList[slot] ??= StrengThenItemCP.create(this.strengThenContent);
      this.itemList[slot]?.initInfo(row);
    }
  }
}

/** Whether the first payment's gifts are no longer on offer. */
function isPaidFor(jump: number): boolean {
  // Only a jump to UIGift can be ruled out here; for another view the result is false whatever
  // GiftModel says.
  const view = parseJump(EDataUtil.getJumpEData(jump)?.args ?? '')?.uiid;
  return view === UIID.UIGift && GiftModel.isRecharge();
}

register({ StrengThenPanel });
