/*
 * Fills a window with one row per chest, in order of chest id. Opening it requests fresh statuses,
 * and the rows are redrawn from the model whenever a status event arrives.
 */
import { register } from '../../../../engine';
import { EventMgr } from '../../../core/EventMgr';
import { langEnum } from '../../../dataEnum/LangEnum';
import { BaseView } from '../../../ui/BaseView';
import { gameUtil } from '../../../util/gameUtil';
import { FossilBoxItemCP } from './FossilBoxItemCP';
import { FossilController } from './FossilController';
import { FossilEvent } from './FossilEvent';
import { FossilModel } from './FossilModel';

/** All evolution chests and their conditions. */
export class FossilGiftConditionView extends BaseView {
  private readonly collectedItems = this.bind('collectedItems');
  private readonly items: FossilBoxItemCP[] = [];

  override start(): void {
    this.setRootTitle(gameUtil.getI18nString(langEnum.UI_GENE_OPEN_TITLE));
    EventMgr.on(FossilEvent.FOSSIL_UPDATE_STATUS, this.updateView, this);
    // The reply makes the model emit the status event, which redraws the rows; until then the call
    // below shows what is already held.
    FossilController.send15902();
    this.updateView();
  }

  updateView(): void {
    for (const [i, chest] of FossilModel.getFossilStatusDate().entries()) {
      const item = this.items[i] ?? FossilBoxItemCP.create(this.collectedItems);
      this.items[i] = item;
      item.bindArgs(chest);
    }
  }
}

register({ FossilGiftConditionView });
