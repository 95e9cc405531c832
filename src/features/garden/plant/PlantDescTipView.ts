import { Alignment, Label, type Node, register } from '../../../../engine';
import { BaseView } from '../../../ui/BaseView';
import { copyCell } from '../../../ui/copyCell';
import { pointAt } from '../../../ui/pointAt';
import { EDataUtil } from '../../../util/EDataUtil';
import { UIUtil } from '../../../util/UIUtil';
import { RoleModel } from '../../account/role/RoleModel';

declare module '../../../ui/UIID' {
  interface ViewArgs {
    /** `node` is what the bubble points at. */
    [UIID.UIPlantDescTipView]: { readonly node: Node };
  }
}

/** What the player's level gives to all plants, at this level and the next. A tap closes it. */
export class PlantDescTipView extends BaseView {
  private readonly win = this.bind('win');
  private readonly layout = this.bind('layout');
  private readonly labeItem = this.bind('labeItem');
  private readonly nextDesc = this.bind('nextDesc');
  private readonly arrow = this.bind('arrow');
  private target: Node | null = null;

  override init({ node }: { node: Node }): void {
    this.target = node;
  }

  override start(): void {
    this.node.onTouch('end', this.close, this);
    this.win.onTouch('end', this.close, this);
  }

  /** Fills the bubble before it begins to grow. */
  override onOpen(): void {
    this.addLines(EDataUtil.getRoleLevelEdata(RoleModel.lev ?? 1)?.c_attr);
    // Between the lines of the two levels.
    this.nextDesc.siblingIndex = this.layout.childCount - 1;
    this.addLines(RoleModel.getNexLevelData()?.c_attr);
    this.labeItem.active = false;
    UIUtil.doLayout(this.layout);
    this.win.height = this.layout.height;
    this.getComponent(Alignment)?.alignNow();
    pointAt(this.target, this.win, this.arrow);
  }

  override getAnimaionNode(): Node {
    return this.win;
  }

  private addLines(attributes: readonly (readonly [number, number])[] = []): void {
    for (const pair of attributes) {
      const [name, value] = EDataUtil.attr2Str(pair) ?? [];
      const label = copyCell(this.labeItem).getComponent(Label);
      if (label) label.text = `${name}: ${value}`;
    }
  }
}

register({ PlantDescTipView });
