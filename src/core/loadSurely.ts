import { clock, type EngineObject, isValid, type Prefab } from '../../engine';
import { resLoader } from './resLoader';

const AGAIN_MS = 5000;

/**
 * For a prefab without which a screen would stay incomplete until the game is restarted: retries
 * until it has loaded or its owner is gone.
 */
export function loadSurely(
  path: string,
  owner: EngineObject,
  done: (prefab: Prefab) => void,
): void {
  resLoader.loadRes(path, 'prefab', (_error, prefab) => {
    if (!isValid(owner)) return;
    if (prefab) done(prefab);
    else clock.after(AGAIN_MS, () => isValid(owner) && loadSurely(path, owner, done));
  });
}

/** The same for several prefabs; `done` is called after the last one. */
export function loadAllSurely(
  paths: readonly string[],
  owner: EngineObject,
  done: () => void,
): void {
  let missing = paths.length;
  for (const path of paths) loadSurely(path, owner, () => --missing === 0 && done());
}
