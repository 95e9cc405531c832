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

/** A plant of a line-up. Below one that the player doesn't own stands a way to get it. */
export class PlantCobItem extends Component {
  private readonly itemNode = this.bind('itemNode');
  private readonly checkBtn = this.bind('checkBtn');
  private readonly priceIcon = this.bind('checkBtn/content/priceIcon', Sprite);
  private readonly desc = this.bind('checkBtn/content/desc', Label);
  private item: PlantItem | null = null;
  private args: PlantCard = {};
  /** The button sells the plant; else it leads to where the plant is got. */
  private sells = false;

  /** The plant page loads the prefab. */
  static create(parent: Node): PlantCobItem {
    return makeCell(PlantCobItem, PREFAB, parent);
  }

  override onLoad(): void {
    EventMgr.on(PlantEvent.Direct_Purchase, this.updateView, this);
  }

  bindArgs(args: PlantCard): void {
    this.args = args;
    this.updateView();
  }

  updateView(): void {
    const { args } = this;
    if (!args.bid) return;
    args.grey = !PlantModel.hasPlant(args.bid);
    // The player's own plant can level up from here, too.
    args.group = args.grey ? undefined : EDataUtil.getPlantGroup(args.bid);
    this.checkBtn.active = args.grey && this.showWay(args.bid);
    if (!this.item) {
      this.item = PlantItem.create(this.itemNode);
      this.item.useHSLGrey = true;
      this.item.setType(true);
    }
    this.item.bindArgs(args);
  }

  getJump(): void {
    const { bid = 0 } = this.args;
    const [jump] = PlantModel.getComeCfg(bid)?.jump_id ?? [];
    if (this.sells) uiManager.open(UIID.UIPlantDirBuy, this.args);
    else if (jump) JumpModel.jumpToBid(jump);
  }

  /** Answers whether there is a way that the button can show. */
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
