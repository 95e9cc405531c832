import { UIID } from '../../../ui/UIID';
import { UILayer } from '../../../ui/UILayer';
import { uiManager } from '../../../ui/uiManager';
import { MilestoneModel } from '../../common/unlocks/MilestoneModel';

/** Whether nothing but messages lies over the main view, nor is about to. */
export function isMainBare(): boolean {
  const top = uiManager.UIInfos.findLast(({ uiLayer }) => uiLayer < UILayer.Message);
  return top?.uiId === UIID.UIMain && !uiManager.isOpening;
}

/**
 * Whether something may open by itself over the main view. What wants to waits for that:
 * `MainEvent.MAIN_FREE` tells. A new tier and a new mode are seen before anything else.
 */
export function isMainFree(): boolean {
  return isMainBare() && !MilestoneModel.isDue;
}
