import '../engine/platform/olderBrowsers';
import { answerWithin, canvas, clock, host, prepareFiles, Silence } from '../engine';
import { startBrowser, writeOnPage } from '../engine/render';
import { EventMgr } from './core/EventMgr';
import { installFiles, installModules } from './core/resourceIndex';
import { GameMain } from './GameMain';
import { UIEvent } from './ui/UIEvent';
import { whenDrawn } from './util/whenDrawn';

/** Shown until the first pictures have loaded. */
const SKY = '#a9e6ff';
const NO_FILES = ['The game did not load. Tap to try again.', '游戏加载失败，点击屏幕重试。'];
/** Ms after which the first view has requested its pictures. */
const DRAWING = 50;
/** Ms allowed for loading the first files. */
const START_LIMIT = 30_000;

declare global {
  /** From `index.html`. Resolves to false if the player has to be told instead. */
  function loadAgain(): Promise<boolean>;
}

async function start(): Promise<void> {
  if (!(await startBrowser(document.body, SKY))) return;
  prepareFiles();
  installModules();
  EventMgr.once(UIEvent.ON_OPEN, () => clock.after(DRAWING, () => whenDrawn(host.uncover)));
  let play: () => unknown = () => canvas.addComponent(GameMain);
  try {
    await answerWithin(START_LIMIT, installFiles());
    // Development tools are left out of builds for phones and mini-games.
    if (import.meta.env.DEV || import.meta.env.MODE === 'production')
      play = (await answerWithin(START_LIMIT, import('./development/start'))).start;
  } catch (error) {
    console.error(error);
    // After a long silence, players shouldn't have to wait as long again.
    if (!(error instanceof Silence) && (await loadAgain())) return;
    writeOnPage(document.body, NO_FILES);
    document.body.addEventListener('click', () => location.reload());
    return;
  }
  play();
}

// No `await` here: modules loaded later import this file and would wait for it, while it waits for
// them.
start();
