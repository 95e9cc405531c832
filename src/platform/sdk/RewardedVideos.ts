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
  /** Whether a video can be shown. */
  ready: boolean;
  loading: boolean;
  /** Whether the video is loading without anyone waiting for it. */
  preload: boolean;
  /** Number of consecutive preloads that failed. */
  failures: number;
  retry: Timer | null;
}

/** The time the SDK's ads need to start; those of mini-game platforms are faster. */
const START_MS = 11000;
const MINI_GAME_START_MS = 5000;
const BETWEEN_UNITS_MS = 500;
const RETRY_MS = 2000;
const PRELOADS = 10;

/** Keeps a video ready in each ad unit and turns the SDK's reports into bus events. */
export abstract class RewardedVideos extends BaseController {
  private ads: readonly string[] | null = null;
  /** The ad place of the current request. */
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

  /** Loads the ad units that the app's own files list for its channel. */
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

  /** Ad units from the remote configuration replace all others. */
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

  /** The ad unit of a place; places without one use the first. */
  getVideoAD(type: number): string | undefined {
    return this.ads?.[type] || this.ads?.[0];
  }

  /** Whether a video is ready for this place. */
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

  /** Each request ends in `ON_LOADED` or `ON_LOAD_FAILDED`; without an SDK, the reward is given at once. */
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
      // A request upgrades a running preload, but a preload never downgrades a request that someone
      // is waiting for.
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

  /** Ad units named by the SDK itself are only used if there are no others. */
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
    // A mini-game platform has a single video for all units.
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

  /**
   * If someone is waiting for the video, they are told at once that there is none; the unit keeps
   * trying in the background.
   */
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
