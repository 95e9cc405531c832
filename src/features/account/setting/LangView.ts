/*
 * Lists the languages of the language table, one cell for each row, and leaves the choice itself
 * to LangItem. The cells are made when the view opens; without a table only the title is set.
 */
import { type Prefab, register } from '../../../../engine';
import { langEnum } from '../../../dataEnum/LangEnum';
import { BaseView } from '../../../ui/BaseView';
import { makeCell } from '../../../ui/makeCell';
import { EDataUtil } from '../../../util/EDataUtil';
import { gameUtil } from '../../../util/gameUtil';
import { LangItem } from './LangItem';

export class LangView extends BaseView {
  static override readonly stored: readonly string[] = ['langItem'];

  langItem: Prefab | null = null;
  private readonly content = this.bind('content');

  override onOpen(): void {
    this.setRootTitle(gameUtil.getI18nString(langEnum.UI_SETTING_LANG));
    for (const row of Object.values(EDataUtil.getLangEData() ?? {})) {
      makeCell(LangItem, this.langItem, this.content).setData(row);
    }
  }
}

register({ LangView });
