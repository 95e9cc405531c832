import { Component, Label, log, type Node, register, Sprite } from '../../../../engine';
import { assetsMgr, FightNumberFontType } from '../../../fight';
import type { HslSprite } from '../../../ui/components/HslSprite';
import { makeCell } from '../../../ui/makeCell';
import { UIID } from '../../../ui/UIID';
import { UITouchListener } from '../../../ui/UITouchListener';
import { uiManager } from '../../../ui/uiManager';
import { EDataUtil } from '../../../util/EDataUtil';
import { UIUtil } from '../../../util/UIUtil';
import { PlantModel } from './PlantModel';

/** What a card shows. The plant's window receives the same object, including any other fields. */
export interface PlantCard {
  /** The id of any level. If a group is given, the card sets it. */
  bid?: number;
  /** Shows this owned plant at its current level. */
  group?: number | string;
  /** A tap opens the plant's window. */
  click?: boolean;
  grey?: boolean;
  /** Shows the evolved form. For owned plants, the card finds out itself. */
  evolved?: boolean;
  /** The window can page through the neighbouring plants. */
  direction?: boolean;
}

const PREFAB = 'ui/prefabs/plant/PlantItem';
const GREY_LIGHTNESS = -0.25;
const EVEN_TYPE = '#dd0000';
const ODD_TYPE = '#ffffff';

/** The small plant card used throughout the game. */
export class PlantItem extends Component {
  static override readonly stored: readonly string[] = ['hslList'];

  readonly bg = this.bind('bg', Sprite);
  readonly icon = this.bind('icon', Sprite);
  readonly num = this.bind('num', Label);
  readonly type = this.bind('type', Sprite);
  readonly bgNode = this.bind('bgNode');
  /** The sprites that darken when the card is greyed by lightness. */
  hslList: HslSprite[] = [];
  /** Set before binding: greys by lightness, which keeps the colours. */
  useHSLGrey = false;
  args: PlantCard | null = null;

  /** The prefab must be loaded, which happens on the way into the game. */
  static create(parent?: Node | null): PlantItem {
    return makeCell(PlantItem, PREFAB, parent);
  }

  bindArgs(args: PlantCard, showBacking = true): void {
    this.args = args;
    const touch = UITouchListener.get(this.node);
    touch.enableScale = touch.enabled = !!args.click;
    if (args.click) touch.on('end', this.click, this);
    else touch.off('end');
    this.bgNode.active = showBacking;
    this.fixBid();
    this.updateView();
  }

  /** Shows the badge of the plant's type. */
  setType(shown: boolean): void {
    this.type.node.active = shown;
  }

  fixBid(): void {
    const { args } = this;
    if (!args?.group) return;
    const owned = PlantModel.getPlant(args.group);
    if (owned) args.bid = owned.bid;
    else log.error('fixBid error: the plant is not owned', args.bid, args.group);
  }

  updateView(): void {
    const { args } = this;
    const plant = args?.bid ? EDataUtil.getPlantEData(args.bid) : undefined;
    if (!args || !plant) {
      log.error('A card has no plant', args?.bid, args);
      return;
    }
    EDataUtil.setPlantSpriteFrame(this.bg, `bg_${plant.quality}`, false);
    const isEvolved = args.evolved ?? (!!args.group && PlantModel.isEvolved(args.group));
    if (isEvolved) EDataUtil.setSpriteFrame(this.icon, `fight/evolved/${plant.res_bid}`);
    else EDataUtil.setPlantSpriteFrame(this.icon, plant.bid);
    EDataUtil.setPlantSpriteFrame(this.type, `type${plant.type}`, false);
    this.num.text = assetsMgr.getFightNumber(1, FightNumberFontType.PLANT);
    this.num.node.color = plant.type % 2 === 0 ? EVEN_TYPE : ODD_TYPE;
    this.showGrey(args.grey ?? false);
  }

  click(): void {
    if (this.args?.click) uiManager.open(UIID.UIPlantTip, this.args);
  }

  private showGrey(grey: boolean): void {
    if (!this.useHSLGrey) UIUtil.setGreys(this.node, grey);
    else for (const part of this.hslList) part.dL = grey ? GREY_LIGHTNESS : 0;
  }
}

register({ PlantItem });
