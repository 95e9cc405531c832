/*
 * Adapts login, system information, payment and rewarded videos to the runtime object at 'mz'. The
 * version and the package name come from direct calls, which initSystemInfo gathers into one
 * record for onSystemInfo. Payment takes separate callbacks instead of an options object, and they
 * log its outcome.
 */
import { log } from '../../../engine';
import { runOn } from './runOn';
import { type Ask, fromOutside, type Runtime, runtimeAt, type VideoAd } from './runtime';
import { type Order, type OrderData, XYXPlatform } from './XYXPlatform';

interface Payment {
  readonly cpNumber: unknown;
  readonly subject: string;
  readonly desc: string;
  /** In yuan. */
  readonly payPrice: number;
}

interface MeizuRuntime extends Runtime {
  getGamePlatformVersion?(): number;
  getGamePackageName?(): string;
  login?: Ask<{ token?: string }>;
  pay?(order: Payment, told: (state: unknown) => void, failed: (error: unknown) => void): void;
}

export class MeizuPlatform extends XYXPlatform {
  override readonly global: MeizuRuntime = runtimeAt('mz');
  protected override readonly configUrl = 'platform/meizu';

  override get platformVersion(): number {
    // 0 stands for an unknown version, and PlatformMgr then leaves Config.PlatformVersion alone.
    return this.global.getGamePlatformVersion?.() ?? 0;
  }

  override login(): void {
    this.global.login?.({
      success: fromOutside(({ token }) => this.loggedIn({ token })),
      fail: fromOutside((error) => this.loginFailed(JSON.stringify(error))),
    });
  }

  /** Videos come from a different object than everything else. */
  override createRewardedVideo(adUnitId: string): VideoAd | undefined {
    // If this gives undefined, RewardedVideo reports a failed load.
    return runtimeAt<Runtime>('qg').createRewardedVideoAd?.({ adUnitId });
  }

  /** The platform doesn't report whether a video was watched to the end. */
  override earnsReward(): boolean {
    // RewardedVideo therefore reports a reward for a video that was closed early, too.
    return true;
  }

  protected override initSystemInfo(): void {
    this.onSystemInfo({
      platformVersionCode: this.platformVersion,
      minPlatformVersion: this.platformVersion,
      packageName: this.global.getGamePackageName?.() ?? '',
    });
  }

  protected override _pay({ cpOrderNumber }: OrderData, order: Order): void {
    const { product_name: subject, product_desc: desc, price } = order;
    // Order prices are in hundredths of a yuan: a price of 600 becomes a payPrice of 6.
    this.global.pay?.(
      { cpNumber: cpOrderNumber, subject, desc, payPrice: Number(price) / 100 },
      (state) => log.info('Payment status', state),
      (error) => log.warn('Not paid', error),
    );
  }
}

runOn('meizu', MeizuPlatform);
