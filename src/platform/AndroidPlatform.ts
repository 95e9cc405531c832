import { log, nativeBridge } from '../../engine';
import { AppPlatform } from './AppPlatform';

/** The app's activity, with a static method for each call. */
const CLASS_NAME = 'com/gardenguard/MainActivity';

/** The signature of an argument. Integers and fractions have separate overloads. */
function typeOf(value: unknown): string {
  if (value === undefined || value === null) return 'V';
  if (typeof value === 'number') return value % 1 === 0 ? 'I' : 'F';
  if (typeof value === 'boolean') return 'Z';
  if (typeof value === 'string') return 'Ljava/lang/String;';
  log.error('getValueSign not support:', typeof value);
  return '';
}

export class AndroidPlatform extends AppPlatform {
  override exit(): void {
    this.methodVoidCall('Sdk_Exit');
  }

  protected call(name: string, result: string, args: readonly unknown[]): unknown {
    const signature = `(${args.map(typeOf).join('')})${result}`;
    return nativeBridge.call({ class: CLASS_NAME, method: name, signature, arguments: args });
  }
}
