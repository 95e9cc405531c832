/*
 * Shows one gem in a window and lets the player raise it or look for fragments. Opening stores the
 * gem and draws it; after that, UPDATE_GEM leads through follow, which redraws and celebrates if
 * the level has risen. The upgrade button just sends a request, so the display changes when the
 * model reports new data, not on the tap.
 */
import { Label, register, Sprite, stopTweens, tween } from '../../../../engine';
import { EventMgr } from '../../../core/EventMgr';
import { MessageEvent } from '../../../core/MessageEvent';
import { playSoundEffects } from '../../../core/playSoundEffects';
import { langEnum } from '../../../dataEnum/LangEnum';
import { BaseView } from '../../../ui/BaseView';
import { UIID } from '../../../ui/UIID';
import { uiManager } from '../../../ui/uiManager';
import { EDataUtil } from '../../../util/EDataUtil';
import { gameUtil } from '../../../util/gameUtil';
import { UIUtil } from '../../../util/UIUtil';
import { GemController } from './GemController';
import { GemEvent } from './GemEvent';
import { GemItemCP } from './GemItemCP';
import { type Gem, GemModel } from './GemModel';
import { gemEffect } from './gemEffect';

/**
 * Merges into the interface of the UIID module, so that the argument of this window is typed as a
 * gem.
 */
declare module '../../../ui/UIID' {
  interface ViewArgs {
    [UIID.UIGemTips]: Gem;
  }
}

/** A gem: its effect, the effect of its next level, and the cost. */
export class GemTipsView extends BaseView {
  private readonly gemContent = this.bind('gemContent');
  private readonly light = this.bind('light');
  private readonly nameLabel = this.bind('nameLabel', Label);
  private readonly label01 = this.bind('label01', Label);
  private readonly desc01 = this.bind('desc01', Label);
  private readonly next = this.bind('next');
  private readonly desc02 = this.bind('desc02', Label);
  private readonly btns = this.bind('btns');
  private readonly btn1 = this.bind('btns/btn1');
  private readonly btn2 = this.bind('btns/btn2');
  private readonly btnLabel02 = this.bind('btns/btn2/btnLabel02', Label);
  private readonly ready = this.bind('btns/btn2/ready');
  private readonly moneyIcon = this.bind('moneyIcon', Sprite);
  private readonly numLabel = this.bind('numLabel', Label);
  private readonly gemShade = this.bind('gemShade');
  private readonly gemShadeLabel = this.bind('gemShadeLabel', Label);
  private gemItem: GemItemCP | null = null;
  private arg: Gem | null = null;

  override onOpen(_previous: number, gem: Gem): void {
    this.arg = gem;
    this.infoData();
  }

  override start(): void {
    this.setRootTitle(gameUtil.getI18nString(langEnum.UI_GEM_DESC17));
    // The way to the sources is hidden while its window can't be opened.
    this.btn1.active = uiManager.canOpen(UIID.UIPlantSource);
    EventMgr.on(GemEvent.UPDATE_GEM, this.follow, this);
  }

  infoData(): void {
    if (!this.arg) return;
    // An upgrade puts a new object into the model's list, so the gem held here would go stale. It
    // is looked up again by slot, and the held one serves if the model has none.
    const gem = GemModel.getGemData(this.arg) ?? this.arg;
    this.arg = gem;
    const row = EDataUtil.getGemEData(gem.bid);
    const isActive = gem.lv > 0;
    const isTop = GemModel.isTop(gem);
    this.nameLabel.text = gameUtil.getI18nConfigString(row?.name ?? '') ?? '';
    this.label01.text = gameUtil.getI18nString(
      isActive ? langEnum.UI_GEM_DESC10 : langEnum.UI_GEM_DESC12,
    );
    this.btnLabel02.text = gameUtil.getI18nString(
      isActive ? langEnum.UI_GEM_DESC14 : langEnum.UI_FOSSIL_BOX_UNLOCK,
    );
    this.desc01.text = gemEffect(row);
    // A gem at level 0 shows just the effect it would have once unlocked, and a gem at the top has
    // no next level to show.
    this.next.active = isActive && !isTop;
    if (row?.next_bid) this.desc02.text = gemEffect(EDataUtil.getGemEData(row.next_bid));
    this.showPrice(gem, isTop);
    // The item is created on the first call and reused by later ones.
    this.gemItem ??= GemItemCP.create(this.gemContent);
    this.gemItem.infoData(gem, true);
    // The layouts come after the texts and the visible parts are set, because both affect the
    // space needed.
    UIUtil.doLayouts(this.node);
    this.root?.resize();
  }

  upgradeBtn(): void {
    const { arg } = this;
    // The condition is checked again here, so a tap on the grey button ends in a tip and sends
    // nothing.
    if (arg && GemModel.canUpgrade(arg)) GemController.send12701(arg.bid);
    else EventMgr.emit(MessageEvent.MESSAGE_TIP, gameUtil.getI18nString(langEnum.UI_GEM_DESC16));
  }

  sourceBtn(): void {
    if (this.arg) uiManager.open(UIID.UIPlantSource, { bid: this.arg.bid, num: 1 });
  }

  private follow(): void {
    // The level has to be read before infoData replaces the gem. A change from 3 to 4 celebrates,
    // while an update that brings just fragments leaves the level equal and only redraws.
    const before = this.arg?.lv ?? 0;
    this.infoData();
    if ((this.arg?.lv ?? 0) > before) this.celebrate();
  }

  private showPrice(gem: Gem, isTop: boolean): void {
    // The top level is treated as having no price, whatever its row says. Either the buttons or
    // the shade with its text is visible, never both.
    const price = isTop ? null : GemModel.getPrice(gem);
    this.btns.active = !!price;
    this.gemShade.active = !price;
    const isReady = GemModel.canUpgrade(gem);
    UIUtil.setGreys(this.btn2, !isReady);
    this.ready.active = isReady;
    if (price) {
      EDataUtil.setItemSpriteFrame(this.moneyIcon, price.item);
      this.numLabel.text = String(price.count);
      return;
    }
    // Reached without a price: the gem is at the top, or it rises with the total level, which is
    // then the first number of its cost.
    const needed = EDataUtil.getGemEData(gem.bid)?.cost[0]?.[0] ?? 0;
    this.gemShadeLabel.text = isTop
      ? gameUtil.getI18nString(langEnum.UI_GEM_DESC19)
      : gameUtil.getI18nString(langEnum.UI_GEM_DESC7, needed);
  }

  /** The gem jumps, with a burst of light behind it. */
  private celebrate(): void {
    const { gemContent, light } = this;
    playSoundEffects('cardUpgrade');
    // A second rise during the animation would otherwise leave two tweens working on the same
    // scale. The new one starts from the current size and still ends at 1.
    stopTweens(gemContent);
    tween(gemContent).to(0.12, { scale: 1.25 }, 'sineOut').to(0.3, { scale: 1 }, 'sineOut').start();
    stopTweens(light);
    // The burst ends transparent, enlarged and turned by 60 degrees, so its start values must be
    // restored for the next one.
    Object.assign(light, { opacity: 255, scale: 0.4, angle: 0 });
    tween(light).to(0.9, { scale: 1.3, angle: 60, opacity: 0 }, 'sineOut').start();
  }
}

register({ GemTipsView });
