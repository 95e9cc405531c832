/*
 * Lists the union applications held in UnionModel. Opening subscribes to the two events that
 * report a changed list and then requests it; each event runs updateList, which sets the row
 * count, and renderHandler fills the rows from the same list.
 */
import { type Node, register } from '../../../../engine';
import { EventMgr } from '../../../core/EventMgr';
import { langEnum } from '../../../dataEnum/LangEnum';
import { BaseView } from '../../../ui/BaseView';
import { ListView2 } from '../../../ui/lists/ListView2';
import { gameUtil } from '../../../util/gameUtil';
import { UnionController } from './UnionController';
import { UnionEvent } from './UnionEnum';
import { UnionItemCP } from './UnionItemCP';
import { UnionModel } from './UnionModel';

/** The unions that the player has asked to join. */
export class UnionApplySelfView extends BaseView {
  private readonly listView = this.bind('listView', ListView2);
  private readonly tip = this.bind('tip');

  override onOpen(): void {
    this.setRootTitle(gameUtil.getI18nString(langEnum.UI_UNION_APPLY_SELF));
    this.root?.showLightBG(false);
    EventMgr.on(UnionEvent.APPLY_LIST_UPDATE, this.updateList, this);
    EventMgr.on(UnionEvent.REMOVE_APPLY, this.updateList, this);
    // Opening draws nothing by itself: the first fill waits for one of the events above.
    UnionController.send15701();
  }

  /** Rows are numbered from 1. */
  renderHandler(node: Node, row: number): void {
    // Row 1 is applyList[0]. A row beyond the end of the list is left as it is.
    const union = UnionModel.applyList[row - 1];
    if (union) node.getComponent(UnionItemCP)?.setItem(union, false);
  }

  private updateList(): void {
    const { length } = UnionModel.applyList;
    this.tip.active = length === 0;
    this.listView.count = length;
  }
}

register({ UnionApplySelfView });
