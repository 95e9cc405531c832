import {
  ClipPlayer,
  Component,
  Label,
  type Node,
  register,
  Sprite,
  WrapMode,
} from '../../../../engine';
import { ItemType } from '../../../dataEnum/ItemType';
import { makeCell } from '../../../ui/makeCell';
import { animationPool } from '../../../util/AnimationPool';
import { EDataUtil } from '../../../util/EDataUtil';
import { showPicture } from '../../common/components/showPicture';
import { PlantItem } from '../../garden/plant/PlantItem';

const PREFAB = 'ui/prefabs/shop/ShopSubItem';
/** The width of pictures with a background, and without. */
const [SMALL, LARGE] = [64, 104];

interface Thing {
  readonly bid: number;
  /** Without it, no count is shown. */
  readonly num?: number;
  /** Replaces the item's own picture. */
  readonly icon?: number | string;
  /** Put before the count. */
  readonly numPre?: string;
  readonly numColor?: string;
}

/** What a shop sells, in its cell: an item with its count, a plant's card, or a box. */
export class ShopSubItem extends Component {
  private readonly itemNode = this.bind('itemNode');
  private readonly bg = this.bind('bg');
  private readonly icon = this.bind('icon', Sprite);
  private readonly num = this.bind('num', Label);
  private readonly emoji = this.bind('emoji');
  private plant: PlantItem | null = null;

  /** The prefab must be loaded, which happens on the way into the game. */
  static create(parent?: Node | null, z = 0): ShopSubItem {
    return makeCell(ShopSubItem, PREFAB, parent, z);
  }

  updateArgs({ bid, num, icon, numPre = '', numColor = '#ffffff' }: Thing): void {
    const type = EDataUtil.getItemType(bid);
    const isPlant = type === ItemType.Plant;
    const isBare = type === ItemType.Box || !!icon;
    this.itemNode.active = !isPlant;
    this.bg.active = !isBare;
    if (isPlant) this.showPlant(bid);
    else if (icon) this.showLarge(icon);
    else showPicture(this.icon, bid, isBare ? LARGE : SMALL);
    if (this.plant) this.plant.node.active = isPlant;
    this.num.node.active = num !== undefined && type !== ItemType.Box;
    this.num.text = `${numPre}${num}`;
    this.num.node.color = numColor;
  }

  /** Plays an emoji in a loop. */
  addEmojiAnim(name: number): void {
    this.itemNode.active = this.num.node.active = false;
    this.emoji.active = true;
    const clip = `${name}_play`;
    animationPool.playAnimByNode(
      this.emoji,
      clip,
      `autoAnim/emoji/${clip}`,
      WrapMode.LOOP,
      ClipPlayer,
    );
  }

  private showLarge(icon: number | string): void {
    const { node } = this.icon;
    node.scale = 1;
    node.setSize(156, 84);
    EDataUtil.setItemSpriteFrame(this.icon, icon, false);
  }

  private showPlant(bid: number): void {
    if (!this.plant) {
      this.plant = PlantItem.create(this.node);
      this.plant.node.z = -1;
    }
    this.plant.bindArgs({ bid }, false);
  }
}

register({ ShopSubItem });
