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
 * Starts the game as the build for phones doesn't: with `game` in the console, and with `?shot=kit`
 * in the address one prefab instead of the game.
 */
export async function start(): Promise<void> {
  // The benchmark reads how long the ways to the main screen and into a battle took.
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
