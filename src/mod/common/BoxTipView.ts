/*
 * Fills a window with what one box can yield at the player's level. `init` only keeps the
 * arguments; `start` wires the button, sets the light turning and calls `updateView`, which writes
 * title, tip, price and contents before it resizes the window and moves the box picture onto it.
 * The contents come as one band of entries: currencies go to a single label beside the list,
 * everything else to copies of a template row. Touching a row's info button opens a second view,
 * which is closed together with this one.
 */
import {
  Color,
  copyNode,
  Label,
  Layout,
  type Node,
  register,
  Sprite,
  tween,
} from '../../../engine';
import { ItemType } from '../../dataEnum/ItemType';
import { langEnum } from '../../dataEnum/LangEnum';
import type { Row } from '../../dataEnum/tables';
import { AssetVOCodeType } from '../../proto/ProtoVO';
import { BaseView } from '../../ui/BaseView';
import { UIID } from '../../ui/UIID';
import { UITouchListener } from '../../ui/UITouchListener';
import { uiManager } from '../../ui/uiManager';
import { EDataUtil } from '../../util/EDataUtil';
import { gameUtil } from '../../util/gameUtil';
import { UIUtil } from '../../util/UIUtil';
import { RoleModel } from '../role/RoleModel';
import { RewardItemCP } from './RewardItemCP';

export interface BoxTipArgs {
  /** A box, or a key: then the box that it opens is shown under the key's name. */
  readonly bid: number;
  /** In place of the item's own description. */
  readonly tip?: string;
  /** The code of the currency in which the box is paid. */
  readonly costType?: number;
  readonly costNum?: number;
  /** The box is had for a video. */
  readonly isAd?: boolean;
  readonly confirmText?: string;
  /** After the button, not when the window is closed in another way. */
  readonly callback?: () => void;
  readonly closeNodeCallback?: () => void;
}

type Band = Row<'ItemEData', 'ItemBoxGroupByIDEData'>[number];
/**
 * Read by position: id, amount, quality, icon. The id is either an item's number or a text key
 * that only gives the row a name.
 */
type Entry = Band['items'][number];

/** Without a description the window is lower by its line. */
const TIP_HEIGHT = 60;
const TURN_SECONDS = 5;
/** Of the box above the title. */
const RISE = 96;
const VIDEO = 'ui/atlas/main/video';

/** What a box can hold at the player's level. */
export class BoxTipView extends BaseView {
  private readonly light = this.bind('light', Sprite);
  private readonly boxIcon = this.bind('boxIcon', Sprite);
  private readonly list = this.bind('list');
  private readonly item = this.bind('list/item');
  private readonly confirmNode = this.bind('confirmNode');
  private readonly assetIcon = this.bind('assetIcon', Sprite);
  private readonly confirmLabel = this.bind('confirmNode/content/label', Label);
  private readonly tip = this.bind('tip', Label);
  private readonly top = this.bind('top');
  private readonly itemIcon = this.bind('itemIcon', Sprite);
  private readonly itemNum = this.bind('itemNum', Label);
  private args: BoxTipArgs = { bid: 0 };

  override init(args: BoxTipArgs): void {
    this.args = args;
  }

  override start(): void {
    this.confirmNode.onTouch('end', this.confirm, this);
    const { node } = this.light;
    // `by` is relative, so each repetition adds another full turn to the angle reached and the
    // light doesn't jump back.
    const turn = tween(node).by(TURN_SECONDS, { angle: 360 });
    tween(node).repeat(turn).start();
    this.updateView();
  }

  /**
   * The plant tip is a view of its own, opened by `showInfo`, and would otherwise outlive the
   * window it belongs to.
   */
  override onClose(): void {
    uiManager.close(UIID.UIPlantShowTip);
  }

  /**
   * Builds on the untouched prefab: rows are appended and the height is reduced from its present
   * value, so a second run would do both again.
   */
  updateView(): void {
    const { bid, tip, closeNodeCallback } = this.args;
    const row = EDataUtil.getItemEData(bid);
    if (!row) return;
    this.setRootTitle(EDataUtil.getItemName(bid) ?? '');
    // An empty `tip` still replaces the item's description, since only a missing one falls
    // through; the window then gets its lower form.
    this.showTip(tip ?? (row.desc && gameUtil.getI18nConfigString(row.desc)));
    this.showPrice();
    // Only the contents follow the key to its box. If item 7 has `key_box` 70, the band is that of
    // 70, while title, description, light and picture stay those of 7. Until the player's level is
    // known, level 1 counts.
    const band = EDataUtil.getItemBoxEData(row.key_box ?? bid, RoleModel.lev ?? 1);
    this.showContents(band);
    if (closeNodeCallback) this.root?.setCloseNodeCallback(closeNodeCallback);
    // The order matters: tip and rows must be in place before the window is resized, and
    // `placeBox` copies positions of the window and its title bar, so it follows.
    this.root?.resize();
    this.placeBox();
    EDataUtil.setCommonSpriteFrame(this.light, `boxBG${row.quality}`);
    EDataUtil.setItemSpriteFrame(this.boxIcon, bid);
  }

  confirm(): void {
    const { callback } = this.args;
    this.close();
    callback?.();
  }

  private showTip(text: string | undefined): void {
    this.tip.text = text ?? '';
    if (!text) this.node.height -= TIP_HEIGHT;
  }

  private showPrice(): void {
    const { costType, costNum = 0, isAd, confirmText } = this.args;
    const { assetIcon, confirmLabel } = this;
    const money = costType === AssetVOCodeType.MONEY_CHARGE;
    // Three cases: without a currency the icon shows only for a video; real money hides it,
    // because the label names the currency itself; another currency shows its icon with the bare
    // number, such as 80.
    assetIcon.node.active = costType ? !money : !!isAd;
    if (!costType) {
      if (isAd) EDataUtil.setSpriteFrame(assetIcon, VIDEO);
      confirmLabel.text = confirmText ?? gameUtil.getI18nString(langEnum.UI_CONFIRM);
    } else if (money) confirmLabel.text = `${costNum} ${EDataUtil.getAssetDesc(costType)}`;
    else {
      EDataUtil.setItemSpriteFrame(assetIcon, costType);
      confirmLabel.text = String(costNum);
    }
    // Texts and the icon's visibility have just changed, so the button's content is laid out again
    // afterwards.
    UIUtil.doLayouts(this.confirmNode);
  }

  private showContents(band: Band | undefined): void {
    this.item.active = false;
    for (const [index, entry] of (band?.items ?? []).entries()) {
      const [id, amount, , icon] = entry;
      // A text key gives NaN here and becomes a row. All currencies share one icon and label, so
      // with two of them the later one stays.
      if (Number(id) && EDataUtil.getItemType(id) === ItemType.Asset) {
        EDataUtil.setItemSpriteFrame(this.itemIcon, icon, false);
        // `item6_show` pairs a position with plants, and the position counts all entries,
        // currencies too. In [currency, A, B], B is looked up under 2 although it is the second
        // row.
        this.itemNum.text = amount;
      } else this.addRow(entry, band?.item6_show?.find(([at]) => at === index)?.[1], band?.title);
    }
    this.arrange();
  }

  private addRow(
    [id, amount, quality, icon]: Entry,
    plants: readonly (readonly number[])[] | undefined,
    title: string | undefined,
  ): void {
    const row = copyNode(this.item);
    row.active = true;
    this.list.addChild(row);
    const picture = row.child('icon');
    const known = Number(id) > 0;
    const thing = known ? EDataUtil.getItemCommonEData(id) : undefined;
    const own = thing && 'quality' in thing && thing.quality;
    // The item's own quality decides the colour, then the quality in the entry, then white. A
    // quality of 0 or an empty colour passes on to the next.
    const colour =
      (own && EDataUtil.getQualityColor(own)) ||
      (quality && EDataUtil.getItemStaticEData(`quality${quality}`)) ||
      Color.WHITE;
    if (known && picture) {
      const item = RewardItemCP.create(row);
      item.node.position = picture.position;
      item.node.scale = 0.5;
      item.node.z = -1;
      item.initArg({ bid: id });
    } else EDataUtil.setItemSpriteFrame(picture?.getComponent(Sprite), icon, false);
    const name = known ? EDataUtil.getItemName(id) : gameUtil.getI18nConfigString(String(id));
    write(row.child('desc'), name ?? '', colour);
    write(row.child('num'), amount, colour);
    const info = row.child('infoBtn');
    if (!info) return;
    info.active = !!plants;
    if (plants) UITouchListener.get(info).on('end', () => this.showInfo(plants, title, info));
  }

  private showInfo(items: readonly (readonly number[])[], title = '', node: Node): void {
    uiManager.open(UIID.UIPlantShowTip, { items, title, node });
  }

  /** The amount of a currency stands beside the list, which has less room then. */
  private arrange(): void {
    // Needs the label to be empty in the prefab, as its text tells whether a currency was written.
    // The hidden template is still a child of the list, hence the minus one. With items 100 wide
    // and spacing 10, five rows give 3 columns and 320, or 2 and 210 beside a currency; no rows
    // would give -10, which becomes 0.
    const { item, list, itemNum, top } = this;
    const beside = itemNum.text !== '';
    const [columns, x] = beside ? [2, 88] : [3, 0];
    top.opacity = beside ? 255 : 0;
    const spacing = list.getComponent(Layout)?.spacingX ?? 0;
    const wide = (count: number) => Math.max(0, item.width * count + spacing * (count - 1));
    list.x = x;
    list.width = wide(Math.min(columns, list.childCount - 1));
  }

  /** The box stands on the window's title, its light behind the window. */
  private placeBox(): void {
    const bar = this.root?.getNode('title')?.parent;
    const win = this.root?.getNode('win');
    if (!bar || !win?.parent) return;
    // Box and light get different parents, so their positions are in different frames. With the
    // bar at y 300 in the window, the box stands at 396; if the window is at y 20 in its parent,
    // the light goes to 416.
    const { node: box } = this.boxIcon;
    const { node: light } = this.light;
    win.addChild(box);
    box.siblingIndex = bar.siblingIndex;
    box.setPosition(bar.x, bar.y + RISE);
    win.parent.addChild(light);
    light.siblingIndex = win.siblingIndex;
    light.setPosition(win.x + box.x, win.y + box.y);
  }
}

/**
 * A row without the named node simply goes without that text.
 */
function write(node: Node | null, text: string, colour: Color | string): void {
  if (node) UIUtil.setText(node, text, colour);
}

register({ BoxTipView });
