/*
 * Shows one box that is paid for with videos: how many are left, when the next video is due and
 * what a tap does now. updateArgs stores the server's data, and the getters work out the state
 * from it, the config row and the server time. A tap either claims a finished box or opens a tip
 * from which the video starts. The result comes back as new data through updateArgs, so the cell
 * doesn't count anything itself.
 */
import { Component, Label, type Node, register, Sprite } from '../../../../engine';
import { EventMgr } from '../../../core/EventMgr';
import { langEnum } from '../../../dataEnum/LangEnum';
import { CountdownCP } from '../../../ui/components/CountdownCP';
import { makeCell } from '../../../ui/makeCell';
import { UIID } from '../../../ui/UIID';
import { UITouchListener } from '../../../ui/UITouchListener';
import { uiManager } from '../../../ui/uiManager';
import { EDataUtil } from '../../../util/EDataUtil';
import { gameUtil } from '../../../util/gameUtil';
import { ServerTime } from '../../../util/ServerTime';
import { UIUtil } from '../../../util/UIUtil';
import { RedPoint } from '../../common/components/RedPoint';
import { nextVideo } from './nextVideo';
import { ShopController } from './ShopController';
import { ShopEvent } from './ShopEvent';
import type { FreeGood } from './ShopModel';

/** Has to be claimed by hand once all its videos have been watched. */
const BY_HAND = 2;

/** A box that costs nothing but videos. */
export class ShopFreeItemCP extends Component {
  static readonly url = 'ui/prefabs/shop/ShopFreeItem';

  private readonly ground = this.getComponent(Sprite);
  private readonly icon = this.bind('icon', Sprite);
  private readonly button = this.bind('button', Sprite);
  private readonly adIcon = this.bind('adIcon');
  private readonly time = this.bind('time', Label);
  private readonly times = this.bind('times', Label);
  private readonly desc = this.bind('desc', Label);
  private readonly countdown = this.time.addComponent(CountdownCP);
  private badge: RedPoint | null = null;
  private data: FreeGood | null = null;

  static create(parent: Node | null): ShopFreeItemCP {
    return makeCell(ShopFreeItemCP, ShopFreeItemCP.url, parent);
  }

  override start(): void {
    UITouchListener.get(this.node).on('end', this.showAD, this);
    // The badge is handed over in a callback, perhaps after updateArgs has run. Until then
    // showRedPoint does nothing, so it is called again here to catch up.
    RedPoint.createByUrl1(this.icon.node, [], null, (badge) => {
      this.badge = badge;
      badge?.setText('!');
      this.showRedPoint();
    });
  }

  updateArgs({ data }: { data: FreeGood }): void {
    this.data = data;
    const { row, isOver } = this;
    // Without a config row the cell keeps what it showed before.
    if (!row) return;
    this.desc.text = gameUtil.getI18nConfigString(row.name) ?? '';
    EDataUtil.setItemSpriteFrame(this.icon, this.box);
    // Stays at 0 even if more boxes were taken than the row allows.
    const left = Math.max(0, row.times - data.bought_times);
    const { UI_SHOP_AD_TIMES_FMT, UI_SHOP_AD_TAKED } = langEnum;
    // The videos still to watch are shown only for a box that takes more than one and has some
    // left. Otherwise the label gives the boxes left: with times 3 and bought_times 1 it reads
    // 2/3.
    this.times.text =
      !isOver && row.ad_times > 1 && data.ad_times > 0
        ? gameUtil.getI18nString(UI_SHOP_AD_TIMES_FMT, data.ad_times)
        : `${left}/${row.times}`;
    // A used-up box has nothing to wait for. An earlier countdown is cleared first so that it
    // can't write over the label or call offer().
    if (isOver) {
      this.countdown.clear();
      this.time.text = gameUtil.getI18nString(UI_SHOP_AD_TAKED);
    } else this.countdown.setTimestamp(data.cd, '%hh:%mm:%ss', () => this.offer());
    this.showButton();
    this.showRedPoint();
    EDataUtil.setSpriteFrame(this.ground, `ui/frame/${isOver ? 'goodOut' : 'good'}`);
    UIUtil.setGreys(this.icon.node, isOver);
  }

  /** Shows what is in the box, and plays a video for it if it is available now. */
  showAD(): void {
    const { data, row, box: bid } = this;
    if (!data || !row) return;
    const { isDue } = this;
    // ad_times counts down, so 0 means that no video is left to watch. Such a box is claimed at
    // once, without the tip.
    if (isDue && row.type === BY_HAND && data.ad_times === 0) {
      ShopController.send10751(data.goods_id);
      return;
    }
    // While the box isn't due, isDue is false and the spread adds nothing: the tip then opens
    // without a button text or a callback for a video.
    uiManager.open(UIID.UIBoxTip, {
      bid,
      tip: this.tip,
      ...(isDue && {
        isAd: true,
        confirmText: gameUtil.getI18nString(
          row.type === BY_HAND ? langEnum.UI_CONFIRM : langEnum.UI_CLAIM,
        ),
        // The controller remembers the id while the video plays, and reports it to the server once
        // the video is claimed.
        callback: () => ShopController.showFreeAD(data.goods_id),
      }),
    });
  }

  /** What the box costs, or when it is available again. */
  private get tip(): string {
    const { data, row } = this;
    if (!data || !row || this.isOver) return gameUtil.getI18nString(langEnum.UI_SHOP_AD_TAKED);
    // A box that isn't due yet shows its waiting time instead of its cost.
    if (!this.isDue) return nextVideo(data.cd);
    // Only the first reward is named. Without one the text is returned as it stands, with nothing
    // filled in.
    const [gain] = row.ad_reward;
    const tip = gameUtil.getI18nConfigString(row.ad_desc) ?? '';
    if (!gain) return tip;
    const name = EDataUtil.getItemName(gain[0]) ?? '';
    return gameUtil.stringFormat2(tip, [data.ad_times, gain[1], name]);
  }

  /**
   * Looked up anew on each use, so it follows the data. It is undefined until updateArgs has run.
   */
  private get row() {
    return this.data ? EDataUtil.getShopADEData(this.data.goods_id) : undefined;
  }

  /**
   * The first item of the first reward, or 0 if there is none.
   */
  private get box(): number {
    return Number(this.row?.box_reward[0]?.[0] ?? 0);
  }

  /**
   * False while the data or the row is missing, so callers that need them check for them
   * separately.
   */
  private get isOver(): boolean {
    return !!this.data && !!this.row && this.data.bought_times >= this.row.times;
  }

  /**
   * The limit comes first: a used-up box is never due, even if its cd has passed.
   */
  private get isDue(): boolean {
    return !this.isOver && !!this.data && this.data.cd <= ServerTime.now;
  }

  /** The colour shows whether it takes a video, just a tap, or patience. */
  private showButton(): void {
    // Blue is for a due box with videos left, gold for a due one with none left, and grey for a
    // box that is waiting or used up.
    const takesVideo = this.isDue && (this.data?.ad_times ?? 0) > 0;
    const colour = takesVideo ? 'blue' : this.isDue ? 'gold' : 'grey';
    this.adIcon.active = takesVideo;
    EDataUtil.setSpriteFrame(this.button, `ui/frame/price/${colour}`);
  }

  /** The box is available again. */
  private offer(): void {
    this.time.text = gameUtil.getI18nString(langEnum.UI_CLAIM);
    this.showButton();
    EventMgr.emit(ShopEvent.UPDATE_FREE_SHOP_TIME);
  }

  private showRedPoint(): void {
    // Marks only boxes that take several videos, once all of them are watched. A box for a single
    // video never gets the mark.
    const isFull = (this.row?.ad_times ?? 0) > 1 && this.data?.ad_times === 0;
    this.badge?.setVisible(isFull);
  }
}

register({ ShopFreeItemCP });
