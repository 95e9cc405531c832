import { canvas, prepareFiles } from '../engine';
import { startBrowser } from '../engine/render';
import { installFiles, installModules } from './core/resourceIndex';
import { GameMain } from './GameMain';

if (await startBrowser(document.body)) {
  prepareFiles();
  installModules();
  await installFiles();
  if (import.meta.env.MODE === 'phone') canvas.addComponent(GameMain);
  else await (await import('./development')).start();
}
