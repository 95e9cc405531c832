/*
 * Runs the game on the runtime found under the global `qg`, with its own forms of the login, video
 * and payment calls. A login reply also starts a check of the cached downloads: a small file
 * records the `Config.CacheCode` of the last clearing, and if it can't be read or no longer
 * matches, the cache is cleared and the record rewritten.
 */
import { log } from '../../../engine';
import { downloadCache } from './downloadCache';
import { runOn } from './runOn';
import {
  type Ask,
  fromOutside,
  inWords,
  type Runtime,
  runtimeAt,
  type SystemInfo,
  type VideoAd,
} from './runtime';
import { type OrderData, XYXPlatform } from './XYXPlatform';

interface File {
  readonly uri: string;
}

interface VivoRuntime extends Runtime {
  login?(): PromiseLike<{ data?: { token?: string } }>;
  pay?: Ask<unknown, { orderInfo: string }>;
  accessFile?: Ask<unknown, File>;
  readFile?: Ask<{ text?: string }, File & { encoding: 'utf8' }>;
  writeFileSync?(file: File & { text: string; encoding: 'utf8' }): void;
}

const cachePath = 'internal://files/vivo-xyx.json';

export class VivoPlatform extends XYXPlatform {
  override readonly global: VivoRuntime = runtimeAt('qg');
  protected override readonly configUrl = 'platform/vivo';

  override get platformVersion(): number | string {
    return this.systemInfo.platformVersionCode ?? 0;
  }

  override login(): void {
    this.global.login?.().then(
      fromOutside(({ data }) => {
        // Without a token, `loggedIn` reports a failed login, but the cache check still follows.
        this.loggedIn({ token: data?.token });
        this.tryClearCaches();
      }),
      fromOutside((error: unknown) => {
        log.error('vivo login fail', error);
        this.loginFailed(inWords(error));
      }),
    );
  }

  override createRewardedVideo(posId: string): VideoAd | undefined {
    return this.global.createRewardedVideoAd?.({ posId });
  }

  protected override _pay(data: OrderData): void {
    this.global.pay?.({ orderInfo: JSON.stringify(data), ...this.payment });
  }

  protected override onSystemInfo(info: SystemInfo): void {
    super.onSystemInfo(info);
    this.brand = info.brand ?? this.brand;
    log.info('systemInfo', info);
  }

  private tryClearCaches(): void {
    // A missing or unreadable record counts as outdated, so both requests share this handler.
    const fail = fromOutside(() => this.clearCaches());
    const read = fromOutside(({ text = '' }: { text?: string }) => {
      if (!downloadCache.isCurrent(text)) this.clearCaches();
    });
    this.global.accessFile?.({
      uri: cachePath,
      success: () =>
        this.global.readFile?.({ uri: cachePath, encoding: 'utf8', success: read, fail }),
      fail,
    });
  }

  private clearCaches(): void {
    downloadCache.forgetSettings();
    // With a `Config.CacheCode` of 7 the record is `{"cache_flag":7}`. It is written only after
    // the deletion has returned: if that throws, the old record stays and the next login tries
    // again.
    downloadCache.clear((text) =>
      this.global.writeFileSync?.({ uri: cachePath, text, encoding: 'utf8' }),
    );
  }
}

runOn('vivo', VivoPlatform);
