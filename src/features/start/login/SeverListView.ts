/*
 * Fills a list with one row per server. The record arrives through init and is kept until start
 * builds the rows from it, so init has to run first; without a record the list stays empty.
 */
import { type Prefab, register } from '../../../../engine';
import { langEnum } from '../../../dataEnum/LangEnum';
import { BaseView } from '../../../ui/BaseView';
import { makeCell } from '../../../ui/makeCell';
import { gameUtil } from '../../../util/gameUtil';
import { SeverItem } from './SeverItem';

type Servers = Readonly<Record<string, { name: string }>>;

declare module '../../../ui/UIID' {
  interface ViewArgs {
    [UIID.UISever]: Servers | undefined;
  }
}

/** Lists the given game servers. */
export class SeverListView extends BaseView {
  static override readonly stored: readonly string[] = ['severItem'];

  severItem: Prefab | null = null;
  private readonly content = this.bind('content');
  private viewDate: Servers = {};

  override init(servers: Servers | undefined): void {
    this.viewDate = servers ?? {};
  }

  override onOpen(): void {
    this.setRootTitle(gameUtil.getI18nString(langEnum.UI_SETTING_SEVER));
  }

  override start(): void {
    this.setSever();
  }

  setSever(): void {
    // Integer-like keys are visited in ascending order, whatever order they were added in: keys
    // "10" and "2" give 2, then 10.
    for (const server of Object.values(this.viewDate)) {
      makeCell(SeverItem, this.severItem, this.content).setDate(server);
    }
  }
}

register({ SeverListView });
