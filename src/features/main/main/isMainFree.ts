import { UIID } from '../../../ui/UIID';
import { UILayer } from '../../../ui/UILayer';
import { uiManager } from '../../../ui/uiManager';
import { MilestoneModel } from '../../common/unlocks/MilestoneModel';

/** Whether nothing but messages covers the main view or is about to. */
export function isMainBare(): boolean {
  const top = uiManager.UIInfos.findLast(({ uiLayer }) => uiLayer < UILayer.Message);
  return top?.uiId === UIID.UIMain && !uiManager.isOpening;
}

/**
 * Whether something may open by itself over the main view. If not, wait for `MainEvent.MAIN_FREE`.
 * A new tier or mode takes precedence.
 */
export function isMainFree(): boolean {
  return isMainBare() && !MilestoneModel.isDue;
}
