import { canvas, prepareFiles } from '../engine';
import { startBrowser } from '../engine/render';
import { installFiles, installModules } from './core/resourceIndex';
import { GameMain } from './GameMain';

/** Until the first pictures are there. */
const SKY = '#a9e6ff';

if (await startBrowser(document.body, SKY)) {
  prepareFiles();
  installModules();
  await installFiles();
  if (import.meta.env.MODE === 'phone') canvas.addComponent(GameMain);
  else await (await import('./development')).start();
}
