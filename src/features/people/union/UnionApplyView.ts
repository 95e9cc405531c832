/*
 * Lists the players waiting to join and lets the whole list be declined at once. The view sends no
 * request for the list: it draws what UnionModel holds on opening and again whenever an event
 * reports a change. Answers to single applicants are sent by the rows themselves.
 */
import { type Node, register } from '../../../../engine';
import { EventMgr } from '../../../core/EventMgr';
import { langEnum } from '../../../dataEnum/LangEnum';
import { BaseView } from '../../../ui/BaseView';
import { ListView2 } from '../../../ui/lists/ListView2';
import { gameUtil } from '../../../util/gameUtil';
import { UnionApplyItemCP } from './UnionApplyItemCP';
import { UnionController } from './UnionController';
import { UnionEvent } from './UnionEnum';
import { UnionModel } from './UnionModel';

/** Requests to join the player's union. */
export class UnionApplyView extends BaseView {
  private readonly listView = this.bind('listView', ListView2);
  private readonly tip = this.bind('tip');
  private readonly cancelNode = this.bind('cancelNode');

  override onOpen(): void {
    this.setRootTitle(gameUtil.getI18nString(langEnum.UI_UNION_APPLY_TITLE));
    this.root?.showLightBG(false);
    EventMgr.on(UnionEvent.ADD_UNION_APPLY, this.updateApply, this);
    EventMgr.on(UnionEvent.REMOVE_UNION_APPLY, this.updateApply, this);
    // After a lost connection, the whole list is sent again.
    EventMgr.on(UnionEvent.UNION_UPDATE, this.updateApply, this);
    this.updateApply();
  }

  /** Rows are numbered from 1. */
  renderHandler(node: Node, row: number): void {
    const applicant = UnionModel.getUnionApplys()[row - 1];
    if (applicant) node.getComponent(UnionApplyItemCP)?.setItem(applicant);
  }

  /** Declines all requests. */
  cancel(): void {
    // The view closes without waiting for a reply, so a refusal would not be seen here.
    UnionController.send15712(false);
    this.close();
  }

  private updateApply(): void {
    const ids = UnionModel.getUnionApplys().map(({ id }) => id);
    this.tip.active = ids.length === 0;
    this.cancelNode.active = ids.length > 0;
    // The list gets the applicants' ids instead of a bare count. Their order must match
    // getUnionApplys, since renderHandler finds its applicant by row number.
    this.listView.showKeys(ids);
  }
}

register({ UnionApplyView });
