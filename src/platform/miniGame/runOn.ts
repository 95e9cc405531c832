import { platform } from '../../../engine';
import type { PlatformBase } from '../PlatformBase';

/** The class of the mini-game platform that runs the game; none in browsers and apps. */
export const miniGame: { Platform: (new () => PlatformBase) | null } = { Platform: null };

/**
 * Runs the game on a mini-game platform. The module of the platform's class says so and must load before
 * the game's own. Where one class builds on another, the last word counts.
 */
export function runOn(name: string, Platform: new () => PlatformBase): void {
  platform.miniGame = name;
  miniGame.Platform = Platform;
}
