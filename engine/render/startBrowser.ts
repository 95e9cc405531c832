/*
 * Puts the game on the page and connects the two. Once a renderer exists, its canvas goes into a
 * frame element, and hooks are filled through which scene, textures and fonts reach the drawing
 * code. Changes of size, visibility, keys and fonts enter the game through clock.between. The
 * frame loop is started separately, after the scene is shown.
 */
import { clock } from '../core/clock';
import { EngineEvent, engineEvents } from '../core/Emitter';
import { log, raise } from '../core/errors';
import { followInsets, type Insets } from '../platform/insets';
import { FramePacer, frameHooks, runFrame } from '../scene/frame';
import { scene } from '../scene/scene';
import { fitScreen, hideScreen, screen } from '../screen';
import { Texture } from '../visual/Frame';
import { TextBase } from '../visual/TextBase';
import { fontHooks } from '../visual/text/fonts';
import { forgetMeasures } from '../visual/text/measure';
import { openData } from '../widgets/OpenDataView';
import { overlays } from '../widgets/overlays';
import { followBackKey } from './backKey';
import { PageOverlays } from './PageOverlays';
import { Pointers } from './Pointers';
import { Renderer } from './Renderer';
import { pageTexture, refreshTexture } from './textures';
import { writeOnPage } from './writeOnPage';

const NO_WEBGL = [
  'This game needs WebGL, which this browser lacks or has switched off.',
  '此游戏需要 WebGL，但当前浏览器不支持或已将其关闭。',
];

/** Shows the scene and starts the frames. */
export async function startBrowser(container: HTMLElement, background?: string): Promise<boolean> {
  const isShown = await showScene(container, background);
  if (isShown) runFrames();
  return isShown;
}

/**
 * Shows the scene in an element of the page, filling it, and follows the page's touches, keys, size
 * and visibility. Running frames is up to the caller. Without WebGL, the page shows a message and
 * the result is false.
 */
export async function showScene(container: HTMLElement, background?: string): Promise<boolean> {
  let renderer: Renderer;
  try {
    // Comes before anything is added to the page or listened to, so a failure leaves nothing to
    // undo.
    renderer = await Renderer.create(background);
  } catch (error) {
    writeOnPage(container, NO_WEBGL);
    log.warn(error);
    return false;
  }
  const frame = document.createElement('div');
  frame.style.cssText = 'position:relative;overflow:hidden;margin:0 auto';
  renderer.canvas.style.cssText = 'display:block;width:100%;height:100%';
  frame.append(renderer.canvas);
  container.append(frame);
  followSize(container, frame, renderer);
  const pageOverlays = new PageOverlays(frame);
  overlays.host = pageOverlays;
  // The page's overlays follow after the scene is drawn, in the same frame.
  frameHooks.draw = () => {
    renderer.draw();
    pageOverlays.follow();
  };
  // Asking for the page's texture starts its loading if needed; the result is true once there is
  // an image.
  Texture.fetch = (page) => Boolean(pageTexture(page).source.resource);
  openData.refresh = refreshTexture;
  followPage(new Pointers(renderer.canvas));
  followBackKey();
  followFonts(renderer);
  return true;
}

function followSize(container: HTMLElement, frame: HTMLElement, renderer: Renderer): void {
  let insets: Insets = { top: 0, bottom: 0 };
  const fitFrame = () => {
    const { clientWidth, clientHeight: height } = container;
    // A container that is not laid out has no size. The last fit is kept, as a canvas without a
    // size would be of no use.
    if (clientWidth === 0 || height === 0) return;
    clock.between(() => fitScreen(clientWidth, height, insets));
    const { visibleSize } = screen;
    // The visible part of the scene fills the height above the lower inset, and the width follows
    // from its proportions: height 800, inset 50 and a visible size of 720 by 1280 give 421.875.
    // The frame itself keeps the full height.
    const width = ((height - insets.bottom) * visibleSize.width) / visibleSize.height;
    frame.style.width = `${width}px`;
    frame.style.height = `${height}px`;
    // Read anew each time, since it changes with zoom or another monitor. At ratio 2, a width of
    // 421.875 becomes 844 canvas pixels.
    const ratio = window.devicePixelRatio;
    const pixels = [Math.round(width * ratio), Math.round(height * ratio)] as const;
    renderer.resize(...pixels, visibleSize.height, insets.bottom * ratio);
    // Resizing a canvas clears it.
    renderer.draw();
  };
  followInsets((covered) => {
    insets = covered;
    fitFrame();
  });
  // The observer also reports the size it finds at the start, which brings about a first fit.
  new ResizeObserver(fitFrame).observe(container);
  const watchRatio = () => {
    // The query matches just the present ratio, so it fires when that ratio is left. Each change
    // therefore needs a new query for the new ratio, and the old listener goes after one call.
    const query = window.matchMedia(`(resolution: ${window.devicePixelRatio}dppx)`);
    const changed = () => {
      fitFrame();
      watchRatio();
    };
    query.addEventListener('change', changed, { once: true });
  };
  watchRatio();
}

function followPage(pointers: Pointers): void {
  const followSight = () => {
    // The end of a touch may not be reported while the page is hidden, so touches are cancelled
    // first.
    if (document.hidden) pointers.cancelAll();
    clock.between(() => hideScreen(document.hidden));
  };
  document.addEventListener('visibilitychange', followSight);
  // The page may already be hidden at the start, and no event would tell.
  followSight();
  window.addEventListener('online', () => {
    clock.between(() => engineEvents.emit(EngineEvent.ONLINE));
  });
  window.addEventListener('keydown', ({ key, target }) => {
    // Typing into a text field of the page must not act as game keys.
    if (target instanceof HTMLInputElement) return;
    clock.between(() => engineEvents.emit(EngineEvent.KEY_DOWN, key));
  });
}

/** Texts that were measured or painted in a fallback font are redone. */
function followFonts(renderer: Renderer): void {
  const redo = () => {
    // Must come before the refresh, or the texts would be laid out with the widths of the fallback
    // font.
    forgetMeasures();
    for (const text of scene.getComponentsInChildren(TextBase)) text.refresh();
    renderer.paintTexts();
  };
  let isDue = false;
  // Several fonts may arrive together.
  const redoSoon = () => {
    if (isDue) return;
    isDue = true;
    setTimeout(() => {
      // Reset before the work, so that a font arriving during it schedules another round.
      isDue = false;
      clock.between(redo);
    });
  };
  document.fonts.addEventListener('loadingdone', redoSoon);
  // Safari fires no events for fonts that only canvases use.
  fontHooks.arrived = redoSoon;
}

function runFrames(): void {
  const pacer = new FramePacer();
  const next = (now: number) => {
    // Requested before the frame runs, so the loop goes on even if the frame throws, is skipped or
    // the screen is hidden.
    requestAnimationFrame(next);
    if (screen.hidden || !pacer.isDue(now)) return;
    try {
      runFrame();
    } catch (error) {
      raise(error);
    }
  };
  requestAnimationFrame(next);
}
