/*
 * Adapts login and payment to the runtime object at 'qg'; everything else is inherited.
 */
import { runOn } from './runOn';
import { type Ask, fromOutside, type Runtime, runtimeAt } from './runtime';
import { type OrderData, XYXPlatform } from './XYXPlatform';

interface MiRuntime extends Runtime {
  login?: Ask<{ data?: { appAccountId?: string | number; session?: string } }>;
  pay?: Ask<unknown, { orderInfo: OrderData }>;
}

export class MiPlatform extends XYXPlatform {
  override readonly global: MiRuntime = runtimeAt('qg');
  protected override readonly configUrl = 'platform/mi';

  override login(): void {
    // The account id may be a number, so 123 becomes '123', and a missing one becomes empty text.
    // Without data the token is undefined.
    this.global.login?.({
      success: fromOutside(({ data }) =>
        this.loggedIn({ sdkUserID: String(data?.appAccountId ?? ''), token: data?.session }),
      ),
      fail: fromOutside((error) => this.loginFailed(`login fail:"${JSON.stringify(error)}`)),
    });
  }

  protected override _pay(orderInfo: OrderData): void {
    // The order data goes in whole under orderInfo, as an object and not as JSON text.
    this.global.pay?.({ orderInfo, ...this.payment });
  }
}

runOn('mi', MiPlatform);
