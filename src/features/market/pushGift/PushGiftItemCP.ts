/*
 * One cell of a pack's contents: icon, amount and name. PackView creates cells as needed and calls
 * initItem again for each pack it shows, so the same cell serves different goods.
 */
import { Component, Label, type Node, register } from '../../../../engine';
import { makeCell } from '../../../ui/makeCell';
import { EDataUtil } from '../../../util/EDataUtil';
import { gameUtil } from '../../../util/gameUtil';
import { RewardItemCP } from '../../common/components/RewardItemCP';

const SCALE = 1.9;

/** A pack's content, with its name. */
export class PushGiftItemCP extends Component {
  private readonly holder = this.bind('holder');
  private readonly num = this.bind('num', Label);
  private readonly desc = this.bind('desc', Label);
  /**
   * Created by the first initItem and reused afterwards, so refilling doesn't stack icons in the
   * holder.
   */
  private item: RewardItemCP | null = null;

  static create(parent: Node): PushGiftItemCP {
    return makeCell(PushGiftItemCP, 'ui/prefabs/pushGift/PushGiftItem', parent);
  }

  initItem(bid: number, num: number): void {
    this.item ??= RewardItemCP.create(this.holder);
    this.item.node.scale = SCALE;
    this.item.initArg({ bid });
    this.item.showBG(false);
    this.num.text = gameUtil.counted(num);
    this.desc.text = EDataUtil.getItemName(bid) ?? '';
  }
}

register({ PushGiftItemCP });
