import { PlatformBase } from './PlatformBase';

/** A browser or a desktop: there is no SDK, and every native call answers with nothing. */
export class DefaultPlatform extends PlatformBase {
  sdkInit(): void {}

  login(): void {}

  pay(_record: object): void {}

  adInit(_arg?: unknown): void {}

  loadRewardedVideo(_id: string): void {}

  showRewardedVideo(_id: string): void {}

  methodVoidCall(_name: string, ..._args: unknown[]): void {}

  methodIntCall(_name: string, ..._args: unknown[]): number {
    return 0;
  }

  methodFloatCall(_name: string, ..._args: unknown[]): number {
    return 0;
  }

  methodBooleanCall(_name: string, ..._args: unknown[]): boolean {
    return false;
  }

  methodStringCall(_name: string, ..._args: unknown[]): string {
    return '';
  }
}
