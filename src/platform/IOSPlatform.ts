/*
 * Sends the calls of AppPlatform to a native class through selectors, without using the result
 * type.
 */
import { log, nativeBridge } from '../../engine';
import { AppPlatform } from './AppPlatform';

const CLASS_NAME = 'ChannelSDKClr';

export class IOSPlatform extends AppPlatform {
  /** The native selectors take at most one argument. */
  protected call(name: string, _result: string, args: readonly unknown[]): unknown {
    // One argument turns Sdk_Pay into "Sdk_Pay:". Two would still give one colon, so the call is
    // logged and answered with null.
    const selector = args.length > 0 ? `${name}:` : name;
    if (selector.split(':').length - 1 !== args.length) {
      log.error('checkMethod arguments length wrong:', selector, args.length);
      return null;
    }
    return nativeBridge.call({ class: CLASS_NAME, method: selector, arguments: args });
  }
}
