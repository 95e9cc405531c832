/*
 * Shows one reward in a cell, as a picture or a plant with a count and VIP marks, and opens its
 * tip on a tap. `create` makes the cell from a prefab, then `initArg` fills it and can be called
 * again with another reward, as `RewardRow` does. The reward and the tips flag are kept, since
 * `openTip` reads them only when the tap comes.
 */
import {
  type Clip,
  ClipPlayer,
  Component,
  isValid,
  Label,
  log,
  type Node,
  register,
  Sprite,
} from '../../../../engine';
import { resLoader } from '../../../core/resLoader';
import { ItemType } from '../../../dataEnum/ItemType';
import { makeCell } from '../../../ui/makeCell';
import { UITouchListener } from '../../../ui/UITouchListener';
import { EDataUtil } from '../../../util/EDataUtil';
import { gameUtil } from '../../../util/gameUtil';
import { RoleModel } from '../../account/role/RoleModel';
import { PlantItem } from '../../garden/plant/PlantItem';
import { showPicture } from './showPicture';

export interface Reward {
  readonly bid: number | string;
  /** Without it, no count is shown. */
  readonly num?: number | null;
  /** Set on reward tracks: whether the reward is for VIPs. */
  readonly vip?: boolean;
}

const PREFAB = 'ui/prefabs/common/RewardItem';
/** The width of every picture in the cell. */
const ICON = 86;

/** Any kind of reward. A tap explains it. */
export class RewardItemCP extends Component {
  readonly bg = this.bind('bg', Sprite);
  readonly icon = this.bind('icon', Sprite);
  readonly num = this.bind('num', Label);
  readonly effectAnim = this.bind('effectAnim', ClipPlayer);
  readonly lock = this.bind('lock', Sprite);
  readonly tag = this.bind('tag', Sprite);
  private plant: PlantItem | null = null;
  private isTips = true;
  private _arg: Reward | null = null;

  static create(parent?: Node | null, url = PREFAB): RewardItemCP {
    return makeCell(RewardItemCP, url, parent);
  }

  override start(): void {
    const touch = UITouchListener.get(this.node);
    touch.enableScale = false;
    touch.on('end', this.openTip, this);
  }

  initArg(argument: Reward, tips = true): void {
    this._arg = argument;
    this.isTips = tips;
    // Without tips, whatever lies below plays the click.
    UITouchListener.get(this.node).playSound = tips;
    this.showCount(argument.num);
    this.showThing(argument);
    // A reward without `vip` leaves the frame, tag and lock as they are.
    if (argument.vip !== undefined) this.showVip(argument.vip);
  }

  showEffect(shown: boolean): void {
    this.effectAnim.node.active = shown;
  }

  showBG(shown: boolean): void {
    this.bg.node.active = shown;
  }

  showNum(shown: boolean): void {
    this.num.node.active = shown;
  }

  /** Plays a clip, given directly or by its path, over the picture. */
  setEffect(clip: Clip | string, scale = 0): void {
    // 0 keeps the node's current scale.
    if (scale) this.effectAnim.node.scale = scale;
    if (typeof clip !== 'string') {
      this.play(clip);
      return;
    }
    resLoader.loadRes(clip, 'clip', (error, loaded) => {
      // The cell may have been destroyed while the clip was loading.
      if (!loaded) log.error('load AnimationClip error', clip, error);
      else if (isValid(this)) this.play(loaded);
    });
  }

  private play(clip: Clip): void {
    // Playing goes by name, so the player must know the clip first.
    this.effectAnim.add(clip);
    this.effectAnim.play(clip.name);
  }

  private showCount(num: number | null | undefined): void {
    this.showNum(num !== undefined && num !== null);
    if (num) this.num.text = gameUtil.counted(num);
  }

  private showThing({ bid }: Reward): void {
    const { icon } = this;
    const isPlant = EDataUtil.getItemType(bid) === ItemType.Plant;
    icon.node.active = !isPlant;
    if (isPlant) this.showPlant(bid);
    else showPicture(icon, bid, ICON);
    // A plant made for an earlier reward is kept, and only hidden while the cell shows another
    // kind.
    if (this.plant) this.plant.node.active = isPlant;
  }

  private showPlant(bid: number | string): void {
    // `initArg` never turns the background on again, so whoever reuses the cell calls
    // `showBG(true)` before it.
    this.showBG(false);
    if (!this.plant) {
      this.plant = PlantItem.create(this.node);
      // The plant takes the icon's place among the siblings, so that what lies over the icon lies
      // over the plant too.
      this.plant.node.siblingIndex = this.icon.node.siblingIndex;
    }
    this.plant.bindArgs({ bid: Number(bid) }, false);
  }

  private showVip(vip: boolean): void {
    EDataUtil.setItemSpriteFrame(this.bg, vip ? 'item_kuang2' : 'item_kuang1', false);
    this.tag.node.active = vip;
    // Read once: a cell already shown keeps its lock until the next `initArg`, even if the player
    // becomes a VIP meanwhile.
    this.lock.node.active = vip && !RoleModel.hasVip;
  }

  private openTip(): void {
    // Before the first `initArg` there is no reward, and a tap does nothing.
    if (this._arg && this.isTips) EDataUtil.openTip({ bid: this._arg.bid });
  }
}

register({ RewardItemCP });
