import { Component, type Node, PageView, register, type Sprite } from '../../../../engine';
import type { ActionQueue } from '../../../ui/components/ActionQueue';
import { NodeUtil } from '../../../util/NodeUtil';
import { PlantModel } from './PlantModel';
import { PlantTipAttrItem } from './PlantTipAttrItem';
import { type Attribute, attributesOf, energyGainOf, gainOf, type Level } from './plantAttributes';

/** Two pages below a plant: its attributes, and what energy adds to them in battle. */
export class PlantTipPages extends Component {
  private readonly pageView = this.bind('pageView', PageView);
  private readonly attrsNode = this.bind('attrsNode');
  private readonly powerUpNode = this.bind('powerUpNode');
  private readonly pointNode = this.bind('pointNode');
  /** Rows are created once and reused for other plants. */
  private readonly attrs: PlantTipAttrItem[] = [];
  private readonly powerAttrArry: PlantTipAttrItem[] = [];
  private readonly points: Sprite[] = [];
  private page = -1;

  override start(): void {
    for (const _ of this.pageView.pages) {
      this.points.push(NodeUtil.createSprite(null, this.pointNode));
    }
    this.updatePoint();
  }

  /** The page changes before the scrolling has ended. */
  override update(): void {
    if (this.pageView.pageIndex !== this.page) this.updatePoint();
  }

  toFirstPage(): void {
    this.pageView.scrollToPage(0, 0);
    this.updatePoint();
  }

  /** Draws the rows one after the other, visible ones first. */
  show(row: Level, isEvolved: boolean, target: readonly Attribute[], frame: ActionQueue): void {
    const { attrs, attrsNode, powerAttrArry, powerUpNode } = this;
    const list = attributesOf(row, isEvolved);
    for (const [i, attribute] of list.entries()) {
      const gain = gainOf(attribute, target);
      frame.addAction(() => rowAt(attrs, i, attrsNode).updateAttr(attribute, of(attribute, gain)));
    }
    for (const [i, attribute] of list.entries()) {
      const gain = of(attribute, energyGainOf(row, attribute[0]));
      frame.addAction(() => rowAt(powerAttrArry, i, powerUpNode).updateAttr(attribute, gain, true));
    }
    for (const rows of [attrs, powerAttrArry]) {
      for (const surplus of rows.slice(list.length)) surplus.node.active = false;
    }
  }

  /** Only the current page is visible. */
  private updatePoint(): void {
    const { pages, pageIndex } = this.pageView;
    this.page = pageIndex;
    for (const [i, page] of pages.entries()) page.opacity = i === pageIndex ? 255 : 0;
    for (const [i, point] of this.points.entries()) {
      PlantModel.setSpriteFrame(point, i === pageIndex ? 'point2' : 'point1');
    }
  }
}

/** An attribute with this value, or null for 0. */
const of = ([code]: Attribute, value: number): Attribute | null => (value ? [code, value] : null);

function rowAt(rows: PlantTipAttrItem[], index: number, parent: Node): PlantTipAttrItem {
  const row = rows[index] ?? PlantTipAttrItem.create(parent);
  rows[index] = row;
  row.node.active = true;
  return row;
}

register({ PlantTipPages });
