/*
 * Fills two parallel lists of attribute rows for a plant and shows which page is in view. The
 * method show queues the drawing of each row in both lists, reusing rows from earlier plants.
 * Separately, update watches the page index and has the points and page opacities redrawn when it
 * changes.
 */
import { Component, type Node, PageView, register, type Sprite } from '../../../engine';
import type { Row } from '../../dataEnum/tables';
import type { ActionQueue } from '../../ui/components/ActionQueue';
import { NodeUtil } from '../../util/NodeUtil';
import { PlantModel } from './PlantModel';
import { PlantTipAttrItem } from './PlantTipAttrItem';
import { type Attribute, attributesOf, energyGainOf, gainOf } from './plantAttributes';

type Level = Row<'PlantSubEData', 'PlantEData'>;

/** Two pages below a plant: its attributes, and what energy adds to them in battle. */
export class PlantTipPages extends Component {
  private readonly pageView = this.bind('pageView', PageView);
  private readonly attrsNode = this.bind('attrsNode');
  private readonly powerUpNode = this.bind('powerUpNode');
  private readonly pointNode = this.bind('pointNode');
  /** Rows are made once and shown again for other plants. */
  private readonly attrs: PlantTipAttrItem[] = [];
  private readonly powerAttrArry: PlantTipAttrItem[] = [];
  private readonly points: Sprite[] = [];
  /**
   * No page has this index, so update sees a difference until updatePoint has stored a real one.
   */
  private page = -1;

  override start(): void {
    // One point per page that exists now. The sprites have no picture until updatePoint gives them
    // one.
    for (const _ of this.pageView.pages) {
      const point = NodeUtil.createSprite(null, this.pointNode);
      this.points.push(point);
    }
    this.updatePoint();
  }

  /** Turning begins before the page rests. */
  override update(): void {
    if (this.pageView.pageIndex !== this.page) this.updatePoint();
  }

  toFirstPage(): void {
    this.pageView.scrollToPage(0, 0);
    this.updatePoint();
  }

  /** Draws the rows one after the other. */
  show(row: Level, isEvolved: boolean, target: readonly Attribute[], frame: ActionQueue): void {
    const list = attributesOf(row, isEvolved);
    for (const [i, attribute] of list.entries()) {
      const [code] = attribute;
      const gain = gainOf(attribute, target);
      const energy = energyGainOf(row, code);
      frame.addAction(() => this.showRow(this.attrs, this.attrsNode, i, attribute, gain));
      frame.addAction(() => {
        this.showRow(this.powerAttrArry, this.powerUpNode, i, attribute, energy, true);
      });
    }
    // Rows beyond the new list are hidden, not destroyed. If the last plant had 5 attributes and
    // this one has 3, rows 3 and 4 disappear in both lists, while rows 0 to 2 are overwritten by
    // the queued actions.
    for (const surplus of [this.attrs, this.powerAttrArry].flatMap((rows) =>
      rows.slice(list.length),
    ))
      surplus.node.active = false;
  }

  private showRow(
    rows: PlantTipAttrItem[],
    parent: Node,
    index: number,
    attribute: Attribute,
    gain: number,
    power = false,
  ): void {
    // A row is made the first time its index is needed, then kept at that index. It must be
    // switched on again below, because a shorter list may have hidden it.
    const row = rows[index] ?? PlantTipAttrItem.create(parent);
    rows[index] = row;
    row.node.active = true;
    // A gain of 0 is passed as null, otherwise as a pair of attribute code and gain.
    row.updateAttr(attribute, gain ? [attribute[0], gain] : null, power);
  }

  /** Only the present page can be seen. */
  private updatePoint(): void {
    const { pages, pageIndex } = this.pageView;
    this.page = pageIndex;
    for (const [i, page] of pages.entries()) page.opacity = i === pageIndex ? 255 : 0;
    for (const [i, point] of this.points.entries()) {
      PlantModel.setSpriteFrame(point, i === pageIndex ? 'point2' : 'point1');
    }
  }
}

register({ PlantTipPages });
