/*
 * Fills one window in two ways: with the name and description of an item, or with a row of rewards
 * under a general title. `init` does all the work, from the texts to the final size, and `confirm`
 * merely closes the window.
 */
import { Label, register } from '../../../../engine';
import { langEnum } from '../../../dataEnum/LangEnum';
import type { Row } from '../../../dataEnum/tables';
import { BaseView } from '../../../ui/BaseView';
import { gameUtil } from '../../../util/gameUtil';
import { UIUtil } from '../../../util/UIUtil';
import { RewardRow } from './RewardRow';

interface ItemDescArgs {
  readonly item?: Row<'ItemEData', 'ItemEData'>;
  /** Shown instead of an item: pairs of id and count. */
  readonly arg?: readonly (readonly [id: number | string, count: number | string])[];
  readonly confirmText: string;
}

/** Of the rewards. */
const COLUMNS = 4;

declare module '../../../ui/UIID' {
  interface ViewArgs {
    [UIID.UIITEMDESC]: ItemDescArgs;
  }
}

/** Describes an item, or lists rewards. */
export class ItemDescView extends BaseView {
  private readonly desc = this.bind('desc', Label);
  private readonly confirmLabel = this.bind('confirmBtn/label', Label);
  private readonly layout = this.bind('layout', RewardRow);

  override init({ item, arg = [], confirmText }: ItemDescArgs): void {
    this.confirmLabel.text = confirmText;
    this.setRootTitle(
      item
        ? (gameUtil.getI18nConfigString(item.name) ?? '')
        : gameUtil.getI18nString(langEnum.UI_REWARD_INFO_TITLE),
    );
    // Exactly one of the two parts is visible. An item wins if `arg` is given as well.
    this.desc.node.active = !!item;
    this.layout.node.active = !item;
    if (item) this.desc.text = gameUtil.getI18nConfigString(item.desc ?? '') ?? '';
    else this.showRewards(arg);
    this.fit();
  }

  confirm(): void {
    this.close();
  }

  private showRewards(list: NonNullable<ItemDescArgs['arg']>): void {
    const [cell] = this.layout.show(list);
    // The first cell serves as the measure for the row, which is at most four cells wide. With
    // cells 100 wide, 3 rewards give 300 and 7 give 400. An empty list has no cell and gives 0.
    this.layout.node.width = Math.min(list.length, COLUMNS) * (cell?.node.width ?? 0);
  }

  private fit(): void {
    // The order matters: the label has to take its new size before the layouts can place things
    // around it, and the window is resized to the result.
    UIUtil.updateLabel(this.desc);
    UIUtil.doLayouts(this.node);
    this.root?.resize();
  }
}

register({ ItemDescView });
