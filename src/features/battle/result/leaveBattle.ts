import { assetsMgr } from '../../../fight';
import type { MatchType } from '../../../proto/ProtoVO';
import { UIID } from '../../../ui/UIID';
import { uiManager } from '../../../ui/uiManager';
import { gameEntry } from '../../account/role/gameEntry';
import { RoleModel } from '../../account/role/RoleModel';
import { whenBuilt } from '../../main/main/whenBuilt';
import { GuideManager } from '../../start/guide/GuideManager';

const RESULTS = [UIID.UIResultPVP, UIID.UIResultPVE, UIID.UIRiskResult];

/** Views that the player can open over a battle or its result. They make no sense without it. */
const ABOVE = [
  UIID.UINotify,
  UIID.UIRandomBoss,
  UIID.UIBossInfo,
  UIID.UIBossRepressView,
  UIID.UIPlantTip,
  UIID.UIHurtCalcView,
];

export function closeAbove(): void {
  for (const view of ABOVE) uiManager.close(view);
}

export const isAtResult = (): boolean => RESULTS.some((result) => uiManager.isOpen(result));

/**
 * Goes from a result to the main view. `then` runs there for players who have a name; others choose
 * one first. The main view is given the battle's type, unless another is passed.
 */
export function leaveBattle(then?: () => void, battle: MatchType = assetsMgr.dungType): void {
  if (uiManager.isComing(UIID.UIMain) || uiManager.isComing(UIID.UILoad)) return;
  closeAbove();
  const guide = GuideManager.getInstance();
  if (guide.getBreakResult()) {
    guide.onBattleLost();
    return;
  }
  assetsMgr.unuse();
  uiManager.close(UIID.UILauncher);
  const arrive = () => {
    uiManager.close(UIID.UILoad);
    if (RoleModel.name) then?.();
    else uiManager.open(UIID.UILoginCreateRole);
  };
  if (uiManager.UICache.has(UIID.UIMain)) openMain(battle, arrive);
  // The game was restarted during the battle.
  else gameEntry.prepareMain(() => openMain(battle, () => whenBuilt(arrive)));
}

function openMain(battle: MatchType, opened: () => void): void {
  uiManager.open(UIID.UIMain, battle, (_error, main) => {
    if (!main) {
      // The result stays open for another try.
      uiManager.close(UIID.UILoad);
      return;
    }
    for (const result of RESULTS) uiManager.close(result);
    opened();
  });
}
