import '../engine/platform/olderBrowsers';
import { answerWithin, canvas, prepareFiles } from '../engine';
import { startBrowser, writeOnPage } from '../engine/render';
import { installFiles, installModules } from './core/resourceIndex';
import { GameMain } from './GameMain';

/** Until the first pictures are there. */
const SKY = '#a9e6ff';
const NO_FILES = ['The game did not load. Tap to try again.', '游戏加载失败，点击屏幕重试。'];
/** Ms that the first files may take. */
const START_LIMIT = 30_000;

async function start(): Promise<void> {
  if (!(await startBrowser(document.body, SKY))) return;
  prepareFiles();
  installModules();
  let play: () => unknown = () => canvas.addComponent(GameMain);
  try {
    await answerWithin(START_LIMIT, installFiles());
    // Builds for phones and mini-games are for players alone.
    if (import.meta.env.DEV || import.meta.env.MODE === 'production')
      play = (await answerWithin(START_LIMIT, import('./development/start'))).start;
  } catch (error) {
    console.error(error);
    writeOnPage(document.body, NO_FILES);
    document.body.addEventListener('click', () => location.reload());
    return;
  }
  play();
}

// No `await` here: what this file loads later would wait for it, while it waits for that.
start();
