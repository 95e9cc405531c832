import { clock, engineEvents, log, NativeEvent, openData } from '../../../engine';
import { Config } from '../../Config';
import { EventMgr } from '../../core/EventMgr';
import { HttpUtil } from '../../core/HttpUtil';
import { MessageEvent } from '../../core/MessageEvent';
import { resLoader } from '../../core/resLoader';
import { langEnum } from '../../dataEnum/LangEnum';
import type { ViewKey } from '../../dataEnum/viewKeys';
import { LoginEvent } from '../../features/start/login/LoginEvent';
import type { SocketTask } from '../../proto/socket/MiniGameSocketClient';
import { gameUtil } from '../../util/gameUtil';
import { PlatformBase } from '../PlatformBase';
import { PlatformEvent, PlatformFlag, PlatformScope } from '../PlatformEnum';
import type { miniGameOrder } from '../sdk/records';
import { SDKFlag } from '../sdk/SDKEvent';
import { Banners } from './Banners';
import { openRecorder } from './openRecorder';
import { RewardedVideo } from './RewardedVideo';
import {
  type BannerAd,
  fromOutside,
  type LaunchOptions,
  type Recorder,
  type Runtime,
  type SystemInfo,
  type UserInfo,
  type UserInfoButton,
  type VideoAd,
} from './runtime';

export type Order = ReturnType<typeof miniGameOrder>;
/** The order as returned by the order service; each platform's payment uses the parts it needs. */
export type OrderData = Readonly<Record<string, unknown>>;

/** The configuration supplied by the platform for this game. */
interface PlatformConfig extends Readonly<Record<string, unknown>> {
  readonly appId: string;
  readonly video: readonly string[];
}

/** The player who has logged in. Without a token or an id, the login has failed. */
interface LoggedIn {
  readonly sdkUserID?: string | undefined;
  readonly token?: string | undefined;
}

const RETRY_MS = 2000;

/** A platform that runs the game inside its own app and provides the operations of `global`. */
export abstract class XYXPlatform extends PlatformBase {
  override readonly isXYX = true;
  /** The platform's API object, which has a different name on each. */
  abstract readonly global: Runtime;
  /** Path of the configuration supplied by the platform. */
  protected abstract readonly configUrl: string;
  protected readonly flag: PlatformFlag = PlatformFlag.NONE;
  protected readonly enabledSubcontext: boolean = false;
  protected readonly enabledRecorder: boolean = false;
  readonly videoAutoLoad: boolean = true;

  readonly shareUrls: string[] = [];
  readonly banners = new Banners(this);
  protected systemInfo: SystemInfo = {};
  protected openID = '';
  userInfo: UserInfo | null = null;
  private config: PlatformConfig | null = null;
  protected launchOptions: LaunchOptions | undefined;
  private authSetting: Record<string, boolean> | null = null;
  private recorder: Recorder | undefined;
  private readonly video = new RewardedVideo(this);
  /** An order is in progress: a second tap mustn't pay again. */
  private ordering = false;

  /** Starts the platform's payment for an order accepted by the order service. */
  protected abstract _pay(data: OrderData, order: Order): void;

  override get uid(): string {
    return this.openID;
  }

  override init(): void {
    Config.PlatformFlag = this.flag;
    EventMgr.on(LoginEvent.ACCOUNT_AUTH_SUCCESS, this.onLoginAuth, this);
    this.initSystemInfo();
    this.setKeepScreenOn(true);
    this.launchOptions = this.global.getLaunchOptionsSync?.();
    this.initSettings();
    if (this.enabledSubcontext) {
      openData.canvas = () => this.global.getOpenDataContext?.()?.canvas ?? null;
    }
    if (this.enabledRecorder) {
      this.recorder = openRecorder(this.global, (result) => this.onRecordStop(result));
    }
  }

  /** The platform's configuration can only be read once the game's files have been registered. */
  override sdkInit(): void {
    EventMgr.once(LoginEvent.LOCAL_CONFIG_INIT, this.loadConfig, this);
  }

  getConfig(key: string): unknown {
    return this.config?.[key];
  }

  getSystemInfo(key: keyof SystemInfo): unknown {
    return this.systemInfo[key];
  }

  override getScene(): number {
    return this.launchOptions?.scene ?? 0;
  }

  override getQuery(): Record<string, unknown> | undefined {
    const query = this.launchOptions?.query;
    return typeof query === 'string' ? Object.fromEntries(new URLSearchParams(query)) : query;
  }

  setKeepScreenOn(keepScreenOn: boolean): void {
    this.global.setKeepScreenOn?.({
      keepScreenOn,
      success: () => log.info('setKeepScreenOn', keepScreenOn),
      fail: (error) => log.warn('setKeepScreenOn', error),
    });
  }

  override connectSocket(url: string): SocketTask | undefined {
    return this.global.connectSocket?.({ url });
  }

  override hasScope(scope: string): boolean {
    return !!this.authSetting?.[scope];
  }

  /**
   * The platform draws the button on top of the game. A tap asks the player for the permission and
   * removes the button.
   */
  override createUserInfoButton(options: object, onTap?: () => void): UserInfoButton | undefined {
    const button = this.global.createUserInfoButton?.(options);
    button?.onTap(
      fromOutside((result) => {
        button.destroy();
        if (result.userInfo) {
          this.authSetting = { ...this.authSetting, [PlatformScope.USER_INFO]: true };
          EventMgr.emit(PlatformEvent.SCOPE, PlatformScope.USER_INFO);
          this.onUserInfo(result);
        }
        onTap?.();
      }),
    );
    return button;
  }

  /** Sends a message to the open data context, the only part that can read the player's friends. */
  override postMessage(message: unknown): void {
    if (this.enabledSubcontext) this.global.getOpenDataContext?.()?.postMessage({ message });
  }

  /** Called when the account service has accepted the login. */
  protected onLoginAuth(): void {
    this.openID = Config.Account.split('_').at(-1) ?? '';
  }

  /** The order service creates the order, then the platform collects the payment. */
  override pay(order: Order): void {
    if (this.ordering) return;
    this.ordering = true;
    const end = (reply: unknown) => {
      this.ordering = false;
      const { success, data } = (reply ?? {}) as { success?: unknown; data?: OrderData };
      if (success === 1) this._pay({ ...data }, order);
      else this.tip(langEnum.UI_ORDER_FAILED);
    };
    HttpUtil.xhrPostJson(Config.mixUrl(Config.OrderURL ?? ''), order, end, () => end(null));
  }

  adInit(): void {}

  loadRewardedVideo(id: string): void {
    this.video.load(id);
  }

  showRewardedVideo(id: string): void {
    this.video.show(id);
  }

  destroyVideo(): void {
    this.video.destroy();
  }

  createRewardedVideo(adUnitId: string): VideoAd | undefined {
    return this.global.createRewardedVideoAd?.({ adUnitId });
  }

  earnsReward(result: { isEnded?: boolean } | undefined): boolean {
    return result?.isEnded === true;
  }

  isBannerSupported(): boolean {
    return false;
  }

  _createBannerAd(_adUnitId: string, _style: unknown): BannerAd | undefined {
    return undefined;
  }

  override startRecord(options?: unknown): void {
    this.recorder?.start(options);
  }

  override pauseRecord(): void {
    this.recorder?.pause();
  }

  override resumeRecord(): void {
    this.recorder?.resume();
  }

  override stopRecord(): void {
    this.recorder?.stop();
  }

  /** Reports to the channel SDK's controller, since the platform takes the SDK's place. */
  report(action: string, data: object): void {
    engineEvents.emit(NativeEvent.XYX_SDK_JSON, { action, data });
  }

  protected loggedIn({ sdkUserID, token }: LoggedIn): void {
    if (sdkUserID || token) this.report(SDKFlag.ON_AUTH_RESULT, { suc: true, sdkUserID, token });
    else this.loginFailed('there is neither a token nor an id');
  }

  protected loginFailed(msg: string): void {
    this.report(SDKFlag.ON_AUTH_RESULT, { suc: false, msg });
  }

  protected tip(key: ViewKey): void {
    EventMgr.emit(MessageEvent.MESSAGE_TIP, gameUtil.getI18nString(key));
  }

  /** Callbacks for a platform's payment. */
  protected readonly payment = {
    success: fromOutside(() => this.tip(langEnum.UI_PAID)),
    fail: fromOutside((error: unknown, code?: number) => log.warn('Not paid', error, code)),
  };

  protected initSystemInfo(): void {
    const { global } = this;
    const take = (info: SystemInfo) => this.onSystemInfo(info);
    if (global.getSystemInfoSync) take(global.getSystemInfoSync());
    else global.getSystemInfo?.({ success: fromOutside(take) });
  }

  protected onSystemInfo(info: SystemInfo): void {
    this.systemInfo = info;
  }

  /** Called when the configuration has loaded and the game can log in. */
  protected sdkInitSuccess(): void {}

  protected onRecordStop(_result?: { videoPath?: string }): void {}

  private loadConfig(): void {
    resLoader.loadRes(this.configUrl, 'json', (_error, config) => {
      if (!config) {
        // Logging in is impossible without it.
        clock.after(RETRY_MS, () => this.loadConfig());
        return;
      }
      this.config = config as PlatformConfig;
      this.appID = this.config.appId;
      this.report(SDKFlag.ON_RESULT, { config });
      this.sdkInitSuccess();
    });
  }

  private initSettings(): void {
    this.global.getSetting?.({
      success: fromOutside(({ authSetting }) => {
        this.authSetting = { ...authSetting };
        EventMgr.emit(PlatformEvent.SCOPE);
        if (!this.hasScope(PlatformScope.USER_INFO)) return;
        EventMgr.emit(PlatformEvent.UPDATE_USER_INFO);
        this.global.getUserInfo?.({ success: fromOutside((result) => this.onUserInfo(result)) });
      }),
    });
  }

  private onUserInfo({ userInfo = null }: { userInfo?: UserInfo | null }): void {
    this.userInfo = userInfo;
    EventMgr.emit(PlatformEvent.UPDATE_USER_INFO);
  }
}
