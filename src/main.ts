import { canvas, prepareFiles } from '../engine';
import { startBrowser } from '../engine/render';
import { installFiles, installModules } from './core/resourceIndex';
import { GameMain } from './GameMain';

/** Until the first pictures are there. */
const SKY = '#a9e6ff';

async function start(): Promise<void> {
  if (!(await startBrowser(document.body, SKY))) return;
  prepareFiles();
  installModules();
  await installFiles();
  if (import.meta.env.MODE === 'phone') canvas.addComponent(GameMain);
  else await (await import('./development')).start();
}

// No `await` here: what this file loads later would wait for it, while it waits for that.
start();
