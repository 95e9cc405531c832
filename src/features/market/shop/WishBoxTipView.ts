/*
 * Lists every plant of the wish table as a cell and lets the player pick three of them for the
 * box. A short tap adds or removes a plant, while a longer hold opens the plant's own window. The
 * choice lives in selectItems, and each cell's selected flag must change along with it. Confirming
 * checks the number of plants and then the wish value, closes the window and hands the choice to
 * the callback in the arguments.
 */
import { Label, ProgressBar, register, Sprite } from '../../../../engine';
import { EventMgr } from '../../../core/EventMgr';
import { MessageEvent } from '../../../core/MessageEvent';
import { langEnum } from '../../../dataEnum/LangEnum';
import type { DataFiles } from '../../../dataEnum/tables';
import { AssetVOCodeType } from '../../../proto/ProtoVO';
import { BaseView } from '../../../ui/BaseView';
import { copyCell } from '../../../ui/copyCell';
import { UIID } from '../../../ui/UIID';
import { UITouchListener } from '../../../ui/UITouchListener';
import { uiManager } from '../../../ui/uiManager';
import { EDataUtil } from '../../../util/EDataUtil';
import { gameUtil } from '../../../util/gameUtil';
import { UIUtil } from '../../../util/UIUtil';
import { RoleEvent } from '../../account/role/RoleEvent';
import { RoleModel } from '../../account/role/RoleModel';
import { ShopWishBoxItem } from './ShopWishBoxItem';

interface WishBoxTipArgs {
  readonly bid: number;
  /** The shop's constants. */
  readonly data: Partial<DataFiles['ShopEData']['ShopStaticEData']>;
  readonly confirmText?: string;
  /** Receives the chosen plants, in the order of choice. */
  callback(plants: readonly number[]): void;
}

const CHOICES = 3;
/** How long a plant must be held for its window to open. */
const HOLD = 0.4;

/**
 * Ties this window's id to its argument type, so that the compiler checks what callers pass when
 * they open it.
 */
declare module '../../../ui/UIID' {
  interface ViewArgs {
    [UIID.UIWishBoxTip]: WishBoxTipArgs;
  }
}

/** The player chooses the three plants whose cards the box will hold. */
export class WishBoxTipView extends BaseView {
  private readonly boxIcon = this.bind('boxIcon', Sprite);
  private readonly item = this.bind('item');
  private readonly items = this.bind('items');
  private readonly confirmBtn = this.bind('confirmBtn', Sprite);
  private readonly confirmLabel = this.bind('confirmBtn/label', Label);
  private readonly wishValue = this.bind('wishValue', Label);
  private readonly wishProgress = this.bind('wishProgress', ProgressBar);
  private readonly desc = this.bind('desc', Label);
  /**
   * Bids in the order of choice, without duplicates and never more than CHOICES.
   */
  private readonly selectItems: number[] = [];
  private touchCallback: (() => void) | null = null;
  /**
   * Harmless defaults until init stores the real arguments, which must happen before start reads
   * them.
   */
  private args: WishBoxTipArgs = { bid: 0, data: {}, callback() {} };

  override init(args: WishBoxTipArgs): void {
    this.args = args;
  }

  override start(): void {
    this.updateView();
    EventMgr.on(RoleEvent.UPDATE_ASSET_(AssetVOCodeType.WISH), this.updateFriendVal, this);
  }

  updateView(): void {
    const { bid, data, confirmText } = this.args;
    this.setRootTitle(gameUtil.getI18nConfigString(data.wish_name ?? '') ?? '');
    this.desc.text = gameUtil.getI18nConfigString(data.wish_desc ?? '') ?? '';
    EDataUtil.setItemSpriteFrame(this.boxIcon, bid);
    this.confirmLabel.text = confirmText ?? gameUtil.getI18nString(langEnum.UI_OPEN_BOX);
    this.updateItems();
    this.updateFriendVal();
    // Comes after the texts and cells are set, so that the layout works with the final contents.
    UIUtil.doLayouts(this.node);
    this.root?.resize();
  }

  updateItems(): void {
    // The item in the prefab serves only as the pattern for the copies, so it is hidden itself.
    this.item.active = false;
    for (const { zw_bid } of Object.values(EDataUtil.getShopGoodWishEData() ?? {})) {
      const cell = copyCell(this.item, this.items).getComponent(ShopWishBoxItem);
      if (!cell) continue;
      cell.bindData(zw_bid);
      const touch = UITouchListener.get(cell.node);
      touch.on('start', () => this.touchStart(cell));
      touch.on('end', () => this.touchEnd(cell));
      touch.on('cancel', () => this.release());
    }
  }

  /** The bar has changed. */
  updateFriendVal(): void {
    const { wish } = RoleModel.asset;
    const needed = this.args.data.wish_value ?? 1;
    const colour = wish >= needed ? 'green' : 'grey';
    EDataUtil.setSpriteFrame(this.confirmBtn, `ui/frame/button/${colour}`);
    this.wishValue.text = `${wish}/${needed}`;
    this.wishProgress.progress = Math.min(1, Math.trunc(wish / needed));
  }

  confirm(): void {
    const { selectItems, args } = this;
    const { UI_WISH_BOX_TIP3, UI_WISH_BOX_TIP4 } = langEnum;
    const tell = (key: string) => EventMgr.emit(MessageEvent.MESSAGE_KEY, key);
    // The number of plants is checked first, so a player short of both gets only the message about
    // the choice.
    if (selectItems.length < CHOICES) tell(UI_WISH_BOX_TIP3);
    else if (RoleModel.asset.wish < (args.data.wish_value ?? 0)) tell(UI_WISH_BOX_TIP4);
    else {
      this.close();
      // The callback gets a copy, so the receiver can't alter this window's own list.
      args.callback([...selectItems]);
    }
  }

  private touchStart({ zw_bid: bid }: ShopWishBoxItem): void {
    // Only one hold is timed at once. Overwriting the callback would lose the reference that
    // release needs to unschedule the earlier one.
    if (this.touchCallback) return;
    this.touchCallback = () => uiManager.open(UIID.UIPlantTip, { bid });
    this.scheduleOnce(this.touchCallback, HOLD);
  }

  private touchEnd(cell: ShopWishBoxItem): void {
    this.release();
    const { selectItems } = this;
    // A second tap takes a plant out and closes the gap: with 5, 8 and 9 chosen, tapping 8 leaves
    // 5 and 9, and tapping 12 then gives 5, 9 and 12. With three chosen, a tap on a fourth returns
    // before clickItem, so the cell's mark stays in step with the list.
    const place = selectItems.indexOf(cell.zw_bid);
    if (place >= 0) selectItems.splice(place, 1);
    else if (selectItems.length < CHOICES) selectItems.push(cell.zw_bid);
    else return;
    cell.clickItem();
  }

  /**
   * Ends the hold on both end and cancel. Clearing the field also lets the next touch start a new
   * one.
   */
  private release(): void {
    if (this.touchCallback) this.unschedule(this.touchCallback);
    this.touchCallback = null;
  }
}

register({ WishBoxTipView });
