/*
 * Draws one gem with its icon and level, and below them either a bar of fragments or the total
 * level it waits for. The cell subscribes to no gem event, so its owner calls infoData again
 * whenever the gem changes. The last gem passed in is kept, and a tap opens its window.
 */
import { Component, Label, type Node, ProgressBar, register, Sprite } from '../../../../engine';
import { GemCondition } from '../../../dataEnum/GemCondition';
import { langEnum } from '../../../dataEnum/LangEnum';
import { makeCell } from '../../../ui/makeCell';
import { UIID } from '../../../ui/UIID';
import { uiManager } from '../../../ui/uiManager';
import { EDataUtil } from '../../../util/EDataUtil';
import { gameUtil } from '../../../util/gameUtil';
import { type Gem, GemModel } from './GemModel';

const ACTIVE = '#ffffff';
const LOCKED = '#ffe3a8';

/** A gem in its slot, with its level and the requirements of the next one. */
export class GemItemCP extends Component {
  private readonly gemIcon = this.bind('gemIcon', Sprite);
  private readonly levelLabel = this.bind('levelLabel', Label);
  private readonly mask = this.bind('mask');
  private readonly progressBar = this.bind('progressBar', ProgressBar);
  private readonly progressBarLabel = this.bind('progressBar/ProgressBarLabel', Label);
  private readonly baseBG = this.bind('baseBG');
  private readonly baseLabel = this.bind('baseBG/baseLabel', Label);
  private readonly readPoint = this.bind('readPoint');
  data: Gem | null = null;

  static create(parent?: Node | null, z = 0): GemItemCP {
    return makeCell(GemItemCP, 'ui/prefabs/plant/GemItem', parent, z);
  }

  override start(): void {
    this.node.onTouch('end', this.clickEvent, this);
  }

  /** With `inDetail`, the window around the gem shows the rest. */
  infoData(gem: Gem, inDetail = false): void {
    this.data = gem;
    const { bid, lv } = gem;
    const row = EDataUtil.getGemEData(bid);
    // Such a gem rises with the total level and has no price in fragments, so it gets the
    // condition label in place of the bar.
    const follows = row?.con === GemCondition.TotalLevel;
    EDataUtil.setGemSprite(this.gemIcon, bid);
    this.levelLabel.text =
      lv > 0
        ? gameUtil.getI18nString(langEnum.UI_GEM_DESC6, lv)
        : gameUtil.getI18nString(langEnum.UI_GEM_DESC9);
    this.levelLabel.node.color = lv > 0 ? ACTIVE : LOCKED;
    this.mask.active = !inDetail && lv === 0;
    this.progressBar.node.active = row?.con === GemCondition.Fragments;
    this.readPoint.active = GemModel.canUpgrade(gem);
    this.baseBG.active = !inDetail && follows;
    if (follows) this.baseLabel.text = conditionOf(gem);
    else this.showFragments(gem);
  }

  clickEvent(): void {
    // A cell that has not been given a gem yet ignores the tap.
    if (this.data) uiManager.open(UIID.UIGemTips, this.data);
  }

  private showFragments(gem: Gem): void {
    const price = GemModel.getPrice(gem);
    // A gem without a price counts as full here, which also keeps the division below from reading
    // a null price.
    const isTop = !price || GemModel.isTop(gem);
    // The owned fragments arrive as text, hence the conversion. With 30 of 40 the bar stands at
    // 0.75.
    this.progressBar.progress = isTop ? 1 : Number(gem.gem_assets) / price.count;
    this.progressBarLabel.text = isTop
      ? gameUtil.getI18nString(langEnum.UI_GEM_DESC20)
      : `${gem.gem_assets}/${price.count}`;
  }
}

/** The total level of all gems that this one needs to rise. */
function conditionOf(gem: Gem): string {
  if (GemModel.isTop(gem)) return gameUtil.getI18nString(langEnum.UI_GEM_DESC20);
  // For these gems the first number of the cost is the total level needed, whereas for gems paid
  // in fragments it is the item.
  const needed = EDataUtil.getGemEData(gem.bid)?.cost[0]?.[0] ?? 0;
  return gameUtil.getI18nString(langEnum.UI_GEM_DESC7, needed);
}

register({ GemItemCP });
