import { clock, type EngineObject, isValid, type Prefab } from '../../engine';
import { resLoader } from './resLoader';

const AGAIN_MS = 5000;

/**
 * For a part without which a screen would stay incomplete until the game is opened again: it is asked
 * for until it is there, or nobody is left who needs it.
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

/** The same for several: `done` follows the last of them. */
export function loadAllSurely(
  paths: readonly string[],
  owner: EngineObject,
  done: () => void,
): void {
  let missing = paths.length;
  for (const path of paths) loadSurely(path, owner, () => --missing === 0 && done());
}
