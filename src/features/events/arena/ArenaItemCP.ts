/*
 * Draws one plant card from a set of arguments and decides what a tap on it does. bindArgs keeps
 * the arguments and wires the touches, then updateView fills in the plant and starts the entrance
 * animation, so binding a card again replays its fade. getArgs hands the arguments back, which
 * lets a caller compare bids and skip a needless bind. If no plant record exists for the bid,
 * updateView stops before it changes the picture or the texts.
 */
import {
  Component,
  Label,
  type Node,
  register,
  Sprite,
  stopTweens,
  tween,
} from '../../../../engine';
import { langEnum } from '../../../dataEnum/LangEnum';
import { spin } from '../../../ui/endless';
import { makeCell } from '../../../ui/makeCell';
import { UIID } from '../../../ui/UIID';
import { UITouchListener } from '../../../ui/UITouchListener';
import { uiManager } from '../../../ui/uiManager';
import { EDataUtil } from '../../../util/EDataUtil';
import { gameUtil } from '../../../util/gameUtil';
import { PlantItem } from '../../garden/plant/PlantItem';

interface ArenaCard {
  readonly bid: number;
  readonly lv: number;
  /** Shows a light behind the plant, in the colour of its quality. */
  readonly showLight?: boolean;
  readonly infoBtnShow?: boolean;
  /** The info button's text, instead of its usual one. */
  readonly infoLab?: string;
  /** Both open the plant's window by default. */
  readonly btnFun?: () => void;
  readonly clickFun?: () => void;
  /** The card reacts to touches. */
  readonly click?: boolean;
  /** Legends appear with a burst of light. */
  readonly createAnim?: boolean;
}

/**
 * The quality that gets the burst, provided the arguments also ask for createAnim.
 */
const LEGENDARY = 4;
const TURN = 3.5;

/** A plant of the arena: offered, picked, or in the line-up. */
export class ArenaItemCP extends Component {
  private readonly itemNode = this.bind('itemNode');
  private readonly bgLight = this.bind('bgLight', Sprite);
  private readonly effectAni = this.bind('effectAni');
  private readonly infoBtn = this.bind('infoBtn');
  private readonly infoLab = this.bind('infoBtn/infoLab', Label);
  private readonly plantName = this.bind('plantName', Label);
  private readonly lev = this.bind('itemNode/lev', Label);
  private args: ArenaCard | null = null;
  private item: PlantItem | null = null;

  static create(parent?: Node): ArenaItemCP {
    return makeCell(ArenaItemCP, 'ui/prefabs/arena/ArenaItem', parent);
  }

  bindArgs(args: ArenaCard): void {
    this.args = args;
    const touch = UITouchListener.get(this.itemNode);
    // Both flags are written on every bind, because a reused card may go from tappable to plain or
    // back.
    touch.enableScale = touch.enabled = !!args.click;
    if (args.click) touch.on('end', args.clickFun ?? this.click, this);
    else touch.off('end');
    this.infoBtn.active = !!args.infoBtnShow;
    if (args.infoBtnShow)
      UITouchListener.get(this.infoBtn).on('end', args.btnFun ?? this.click, this);
    this.infoLab.text = args.infoLab ?? gameUtil.getI18nString(langEnum.UI_PLANT_INFO);
    this.updateView();
  }

  getArgs(): ArenaCard | null {
    return this.args;
  }

  /**
   * Hands the whole argument object to the plant's window. Before the first bind there is nothing
   * to show and the call does nothing.
   */
  click(): void {
    if (this.args) uiManager.open(UIID.UIPlantTip, this.args);
  }

  updateView(): void {
    const { args } = this;
    const plant = args && EDataUtil.getPlantEData(args.bid);
    if (!plant) return;
    // The picture is made once and rebound afterwards. Index 0 puts it first among the children of
    // itemNode, ahead of the level label.
    if (!this.item) {
      this.item = PlantItem.create(this.itemNode);
      this.item.node.siblingIndex = 0;
    }
    this.item.bindArgs({ bid: args.bid }, false);
    this.lev.text = gameUtil.getI18nString(langEnum.UI_LEV_FORMAT, args.lv);
    this.plantName.node.active = !!args.infoBtnShow;
    this.plantName.text = gameUtil.getI18nConfigString(plant.name) ?? '';
    this.bgLight.node.active = !!args.showLight;
    if (args.showLight) EDataUtil.setPlantBgLightSpriteFrame(this.bgLight, String(plant.quality));
    this.playPlantAnim(plant.quality);
  }

  /**
   * Starts from invisible: the plant fades in from 0.2 to 0.5 seconds, the light from 0.5 to 1.
   * Running tweens are stopped first, otherwise an earlier entrance would go on changing the same
   * properties.
   */
  playPlantAnim(quality: number): void {
    const { itemNode, effectAni, args } = this;
    const light = this.bgLight.node;
    // Without createAnim the burst node keeps the active state it already had.
    if (args?.createAnim) effectAni.active = quality === LEGENDARY;
    for (const node of [itemNode, light, effectAni]) stopTweens(node);
    itemNode.opacity = light.opacity = 0;
    tween(itemNode).wait(0.2).to(0.3, { opacity: 255 }, 'cubicOut').start();
    if (light.active) {
      tween(light).wait(0.5).to(0.5, { opacity: 255 }).start();
      spin(light, TURN);
    }
    if (!effectAni.active) return;
    effectAni.scale = 0.4;
    effectAni.opacity = 255;
    tween(effectAni).to(0.5, { scale: 1.25 }, 'sineOut').to(0.5, { scale: 1 }, 'sineIn').start();
  }
}

register({ ArenaItemCP });
