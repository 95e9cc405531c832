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
/** Wider frames show the game as wide as this, in their middle. */
const WIDEST = 3 / 4;
const NONE: Insets = { top: 0, bottom: 0 };

/** Sizes of what the player looks at. */
export const screen = {
  /** In pixels, without a home bar. */
  frameSize: DESIGN,
  /** In design units: what the scene shows. */
  visibleSize: DESIGN,
  designSize: DESIGN,
  /** In design units, what an island covers of the visible size. A home bar lies below it. */
  covered: 0,
  /** Nobody can see the game: it gets no frames, while timers, sockets and loads go on. */
  hidden: false,
};

/** The player leaves the game for something else, or comes back. */
export function hideScreen(hidden: boolean): void {
  if (screen.hidden === hidden) return;
  screen.hidden = hidden;
  engineEvents.emit(hidden ? EngineEvent.HIDDEN : EngineEvent.SHOWN);
}

/**
 * Fits the design size into a frame of so many pixels: a narrow one by width, a wide one by height.
 * What is left over extends the visible size. This ends above a home bar, behind which only grounds
 * go on, such as wood and lawn.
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
  // Who has heard it may keep other margins now: what fills their nodes follows.
  alignAll();
}

function fitScene(): void {
  const { width, height } = screen.visibleSize;
  scene.setSize(width, height);
  canvas.setSize(width, height);
  canvas.setPosition(width / 2, height / 2);
}

fitScene();
