/** Chromium keeps all texts that a canvas has measured or painted, as long as the canvas lives: so many for each. */
const MOST = 500;

/** Gives the context in which the next text is measured or painted: from time to time, a new one. */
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
