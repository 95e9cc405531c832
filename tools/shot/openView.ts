import { canvas } from '../../engine';
import { AudioMgr } from '../../src/core/AudioMgr';
import { garden } from '../../src/development/showPrefab';
import { UICF } from '../../src/ui/UICF';
import { UIID } from '../../src/ui/UIID';
import { uiManager } from '../../src/ui/uiManager';

/** The number of a view by its name in `UIID`, such as "UINotify". */
export function viewId(name: string): UIID | undefined {
  return Object.hasOwn(UIID, name) ? UIID[name as keyof typeof UIID] : undefined;
}

/** Opens a view over the garden, the way the game does. */
export function openView(id: UIID, data: unknown): Promise<void> {
  canvas.addChild(garden());
  canvas.addComponent(AudioMgr);
  uiManager.initUIConf(UICF);
  return new Promise((resolve, reject) => {
    uiManager.open(id, data as object | null, (_error, view) => {
      if (view) resolve();
      else reject(new Error(`View ${id} didn't open.`));
    });
  });
}
