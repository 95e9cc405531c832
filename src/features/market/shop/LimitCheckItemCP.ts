/*
 * Draws one entry of the daily shop's stock list: background and name colour by quality, then the
 * picture with its amount, then the price. updateArgs() looks up the row and hands its parts to
 * two helpers, which set every node they use, so nothing depends on what the cell showed before.
 */
import { Component, type Frame, Label, type Node, register, Sprite } from '../../../../engine';
import { ItemType } from '../../../dataEnum/ItemType';
import { langEnum } from '../../../dataEnum/LangEnum';
import { makeCell } from '../../../ui/makeCell';
import type { Id } from '../../../util/data/reader';
import { EDataUtil } from '../../../util/EDataUtil';
import { gameUtil } from '../../../util/gameUtil';

const PREFAB = 'ui/prefabs/shop/LimitCheckItem';
/** Frames and colours start at this quality. */
const FIRST_QUALITY = 2;
const THING_SCALE = 0.8;

/** A kind of goods that the daily shop can hold, with its price. */
export class LimitCheckItemCP extends Component {
  static override readonly stored: readonly string[] = ['frames', 'colors'];

  /** Backgrounds and name colours, by quality. */
  frames: Frame[] = [];
  colors: string[] = [];
  readonly bg = this.bind('bg', Sprite);
  readonly desc = this.bind('desc', Label);
  readonly icon = this.bind('icon', Sprite);
  readonly que = this.bind('que');
  readonly num = this.bind('num', Label);
  readonly itemBG = this.bind('itemBG');
  readonly asset = this.bind('asset');
  readonly assetIcon = this.bind('assetIcon', Sprite);
  readonly assetNum = this.bind('assetNum', Label);

  static create(parent: Node): LimitCheckItemCP {
    return makeCell(LimitCheckItemCP, PREFAB, parent);
  }

  /** Shows an entry of the shop's stock list. */
  updateArgs(id: Id): void {
    const row = EDataUtil.getShopCheckEData(id);
    // An unknown id leaves the cell as it is.
    if (!row) return;
    // Keeps the quality within the frames. With four frames, qualities 1 and 2 give 0, quality 4
    // gives 2, and 5 or more give 3. Without frames the result is -1, which finds nothing, so the
    // fallbacks below apply.
    const step = Math.min(Math.max(0, row.qult - FIRST_QUALITY), this.frames.length - 1);
    this.bg.frame = this.frames[step] ?? null;
    this.desc.text = gameUtil.getI18nConfigString(row.name) ?? '';
    this.desc.node.color = this.colors[step] ?? '#ffffff';
    this.showThing(row.icon, row.qult, row.num);
    this.showPrice(row.asset_type, row.asset_num);
  }

  /** Without an item, shows any plant of that quality. A box needs no background or number. */
  private showThing(item: number, quality: number, amount: number): void {
    // An item of 0 stands for no particular item, so its type is not looked up.
    const isBare = !!item && EDataUtil.getItemType(item) === ItemType.Box;
    if (item) EDataUtil.setItemSpriteFrame(this.icon, item);
    else EDataUtil.setPlantSpriteFrame(this.icon, `bg_${quality}`, false);
    this.icon.node.scale = item ? THING_SCALE : 1;
    this.que.active = !item;
    this.itemBG.active = !!item && !isBare;
    this.num.text = isBare ? '' : gameUtil.counted(amount);
  }

  /**
   * An amount of 0 or less counts as free: the currency's icon is hidden and a word replaces the
   * number.
   */
  private showPrice(currency: number, amount: number): void {
    const isFree = amount <= 0;
    this.assetIcon.node.active = !isFree;
    if (!isFree) EDataUtil.setItemSpriteFrame(this.assetIcon, currency);
    this.assetNum.text = isFree ? gameUtil.getI18nString(langEnum.UI_SHOP_FREE) : String(amount);
  }
}

register({ LimitCheckItemCP });
