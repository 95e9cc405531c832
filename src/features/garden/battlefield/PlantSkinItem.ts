import { Component, Label, type Node, register, Sprite } from '../../../../engine';
import { makeCell } from '../../../ui/makeCell';
import { UITouchListener } from '../../../ui/UITouchListener';
import { EDataUtil } from '../../../util/EDataUtil';
import { gameUtil } from '../../../util/gameUtil';
import { SkinModel } from './SkinModel';
import { showSkinBonus } from './showSkinBonus';

type Click = (id: number, cell: PlantSkinItem) => void;

const PREFAB = 'ui/prefabs/plant/PlantSkinItem';
const ABOVE_BONUS = 41;

/** A battlefield skin with its price or its bonus. Its owner handles taps. */
export class PlantSkinItem extends Component {
  static readonly guideChecks = ['isNext'];

  readonly itemNode = this.bind('itemNode');
  readonly icon = this.bind('itemNode/icon', Sprite);
  readonly desc = this.bind('itemNode/desc', Label);
  readonly tag = this.bind('itemNode/tag');
  readonly asset = this.bind('itemNode/asset');
  readonly assetIcon = this.bind('itemNode/asset/price/icon', Sprite);
  readonly assetNum = this.bind('itemNode/asset/price/num', Label);
  /** A tap puts the skin in use. */
  private readonly use = this.bind('itemNode/use');
  readonly shade = this.bind('itemNode/shade');
  readonly lock = this.bind('itemNode/lock', Label);
  /** The bonus: its background, with the text and the icon on it. */
  readonly base = this.bind('itemNode/base');
  readonly skinAttr = this.bind('itemNode/base/skinAttr', Label);
  readonly attrIcon = this.bind('itemNode/base/line/attrIcon', Sprite);
  readonly baoji = this.bind('itemNode/base/line/baoji', Label);
  readonly baojiNum = this.bind('itemNode/base/line/baojiNum', Label);
  private m_id = 0;
  private callback: Click | null = null;

  static create(parent: Node, z = 0): PlantSkinItem {
    return makeCell(PlantSkinItem, PREFAB, parent, z);
  }

  /** The skin's id. */
  override get id(): number {
    return this.m_id;
  }

  init(id: number): void {
    this.m_id = id;
    const skin = EDataUtil.getPlantSkinEData(id);
    if (!skin) return;
    EDataUtil.setPlantSkinSpriteFrame(this.icon, skin.res_bid);
    this.desc.text = gameUtil.getI18nConfigString(skin.name) ?? '';
    this.showPrice(skin.val);
    showSkinBonus(this.base, skin.crit_dmg);
    this.desc.node.y = skin.crit_dmg ? ABOVE_BONUS : 0;
    this.updateView();
  }

  /** Checks again whether the player owns the skin. Does nothing for another skin's id. */
  updateView(id?: number): void {
    if (id !== undefined && id !== this.m_id) return;
    const isOwned = SkinModel.hasSkin(this.m_id);
    for (const node of [this.asset, this.shade, this.lock.node]) node.active = !isOwned;
    this.use.active = this.callback !== null && this.isNotUsed();
  }

  setClick(callback: Click): void {
    this.callback = callback;
    UITouchListener.get(this.node).on('end', this.click, this);
  }

  click(): void {
    this.callback?.(this.m_id, this);
  }

  showTag(shown: boolean): void {
    this.tag.active = shown;
  }

  showItem(shown: boolean): void {
    this.itemNode.active = shown;
  }

  /** Whether the skin could be put in use. */
  isNotUsed(): boolean {
    return SkinModel.isNotUsed(this.m_id);
  }

  /** The arrow points here: at the new skin, or else at the first that could be put in use. */
  isNext(): boolean {
    const { wanted } = SkinModel;
    return SkinModel.isNotUsed(wanted) ? this.m_id === wanted : this.isNotUsed();
  }

  /** The price in a currency, or a text on how to get the skin. */
  private showPrice([code, amount]: readonly [number, number | string]): void {
    this.assetIcon.node.active = code !== 0;
    if (code) EDataUtil.setItemSpriteFrame(this.assetIcon, code);
    const words = () => gameUtil.getI18nConfigString(String(amount)) ?? '';
    this.assetNum.text = code ? gameUtil.counted(Number(amount)) : words();
  }
}

register({ PlantSkinItem });
