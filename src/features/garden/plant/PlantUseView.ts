/*
 * Shows a popup over one plant card, with buttons that depend on whether the plant can be upgraded
 * and is in the deck. `bindArgs` stores the card, fills the popup and then ties its position to
 * the anchor. The info and upgrade buttons both open the plant's window, where the upgrade itself
 * is requested. Every way out ends in `close`, which destroys the node, so an instance isn't
 * reused after that.
 */
import { Component, Label, type Node, register, Sprite } from '../../../../engine';
import { FollowNode } from '../../../ui/components/FollowNode';
import { UIID } from '../../../ui/UIID';
import { UITouchListener } from '../../../ui/UITouchListener';
import { uiManager } from '../../../ui/uiManager';
import { EDataUtil } from '../../../util/EDataUtil';
import { gameUtil } from '../../../util/gameUtil';
import { UIUtil } from '../../../util/UIUtil';
import { PlantController } from './PlantController';
import { PlantExpItem } from './PlantExpItem';
import type { PlantCard } from './PlantItem';
import { PlantModel } from './PlantModel';

/**
 * The middle of the upper edge, as fractions of width and height; used for both nodes, it makes
 * their tops meet.
 */
const TOP = { x: 0.5, y: 1 };

/**
 * Covers a plant's card and offers the possible actions. The owner creates it from the prefab,
 * places it above the card and binds both.
 */
export class PlantUseView extends Component {
  private readonly mask = this.bind('mask');
  private readonly win = this.bind('win');
  private readonly itemNode = this.bind('win/itemNode');
  private readonly infoNode = this.bind('win/buttons/infoNode');
  private readonly upgradeNode = this.bind('win/buttons/upgradeNode');
  private readonly assetNum = this.bind('upgradeNode/price/num', Label);
  private readonly assetIcon = this.bind('upgradeNode/price/icon', Sprite);
  private readonly useNode = this.bind('win/buttons/useNode');
  private item: PlantExpItem | null = null;
  private args: PlantCard = {};

  override start(): void {
    this.mask.onTouch('end', this.close, this);
    UITouchListener.get(this.infoNode).on('end', this.openTip, this);
    UITouchListener.get(this.upgradeNode).on('end', this.openTip, this);
    UITouchListener.get(this.useNode).on('end', this.use, this);
  }

  /** The popup follows the card, even while its list scrolls. */
  bindArgs(args: PlantCard, anchor: Node): void {
    this.args = args;
    this.updateView();
    const { win } = this;
    UIUtil.setPosRelativeBase(win, TOP, anchor, TOP);
    const place = win.parent ? UIUtil.localToLocal(anchor, { x: 0, y: 0 }, win.parent) : win;
    // The offset is measured after the popup has been placed, with both points in the coordinates
    // of its parent. A popup at (120, 300) over an anchor at (100, 250) keeps an offset of (20,
    // 50). Without a parent the offset is 0.
    FollowNode.get(win).bind(anchor, { x: win.x - place.x, y: win.y - place.y });
  }

  updateView(): void {
    const { args } = this;
    this.item ??= PlantExpItem.create(this.itemNode);
    this.item.expBar.node.active = false;
    this.item.bindArgs(args);
    // The price belongs to the row of the next level. At the last level there is no such row, so
    // the number is blank and the icon is left as it was.
    const next = EDataUtil.getPlantEData(EDataUtil.getPlantEData(args.bid ?? 0)?.next_bid ?? 0);
    const [asset, price] = next?.up_lev[0] ?? [];
    const canUpgrade = !!args.bid && PlantModel.canUpgrade(args.bid);
    // Exactly one of these two buttons is visible, and both lead to the same window.
    this.upgradeNode.active = canUpgrade;
    this.infoNode.active = !canUpgrade;
    this.assetNum.text = price ? gameUtil.grouped(price) : '';
    if (asset) EDataUtil.setItemSpriteFrame(this.assetIcon, asset);
    this.useNode.active = PlantModel.isInDeck(args.group);
  }

  openTip(): void {
    uiManager.open(UIID.UIPlantTip, this.args);
    this.close();
  }

  use(): void {
    PlantController.plantUse(this.args);
    this.close();
  }

  close(): void {
    this.node.destroy();
  }
}

register({ PlantUseView });
