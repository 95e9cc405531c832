import { clock, type EventName, log, type Timer } from '../../../engine';
import { Config } from '../../Config';
import { BaseController } from '../../core/BaseController';
import { EventMgr } from '../../core/EventMgr';
import { MessageEvent } from '../../core/MessageEvent';
import { PlatformEvent } from '../../core/PlatformEvent';
import { resLoader } from '../../core/resLoader';
import { langEnum } from '../../dataEnum/LangEnum';
import { gameUtil } from '../../util/gameUtil';
import { ChannelSDK } from './ChannelSDK';
import { ADEvent, type AdNotice } from './SDKEvent';

interface AdUnit {
  readonly id: string;
  /** A video can be shown. */
  ready: boolean;
  loading: boolean;
  /** Nobody waits for the video that loads. */
  preload: boolean;
  /** Preloads that failed in a row. */
  failures: number;
  retry: Timer | null;
}

/** The SDK's ads need this long to start; the mini-game platforms' are quicker. */
const START_MS = 11000;
const MINI_GAME_START_MS = 5000;
const BETWEEN_UNITS_MS = 500;
const RETRY_MS = 2000;
const PRELOADS = 10;

/** Keeps a video ready in each ad unit and turns the SDK's reports into events of the bus. */
export abstract class RewardedVideos extends BaseController {
  private ads: readonly string[] | null = null;
  /** The ad place of the present request. */
  private adIdx: number | null = null;
  private adPlaying = false;
  private adSDKInit = false;
  private readonly units = new Map<string, AdUnit>();

  private readonly reports = new Map<unknown, (unit: AdUnit) => void>([
    [ADEvent.ON_LOADED, (unit) => this.onLoaded(unit)],
    [ADEvent.ON_FAILED_TO_LOAD, (unit) => this.onFailedToLoad(unit)],
    [ADEvent.ON_OPENED, (unit) => this.onOpened(unit)],
    [ADEvent.ON_CLOSED, (unit) => this.onClosed(unit)],
    [ADEvent.ON_EARNED_REWARD, (unit) => this.onEarnedReward(unit)],
    [ADEvent.ON_FAILED_TO_SHOW, (unit) => this.onFailedToShow(unit)],
  ]);

  /** Takes the ad units that the app's own files name for its channel. */
  initADConfig(): void {
    if (Config.IsXYX) return;
    resLoader.loadRes('ad/adConfig', 'json', (error, table) => {
      if (error) log.error('加载广告配置失败');
      const { Channel, SDKChannel } = Config;
      const lists = (table ?? {}) as Readonly<Record<string, readonly string[]>>;
      const list = lists[this.adKey] ?? lists[`${Channel}_*_${SDKChannel}`];
      if (list) this.ads ??= list;
      else if (Config.HasSDK) log.error('initADConfig error 广告参数列表为空', this.adKey);
      this.adInit();
    });
  }

  /** The units that the remote configuration names replace all others. */
  onConfigInit(): void {
    if (!Config.Videos?.length) return;
    this.ads = Config.Videos.map(String);
    this.adInit(true);
  }

  adInit(force = false): void {
    log.debug('adInit', this.adKey);
    if (!force && (this.adSDKInit || !this.ads)) return;
    this.adSDKInit = true;
    ChannelSDK.adInit();
    clock.after(Config.IsXYX ? MINI_GAME_START_MS : START_MS, () => this.preloadAll());
  }

  /** The ad unit of a place; places without one share the first. */
  getVideoAD(type: number): string | undefined {
    return this.ads?.[type] || this.ads?.[0];
  }

  /** Whether a video for this place is ready. */
  hasVideoAD(type: number): boolean {
    return this.units.get(this.getVideoAD(type) ?? '')?.ready ?? false;
  }

  /** `told` gets the ad unit before anything else happens. */
  loadRewardedVideoByIdx(
    type: number,
    preload = false,
    told?: (id: string | undefined) => void,
  ): void {
    if (!preload) this.adIdx = type;
    const id = this.getVideoAD(type);
    told?.(id);
    this.loadRewardedVideo(id, preload);
  }

  /** A request ends in `ON_LOADED` or `ON_LOAD_FAILDED`; without an SDK it is rewarded at once. */
  loadRewardedVideo(id: string | undefined, preload = false): void {
    if (!preload && !Config.HasSDK) {
      this.announce(ADEvent.ON_SUCCESS, id);
      return;
    }
    if (!id) {
      if (!preload) this.tellNone();
      return;
    }
    const unit = this.unit(id);
    if (!preload) {
      unit.failures = 0;
      if (unit.ready) {
        this.announce(ADEvent.ON_LOADED, id);
        return;
      }
    }
    if (unit.loading) {
      // A request takes over a running preload, but not the other way round: somebody waits for it.
      if (!preload) unit.preload = false;
      return;
    }
    unit.preload = preload;
    unit.loading = true;
    ChannelSDK.loadRewardedVideo(id);
  }

  showRewardedVideo(id: string | undefined): void {
    if (!id || (this.adPlaying && !Config.IsXYX)) return;
    this.adPlaying = true;
    ChannelSDK.showRewardedVideo(id);
  }

  /** The ad units that the SDK itself names count while there are no others. */
  protected takeUnits(ids: readonly unknown[]): void {
    if (this.ads) return;
    this.ads = ids.map(String);
    this.adInit();
  }

  protected onVideoReport(action: unknown, id: unknown): void {
    const handle = this.reports.get(action);
    if (handle) handle(this.unit(String(id)));
  }

  private get adKey(): string {
    return `${Config.Channel}_${Config.SDKSubID}_${Config.SDKChannel}`;
  }

  private unit(id: string): AdUnit {
    const known = this.units.get(id);
    if (known) return known;
    const unit = { id, ready: false, loading: false, preload: false, failures: 0, retry: null };
    this.units.set(id, unit);
    return unit;
  }

  private announce(event: EventName<[AdNotice]>, adID: string | undefined): void {
    const notice: AdNotice = { adID, type: this.adIdx };
    EventMgr.emit(event, notice);
  }

  private preloadAll(): void {
    for (const [i, id] of (this.ads ?? []).entries()) {
      clock.after(BETWEEN_UNITS_MS * i, () => this.loadRewardedVideo(id, true));
    }
  }

  private tellNone(id?: string): void {
    EventMgr.emit(MessageEvent.MESSAGE_TIP, gameUtil.getI18nString(langEnum.UI_AD_NONE));
    this.announce(ADEvent.ON_LOAD_FAILDED, id);
  }

  private onLoaded(unit: AdUnit): void {
    const silent = unit.preload || (this.adPlaying && !Config.IsXYX);
    unit.retry?.cancel();
    Object.assign(unit, { ready: true, loading: false, preload: false, failures: 0, retry: null });
    if (!silent) this.announce(ADEvent.ON_LOADED, unit.id);
  }

  private onFailedToLoad(unit: AdUnit): void {
    this.empty(unit);
    this.reloadRewardedVideo(unit);
  }

  private onOpened(unit: AdUnit): void {
    this.adPlaying = true;
    // A mini-game platform has one video for all its units.
    for (const used of Config.IsXYX ? this.units.values() : [unit]) this.empty(used);
    EventMgr.emit(PlatformEvent.ON_HIDE);
  }

  private onClosed(unit: AdUnit): void {
    this.adPlaying = false;
    this.empty(unit);
    this.loadRewardedVideo(unit.id, true);
    EventMgr.emit(PlatformEvent.ON_SHOW);
  }

  private onEarnedReward(unit: AdUnit): void {
    this.announce(ADEvent.ON_SUCCESS, unit.id);
    this.adIdx = null;
  }

  private onFailedToShow(unit: AdUnit): void {
    this.adPlaying = false;
    this.empty(unit);
    this.reloadRewardedVideo(unit);
  }

  private empty(unit: AdUnit): void {
    unit.ready = false;
    unit.loading = false;
  }

  /** Who waits for the video hears at once that there is none; the unit goes on trying in silence. */
  private reloadRewardedVideo(unit: AdUnit): void {
    unit.retry?.cancel();
    unit.retry = null;
    if (unit.preload) unit.failures++;
    else {
      unit.failures = 0;
      unit.preload = true;
      this.tellNone(unit.id);
    }
    if (unit.failures >= PRELOADS) return;
    unit.retry = clock.after(RETRY_MS, () => this.loadRewardedVideo(unit.id, true));
  }
}
