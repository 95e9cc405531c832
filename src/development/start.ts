import { canvas, event, host } from '../../engine';
import { EventMgr } from '../core/EventMgr';
import { GameMain } from '../GameMain';
import { protoLib } from '../proto/ProtoLib';
import { UIEvent } from '../ui/UIEvent';
import { UIID } from '../ui/UIID';
import { gameUtil } from '../util/gameUtil';
import { whenDrawn } from '../util/whenDrawn';
import { gameConsole } from './gameConsole';
import { showPrefab } from './showPrefab';

/**
 * Starts the game with development tools, which the build for phones leaves out: `game` in the
 * console, and `?shot=kit` in the address to show a single prefab instead of the game.
 */
export async function start(): Promise<void> {
  // The benchmark uses these marks to measure how long it takes to reach the main screen and a
  // battle.
  EventMgr.once(UIEvent.ON_OPEN_(UIID.UILoginSDK), () => {
    whenDrawn(() => performance.mark('LOGIN_SHOWN'), Number.POSITIVE_INFINITY);
  });
  EventMgr.once(UIEvent.ON_CLOSE_(UIID.UILoad), () => performance.mark('MAIN_SHOWN'));
  const found = event(protoLib.getRegisterEventName(10200));
  EventMgr.once(found, () => performance.mark('BATTLE_FOUND'));
  const prefab = new URLSearchParams(location.search).get('shot');
  if (prefab) {
    await new Promise<void>((resolve) => gameUtil.initI18n('en', resolve));
    await showPrefab(prefab);
    host.uncover();
  } else canvas.addComponent(GameMain);
  window.game = gameConsole;
}
