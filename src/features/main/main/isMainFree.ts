import { UIID } from '../../../ui/UIID';
import { UILayer } from '../../../ui/UILayer';
import { uiManager } from '../../../ui/uiManager';

/**
 * Whether nothing but messages lies over the main view, nor is about to. What wants to open by itself
 * waits for that: `MainEvent.MAIN_FREE` tells.
 */
export function isMainFree(): boolean {
  const top = uiManager.UIInfos.findLast(({ uiLayer }) => uiLayer < UILayer.Message);
  return top?.uiId === UIID.UIMain && !uiManager.isOpening;
}
