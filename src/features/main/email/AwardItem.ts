/*
 * Shows one attachment as a picture with its amount, and a mask once it has been claimed.
 * EmailContent creates the cells and binds them, then calls `gainItem` again when the claim
 * succeeds, so the cells needn't be rebuilt.
 */
import { Component, Label, type Node, register, Sprite } from '../../../../engine';
import { langEnum } from '../../../dataEnum/LangEnum';
import { makeCell } from '../../../ui/makeCell';
import { UITouchListener } from '../../../ui/UITouchListener';
import { EDataUtil } from '../../../util/EDataUtil';
import { gameUtil } from '../../../util/gameUtil';
import { showPicture } from '../../common/components/showPicture';

const PREFAB = 'ui/prefabs/email/Item';
/** The width of every picture in the cell. */
const ICON = 62;

/** A mail's attachment. A tap explains it. */
export class AwardItem extends Component {
  private readonly iconSp = this.bind('icon', Sprite);
  private readonly num = this.bind('num', Label);
  private readonly mask = this.bind('mask');
  private bid = 0;

  static create(parent: Node): AwardItem {
    return makeCell(AwardItem, PREFAB, parent);
  }

  bindArgs(bid: number, count: number, claimed: boolean): void {
    this.bid = bid;
    showPicture(this.iconSp, bid, ICON);
    // A single item shows no number; a count of 2 or more does.
    this.num.node.active = count > 1;
    this.num.text = gameUtil.getI18nString(langEnum.UI_SHOP_NUM_FORMAT, count);
    this.gainItem(claimed);
    // Registered only after `bid` is set, so a tap can't ask for the initial 0.
    UITouchListener.get(this.node).on('end', this.openTip, this);
  }

  gainItem(claimed: boolean): void {
    this.mask.active = claimed;
  }

  private openTip(): void {
    EDataUtil.openTip({ bid: this.bid });
  }
}

register({ AwardItem });
