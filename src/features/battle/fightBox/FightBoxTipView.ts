/*
 * Shows what one battle chest contains and up to two ways to open it: a first offer that depends
 * on its state, and a paid one. init keeps the arguments and start draws them, so init has to come
 * first. After that, an update of the slots either closes the view, if its chest is gone, or runs
 * init and the offers again with the new data. Unlocking, queuing, claiming and paying are only
 * requested here; the server's answer changes the chest.
 */
import { Label, register, Sprite } from '../../../../engine';
import { Config } from '../../../Config';
import { EventMgr } from '../../../core/EventMgr';
import { ChestAction, ChestState } from '../../../dataEnum/ChestEnum';
import { langEnum } from '../../../dataEnum/LangEnum';
import { CliModIndex } from '../../../dataEnum/ModEDataEnum';
import { BaseView } from '../../../ui/BaseView';
import { tipWays } from '../../../util/data/openTip';
import { EDataUtil } from '../../../util/EDataUtil';
import { gameUtil } from '../../../util/gameUtil';
import { BoxContents } from '../../common/components/BoxContents';
import { ModModel } from '../../common/unlocks/ModModel';
import { AdController } from '../../gains/ad/AdController';
import { AdType } from '../../gains/ad/AdEnum';
import { ChestOffer, type Offer } from './ChestOffer';
import { chestPrice, payChest, timeLeft } from './chestPrice';
import { FightBoxController } from './FightBoxController';
import { FightBoxEvent } from './FightBoxEvent';
import { type ChestArgs, FightBoxModel } from './FightBoxModel';

/** The jump to the month card. */
const CARD_JUMP = 25;

declare module '../../../ui/UIID' {
  // Merged into the ViewArgs of UIID, so that the type checker ties this view's id to ChestArgs.
  interface ViewArgs {
    [UIID.UIFightBoxTipView]: ChestArgs;
  }
}

/** What a chest holds, and the ways to open it. */
export class FightBoxTipView extends BaseView {
  private readonly tip = this.bind('tip', Label);
  private readonly contents = this.bind('contents', BoxContents);
  private readonly first = this.bind('first', ChestOffer);
  private readonly pay = this.bind('pay', ChestOffer);
  private readonly assetIcon = this.bind('pay/btn/cost/icon', Sprite);
  private readonly assetNumLabel = this.bind('pay/btn/cost/num', Label);
  private _args: ChestArgs | null = null;
  private chest = 0;

  override init(args: ChestArgs): void {
    this._args = args;
    this.chest = args.data.chest_id;
    FightBoxModel.choseData = args;
  }

  override start(): void {
    const { _args: args } = this;
    if (!args) return;
    this.setRootTitle(EDataUtil.getItemName(args.bid) ?? '');
    this.showTip(EDataUtil.getItemEData(args.bid)?.desc);
    this.contents.show(args.bid);
    this.showOffers(args);
    EventMgr.on(FightBoxEvent.FightBoxUpdateData, this.onChange, this);
  }

  /** The chest has changed, or is gone. */
  private onChange(): void {
    const { _args: args } = this;
    const data = FightBoxModel.boxData.find(({ chest_pos }) => chest_pos === args?.data.chest_pos);
    // The position finds the slot, and the id tells whether the same chest is still in it. Once a
    // claimed chest has left its slot, the id there is 0 and differs from the stored one, so the
    // view closes.
    if (!args || !data || data.chest_id !== this.chest) {
      this.close();
      return;
    }
    // init goes first because showPrice reads _args, while the offers take their data from the
    // parameter. It also moves choseData on to the current data.
    this.init({ ...args, data });
    this.showOffers({ ...args, data });
  }

  private showOffers(args: ChestArgs): void {
    this.showPrice();
    this.first.show(this.firstOffer(args));
    this.pay.show(this.payOffer(args));
    this.contents.fitWindow(this);
  }

  private showTip(desc: string | undefined): void {
    this.tip.node.active = !!desc;
    if (desc) this.tip.text = gameUtil.getI18nConfigString(desc) ?? '';
  }

  /**
   * A queued chest gets a mark without a button, and a blocked or empty one gets no first offer at
   * all.
   */
  private firstOffer({ data }: ChestArgs): Offer | null {
    const { chest_state: state, time } = data;
    if (state === ChestState.LOCKED) {
      return {
        desc: gameUtil.getI18nString(langEnum.UI_FIGHT_BOX_TIME_DESC),
        duration: time,
        button: gameUtil.getI18nString(langEnum.UI_FIGHT_BOX_UNLOCK),
        action: () => this.act(ChestAction.UNLOCK),
      };
    }
    if (state === ChestState.READY) {
      return {
        desc: gameUtil.getI18nString(langEnum.UI_FIGHT_BOX_READY),
        button: gameUtil.getI18nString(langEnum.UI_FIGHT_BOX_GET),
        action: () => this.act(ChestAction.CLAIM),
      };
    }
    if (state === ChestState.UNLOCKING) return this.videoOffer();
    if (state === ChestState.WAITING) return this.queueOffer(time);
    if (state !== ChestState.QUEUED) return null;
    return {
      desc: gameUtil.getI18nString(langEnum.UI_FIGHT_BOX_TIME_DESC1),
      duration: time,
      mark: gameUtil.getI18nString(langEnum.UI_FIGHT_BOX_LINE_UP),
    };
  }

  private videoOffer(): Offer | null {
    if (!Config.IsAD) return null;
    // The setting is divided by 60 for a text in minutes: 1800 gives 30. A missing setting gives
    // 0.
    const minutes = (EDataUtil.getFightBoxStaticEdata('ad_del_time') ?? 0) / 60;
    return {
      desc: gameUtil.getI18nString(langEnum.UI_FIGHT_BOX_AD_DESC, minutes),
      button: gameUtil.getI18nString(langEnum.UI_FIGHT_BOX_WATCH_AD),
      action: () => {
        // The view closes without waiting for the video. FightBoxController claims the reward
        // later through choseData, which this view doesn't clear.
        AdController.watchVideo(AdType.FightBox);
        this.close();
      },
    };
  }

  /** With the month card, a second chest can be queued. */
  private queueOffer(time: number): Offer | null {
    if (FightBoxModel.isVip) {
      return {
        desc: gameUtil.getI18nString(langEnum.UI_FIGHT_BOX_TIME_DESC1),
        duration: time,
        button: gameUtil.getI18nString(langEnum.UI_FIGHT_BOX_START_LINE_UP),
        action: () => this.act(ChestAction.QUEUE),
      };
    }
    // The card is offered only while the shop module is open; otherwise a waiting chest has just
    // the paid offer.
    if (!ModModel.isOpen(CliModIndex.MAIN_SHOP)) return null;
    return {
      desc: gameUtil.getI18nString(langEnum.UI_FIGHT_BOX_VIP_DESC),
      picture: 'month_Card',
      button: gameUtil.getI18nString(langEnum.UI_FIGHT_BOX_CARD),
      action: () => tipWays.jumpToBid(CARD_JUMP),
    };
  }

  private payOffer({ data }: ChestArgs): Offer | null {
    const { chest_state: state, time } = data;
    if (state === ChestState.LOCKED || state === ChestState.READY) return null;
    const action = () => {
      // payChest returns false when the player can't afford it, and the view then stays open.
      if (payChest(data)) this.close();
    };
    if (state === ChestState.UNLOCKING) {
      return {
        desc: gameUtil.getI18nString(langEnum.UI_FIGHT_BOX_TIME_DESC),
        end: time,
        // The price depends on the time left, so it is worked out again on each tick. With a unit
        // of 600 seconds at 5 each, it drops from 10 to 5 when 601 seconds become 600.
        tick: () => this.showPrice(),
        button: gameUtil.getI18nString(langEnum.UI_FIGHT_BOX_GET),
        action,
      };
    }
    const { UI_FIGHT_BOX_OPEN_BOX, UI_FIGHT_BOX_VIP_DESC1 } = langEnum;
    const desc = state === ChestState.QUEUED ? UI_FIGHT_BOX_OPEN_BOX : UI_FIGHT_BOX_VIP_DESC1;
    return {
      desc: gameUtil.getI18nString(desc),
      button: gameUtil.getI18nString(langEnum.UI_FIGHT_BOX_UNLOCK),
      action,
    };
  }

  private showPrice(): void {
    if (!this._args) return;
    // timeLeft subtracts the server time only for an unlocking chest; for the others the full
    // duration counts.
    const { item, amount } = chestPrice(timeLeft(this._args.data));
    EDataUtil.setItemSpriteFrame(this.assetIcon, item);
    this.assetNumLabel.text = amount;
  }

  /**
   * Closes right after sending. Whether the server accepts the request shows only later, in the
   * slot.
   */
  private act(action: ChestAction): void {
    const chest = this._args?.data;
    if (chest) FightBoxController.send16401(chest.chest_id, chest.chest_pos, action);
    this.close();
  }
}

register({ FightBoxTipView });
