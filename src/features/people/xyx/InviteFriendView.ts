/*
 * Lists the invitation rewards, one row for each key of the table, and leaves the content of a row
 * to InviteFriendItem.
 */
import { type Node, register, VirtualList } from '../../../../engine';
import { BaseView } from '../../../ui/BaseView';
import { EDataUtil } from '../../../util/EDataUtil';
import { InviteFriendItem } from './InviteFriendItem';

/** The rewards for inviting friends. */
export class InviteFriendView extends BaseView {
  private readonly listView = this.bind('listView', VirtualList);
  private readonly keys = Object.keys(EDataUtil.getWXInviteEData() ?? {});

  override start(): void {
    this.listView.numItems = this.keys.length;
  }

  fillRow(node: Node, index: number): void {
    // The index is a position in keys; the item needs the numeric table key found there.
    node.getComponent(InviteFriendItem)?.updateArg(Number(this.keys[index]));
  }
}

register({ InviteFriendView });
