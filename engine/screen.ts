import { EngineEvent, engineEvents } from './core/Emitter';
import type { Insets } from './platform/insets';
import { canvas, scene } from './scene/scene';
import { settle } from './scene/settle';
import { alignAll } from './visual/Alignment';

export interface Size {
  readonly width: number;
  readonly height: number;
}

const DESIGN: Size = { width: 720, height: 1280 };
/** The widest ratio that the game fills; in wider frames it is centred. */
const WIDEST = 3 / 4;
const NONE: Insets = { top: 0, bottom: 0 };

/** Sizes of the game's visible area. */
export const screen = {
  /** In pixels, excluding a home bar. */
  frameSize: DESIGN,
  /** In design units: the part of the scene that is visible. */
  visibleSize: DESIGN,
  designSize: DESIGN,
  /** In design units: how much of the visible size a notch covers. A home bar is outside of it. */
  covered: 0,
  /** The game is out of sight: no frames run, while timers, sockets and loads continue. */
  hidden: false,
};

/** Called when the player leaves the game for something else, or comes back. */
export function hideScreen(hidden: boolean): void {
  if (screen.hidden === hidden) return;
  screen.hidden = hidden;
  engineEvents.emit(hidden ? EngineEvent.HIDDEN : EngineEvent.SHOWN);
}

/**
 * Fits the design size into a frame of this many pixels: narrow ones by width, wide ones by height.
 * Any remaining space extends the visible size. It ends above a home bar, behind which only
 * backgrounds such as wood and lawn continue.
 */
export function fitScreen(width: number, height: number, insets: Insets = NONE): void {
  const free = height - insets.bottom;
  if (!(width > 0 && free > 0)) return;
  const design = screen.designSize;
  const ratio = Math.min(WIDEST, width / free);
  const visible =
    ratio < design.width / design.height
      ? { width: design.width, height: design.width / ratio }
      : { width: design.height * ratio, height: design.height };
  const covered = (insets.top * visible.height) / free;
  screen.frameSize = { width, height: free };
  const { width: oldWidth, height: oldHeight } = screen.visibleSize;
  const isSame = oldWidth === visible.width && oldHeight === visible.height;
  if (isSame && screen.covered === covered) return;
  screen.visibleSize = visible;
  screen.covered = covered;
  fitScene();
  alignAll();
  settle();
  engineEvents.emit(EngineEvent.RESIZED);
  // Listeners may have changed their margins: realign the nodes that depend on them.
  alignAll();
}

function fitScene(): void {
  const { width, height } = screen.visibleSize;
  scene.setSize(width, height);
  canvas.setSize(width, height);
  canvas.setPosition(width / 2, height / 2);
}

fitScene();
