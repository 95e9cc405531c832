/*
 * Fills a window with one cell for each entry of the shop's stock list. Cells follow the order of
 * the list's keys, and without a list only the title appears.
 */
import { register } from '../../../../engine';
import { langEnum } from '../../../dataEnum/LangEnum';
import { BaseView } from '../../../ui/BaseView';
import { EDataUtil } from '../../../util/EDataUtil';
import { gameUtil } from '../../../util/gameUtil';
import { LimitCheckItemCP } from './LimitCheckItemCP';

/** Everything that the daily shop can hold. */
export class LimitCheckView extends BaseView {
  private readonly content = this.bind('content');

  override onOpen(): void {
    this.setRootTitle(gameUtil.getI18nString(langEnum.UI_SHOP_CHECK_TITLE));
    for (const id of Object.keys(EDataUtil.getShopCheckEData() ?? {})) {
      LimitCheckItemCP.create(this.content).updateArgs(id);
    }
  }
}

register({ LimitCheckView });
