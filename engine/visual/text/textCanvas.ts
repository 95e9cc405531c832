/**
 * Chromium keeps every text that a canvas has measured or painted for as long as the canvas lives,
 * so each canvas is used for this many only.
 */
const MOST = 500;

/**
 * Returns a function that gives the context for the next text; it switches to a new canvas from
 * time to time.
 */
export function textCanvas(
  settings?: CanvasRenderingContext2DSettings,
): () => CanvasRenderingContext2D | null {
  let context: CanvasRenderingContext2D | null = null;
  let texts = 0;
  return () => {
    if (texts++ % MOST === 0) {
      context = document.createElement('canvas').getContext('2d', settings) ?? context;
    }
    return context;
  };
}
