import { type Node, touchDispatcher } from '../../../../engine';
import { Config } from '../../../Config';
import { BaseController } from '../../../core/BaseController';
import { EventMgr } from '../../../core/EventMgr';
import { HttpUtil } from '../../../core/HttpUtil';
import { MessageEvent } from '../../../core/MessageEvent';
import { langEnum } from '../../../dataEnum/LangEnum';
import { ChannelSDKClr } from '../../../platform/sdk/ChannelSDKClr';
import { ADEvent, type AdNotice } from '../../../platform/sdk/SDKEvent';
import { protoLib } from '../../../proto/ProtoLib';
import {
  CS10325,
  CS10602,
  CS10603,
  CS10605,
  CS10606,
  CS10607,
  CS10608,
  CS10609,
  CS10610,
  CS10611,
  CS10686,
  CS10689,
  type SC10602,
  type SC10603,
  type SC10605,
  type SC10606,
  type SC10607,
  type SC10608,
  type SC10609,
  type SC10610,
  type SC10611,
  type SC10686,
  type SC10689,
} from '../../../proto/ProtoMessages';
import { UIEvent } from '../../../ui/UIEvent';
import { UIID } from '../../../ui/UIID';
import { uiManager } from '../../../ui/uiManager';
import { GameEvent } from '../../../util/GameEvent';
import { gameUtil } from '../../../util/gameUtil';
import { ServerTime } from '../../../util/ServerTime';
import { MainEvent } from '../../main/main/MainEvent';
import { claims } from '../claim/claims';
import { AdType } from './AdEnum';
import { AdEvent } from './AdEvent';
import { AdModel } from './AdModel';

/** Claims what a video has earned. The reward flies out of the tapped node, if still there. */
type Claim = (from?: Node) => void;

/** The server's code for no more videos today. */
const NO_VIDEOS_LEFT = 1172;

/** Plays rewarded videos for the places that offer them, and claims the rewards. */
class Controller extends BaseController {
  private readonly claims = new Map<AdType, Claim>([
    [AdType.FIGHT, () => this.send10603()],
    [AdType.Team, () => this.send10606()],
    [AdType.Support, () => this.send10609(1)],
    [AdType.TeamResult, () => this.send10610()],
  ]);
  /** The node tapped for the last video. */
  private tapped: Node | null = null;

  initListener(): void {
    protoLib.on(10602, this.onRecv10602, this);
    protoLib.on(10603, this.onRecv10603, this);
    protoLib.on(10605, this.onRecv10605, this);
    protoLib.on(10606, this.onRecv10606, this);
    protoLib.on(10607, this.onRecv10607, this);
    protoLib.on(10608, this.onRecv10608, this);
    protoLib.on(10609, this.onRecv10609, this);
    protoLib.on(10610, this.onRecv10610, this);
    protoLib.on(10611, this.onRecv10611, this);
    protoLib.on(10686, this.onRecv10686, this);
    protoLib.on(10689, this.onRecv10689, this);
    EventMgr.on(ADEvent.ON_SUCCESS, this.watchOver, this);
    EventMgr.on(ADEvent.ON_LOADED, this.showAdView, this);
    EventMgr.on(ADEvent.ON_LOAD_FAILDED, this.giveUp, this);
    for (const view of [UIID.UIFightMatchView, UIID.UILoad]) {
      EventMgr.on(UIEvent.ON_OPEN_(view), this.dropVideo, this);
    }
    EventMgr.on(GameEvent.BATTLE_MAP_INIT, this.dropVideo, this);
  }

  /** Sets what happens after the place's video. Its feature calls this in `initListener`. */
  setClaim(place: AdType, claim: Claim): void {
    this.claims.set(place, claim);
  }

  /** The place's claim fetches the reward; `AD_WATCH_OVER_` with its number informs the views. */
  watchVideo(place: AdType): void {
    this.report(place, 0);
    this.tapped = touchDispatcher.target;
    ChannelSDKClr.loadRewardedVideoByIdx(place, false, (id) => {
      AdModel.adId = id ?? null;
    });
  }

  /** Shows only a requested video: others load in advance. */
  showAdView({ adID }: AdNotice): void {
    if (!AdModel.adId || AdModel.adId !== adID) return;
    AdModel.adId = null;
    ChannelSDKClr.showRewardedVideo(adID);
  }

  /** The player has been told that there is no video. */
  private giveUp({ adID }: AdNotice): void {
    if (AdModel.adId === adID) AdModel.adId = null;
  }

  /** No video plays over a battle, or over the search and loading that lead into one. */
  private dropVideo(): void {
    if (AdModel.adId) EventMgr.emit(MessageEvent.MESSAGE_KEY, langEnum.UI_AD_NONE);
    AdModel.adId = null;
  }

  /**
   * An SDK may report a reward twice; the second time, no place is waiting for it. The connection
   * may be lost while a video hides the game.
   */
  watchOver({ type }: AdNotice): void {
    if (type === null) return;
    this.report(type, 1);
    AdModel.adId = null;
    const from = this.tapped?.live ? this.tapped : undefined;
    protoLib.claimEarned(() => this.claims.get(type)?.(from));
    EventMgr.emit(AdEvent.WATCH_OVER_(type));
    this.send10325(type);
  }

  /** Tells the server which place's video was watched. */
  send10325(place: AdType): void {
    protoLib.send(CS10325.of({ type: place }));
  }

  /** Requests the time from which a fight video may be offered. */
  send10602(): void {
    protoLib.ask(new CS10602());
  }

  /** Claims the fight video's reward. */
  send10603(): void {
    protoLib.order(new CS10603());
  }

  /** Buys co-op entries with diamonds. */
  send10605(): void {
    protoLib.order(new CS10605());
  }

  /** Claims the co-op entry for a video. */
  send10606(): void {
    protoLib.order(new CS10606());
  }

  /** Requests the time when the co-op entries refill. */
  send10607(): void {
    protoLib.ask(new CS10607());
  }

  /** Asks whether a box is on offer. */
  send10608(): void {
    protoLib.ask(new CS10608());
  }

  /** Takes (1) or declines (0) the offered box. */
  send10609(option: 0 | 1): void {
    protoLib.order(CS10609.of({ option }));
  }

  /** Claims the extra reward of a co-op result. */
  send10610(): void {
    protoLib.order(new CS10610());
  }

  /** Claims the extra part of a season trophy reward. */
  send10611(id: number, from?: Node): void {
    claims.order(CS10611.of({ id }), from);
  }

  /** Requests the ad status of the fight button. */
  send10686(): void {
    protoLib.ask(new CS10686());
  }

  /** Pays a place's price instead of watching its video. */
  send10689(place: AdType): void {
    protoLib.order(CS10689.of({ type: place }));
  }

  private onRecv10602({ timestamp }: SC10602): void {
    AdModel.figthtCD = Number(timestamp);
  }

  private onRecv10603({ code, timestamp }: SC10603): void {
    if (!this.succeeded(code)) return;
    AdModel.figthtCD = Number(timestamp);
    EventMgr.emit(AdEvent.FIGHT_CD, AdModel.figthtCD);
  }

  private onRecv10605({ code }: SC10605): void {
    if (this.succeeded(code)) EventMgr.emit(AdEvent.TEAM_BUY);
  }

  private onRecv10606({ code }: SC10606): void {
    if (this.succeeded(code)) EventMgr.emit(AdEvent.TEAM_CNT_ADD);
    else if (code === NO_VIDEOS_LEFT) {
      AdModel.teamVideosFrom = ServerTime.midnight;
      EventMgr.emit(AdEvent.TEAM_VIDEOS_OVER);
    }
  }

  private onRecv10607({ timestamp }: SC10607): void {
    if (Number(timestamp) <= 0) return;
    AdModel.setTeamTime(timestamp);
    EventMgr.emit(AdEvent.TEAM_CD, Number(timestamp));
  }

  private onRecv10608({ bid }: SC10608): void {
    if (Config.IsAD) {
      uiManager.open(UIID.UIBoxTip, {
        bid,
        confirmText: gameUtil.getI18nString(langEnum.UI_OPEN_BOX),
        isAd: true,
        callback: () => this.watchVideo(AdType.Support),
        closeNodeCallback: () => this.send10609(0),
      });
    }
    // Keeps the notice above the offer.
    if (uiManager.isOpen(UIID.UINotice)) uiManager.open(UIID.UINotice);
  }

  private onRecv10609({ code }: SC10609): void {
    AdModel.note('The offered box', code);
  }

  private onRecv10610({ code, items }: SC10610): void {
    if (this.succeeded(code)) EventMgr.emit(AdEvent.TEAM_RESULT, items);
  }

  private onRecv10611({ code }: SC10611): void {
    AdModel.note('Extra reward of the season', code);
  }

  private onRecv10686({ ad_status }: SC10686): void {
    EventMgr.emit(MainEvent.FIGHTBTN_STATUS, ad_status);
  }

  /** The server has already given the reward, so there is nothing to claim. */
  private onRecv10689({ type, code }: SC10689): void {
    if (code < 0) EventMgr.emit(MessageEvent.MESSAGE_KEY, langEnum.UI_AD_COST_DATA_ERROR);
    else if (this.succeeded(code)) EventMgr.emit(AdEvent.WATCH_OVER_(type));
    else return;
    EventMgr.emit(ADEvent.AD_SWITCH_STATUS, type);
  }

  /** Reports a requested (0) or watched (1) video to the statistics. */
  private report(place: AdType, step: 0 | 1): void {
    if (!Config.AFURL) return;
    HttpUtil.xhrGet(Config.stepURL(`${100 + place}_${step}`));
  }
}

export const AdController = new Controller();
