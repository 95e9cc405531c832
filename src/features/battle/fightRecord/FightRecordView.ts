/*
 * Lists past battles, or shows a notice when there are none. `init` has to run before `onOpen`,
 * which reads the stored records and starts the chain of calls that adds the rows.
 */
import { type Prefab, register } from '../../../../engine';
import { langEnum } from '../../../dataEnum/LangEnum';
import type { Item, SC10900 } from '../../../proto/ProtoMessages';
import { BaseView } from '../../../ui/BaseView';
import { makeCell } from '../../../ui/makeCell';
import { gameUtil } from '../../../util/gameUtil';
import { FightRecordItem } from './FightRecordItem';

export type FightRecord = Item<SC10900, 'role'>;

declare module '../../../ui/UIID' {
  interface ViewArgs {
    [UIID.UIFightRecord]: readonly FightRecord[];
  }
}

/** The player's latest battles. */
export class FightRecordView extends BaseView {
  static override readonly stored: readonly string[] = ['itemPre'];

  itemPre: Prefab | null = null;
  private readonly list = this.bind('scrollView/content');
  private readonly empty = this.bind('empty');
  private dateArr: readonly FightRecord[] = [];

  override init(records: readonly FightRecord[]): void {
    // A copy, because rows are still being added over later frames: if the caller changed its
    // array meanwhile, the indices would no longer fit.
    this.dateArr = [...records];
  }

  override onOpen(): void {
    this.setRootTitle(gameUtil.getI18nString(langEnum.UI_FIGHT_RECORD));
    this.empty.active = this.dateArr.length === 0;
    this.updateView();
  }

  /** Adds one row per frame, because each has a deck of cards. */
  updateView(index = 0): void {
    const record = this.dateArr[index];
    // Running past the end stops the chain. Three records take four calls, with index 0 to 3, and
    // the last adds nothing; an empty list ends at once.
    if (!record) return;
    makeCell(FightRecordItem, this.itemPre, this.list).updateView(record);
    gameUtil.addLaterCallback(this.updateView, this, index + 1);
  }
}

register({ FightRecordView });
