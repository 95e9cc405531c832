import { canvas, prepareFiles, resources } from '../engine';
import { startBrowser } from '../engine/render';
import { installFiles, installModules } from './core/resourceIndex';
import { GameMain } from './GameMain';
import { showPrefab } from './showPrefab';
import { UICF } from './ui/UICF';
import { UIID } from './ui/UIID';
import { gameUtil } from './util/gameUtil';

if (await startBrowser(document.body)) {
  prepareFiles();
  installModules();
  await installFiles();
  // For developers: `?shot=kit` shows one prefab instead of the game.
  const shown =
    import.meta.env.MODE !== 'phone' && new URLSearchParams(location.search).get('shot');
  if (!shown && resources.known(UICF[UIID.UILauncher].prefab)) canvas.addComponent(GameMain);
  else {
    // Without a launcher there is no way into the game yet, but its look can be seen.
    await new Promise<void>((resolve) => gameUtil.initI18n('en', resolve));
    await showPrefab(shown || 'kit');
  }
  if (import.meta.env.MODE !== 'phone') window.game = (await import('./gameConsole')).gameConsole;
}
