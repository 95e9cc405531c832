/*
 * Wraps a greyed PlantItem and adds the name and colour of its quality. Loading creates the inner
 * card and binding supplies the plant; each schedules a redraw, which does nothing until both have
 * happened.
 */
import { Component, Label, type Node, register } from '../../../../engine';
import { makeCell } from '../../../ui/makeCell';
import { EDataUtil } from '../../../util/EDataUtil';
import { gameUtil } from '../../../util/gameUtil';
import { type PlantCard, PlantItem } from './PlantItem';

const PREFAB = 'ui/prefabs/plant/PlantLockItem';

/** A plant that the player doesn't own yet, with its rarity. */
export class PlantLockItem extends Component {
  readonly itemNode = this.bind('itemNode');
  readonly desc = this.bind('desc', Label);
  item: PlantItem | null = null;
  args: PlantCard | null = null;

  /** The plant page loads the prefab. */
  static create(parent?: Node | null): PlantLockItem {
    return makeCell(PlantLockItem, PREFAB, parent);
  }

  override onLoad(): void {
    this.item = PlantItem.create(this.itemNode);
    this.item.setType(true);
    gameUtil.addLaterCallback(this.updateView, this);
  }

  bindArgs(args: PlantCard): void {
    // Written into the caller's object, so whoever reuses it later finds the plant still grey.
    args.grey = true;
    this.args = args;
    gameUtil.addLaterCallback(this.updateView, this);
  }

  /** A tap opens nothing. */
  click(): void {}

  private updateView(): void {
    const { item, args } = this;
    // Either half may be missing when the callback runs, because binding can come before loading.
    // The later of the two schedules another redraw.
    if (!item || !args?.bid) return;
    item.bindArgs(args);
    const quality = EDataUtil.getQualityEData(EDataUtil.getPlantEData(args.bid)?.quality ?? 0);
    if (!quality) return;
    this.desc.text = gameUtil.getI18nConfigString(quality.name) ?? '';
    this.desc.node.color = quality.color;
  }
}

register({ PlantLockItem });
