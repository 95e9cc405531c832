import { platform } from '../../../engine';
import type { PlatformBase } from '../PlatformBase';

/** The class of the mini-game platform that the game runs on; null in browsers and apps. */
export const miniGame: { Platform: (new () => PlatformBase) | null } = { Platform: null };

/**
 * Selects a mini-game platform. Called by the module of each platform's class, which must load
 * before the game itself. If one class extends another, the last call wins.
 */
export function runOn(name: string, Platform: new () => PlatformBase): void {
  platform.miniGame = name;
  miniGame.Platform = Platform;
}
