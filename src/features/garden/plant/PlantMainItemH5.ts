/*
 * Draws one collected plant in a recycled list cell by stacking a card, a bar part, a text part
 * and an optional glint in `CellLayers`. `bindArgs` stores the arguments, subscribes to plant
 * updates and calls `updateView`, which creates the parts when they are first needed and refills
 * them afterwards. An update for the cell's own group redraws it, until the list takes the cell
 * out and `rest` drops the subscription.
 */
import { Component, instantiate, type Node, type Prefab, register } from '../../../../engine';
import { Config } from '../../../Config';
import { EventMgr } from '../../../core/EventMgr';
import { ListLayout } from '../../../ui/lists/ListLayout';
import { makeCell } from '../../../ui/makeCell';
import { UIID } from '../../../ui/UIID';
import { UITouchListener } from '../../../ui/UITouchListener';
import { uiManager } from '../../../ui/uiManager';
import { CellLayers } from './CellLayers';
import { progressOf } from './LevelProgress';
import { largeCard } from './largeCard';
import { PlantEvent } from './PlantEvent';
import { type PlantCard, PlantItem } from './PlantItem';
import { PlantMainItemMidH5 } from './PlantMainItemMidH5';
import { PlantMainItemTopH5 } from './PlantMainItemTopH5';

/** An owned plant in the library. The cell itself is only the background for its parts. */
export class PlantMainItemH5 extends Component {
  static override readonly stored: readonly string[] = ['midPrefab', 'topPrefab', 'animPrefab'];

  midPrefab: Prefab | null = null;
  topPrefab: Prefab | null = null;
  /** Glints while the plant can level up. */
  animPrefab: Prefab | null = null;
  private readonly lit = this.bind('lit');
  private readonly layers = new CellLayers(this.node);
  private card: PlantItem | null = null;
  private mid: PlantMainItemMidH5 | null = null;
  private top: PlantMainItemTopH5 | null = null;
  private flash: Node | null = null;
  private args: PlantCard | null = null;

  bindArgs(args: PlantCard): void {
    this.args = args;
    const touch = UITouchListener.get(this.node);
    // Read before the flag is cleared below. A recycled cell may still carry the listener of its
    // previous plant, so a card without `click` has to remove it.
    if (args.click) touch.on('end', this.click, this, true);
    else touch.off('end');
    // The card leaves touches to the cell, and the plant's window can page through the others.
    args.click = false;
    args.direction = true;
    // Has to be renewed at each binding, because `rest` removes it when the cell goes back to the
    // pool.
    EventMgr.on(PlantEvent.UPDATE_PLANT, this.updatePlant, this);
    this.node.on(ListLayout.EventType.REMOVE_FROM_PARENT, this.rest, this);
    this.updateView();
  }

  updateView(): void {
    const { args, layers } = this;
    if (!args) return;
    this.card ??= PlantItem.create();
    this.card.node.scale = largeCard.scale;
    this.card.setType(true);
    layers.put('plant', this.card.node, largeCard.up);
    this.card.bindArgs(args, false);
    // The library list passes a `group` but no `bid`, so a `bid` found here was written to this
    // shared object after that. Keep the card's `bindArgs` above this line.
    const progress = progressOf(args.bid ?? 0);
    if (!progress) return;
    this.mid ??= makeCell(PlantMainItemMidH5, this.midPrefab);
    this.top ??= makeCell(PlantMainItemTopH5, this.topPrefab);
    layers.put('mid', this.mid.node);
    layers.put('label', this.top.node);
    this.mid.bindArgs(args, progress);
    this.top.bindArgs(progress);
    this.lit.active = progress.isReady;
    // With `IsXYX` set the glint stays off even for a plant that is ready; `lit` still marks it.
    this.showFlash(progress.isReady && !Config.IsXYX);
  }

  click(): void {
    if (this.args) uiManager.open(UIID.UIPlantTip, this.args);
  }

  override onDestroy(): void {
    this.layers.destroy();
  }

  private showFlash(shown: boolean): void {
    if (!shown) {
      // Only the layer is given up. `flash` keeps the node, so the next plant that is ready reuses
      // it instead of instantiating the prefab again.
      this.layers.take('anim');
      return;
    }
    if (!this.animPrefab) return;
    this.flash ??= instantiate(this.animPrefab);
    this.layers.put('anim', this.flash, largeCard.up);
  }

  private updatePlant(group: number): void {
    // Before the first binding `Number(undefined)` is NaN, which equals no group, so the event is
    // ignored.
    if (group === Number(this.args?.group)) this.updateView();
  }

  /** The cell is in the list's pool. */
  private rest(): void {
    EventMgr.off(PlantEvent.UPDATE_PLANT, this.updatePlant, this);
  }
}

register({ PlantMainItemH5 });
