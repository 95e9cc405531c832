/*
 * Builds a tab for each entry of FriendModel.subPanels and opens the friends' list first. Choosing
 * the gifts or the requests also marks them as seen in FriendModel, which brings their red-point
 * counts to 0.
 */
import { register } from '../../../../engine';
import { EventMgr } from '../../../core/EventMgr';
import { CliModIndex } from '../../../dataEnum/ModEDataEnum';
import { FriendEvent } from './FriendEvent';
import { FriendModel } from './FriendModel';
import { FriendTabs } from './FriendTabs';

/** Friends, their gifts, and friend requests. */
export class FriendMain extends FriendTabs<CliModIndex> {
  protected readonly place = this.bind('panels');

  override start(): void {
    for (const config of FriendModel.subPanels) this.addTab({ key: config.index, ...config });
    this.switchPanel(CliModIndex.FRIEND_SELF);
  }

  override switchPanel(mod: CliModIndex): boolean {
    // A refused switch must neither mark anything as seen nor announce a selection.
    if (!super.switchPanel(mod)) return false;
    if (mod === CliModIndex.FRIEND_GIFT) FriendModel.isClickLove = true;
    if (mod === CliModIndex.FRIEND_APPLY) FriendModel.isClickAddFriend = true;
    EventMgr.emit(FriendEvent.SELECT_SUBPANEL, mod);
    return true;
  }
}

register({ FriendMain });
