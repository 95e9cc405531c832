/*
 * Fills two virtual lists, one of collected plants and one of the rest, and writes the headings
 * with their counts. `updatePlants` writes the counts and calls `setListNums`, which fetches the
 * ids from `PlantModel`, orders them and passes their number to the lists. The render handlers
 * look up an id by index in the same arrays, so these must be replaced before the lists get their
 * numbers. Plant events and the sort switch run this path again.
 */
import { Component, Label, type Node, NodeEvent, register, ScrollView } from '../../../../engine';
import { EventMgr } from '../../../core/EventMgr';
import { langEnum } from '../../../dataEnum/LangEnum';
import type { ViewKey } from '../../../dataEnum/viewKeys';
import { ScreenRectEvent } from '../../../ui/lists/ScreenRectEvent';
import { VirtualListLayout } from '../../../ui/lists/VirtualListLayout';
import { gameUtil } from '../../../util/gameUtil';
import { NodeUtil } from '../../../util/NodeUtil';
import { PlantPanel } from './PlantEnum';
import { PlantEvent } from './PlantEvent';
import { PlantLockItemH5 } from './PlantLockItemH5';
import { PlantMainItemH5 } from './PlantMainItemH5';
import { PlantModel } from './PlantModel';

const count = (name: ViewKey, number: number) =>
  gameUtil.punctuate(`${gameUtil.getI18nString(name)}：${number}`);

/** All plants: those that the player owns, and those still to find. */
export class PlantMainLibray extends Component {
  private readonly libray = this.bind('libray', Label);
  private readonly head2 = this.bind('head2');
  private readonly libray2 = this.bind('libray2', Label);
  private readonly ground2 = this.bind('notCollectItems/ground');
  private readonly sortLabel = this.bind('sortNode/label', Label);
  private readonly collectList = this.bind('collectList', VirtualListLayout);
  private readonly notCollectList = this.bind('notCollectList', VirtualListLayout);
  /** Whether the lowest quality comes first. */
  private collectUp = false;
  private collected: readonly number[] = [];
  private notCollected: readonly number[] = [];

  override onLoad(): void {
    EventMgr.on(PlantEvent.UPDATE_PLANTS, this.updatePlants, this);
    EventMgr.on(PlantEvent.ACTIVE_PLANT, this.updatePlants, this);
  }

  override start(): void {
    const scrollView = NodeUtil.getCompentInParent(this.node, ScrollView);
    for (const list of [this.collectList, this.notCollectList]) {
      list.scrollView = scrollView;
      // The event reports only later changes, so `fitHolder` is also called directly below for the
      // size that the list already has.
      list.node.on(NodeEvent.SIZE_CHANGED, fitHolder);
      fitHolder(list.node);
    }
    EventMgr.on(PlantEvent.SELECT_PANEL, this._onMenuSelectHandler, this);
    // Changes made while another panel was shown haven't been laid out.
    EventMgr.on(ScreenRectEvent.SCREEN_RECT_VIEW_FORCE_UPDATE, this.layOut, this);
    // Comes after the loop so that both lists have their scroll view before they receive their
    // first numbers.
    this.updatePlants();
  }

  override onEnable(): void {
    this.layOut();
  }

  private layOut(): void {
    this.collectList.forceLayout();
    this.notCollectList.forceLayout();
  }

  /** Scrolling another panel doesn't affect the lists. */
  _onMenuSelectHandler(panel: PlantPanel): void {
    // For another panel this is false, which turns off the scroll handling of both lists until the
    // plant panel is selected again.
    const isActive = panel === PlantPanel.Plant;
    this.collectList.changeScrollEvent(isActive);
    this.notCollectList.changeScrollEvent(isActive);
  }

  renderCollectedHandler(cell: Node, index: number): void {
    const group = this.collected[index];
    // Each call passes a new object, which matters because the cell's `bindArgs` changes it: it
    // clears `click` and sets `direction`. An index past the end gives undefined and leaves the
    // cell alone.
    if (group) cell.getComponent(PlantMainItemH5)?.bindArgs({ group, click: true });
  }

  renderNotCollectedHandler(cell: Node, index: number): void {
    const bid = this.notCollected[index];
    if (bid) cell.getComponent(PlantLockItemH5)?.bindArgs({ bid, click: true });
  }

  updatePlants(): void {
    this.libray.text = count(langEnum.UI_PLANT_LIBRAY, PlantModel.num);
    // With 40 plants in the game and 12 owned, this heading shows 28.
    this.libray2.text = count(langEnum.UI_PLANT_LIBRAY2, PlantModel.count - PlantModel.num);
    this.setListNums(true);
  }

  switchSort(): void {
    this.collectUp = !this.collectUp;
    // Sorting changes the order but not the number: 12 plants remain 12. Without `true` the cells
    // could keep showing the old order.
    this.setListNums(true);
  }

  /** With `force`, refills the cells even if their number is unchanged. */
  setListNums(force = false): void {
    const { UI_PLANT_RARITY_DOWN, UI_PLANT_RARITY_UP } = langEnum;
    this.sortLabel.text = gameUtil.getI18nString(
      this.collectUp ? UI_PLANT_RARITY_DOWN : UI_PLANT_RARITY_UP,
    );
    // Both arrays are replaced before either `setNum` call, since rendering a cell reads from
    // them.
    this.collected = this.inOrder(PlantModel.getCollectGroups());
    this.notCollected = this.inOrder(PlantModel.getNotCollectPlants());
    this.collectList.setNum(this.collected.length, force);
    this.notCollectList.setNum(this.notCollected.length, force);
    // Once every plant is collected, the second heading and its background disappear.
    this.head2.active = this.ground2.active = this.notCollected.length > 0;
  }

  /** The model sorts by ascending quality. */
  private inOrder(plants: number[]): number[] {
    // `reverse` works in place, turning [3, 5, 9] into [9, 5, 3] in the very array it was given.
    // The model's getters must therefore return arrays that nothing else keeps, or each refresh
    // would flip the order again.
    return this.collectUp ? plants : plants.reverse();
  }
}

/** Resizes a list's holder to fit the list. */
function fitHolder({ parent, width, height }: Node): void {
  parent?.setSize(width, height);
}

register({ PlantMainLibray });
