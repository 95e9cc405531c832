/*
 * Connects the game to the runtime found under the global `wx`: login, sharing, update prompts and
 * messages to the open data context. `init` registers the update handlers, while sharing waits
 * until the configuration has loaded and `sdkInitSuccess` has filled `shareUrls`, from which
 * `getShareArg` then draws. Operations that the runtime lacks are skipped, except that a request
 * for interactive storage is rejected.
 */
import { log } from '../../../engine';
import { Config } from '../../Config';
import { resLoader } from '../../core/resLoader';
import { langEnum } from '../../dataEnum/LangEnum';
import type { ViewKey } from '../../dataEnum/viewKeys';
import { gameUtil } from '../../util/gameUtil';
import { randomInt } from '../../util/random';
import type { Share } from '../PlatformBase';
import { PlatformFlag } from '../PlatformEnum';
import { runOn } from './runOn';
import {
  type Ask,
  fromOutside,
  inWords,
  type Runtime,
  runtimeAt,
  type SystemInfo,
} from './runtime';
import { type Order, type OrderData, XYXPlatform } from './XYXPlatform';

interface UpdateManager {
  onCheckForUpdate(handler: (result: { hasUpdate?: boolean }) => void): void;
  onUpdateReady(handler: () => void): void;
  onUpdateFailed(handler: () => void): void;
  /** Restarts the game with the new version. */
  applyUpdate(): void;
}

interface Dialog {
  readonly title: string;
  readonly content: string;
  readonly showCancel: boolean;
}

export interface SharingRuntime extends Runtime {
  login?: Ask<{ code?: string; anonymousCode?: string }, { force?: boolean }>;
  getUpdateManager?(): UpdateManager | undefined;
  showModal?: Ask<{ confirm?: boolean }, Dialog>;
  showShareMenu?(options: object): void;
  hideShareMenu?(options: object): void;
  onShareAppMessage?(provider: () => Share): void;
  shareAppMessage?(share: Share): void;
  getUserInteractiveStorage?: Ask<
    { encryptedData: string; iv: string },
    { readonly keyList: readonly string[] }
  >;
}

/**
 * An empty or missing list gives undefined, so a share may lack its title or picture.
 */
const anyOf = (list: readonly string[] | undefined) => list?.[randomInt(0, list.length)];

/** A platform on which players share games and see how their friends are doing. */
export class WechatPlatform extends XYXPlatform {
  override readonly global: SharingRuntime = runtimeAt('wx');
  protected override readonly configUrl: string = 'platform/wx';
  protected override readonly flag: PlatformFlag = PlatformFlag.WECHAT;
  /**
   * Needed for `onLoginAuth`: with false, `postMessage` would drop the id and `init` wouldn't
   * connect the canvas of the open data context.
   */
  protected override readonly enabledSubcontext: boolean = true;
  override readonly videoAutoLoad = false;

  override init(): void {
    super.init();
    this.followUpdates();
  }

  override login(): void {
    // The code serves as the token; a reply without one ends as a failed login in `loggedIn`.
    this.global.login?.({
      success: fromOutside(({ code }) => this.loggedIn({ token: code })),
      fail: fromOutside((error) => this.loginFailed(inWords(error))),
    });
  }

  override getShareArg(): Share {
    // Title and picture are drawn independently, so any title can appear with any picture.
    return { title: anyOf(Config.Shares), imageUrl: anyOf(this.shareUrls) };
  }

  override showShareMenu(options: object = {}): void {
    this.global.showShareMenu?.(options);
  }

  override hideShareMenu(options: object = {}): void {
    this.global.hideShareMenu?.(options);
  }

  override onShareAppMessage(provider: () => Share): void {
    this.global.onShareAppMessage?.(provider);
  }

  override shareAppMessage(share: Share): void {
    this.global.shareAppMessage?.(share);
  }

  override getUserInteractiveStorage(options: { readonly keyList: readonly string[] }) {
    return new Promise<{ encryptedData: string; iv: string }>((success, fail) => {
      const { global } = this;
      if (global.getUserInteractiveStorage) {
        // The callbacks come after the spread so that nothing in `options` can replace them;
        // otherwise the promise might never settle.
        global.getUserInteractiveStorage({ ...options, success, fail });
      } else fail();
    });
  }

  /** The platform offers no payment for this game. */
  protected override _pay(_data: OrderData, _order: Order): void {}

  protected override onSystemInfo(info: SystemInfo): void {
    super.onSystemInfo(info);
    this.brand = info.brand ?? this.brand;
    this.model = info.model ?? this.model;
  }

  protected override onLoginAuth(): void {
    // Must come first, as it sets `openID` from the last part of the account: `a_12_xyz` gives
    // `xyz`. Sent earlier, the message would carry the previous value.
    super.onLoginAuth();
    this.postMessage({ openID: this.openID });
  }

  protected override sdkInitSuccess(): void {
    // The menu appears only once the paths are in the list, so that shares made from it can have a
    // picture.
    resLoader.loadResDir('share', 'frame', (_error, pictures) => {
      this.shareUrls.push(...pictures.map(({ page }) => page.path));
      this.showShareMenu();
      // Passing a function rather than a finished share gives a new draw each time the runtime
      // asks.
      this.onShareAppMessage(() => this.getShareArg());
    });
  }

  /** The platform downloads new versions by itself. */
  private followUpdates(): void {
    const manager = this.global.getUpdateManager?.();
    // Builds a handler that looks up the texts only when the event arrives. Without `confirmed`,
    // the dialog merely informs the player.
    const tell = (title: ViewKey, content: ViewKey, confirmed?: () => void) =>
      fromOutside(() =>
        this.global.showModal?.({
          title: gameUtil.getI18nString(title),
          content: gameUtil.getI18nString(content),
          showCancel: false,
          success: ({ confirm }) => confirm && confirmed?.(),
        }),
      );
    manager?.onCheckForUpdate((result) => log.info('onCheckForUpdate', result));
    // The restart waits for the player's confirmation, as it would otherwise interrupt a running
    // game.
    manager?.onUpdateReady(
      tell(langEnum.UI_UPDATE_TIPS1, langEnum.UI_UPDATE_TIPS2, () => manager.applyUpdate()),
    );
    manager?.onUpdateFailed(tell(langEnum.UI_UPDATE_ERROR1, langEnum.UI_UPDATE_ERROR2));
  }
}

runOn('wechat', WechatPlatform);
