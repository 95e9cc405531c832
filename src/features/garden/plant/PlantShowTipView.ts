import { Alignment, Label, Layout, type Node, register } from '../../../../engine';
import { BaseView } from '../../../ui/BaseView';
import { copyCell } from '../../../ui/copyCell';
import { pointAt } from '../../../ui/pointAt';
import { gameUtil } from '../../../util/gameUtil';
import { UIUtil } from '../../../util/UIUtil';
import { PlantItem } from './PlantItem';

interface PlantShowTipArgs {
  /** Objects with a `bid`, or lists starting with the plant's id. */
  readonly items?: readonly (readonly number[] | { readonly bid: number })[];
  /** The text key from a data table. */
  readonly title: string;
  /** What the bubble points at. */
  readonly node: Node;
}

declare module '../../../ui/UIID' {
  interface ViewArgs {
    [UIID.UIPlantShowTip]: PlantShowTipArgs;
  }
}

/** How many plants fit side by side; more of them form a grid. */
const ROW = 5;
const GRID_WIDTH = 595;
const CARD_SCALE = 0.85;

/** A speech bubble with plants, above something on the screen. A tap closes it. */
export class PlantShowTipView extends BaseView {
  private readonly win = this.bind('win');
  private readonly items = this.bind('items', Layout);
  private readonly item = this.bind('items/item');
  private readonly arrow = this.bind('arrow');
  private readonly titleLabel = this.bind('titleLabel', Label);
  private _arg: PlantShowTipArgs | null = null;

  override init(arg: PlantShowTipArgs): void {
    this._arg = arg;
  }

  override start(): void {
    this.node.onTouch('end', this.close, this);
    if (!this._arg?.items) this.close();
  }

  /** Fills the bubble before it begins to grow. */
  override onOpen(): void {
    const { items, title = '', node } = this._arg ?? {};
    if (!items || !node) return;
    this.arrange(items.length > ROW);
    for (const entry of items) this.addPlant('bid' in entry ? entry.bid : (entry[0] ?? 0));
    this.item.active = false;
    this.getComponent(Alignment)?.alignNow();
    this.recalcPos(title, node);
  }

  override getAnimaionNode(): Node {
    return this.win;
  }

  private arrange(isGrid: boolean): void {
    const { items } = this;
    items.type = isGrid ? 'grid' : 'row';
    items.spacingY = items.paddingTop = isGrid ? 5 : 0;
    items.paddingBottom = isGrid ? 10 : 0;
    if (isGrid) items.node.width = GRID_WIDTH;
    else items.node.height = this.item.height;
  }

  private addPlant(bid: number): void {
    const card = PlantItem.create(copyCell(this.item));
    card.node.z = -1;
    card.node.scale = CARD_SCALE;
    card.bindArgs({ bid }, false);
  }

  private recalcPos(title: string, target: Node): void {
    const { items, win, titleLabel } = this;
    UIUtil.doLayout(items);
    win.setSize(items.node.width + 30, items.node.height + 88);
    titleLabel.node.width = win.width - 26;
    titleLabel.text = gameUtil.getI18nConfigString(title) ?? '';
    UIUtil.updateAlignments(win);
    pointAt(target, win, this.arrow, true);
  }
}

register({ PlantShowTipView });
