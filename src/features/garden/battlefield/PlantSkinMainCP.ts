/*
 * Keeps two lists of cells, owned and not owned, in step with SkinModel, below a display of the
 * skin in use. A full update redraws that display and schedules both lists, a new skin moves one
 * cell between them, and a change of the skin in use swaps which owned cell is hidden. Taps go to
 * SkinController, and their outcome comes back through the model's events.
 */
import { Component, Label, type Node, NodeEvent, register, Sprite } from '../../../../engine';
import { EventMgr } from '../../../core/EventMgr';
import { loadSurely } from '../../../core/loadSurely';
import { langEnum } from '../../../dataEnum/LangEnum';
import { EDataUtil } from '../../../util/EDataUtil';
import { gameUtil } from '../../../util/gameUtil';
import { UIUtil } from '../../../util/UIUtil';
import { PlantEvent } from '../plant/PlantEvent';
import { PlantSkinItem } from './PlantSkinItem';
import { SkinController } from './SkinController';
import { SkinModel } from './SkinModel';
import { showSkinBonus } from './showSkinBonus';

/** The battlefields: the one in use, the others the player owns, and those still to get. */
export class PlantSkinMainCP extends Component {
  private readonly skinDesc = this.bind('skinDesc', Label);
  private readonly skinIcon = this.bind('skinIcon', Sprite);
  private readonly base = this.bind('base');
  private readonly librayNode = this.bind('librayNode');
  private readonly collectedItems = this.bind('collectedItems');
  private readonly notCollectItems = this.bind('notCollectItems');
  private m_id = 0;
  private items: PlantSkinItem[] = [];
  private items2: PlantSkinItem[] = [];

  override start(): void {
    // The listeners and lists wait for the prefab, because filling a list creates cells from it.
    loadSurely('ui/prefabs/plant/PlantSkinItem', this, () => this.begin());
  }

  private begin(): void {
    EventMgr.on(PlantEvent.UPDATE_SKINS, this.updateView, this);
    EventMgr.on(PlantEvent.SKIN_ACTIVE, this.addSkin, this);
    EventMgr.on(PlantEvent.SKIN_USED, this.useSkin, this);
    this.librayNode.on(NodeEvent.SIZE_CHANGED, this.resize, this);
    this.resize();
    // Usually known since the login.
    if (SkinModel.skinID) this.updateView();
    // Comes after the listeners are set: the answer makes SkinModel emit UPDATE_SKINS, which
    // redraws everything here.
    SkinController.send10504();
  }

  resize(): void {
    // Reaches down to the lower end of the list area: a height of 900 at y = -300 gives 1200.
    this.node.height = this.librayNode.height - this.librayNode.y;
  }

  updateView(): void {
    this.m_id = SkinModel.skinID;
    const skin = EDataUtil.getPlantSkinEData(this.m_id);
    if (skin) {
      EDataUtil.setPlantSkinSpriteFrame(this.skinIcon, skin.res_bid);
      showSkinBonus(this.base, skin.crit_dmg);
      const name = gameUtil.getI18nConfigString(skin.name) ?? '';
      this.skinDesc.text = gameUtil.getI18nString(langEnum.UI_PLANT_CUR_SKIN, name);
    }
    gameUtil.addLaterCallback(this.showOwned, this);
    gameUtil.addLaterCallback(this.showOthers, this);
  }

  /** The one in use comes first. */
  private showOwned(): void {
    const ids = SkinModel.getActiveSkins();
    this.items = this.fill(this.collectedItems, this.items, ids);
    for (const cell of this.items) cell.showTag(false);
    for (const [i, id] of ids.entries()) {
      const cell = this.items[i];
      // The skin in use keeps its hidden cell, so cells and ids still match by index.
      if (cell) cell.node.active = id !== SkinModel.skinID;
    }
    this.arrange(this.collectedItems);
  }

  private showOthers(): void {
    const ids = SkinModel.getNotCollecSkins();
    this.items2 = this.fill(this.notCollectItems, this.items2, ids);
    this.arrange(this.notCollectItems);
  }

  private fill(parent: Node, cells: readonly PlantSkinItem[], ids: readonly number[]) {
    // Spare cells are hidden and returned at the end for reuse: with 5 cells and 3 ids, the cells
    // 3 and 4 are switched off but kept.
    for (const cell of cells.slice(ids.length)) cell.node.active = false;
    const shown = ids.map((id, i) => {
      const cell = cells[i] ?? PlantSkinItem.create(parent);
      // Reused cells already have their handler. It must be set before init, which shows the use
      // button only if there is a callback.
      if (!cells[i]) cell.setClick((skin, item) => this.choose(skin, item));
      cell.node.active = true;
      cell.init(id);
      return cell;
    });
    return [...shown, ...cells.slice(ids.length)];
  }

  /** An empty list hides its heading, too. */
  private arrange(list: Node): void {
    const heading = list.parent?.child(`${list.name}Head`);
    // If the skin in use is the sole one owned, its cell is hidden, so the heading goes as well.
    if (heading) heading.active = list.children.some(({ active }) => active);
    UIUtil.doLayout(list);
  }

  private choose(id: number, cell: PlantSkinItem): void {
    // Ownership is checked at the tap, so a cell keeps the same handler after moving to the owned
    // list.
    if (!SkinModel.hasSkin(id)) {
      SkinController.skinBuy(id);
      return;
    }
    cell.showTag(false);
    SkinController.skinUse(id);
  }

  /** A skin was bought or won: its cell moves to the owned ones. */
  private addSkin(id: number): void {
    const cell = this.items2.find((item) => item.node.active && item.id === id);
    if (!cell) return;
    this.items2 = this.items2.filter((item) => item !== cell);
    this.collectedItems.addChild(cell.node);
    // SkinModel stores the skin before it emits the event, so this hides the price, shade and
    // lock.
    cell.updateView();
    this.items.push(cell);
    this.arrange(this.collectedItems);
    this.arrange(this.notCollectItems);
  }

  private useSkin(id: number): void {
    for (const cell of this.items) {
      // Here m_id is still the previous skin, although SkinModel.skinID has already changed. Going
      // from 3 to 5 shows cell 3 and hides cell 5; updateView then sets m_id to 5, so it must run
      // after the loop.
      if (cell.id === this.m_id) cell.node.active = true;
      if (cell.id === id) cell.node.active = false;
    }
    this.updateView();
  }
}

register({ PlantSkinMainCP });
