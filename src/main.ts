import { startBrowser } from '../engine/render';
import { installFiles, installModules } from './core/resourceIndex';
import { showPrefab } from './showPrefab';
import { gameUtil } from './util/gameUtil';

if (await startBrowser(document.body)) {
  installModules();
  await installFiles();
  await new Promise<void>((resolve) => gameUtil.initI18n('en', resolve));
  await showPrefab('kit');
  if (import.meta.env.MODE !== 'phone') window.game = (await import('./gameConsole')).gameConsole;
}
