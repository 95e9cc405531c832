import { clock } from '../../../engine';
import { AudioMgr } from '../../core/AudioMgr';
import { EventMgr } from '../../core/EventMgr';
import { leaveBattle } from '../../features/battle/result/leaveBattle';
import { GuideManager } from '../../features/start/guide/GuideManager';
import { ClientSocketType, protoLib } from '../../proto/ProtoLib';
import { CS10225, CS10226, type SC10220 } from '../../proto/ProtoMessages';
import { UIID } from '../../ui/UIID';
import { uiManager } from '../../ui/uiManager';
import { GameEvent } from '../../util/GameEvent';
import { assetsMgr } from '../AssetMgr';
import { SIDES } from '../enums';

const TRIM_MS = 180_000;
/** After a gap this long, the page must have been hidden. */
const HIDDEN_MS = 500;
/** Maximum duration of the state in which harmful buffs end at once. */
const CLEAR_MS = 5000;

/** Runs before all units to advance the battle time. */
export function passTime(): void {
  const elapsed = clock.now - assetsMgr._preFrameMS;
  assetsMgr._preFrameMS = clock.now;
  if (!assetsMgr.isPause && elapsed <= HIDDEN_MS) assetsMgr.fightMS += elapsed;
}

/** Runs once per frame after all units: side skills, reports and synchronisation. */
export function lateUpdate(): void {
  if (!assetsMgr.isEnd && !assetsMgr.isPause) {
    for (const side of SIDES) assetsMgr.doCharSkill(side);
  }
  for (const paths of Object.values(assetsMgr._maps)) {
    for (const path of paths) path.clearFrameRoles();
  }
  assetsMgr.sendReports();
  trimPools();
  if (assetsMgr.clearRoundDeBuff && isCleared()) assetsMgr.clearRoundDeBuff = false;
  assetsMgr.syncMonsters();
}

function trimPools(): void {
  if (clock.now - assetsMgr._preSetMaxTime >= TRIM_MS) {
    assetsMgr._preSetMaxTime = clock.now;
    assetsMgr.setMaxSize();
  }
}

/** Either all plants can act again, or it has taken long enough. */
const isCleared = (): boolean =>
  assetsMgr._stopSkillIds.length === 0 || clock.now - assetsMgr._clearRoundStartMS > CLEAR_MS;

/** Pauses or resumes the battle and tells the server. */
export function pauseFight(pause: boolean): void {
  if (assetsMgr.isEnd) return;
  assetsMgr.isPause = pause;
  protoLib.send(pause ? new CS10225() : new CS10226(), ClientSocketType.BATTLE);
}

/** Called when the battle is over and its map is ready. The tutorial may hold back the result. */
export function tellEnd(): void {
  const { isWin, resultData } = assetsMgr;
  if (!GuideManager.getInstance().getBreakResult()) assetsMgr.showResult();
  if (resultData) EventMgr.emit(GameEvent.DUNG_COMPLIETE, isWin, resultData);
}

/** Opens the result view for this mode. */
export function showResult(
  message: SC10220 | null = assetsMgr.resultData,
  fromGuide = false,
): void {
  // The result view is the only way out of a battle, so leave if it can't be opened.
  const opened = (_error: null, view: object | null) => {
    if (!view) leaveBattle();
  };
  const view = assetsMgr.getResultView();
  if (view === UIID.UIResultPVP) uiManager.open(view, [message, fromGuide], opened);
  else uiManager.open(view, message, opened);
}

/** Plays the music for the battle or for its boss. After the end, the result has its own. */
export function switchMusic(boss = false): void {
  if (!assetsMgr.isEnd) AudioMgr.loadMusic(boss ? 'boss' : 'fight');
}
