import '../engine/platform/olderBrowsers';
import { answerWithin, canvas, clock, host, prepareFiles } from '../engine';
import { startBrowser, writeOnPage } from '../engine/render';
import { EventMgr } from './core/EventMgr';
import { installFiles, installModules } from './core/resourceIndex';
import { GameMain } from './GameMain';
import { UIEvent } from './ui/UIEvent';
import { whenDrawn } from './util/whenDrawn';

/** Until the first pictures are there. */
const SKY = '#a9e6ff';
const NO_FILES = ['The game did not load. Tap to try again.', '游戏加载失败，点击屏幕重试。'];
/** Ms after which the first view has asked for its pictures. */
const DRAWING = 50;
/** Ms that the first files may take. */
const START_LIMIT = 30_000;

async function start(): Promise<void> {
  if (!(await startBrowser(document.body, SKY))) return;
  prepareFiles();
  installModules();
  EventMgr.once(UIEvent.ON_OPEN, () => clock.after(DRAWING, () => whenDrawn(host.uncover)));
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
