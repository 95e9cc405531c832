/*
 * Turns the platform operations into native calls by name. Each SDK operation goes through
 * methodVoidCall, and the typed variants differ in the result type they pass on. All end in call,
 * which the subclass for each system implements.
 */
import { PlatformBase } from './PlatformBase';

/** A phone app whose native code contains the channel SDK. */
export abstract class AppPlatform extends PlatformBase {
  /** `result` is the result type in Java's notation. */
  protected abstract call(name: string, result: string, args: readonly unknown[]): unknown;

  sdkInit(): void {
    this.methodVoidCall('Sdk_Init');
  }

  login(): void {
    this.methodVoidCall('Sdk_Login');
  }

  pay(record: object): void {
    // The record travels as JSON text, because the Android signatures have no type for objects.
    this.methodVoidCall('Sdk_Pay', JSON.stringify(record));
  }

  adInit(_arg?: unknown): void {
    this.methodVoidCall('Sdk_ADSInit');
  }

  loadRewardedVideo(id: string): void {
    this.methodVoidCall('Sdk_LoadRewardedAd', id);
  }

  showRewardedVideo(id: string): void {
    this.methodVoidCall('Sdk_ShowRewardedVideo', id);
  }

  override methodVoidCall(name: string, ...args: unknown[]): void {
    this.call(name, 'V', args);
  }

  override methodIntCall(name: string, ...args: unknown[]): number | null {
    // Only a missing answer becomes null; a real 0 is kept. The same holds for false and the empty
    // string in the methods below.
    return (this.call(name, 'I', args) as number | undefined) ?? null;
  }

  override methodFloatCall(name: string, ...args: unknown[]): number | null {
    return (this.call(name, 'F', args) as number | undefined) ?? null;
  }

  override methodBooleanCall(name: string, ...args: unknown[]): boolean | null {
    return (this.call(name, 'Z', args) as boolean | undefined) ?? null;
  }

  override methodStringCall(name: string, ...args: unknown[]): string | null {
    return (this.call(name, 'Ljava/lang/String;', args) as string | undefined) ?? null;
  }
}
