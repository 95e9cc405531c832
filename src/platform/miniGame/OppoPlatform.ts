/*
 * Adapts login, banners, payment and jumps to other games to the runtime object at 'qg'. System
 * information arrives through onSystemInfo and decides whether banners are supported. Login clears
 * outdated download caches before it reports success. The promotion portal opens from whichever of
 * two events finds its settings complete, and is later told how each jump to another game ended.
 */
import { log } from '../../../engine';
import { Config } from '../../Config';
import { EventMgr } from '../../core/EventMgr';
import { UpgradeEvent } from '../../core/UpgradeEvent';
import { GamePortal, type PromoEntry } from '../promo/GamePortal';
import { calcShowWorldStyle } from './Banners';
import { downloadCache } from './downloadCache';
import { runOn } from './runOn';
import {
  type Ask,
  type BannerAd,
  fromOutside,
  inWords,
  type Runtime,
  runtimeAt,
  type SystemInfo,
} from './runtime';
import { type OrderData, XYXPlatform } from './XYXPlatform';

interface SmallFiles {
  readFileSync(path: string, encoding: 'utf8'): string;
  writeFileSync(path: string, text: string, encoding: 'utf8'): void;
}

interface OppoRuntime extends Runtime {
  readonly env?: { readonly USER_DATA_PATH?: string };
  getFileSystemManager?(): SmallFiles;
  login?: Ask<{ data?: { token?: string } }>;
  pay?: Ask<unknown>;
  createBannerAd?(options: { adUnitId: string; style: unknown }): BannerAd | undefined;
  navigateToMiniGame?: Ask<unknown, { pkgName: string; path: string; extraData: object }>;
}

/** The first version of the platform that supports banners. */
const BANNER_VERSION = 1051;
/** A platform whose games can send players to each other. */
export class OppoPlatform extends XYXPlatform {
  override readonly global: OppoRuntime = runtimeAt('qg');
  protected override readonly configUrl = 'platform/oppo';
  override readonly videoAutoLoad = false;
  private readonly portal = new GamePortal();

  override get platformVersion(): number | string {
    // 0 until the system information has arrived.
    return this.systemInfo.platformVersionCode ?? 0;
  }

  override init(): void {
    super.init();
    // One of two triggers, the other being sdkInitSuccess. The one that comes too early finds a
    // setting missing and does nothing.
    EventMgr.once(UpgradeEvent.REMOTE_CONFIG_INIT, this.initGamePortal, this);
  }

  override login(): void {
    this.global.login?.({
      success: fromOutside(({ data }) => {
        // Comes before loggedIn so that whatever follows the login no longer meets the old caches.
        this.clearCaches();
        this.loggedIn({ token: data?.token });
      }),
      fail: fromOutside((error) => {
        log.error('oppo login fail', error);
        this.loginFailed(inWords(error));
      }),
    });
  }

  override isBannerSupported(): boolean {
    // A minimum version of 1050 gives false, 1051 gives true. While the version is unknown it
    // counts as 0, so Banners creates nothing yet.
    return (this.systemInfo.minPlatformVersion ?? 0) >= BANNER_VERSION;
  }

  override _createBannerAd(adUnitId: string, style: unknown): BannerAd | undefined {
    // Converted only here, so a banner entry keeps the node itself and a reload uses its position
    // at that time.
    return this.global.createBannerAd?.({ adUnitId, style: calcShowWorldStyle(style) });
  }

  override getPromo(bid: string, done?: (entries: PromoEntry[]) => void): void {
    this.portal.getPromo(bid, done);
  }

  override navigateToMiniGame(entry: PromoEntry): void {
    const { jumpKey, query } = entry.box;
    this.global.navigateToMiniGame?.({
      pkgName: jumpKey,
      path: `?${query}`,
      extraData: { from: 'pageA' },
      success: fromOutside(() => this.portal.left(entry)),
      fail: fromOutside((error) => {
        log.error(JSON.stringify(error));
        // The portal hears of a failed jump too; the second argument tells it apart from a
        // successful one.
        this.portal.left(entry, true);
      }),
    });
  }

  protected override _pay(data: OrderData): void {
    // The fields of the order data become options of their own here, next to the payment
    // callbacks.
    this.global.pay?.({ ...data, ...this.payment });
  }

  protected override onSystemInfo(info: SystemInfo): void {
    super.onSystemInfo(info);
    this.brand = info.brand ?? this.brand;
    log.info('systemInfo', info);
  }

  protected override sdkInitSuccess(): void {
    this.initGamePortal();
  }

  /**
   * Needs both the game's id and the address of the promotion service. They come from different
   * files, in either order.
   */
  private initGamePortal(): void {
    const gid = this.getConfig('gid');
    if (gid && Config.PromoURL) this.portal.open(String(gid), this.getQurery());
  }

  /** The launch query as text, with values unencoded. */
  private getQurery(): string | undefined {
    const query = this.launchOptions?.query;
    // A text query only gets its question mark, so 'a=1' becomes '?a=1'; an absent one stays
    // undefined.
    if (typeof query !== 'object') return query && `?${query}`;
    // An object such as { a: 1, b: 2 } becomes '?a=1&b=2', and one without keys becomes empty
    // text, with no lone question mark.
    const pairs = Object.entries(query).map(([key, value]) => `${key}=${value}`);
    return pairs.length > 0 ? `?${pairs.join('&')}` : '';
  }

  private clearCaches(): void {
    downloadCache.forgetSettings();
    const files = this.global.getFileSystemManager?.();
    const path = `${this.global.env?.USER_DATA_PATH}/oppo-xyx.json`;
    // Without a file system the record of a clearing couldn't be kept, so only the settings are
    // forgotten.
    if (!files || downloadCache.isCurrent(textOf(files, path))) return;
    // The record written here is what the next login reads back and gives to isCurrent, which
    // spares it another clearing.
    downloadCache.clear((record) => files.writeFileSync(path, record, 'utf8'));
  }
}

/** The file doesn't exist before the first login. */
function textOf(files: SmallFiles, path: string): string {
  // An error that escaped from here would end the login callback before it reaches loggedIn.
  try {
    return files.readFileSync(path, 'utf8');
  } catch {
    return '';
  }
}

runOn('oppo', OppoPlatform);
