import { Component, Label, type Node, register, stopTweens, tween } from '../../../../engine';
import { EventMgr } from '../../../core/EventMgr';
import { langEnum } from '../../../dataEnum/LangEnum';
import { copyCell } from '../../../ui/copyCell';
import { UIID } from '../../../ui/UIID';
import { UITouchListener } from '../../../ui/UITouchListener';
import { uiManager } from '../../../ui/uiManager';
import { EDataUtil } from '../../../util/EDataUtil';
import { gameUtil } from '../../../util/gameUtil';
import { UIUtil } from '../../../util/UIUtil';
import { PlantController } from './PlantController';
import { type PlantDrop, PlantEvent } from './PlantEvent';
import { PlantExpItem } from './PlantExpItem';
import { PlantModel } from './PlantModel';

/** Seconds between the cards' appearances. */
const STEP = 0.05;
const CARD_SCALE = 0.8;
const PANEL_SLIDE = 0.3;

/** The decks: a tab for each, and the cards of the current one. */
export class PlantMainDeck extends Component {
  private readonly group = this.bind('groups/group');
  private readonly items = this.bind('items');
  private readonly attrBtn = this.bind('attrBtn');
  private readonly attrNum = this.bind('attrBtn/attrNum', Label);
  /** The node on each deck's tab that shows while the deck is chosen. */
  private readonly marks = new Map<number, Node>();
  /** By slot. Surplus cards are kept for a longer deck. */
  private readonly plants: PlantExpItem[] = [];
  private _group: Node | null = null;
  /** The deck that the slots show. */
  private deck = 0;

  override onLoad(): void {
    EventMgr.on(PlantEvent.UPDATE_GROUP_ID, this.selectGroup, this);
    EventMgr.on(PlantEvent.PLANT_USE_END, this.onReplaceCheck, this);
    EventMgr.on(PlantEvent.UPDATE_GROUP, this.updateGroup, this);
    EventMgr.on(PlantEvent.UPDATE_ATTR, this.updateAttr, this);
    EventMgr.on(PlantEvent.PLANT_USE, () => this.showAttr(false), this);
    this.group.active = false;
    this.initDeck();
  }

  override start(): void {
    this.showAttr(true);
    this.updateAttr();
  }

  /** Creates the tabs, one per frame, and then requests the decks. */
  initDeck(lazy = true, deck = 1): void {
    if (deck > (EDataUtil.getPlantStaticEData('group_num') ?? 0)) {
      PlantController.send10500();
      EventMgr.on(PlantEvent.UPDATE_PLANTS, this.updatePlants, this);
      return;
    }
    const tab = copyCell(this.group);
    const mark = tab.child('checkmark');
    UIUtil.setText(tab, deck);
    UITouchListener.get(tab).on('end', () => PlantController.switchGroup(deck), this);
    if (mark) {
      mark.active = false;
      this.marks.set(deck, mark);
    }
    if (deck === PlantModel.groupID) this.selectGroup(deck);
    if (lazy) gameUtil.addLaterCallback(this.initDeck, this, lazy, deck + 1);
    else this.initDeck(lazy, deck + 1);
  }

  selectGroup(deck: number, lazy = true): void {
    if (this._group) this._group.active = false;
    this._group = this.marks.get(deck) ?? null;
    if (this._group) this._group.active = true;
    this.updateGroup(deck, lazy);
  }

  /** Fills the slots from `slot` on, all at once or one per frame. */
  updateGroup(deck: number, lazy = false, slot = 0): void {
    if (slot === 0) this.deck = deck;
    // Another deck was chosen while this one was being filled in.
    else if (deck !== this.deck) return;
    const groups = PlantModel.getGroups(deck) ?? [];
    const group = groups[slot];
    if (group === undefined) {
      for (const card of this.plants.slice(groups.length)) card.node.active = false;
      return;
    }
    const card = this.plants[slot] ?? PlantExpItem.create(this.items);
    this.plants[slot] = card;
    // Cards that stay in their slot aren't animated.
    const isNew = !card.node.active || card.args?.group !== group;
    card.node.active = true;
    card.bindArgs({ group, click: true });
    if (isNew) {
      stopTweens(card.node);
      card.node.opacity = 0;
      this.appear(card.node, slot * STEP);
    }
    if (lazy) gameUtil.addLaterCallback(this.updateGroup, this, deck, lazy, slot + 1);
    else this.updateGroup(deck, lazy, slot + 1);
  }

  /** Replays the appearance of the cards. */
  updateAnim(): void {
    for (const [slot, { node }] of this.plants.entries()) {
      stopTweens(node);
      this.appear(node, PANEL_SLIDE + slot * STEP);
    }
  }

  updateAttr(): void {
    this.attrNum.text = gameUtil.getI18nString(langEnum.UI_PLANT_EXP_LEVEL);
  }

  showAttrDesc(): void {
    uiManager.open(UIID.UIPlantDescTipView, { node: this.attrBtn });
  }

  /** Puts the plant into the slot where it was dropped. A drop anywhere else is ignored. */
  onReplaceCheck({ args, node, wp }: PlantDrop): void {
    this.showAttr(true);
    const slot = node ? this.slotBelow(node) : wp ? this.slotAt(wp) : -1;
    if (slot >= 0 && args.group) PlantController.plantBattle(Number(args.group), slot);
  }

  /** The button for the bonuses is next to that for the gems, and shows and hides with it. */
  private showAttr(shown: boolean): void {
    this.attrBtn.active = shown && uiManager.canOpen(UIID.UIPlantDescTipView);
  }

  /** After a lost connection the same deck arrives again: its cards stay. */
  private updatePlants(): void {
    const { groupID } = PlantModel;
    const shown = this.plants.filter(({ node }) => node.active);
    const isSame =
      String(shown.map(({ args }) => args?.group)) === String(PlantModel.getGroups(groupID));
    if (groupID !== this.deck || !isSame) this.selectGroup(groupID);
    else for (const card of shown) card.bindArgs({ group: card.args?.group, click: true });
  }

  private appear(node: Node, delay: number): void {
    tween(node)
      .wait(delay)
      .set({ scale: 1.2 })
      .to(0.2, { scale: CARD_SCALE, opacity: 255 })
      .start();
  }

  private slotAt(point: { x: number; y: number }): number {
    return this.plants.findIndex(({ node }) => node.active && UIUtil.pointInNode(point, node));
  }

  /** The nearest slot that the card touches. */
  private slotBelow(card: Node): number {
    const middle = card.toWorld();
    let [found, least] = [-1, Number.POSITIVE_INFINITY];
    for (const [slot, { node }] of this.plants.entries()) {
      if (!node.active || !UIUtil.nodeCross(node, card)) continue;
      const distance = node.toWorld().sub(middle).length();
      if (distance < least) [found, least] = [slot, distance];
    }
    return found;
  }
}

register({ PlantMainDeck });
