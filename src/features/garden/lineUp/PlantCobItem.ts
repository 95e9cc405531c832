import { Component, Label, type Node, register, Sprite } from '../../../../engine';
import { EventMgr } from '../../../core/EventMgr';
import { langEnum } from '../../../dataEnum/LangEnum';
import { makeCell } from '../../../ui/makeCell';
import { UIID } from '../../../ui/UIID';
import { uiManager } from '../../../ui/uiManager';
import { EDataUtil } from '../../../util/EDataUtil';
import { gameUtil } from '../../../util/gameUtil';
import { JumpModel } from '../../main/jump/JumpModel';
import { PlantEvent } from '../plant/PlantEvent';
import { type PlantCard, PlantItem } from '../plant/PlantItem';
import { PlantModel } from '../plant/PlantModel';

const PREFAB = 'ui/prefabs/plant/PlantCobItem';
const SHADOW = 115;

/** A plant of a line-up. If the player doesn't own it, a way to get it is shown below. */
export class PlantCobItem extends Component {
  private readonly itemNode = this.bind('itemNode');
  /** Replaces the card. */
  private readonly lack = this.bind('lack', Sprite);
  private readonly lev = this.bind('lev', Label);
  private readonly pale = this.bind('checkBtn/pale');
  private readonly near = this.bind('checkBtn/near');
  private readonly checkBtn = this.bind('checkBtn');
  private readonly priceIcon = this.bind('checkBtn/content/priceIcon', Sprite);
  private readonly desc = this.bind('checkBtn/content/desc', Label);
  private item: PlantItem | null = null;
  private args: PlantCard = {};
  /** The button sells the plant; otherwise it leads to where the plant can be found. */
  private sells = false;

  /** The plant page loads the prefab. */
  static create(parent: Node): PlantCobItem {
    return makeCell(PlantCobItem, PREFAB, parent);
  }

  override onLoad(): void {
    EventMgr.on(PlantEvent.Direct_Purchase, this.updateView, this);
    EventMgr.on(PlantEvent.UPDATE_PLANT, this.updatePlant, this);
  }

  bindArgs(args: PlantCard): void {
    this.args = args;
    this.updateView();
  }

  updateView(): void {
    const { args } = this;
    if (!args.bid) return;
    args.grey = !PlantModel.hasPlant(args.bid);
    // The player's own plants can be upgraded from here, too.
    args.group = args.grey ? undefined : EDataUtil.getPlantGroup(args.bid);
    this.checkBtn.active = args.grey && this.showWay(args.bid);
    if (!this.item) {
      this.item = PlantItem.create(this.itemNode);
      this.item.setType(true);
    }
    this.item.bindArgs(args, false);
    this.showOwned(!args.grey);
  }

  /** The plant has levelled up or evolved. */
  private updatePlant(group: number): void {
    if (group === this.args.group) this.updateView();
  }

  /** Highlights the price of the one plant missing from the line-up. */
  showNear(near: boolean): void {
    this.near.active = near;
    this.pale.active = !near;
    const [color, outline, shadow] = near ? ['#ffffff', 2, 3] : ['#5b3a1a', 0, 0];
    Object.assign(this.desc, { outline, shadow });
    this.desc.node.color = String(color);
  }

  /** A missing plant is shown as a silhouette with a dashed outline. */
  private showOwned(isOwned: boolean): void {
    const { args, item } = this;
    const { lev = 1, quality = 1 } = EDataUtil.getPlantEData(args.bid ?? 0) ?? {};
    this.lev.node.active = isOwned;
    this.lev.text = gameUtil.getI18nString(langEnum.UI_LEV_FORMAT, lev);
    this.lack.node.active = !isOwned;
    if (!isOwned) EDataUtil.setSpriteFrame(this.lack, `ui/atlas/plant/lack${quality}`);
    if (!item) return;
    item.bg.node.active = isOwned;
    item.icon.node.opacity = isOwned ? 255 : SHADOW;
  }

  getJump(): void {
    const { bid = 0 } = this.args;
    const [jump] = PlantModel.getComeCfg(bid)?.jump_id ?? [];
    if (this.sells) uiManager.open(UIID.UIPlantDirBuy, this.args);
    else if (jump) JumpModel.jumpToBid(jump);
  }

  /** Returns whether the button has a way to show. */
  private showWay(bid: number): boolean {
    const way = PlantModel.getComeCfg(bid);
    const [asset, price] = way?.buy?.[0] ?? [];
    this.sells = !!way?.jump_id && !!asset && !!price;
    this.priceIcon.node.active = this.sells;
    if (this.sells) {
      EDataUtil.setItemSpriteFrame(this.priceIcon, asset);
      this.desc.text = String(price);
      return true;
    }
    const key = EDataUtil.getJumpEData(way?.jump_id[0] ?? 0)?.desc2;
    const text = key ? gameUtil.getI18nConfigString(key) : undefined;
    this.desc.text = text ?? gameUtil.getI18nString(langEnum.UI_FIRST_CHARGE);
    return !!way?.isfrist;
  }
}

register({ PlantCobItem });
