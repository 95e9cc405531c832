/*
 * Adapts the WeChat platform class to the runtime object at 'tt'. Login, payment and the end of a
 * recording are replaced here, and the rest is inherited. Login passes its result to loggedIn or
 * loginFailed, while payment hands the inherited callbacks to the runtime.
 */
import { PlatformFlag } from '../PlatformEnum';
import { runOn } from './runOn';
import { type Ask, fromOutside, runtimeAt } from './runtime';
import { type SharingRuntime, WechatPlatform } from './WechatPlatform';
import type { Order, OrderData } from './XYXPlatform';

/**
 * The literal types pin down the values that are the same for each payment; only customId and
 * extraInfo vary.
 */
interface GamePayment {
  readonly mode: 'game';
  readonly env: 0;
  readonly currencyType: 'CNY';
  readonly platform: 'android';
  readonly buyQuantity: 1;
  readonly customId: unknown;
  readonly extraInfo: string;
}

interface RecordingRuntime extends SharingRuntime {
  requestGamePayment?: Ask<unknown, GamePayment>;
}

/** A platform on which players share recordings of their games. */
export class BytedancePlatform extends WechatPlatform {
  override readonly global: RecordingRuntime = runtimeAt('tt');
  protected override readonly configUrl = 'platform/bytedance';
  protected override readonly flag = PlatformFlag.BYTEDANCE;
  protected override readonly enabledRecorder = true;
  /** Path of the last recording. */
  _recrodVideoPath = '';

  /** If the player isn't logged in to the platform, it asks them to. */
  override login(): void {
    this.global.login?.({
      force: true,
      success: fromOutside(({ code, anonymousCode }) =>
        this.loggedIn({ token: code || anonymousCode }),
      ),
      fail: fromOutside((error) => this.loginFailed(`login fail:"${JSON.stringify(error)}`)),
    });
  }

  protected override _pay({ customId }: OrderData, order: Order): void {
    // Without requestGamePayment in the runtime, nothing is sent and no callback runs. The payment
    // callbacks are spread last and would win over an equal key above.
    this.global.requestGamePayment?.({
      mode: 'game',
      env: 0,
      currencyType: 'CNY',
      platform: 'android',
      buyQuantity: 1,
      customId,
      extraInfo: JSON.stringify(order),
      ...this.payment,
    });
  }

  protected override onRecordStop(result?: { videoPath?: string }): void {
    // A stop without a path clears the previous one, so an old recording isn't taken for the new
    // one.
    this._recrodVideoPath = result?.videoPath ?? '';
  }
}

runOn('bytedance', BytedancePlatform);
