import type { SC10220 } from '../../proto/ProtoMessages';
import { assetsMgr } from '../AssetMgr';

/** What is done once a frame, after all units: side skills, reports, synchronisation. */
export function lateUpdate(): void {}

/** Stops the battle, or lets it go on, and tells the server. */
export function pauseFight(_pause: boolean): void {}

/** Opens the result view of the mode. */
export function showResult(
  _message: SC10220 | null = assetsMgr.resultData,
  _fromGuide = false,
): void {}

/** Plays the battle's music, or the boss's. */
export function switchMusic(_boss = false): void {}
