import { PlatformBase } from './PlatformBase';

/** A browser or desktop: there is no SDK, and native calls return nothing. */
export class DefaultPlatform extends PlatformBase {
  sdkInit(): void {}

  login(): void {}

  pay(_record: object): void {}

  adInit(_arg?: unknown): void {}

  loadRewardedVideo(_id: string): void {}

  showRewardedVideo(_id: string): void {}
}
