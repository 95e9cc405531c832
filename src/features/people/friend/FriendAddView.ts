/*
 * Lists suggested players and looks one up by id. Suggestions live in FriendModel: the view
 * requests them through FriendController, and UPDATE_RECOMMEND tells it to set the list's length
 * again, while the rows read their players from the same array. Suggestions already held are shown
 * on opening without a new request.
 */
import { EditBox, type Node, register } from '../../../../engine';
import { EventMgr } from '../../../core/EventMgr';
import { MessageEvent } from '../../../core/MessageEvent';
import { langEnum } from '../../../dataEnum/LangEnum';
import { BaseView } from '../../../ui/BaseView';
import { ListView2 } from '../../../ui/lists/ListView2';
import { gameUtil } from '../../../util/gameUtil';
import { isPlayerId } from '../../../util/int64';
import { FriendAddItem } from './FriendAddItem';
import { FriendController } from './FriendController';
import { FriendEvent } from './FriendEvent';
import { FriendModel } from './FriendModel';

/** Finds players who could become friends. */
export class FriendAddView extends BaseView {
  private readonly editBox = this.bind('editBox', EditBox);
  private readonly listView = this.bind('listView', ListView2);
  private readonly tip = this.bind('tip');

  override onOpen(): void {
    this.setRootTitle(gameUtil.getI18nString(langEnum.UI_INFO_ADD_FIREND));
    this.root?.showLightBG(false);
    EventMgr.on(FriendEvent.UPDATE_RECOMMEND, this.updateRecommend, this);
    // Suggestions that are turned off count as an answer too: the view then shows its tip and
    // requests nothing.
    if (FriendModel.recommendList.length > 0 || FriendModel.closeRecommend) this.updateRecommend();
    else FriendController.send11401();
  }

  /** Rows are numbered from 1. */
  renderHandler(node: Node, index: number): void {
    // Index 1 reads entry 0, and an index past the end leaves the row as it is.
    const who = FriendModel.recommendList[index - 1];
    if (who) node.getComponent(FriendAddItem)?.setDate(who);
  }

  updateRecommend(): void {
    // The switch outranks the list: with 5 suggestions held and closeRecommend set, the count is 0
    // and the tip appears.
    this.listView.count = FriendModel.closeRecommend ? 0 : FriendModel.recommendList.length;
    this.tip.active = this.listView.count === 0;
  }

  onRefresh(): void {
    FriendController.send11401();
  }

  onAllReg(): void {
    FriendController.send11406();
  }

  onFindBtn(): void {
    const id = this.editBox.text.trim();
    // Spaces around the id are already gone here; anything else that isn't an id brings up a hint
    // and sends nothing.
    if (isPlayerId(id)) FriendController.send11404(id);
    else EventMgr.emit(MessageEvent.MESSAGE_KEY, langEnum.UI_FRIEND_IMPORT_ID);
  }
}

register({ FriendAddView });
