import { Component, Label, type Node, register, Sprite } from '../../../../engine';
import { langEnum } from '../../../dataEnum/LangEnum';
import { makeCell } from '../../../ui/makeCell';
import { UITouchListener } from '../../../ui/UITouchListener';
import { EDataUtil } from '../../../util/EDataUtil';
import { gameUtil } from '../../../util/gameUtil';
import { UIUtil } from '../../../util/UIUtil';

interface FossilItemArgs {
  /** The chest. */
  readonly bid: number;
  /** A `FossilType`. */
  readonly fossilExtType: number;
  /** Dims the picture. */
  readonly mask?: boolean;
  /** A text next to a lock. */
  readonly maskName?: string;
  readonly clickFun?: () => void;
  /** In keys; null for a chest that has nothing more to give. */
  readonly price: number | null;
  /** The player has enough keys, and the chest can be opened. */
  readonly isReady: boolean;
}

const stones = [
  langEnum.UI_FOSSIL_TYPE1,
  langEnum.UI_FOSSIL_TYPE2,
  langEnum.UI_FOSSIL_TYPE3,
  langEnum.UI_FOSSIL_TYPE4,
];
const PALE = 180;

/** A chest on the plant page, named after the stones it holds. */
export class FossilItem extends Component {
  static readonly guideChecks = ['isOpen'];

  private readonly nameLab = this.bind('nameLab');
  private readonly icon = this.bind('icon', Sprite);
  private readonly maskLab = this.bind('maskLab', Label);
  private readonly lock = this.bind('lock');
  private readonly price = this.bind('price');
  private readonly over = this.bind('over');
  private readonly ready = this.bind('ready');

  /** Jumps point at the first chest that can be opened. */
  isOpen(): boolean {
    return !this.lock.active && !this.over.active;
  }

  static create(parent?: Node | null): FossilItem {
    return makeCell(FossilItem, 'ui/prefabs/fossil/FossilItem', parent);
  }

  bindArgs(args: FossilItemArgs): void {
    const { bid, fossilExtType: type, mask, maskName, clickFun } = args;
    EDataUtil.setItemSpriteFrame(this.icon, bid);
    this.icon.node.opacity = mask ? PALE : 255;
    const name = gameUtil.getI18nString(stones[type - 1]) ?? '';
    UIUtil.setText(this.nameLab, name, EDataUtil.getQualityColor(type));
    this.maskLab.text = maskName ?? '';
    this.maskLab.node.active = this.lock.active = !!maskName;
    UIUtil.setText(this.price, args.price ?? '');
    this.over.active = args.price === null;
    this.price.active = args.price !== null;
    this.ready.active = args.isReady;
    const touch = UITouchListener.get(this.node);
    touch.enabled = !!clickFun;
    if (clickFun) touch.on('end', clickFun);
    else touch.off('end');
  }
}

register({ FossilItem });
