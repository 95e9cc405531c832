/*
 * Shows the lucky wheel and takes the player through a draw. A tap on the button sends the order
 * or plays a video; a successful answer comes back as DIAL_WINNING, DialSpin runs the light to the
 * slot, and DialEnd then requests the prize, whose reply refreshes luck, count and button.
 * DialModel's `winning` flag spans the run: while it is set, the button stays off and a new wheel
 * waits in the model. On opening, the view draws what the model already holds and then asks for a
 * fresh wheel.
 */
import { Label, ProgressBar, register, Sprite, tween } from '../../../../engine';
import { EventMgr } from '../../../core/EventMgr';
import { MessageEvent } from '../../../core/MessageEvent';
import { ItemType } from '../../../dataEnum/ItemType';
import { langEnum } from '../../../dataEnum/LangEnum';
import { CliModIndex } from '../../../dataEnum/ModEDataEnum';
import type { ViewKey } from '../../../dataEnum/viewKeys';
import { ChannelSDKClr } from '../../../platform/sdk/ChannelSDKClr';
import { BaseView } from '../../../ui/BaseView';
import { RollNumber } from '../../../ui/components/RollNumber';
import { EDataUtil } from '../../../util/EDataUtil';
import { gameUtil } from '../../../util/gameUtil';
import { RoleEvent } from '../../account/role/RoleEvent';
import { RoleModel } from '../../account/role/RoleModel';
import { priceColour } from '../../common/components/priceColour';
import { RewardItemCP } from '../../common/components/RewardItemCP';
import { ModController } from '../../common/unlocks/ModController';
import { AdController } from '../../gains/ad/AdController';
import { AdType } from '../../gains/ad/AdEnum';
import { tellMissing } from '../../market/shop/tellMissing';
import { DialController } from './DialController';
import { DialEvent, DialType } from './DialEvent';
import { DialItemCP } from './DialItemCP';
import { DialModel, type Wheel } from './DialModel';
import { DialSpin } from './DialSpin';

/** What the grand prize is, following the name of its quality. */
const kinds: Partial<Record<ItemType, ViewKey>> = {
  [ItemType.Box]: langEnum.UI_DIAL_BOX_DESC,
  [ItemType.Plant]: langEnum.UI_DIAL_PLANT_DESC,
  [ItemType.Skin]: langEnum.UI_DIAL_SKIN_DESC,
  [ItemType.Talent]: langEnum.UI_DIAL_TALENT_DESC,
  [ItemType.Gem]: langEnum.UI_DIAL_GEM_DESC,
  [ItemType.debris]: langEnum.UI_DIAL_DEBRIS_DESC,
  [ItemType.Fossil]: langEnum.UI_DIAL_FOSSIL_DESC,
  [ItemType.Star]: langEnum.UI_DIAL_STAR_DESC,
  [ItemType.HeadAdorn]: langEnum.UI_DIAL_HEADADORN_DESC,
};

/** The code for having used up the day's draws. */
const NO_DRAW = 1360;

/** Whether the place is at a corner of the ring. */
const isCorner = (place: number) => place % 3 === 0;

/** Seconds between the petals, and for each. */
const [PETAL_SECONDS, LIT_SECONDS] = [0.04, 0.4];
const ROLL_SECONDS = 0.4;

/** The lucky wheel. */
export class DialView extends BaseView {
  private readonly places = this.bind('itemNode').children;
  private readonly heart = this.bind('heart');
  private readonly grand = this.bind('heart/item');
  private readonly itemName = this.bind('heart/itemName', Label);
  private readonly itemDesc = this.bind('heart/itemDesc', Label);
  private readonly bar = this.bind('bar', ProgressBar);
  private readonly barDesc = this.bind('bar/label', Label);
  private readonly roll = this.barDesc.addComponent(RollNumber);
  private readonly cnt = this.bind('cnt/num', Label);
  private readonly dialBtn = this.bind('dialBtn', Sprite);
  private readonly caption = this.bind('dialBtn/content/caption', Label);
  private readonly costIcon = this.bind('dialBtn/content/costIcon', Sprite);
  private readonly costNun = this.bind('dialBtn/content/costNun', Label);
  private readonly adIcon = this.bind('dialBtn/content/adIcon');
  /**
   * Shared with `spin`, which holds this same array: fill it in place, never replace it, and keep
   * it declared above `spin`.
   */
  private readonly item: DialItemCP[] = [];
  private readonly spin = new DialSpin(this, this.item, () => this.DialEnd());
  private prize: RewardItemCP | null = null;
  private data: Wheel | null = null;
  private luck = 0;
  private isAd = false;
  /** Only while the number of draws left and the price of the next one are known. */
  private isEnabled = false;

  override start(): void {
    EventMgr.on(DialEvent.DIAL_UPDATE_DATA, this.updateView, this);
    EventMgr.on(DialEvent.DIAL_WINNING, this.DialStart, this);
    EventMgr.on(DialEvent.DIAL_LUCKY_UPDATE, this.updateDial, this);
    EventMgr.on(RoleEvent.UPDATE_ASSET, this.showButton, this);
    this.schedule(this.offerVideo, 1);
    // Runs before updateView so that a ready video already counts when the button is first drawn.
    this.offerVideo();
    this.updateView();
    DialController.send13300();
  }

  /** Right after a video the next one may still be loading: it is offered once it is ready. */
  private readonly offerVideo = (): void => {
    this.isAd = ChannelSDKClr.hasVideoAD(AdType.Dial);
    if (!this.isAd) return;
    this.unschedule(this.offerVideo);
    this.updateDial();
  };

  updateView(): void {
    this.data = DialModel.getDialData();
    if (!this.data) return;
    this.scheduleOnce(this.SetItem);
    this.updateDial();
  }

  updateDial(): void {
    const { data } = this;
    if (!data) return;
    const { lucky_num: luck, lucky_max: most, draw_max, draw_times, cost } = data;
    // Must come before rollLuck, which overwrites `this.luck`. A fall from 90 to 0, say, sets off
    // the cheer; opening the view doesn't, as `this.luck` starts at 0.
    if (luck < this.luck) this.cheer();
    this.rollLuck(luck, most);
    // Draws left, not draws made: 3 of 10 used shows as 7 / 10.
    this.cnt.text = `${draw_max - draw_times} / ${draw_max}`;
    const [price] = cost;
    const isFree = this.isAd || draw_times === 0 || !price;
    const key = isFree ? langEnum.UI_DIAL_BTN_DESC2 : langEnum.UI_DIAL_BTN_DESC1;
    this.caption.text = gameUtil.getI18nString(key);
    this.adIcon.active = this.isAd && draw_times > 0;
    this.costIcon.node.active = this.costNun.node.active = !isFree;
    // Also gives the button back after a refused draw, since that answer emits DIAL_UPDATE_DATA
    // and ends up here.
    this.isEnableBtn(!DialModel.getWinning());
    if (isFree) return;
    this.costNun.text = gameUtil.grouped(price.num);
    EDataUtil.setItemSpriteFrame(this.costIcon, price.bid, false);
  }

  /**
   * A grey button still reacts while `isEnabled` is set, so that a tap can say why no draw is
   * possible. A used-up day is told first, and a ready video goes before the check for missing
   * currency.
   */
  clickDial(): void {
    if (!this.isEnabled) return;
    if (this.isOver) {
      EventMgr.emit(MessageEvent.MESSAGE_CODE, NO_DRAW);
      return;
    }
    if (this.isAd) {
      AdController.watchVideo(AdType.Dial);
      return;
    }
    const { missing } = this;
    if (missing) {
      tellMissing(missing);
      return;
    }
    // Off before the order goes out, so that a second tap can't order another draw while the
    // answer is under way.
    this.isEnableBtn(false);
    DialController.send13301(DialType.Normal);
  }

  /** The server has named the slot. */
  DialStart(): void {
    // Set before the run starts: `start` calls DialEnd at once when no slot matches, and in the
    // other order the flag would then stay true. DialController also reads it straight after the
    // event and requests the prize itself if it is still false.
    DialModel.setWinning(true);
    this.isEnableBtn(false);
    this.spin.start(DialModel.getWin());
  }

  isEnableBtn(on: boolean): void {
    this.isEnabled = on;
    this.showButton();
  }

  /** Requests the prize even if the player doesn't wait for the wheel. */
  override onClose(): void {
    if (DialModel.getWinning()) this.DialEnd();
    ModController.closeModView(CliModIndex.DIAL);
  }

  private readonly SetItem = (): void => {
    const { data } = this;
    if (!data) return;
    this.prize ??= RewardItemCP.create(this.grand);
    this.prize.initArg({ bid: data.item_bid });
    this.prize.showBG(false);
    this.itemName.text = EDataUtil.getItemName(data.item_bid) ?? '';
    this.setWinningText(data.item_bid);
    // Slots are created once per place and refilled by later wheels. A place beyond the end of
    // `gain` gets undefined, which initArg ignores, so the slot keeps what it had.
    for (const [i, place] of this.places.entries()) {
      const slot = this.item[i] ?? DialItemCP.create(place);
      this.item[i] = slot;
      slot.setItemScale(isCorner(i) ? 0.95 : 0.85);
      slot.initArg(data.gain[i]);
      slot.noSelect();
    }
    this.scheduleOnce(this.wake, 1);
  };

  private readonly wake = (): void => {
    // A draw may have begun in the second since SetItem; idling would then move the light off its
    // course.
    if (DialModel.getWinning()) return;
    this.spin.place();
    this.spin.idle(true);
  };

  /** Luck was full: the grand prize has come, and the petals light up one after the other. */
  private cheer(): void {
    tween(this.heart).to(0.2, { scale: 1.3 }, 'sineOut').to(0.4, { scale: 1 }, 'sineIn').start();
    for (const [i, petal] of this.item.entries()) {
      // Slot 5 lights up after 0.2 s and starts to fade after 0.6 s, so about ten are lit at a
      // time on a long enough ring.
      this.scheduleOnce(() => petal.selectItem(), i * PETAL_SECONDS);
      this.scheduleOnce(() => petal.noSelect(), i * PETAL_SECONDS + LIT_SECONDS);
    }
  }

  /** Fills the luck bar while the player watches. */
  private rollLuck(luck: number, most: number): void {
    const { bar, barDesc, roll } = this;
    roll.setProgressCallback((shown) => {
      bar.progress = shown / most;
      barDesc.text = `${shown} / ${most}`;
    });
    // Rolls only on a rise from a value above 0, such as 30 to 40. The first display, where
    // `this.luck` is still 0, and a fall such as 90 to 0 are set at once.
    if (luck > this.luck && this.luck > 0) roll.setDst(luck, null, ROLL_SECONDS);
    else roll.setValue(luck, luck);
    this.luck = luck;
  }

  private DialEnd(): void {
    // Cleared first: checkNewData and the prize's reply both lead to updateDial, which enables the
    // button only while the flag is false.
    DialModel.setWinning(false);
    DialController.send13302();
    DialModel.checkNewData();
  }

  private setWinningText(item: number): void {
    // An item without a known type falls back to Asset, which has no entry in `kinds`, so the
    // description stays empty.
    const key = kinds[EDataUtil.getItemType(item) ?? ItemType.Asset];
    const row = EDataUtil.getItemCommonEData(item);
    const quality = row && 'quality' in row ? row.quality : undefined;
    const name = quality && EDataUtil.getQualityEData(quality)?.name;
    const words = name && gameUtil.getI18nConfigString(name);
    this.itemDesc.text = key && words ? `${gameUtil.getI18nString(key, words)}:` : '';
  }

  /** No draws are left today. */
  private get isOver(): boolean {
    const { draw_times = 0, draw_max = 1 } = this.data ?? {};
    return draw_times >= draw_max;
  }

  /** The currency that the player lacks for the next draw. */
  private get missing(): number | undefined {
    const { draw_times = 0, cost: [price] = [] } = this.data ?? {};
    // Nothing is lacking for a video, the first draw, a used-up day or a wheel without a price.
    // Otherwise a price of 100 with 80 in hand returns the `bid` of that price.
    const isPaid = !this.isAd && draw_times > 0 && !this.isOver && !!price;
    return isPaid && Number(RoleModel.asset.getSubVal(price.bid)) < price.num
      ? price.bid
      : undefined;
  }

  /**
   * Greys the button while the wheel turns, when no draw is left, and when the player can't afford
   * the next one.
   */
  private showButton(): void {
    const isReady = this.isEnabled && !this.isOver && !this.missing;
    this.costNun.node.color = priceColour(!this.missing);
    EDataUtil.setSpriteFrame(this.dialBtn, `ui/frame/button/${isReady ? 'gold' : 'grey'}`);
  }
}

register({ DialView });
