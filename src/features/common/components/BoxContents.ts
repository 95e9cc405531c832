import {
  Color,
  Component,
  Label,
  Layout,
  type Node,
  register,
  Sprite,
  stopTweens,
} from '../../../../engine';
import { ItemType } from '../../../dataEnum/ItemType';
import type { Row } from '../../../dataEnum/tables';
import type { BaseView } from '../../../ui/BaseView';
import { copyCell } from '../../../ui/copyCell';
import { spin } from '../../../ui/endless';
import { UIID } from '../../../ui/UIID';
import { UITouchListener } from '../../../ui/UITouchListener';
import { uiManager } from '../../../ui/uiManager';
import { EDataUtil } from '../../../util/EDataUtil';
import { gameUtil } from '../../../util/gameUtil';
import { UIUtil } from '../../../util/UIUtil';
import { RoleModel } from '../../account/role/RoleModel';
import { RewardItemCP } from './RewardItemCP';

type Band = Row<'ItemEData', 'ItemBoxGroupByIDEData'>[number];
type Entry = Band['items'][number];

/** The text, picture and colour of a content that older boxes name by a number. */
type Kind = readonly [text: string, icon: string, colour: string];
type Plants = readonly (readonly number[])[];

const TURN_SECONDS = 5;
/** How far the box is above the window's title. */
const RISE = 112;
/** The list's position while the slot is shown. */
const BESIDE_SLOT = 88;

/** An amount such as "1350-2700", with separators. */
const legible = (amount: string): string =>
  amount.replace(/\d+/g, (number) => gameUtil.grouped(Number(number)));

/** What a box can hold at the player's level, with the box itself on top of its window. */
export class BoxContents extends Component {
  private readonly light = this.bind('light', Sprite);
  private readonly boxIcon = this.bind('boxIcon', Sprite);
  private readonly slot = this.bind('slot');
  private readonly itemIcon = this.bind('itemIcon', Sprite);
  private readonly itemNum = this.bind('itemNum', Label);
  private readonly list = this.bind('list');
  private readonly layout = this.bind('list', Layout);
  private readonly item = this.bind('list/item');

  /** For a key, shows the box it opens. The node grows to the height it needs. */
  show(box: number): void {
    const row = EDataUtil.getItemEData(box);
    if (!row) return;
    const band = EDataUtil.getItemBoxEData(row.key_box ?? box, RoleModel.lev ?? 1);
    this.showContents(band);
    EDataUtil.setCommonSpriteFrame(this.light, `boxBG${row.quality}`);
    EDataUtil.setItemSpriteFrame(this.boxIcon, box);
  }

  /** Fits the window to its contents, with the box on its title and a light turning behind it. */
  fitWindow({ node, root: frame }: BaseView): void {
    UIUtil.doLayouts(node);
    frame?.resize();
    const bar = frame?.getNode('title')?.parent;
    const win = frame?.getNode('win');
    if (!bar || !win?.parent) return;
    const { node: box } = this.boxIcon;
    const { node: light } = this.light;
    win.addChild(box);
    box.siblingIndex = bar.siblingIndex;
    box.setPosition(bar.x, bar.y + RISE);
    win.parent.addChild(light);
    light.siblingIndex = win.siblingIndex;
    light.setPosition(win.x + box.x, win.y + box.y);
    stopTweens(light);
    spin(light, TURN_SECONDS, 360);
  }

  private showContents(band: Band | undefined): void {
    this.item.active = false;
    this.itemNum.text = '';
    if (band && !band.items?.length) this.showNumbered(band);
    for (const [index, entry] of (band?.items ?? []).entries()) {
      if (this.showCurrency(entry)) continue;
      const row = this.addRow(entry);
      const plants = band?.item6_show?.find(([at]) => at === index)?.[1];
      this.offerInfo(row.child('infoBtn'), plants, band?.title);
    }
    this.arrange();
  }

  /** A box without a list has fields such as `item3_num`. The first two kinds are currencies. */
  private showNumbered(band: Band): void {
    const fields: Readonly<Record<string, unknown>> = band;
    const kinds: Readonly<Record<string, unknown>> = EDataUtil.getItemStaticEData() ?? {};
    const count = Object.keys(kinds).filter((key) => /item\d/i.test(key)).length;
    for (let i = 1; i <= count; i++) {
      const amount = fields[`item${i}_num`];
      const kind = kinds[`item${i}`] as Kind | undefined;
      if (!amount || !kind) continue;
      const [text, icon, colour] = kind;
      if (i < 3) {
        this.fillSlot(icon, String(amount));
        continue;
      }
      const row = copyCell(this.item);
      EDataUtil.setItemSpriteFrame(row.child('icon')?.getComponent(Sprite), icon, false);
      UIUtil.setText(row.child('desc'), gameUtil.getI18nConfigString(text) ?? '', colour);
      UIUtil.setText(row.child('num'), legible(String(amount)), colour);
      const plants = fields[`item${i}_show`] as Plants | undefined;
      this.offerInfo(row.child('infoBtn'), plants?.length ? plants : undefined, band.title);
    }
  }

  /** Fills the slot. Returns whether the entry is a currency. */
  private showCurrency([id, amount, , icon]: Entry): boolean {
    if (!Number(id) || EDataUtil.getItemType(id) !== ItemType.Asset) return false;
    this.fillSlot(icon, amount);
    return true;
  }

  private fillSlot(icon: string, amount: string): void {
    EDataUtil.setItemSpriteFrame(this.itemIcon, icon, false);
    this.itemNum.text = legible(amount);
  }

  /** The slot takes the place of the first column. */
  private arrange(): void {
    const { slot, list, layout, item, node } = this;
    const hasCurrency = this.itemNum.text !== '';
    const widthOf = (columns: number) => columns * (item.width + layout.spacingX) - layout.spacingX;
    const most = hasCurrency ? 2 : 3;
    slot.opacity = hasCurrency ? 255 : 0;
    list.x = hasCurrency ? BESIDE_SLOT : 0;
    list.width = widthOf(Math.min(Math.max(1, list.childCount - 1), most));
    UIUtil.doLayout(list);
    node.height = Math.max(list.height, slot.height);
    slot.height = node.height;
  }

  private addRow([id, amount, quality, icon]: Entry): Node {
    const row = copyCell(this.item);
    const picture = row.child('icon');
    const type = Number(id) ? EDataUtil.getItemType(id) : undefined;
    if (type === undefined) {
      EDataUtil.setItemSpriteFrame(picture?.getComponent(Sprite), icon, false);
    } else if (picture) {
      const item = RewardItemCP.create(row);
      item.node.position = picture.position;
      item.node.scale = 0.6;
      item.node.z = -1;
      item.initArg({ bid: id });
    }
    const name =
      type === undefined ? gameUtil.getI18nConfigString(String(id)) : EDataUtil.getItemName(id);
    const colour = colourOf(id, quality);
    UIUtil.setText(row.child('desc'), name ?? '', colour);
    UIUtil.setText(row.child('num'), `x${legible(amount)}`);
    return row;
  }

  /** Lets the button show which plants are possible. */
  private offerInfo(button: Node | null, items: Plants | undefined, title = ''): void {
    if (!button) return;
    button.active = !!items && uiManager.canOpen(UIID.UIPlantShowTip);
    const show = () => uiManager.open(UIID.UIPlantShowTip, { items, title, node: button });
    UITouchListener.get(button).on('end', show);
  }
}

/** The colour of the thing itself, or else of the quality that the entry names. */
function colourOf(id: Entry[0], quality: number): Color | string {
  const thing = Number(id) ? EDataUtil.getItemCommonEData(id) : undefined;
  const own = thing && 'quality' in thing ? thing.quality : 0;
  return (
    (own && EDataUtil.getQualityColor(own)) ||
    (quality && EDataUtil.getItemStaticEData(`quality${quality}`)) ||
    Color.WHITE
  );
}

register({ BoxContents });
