/**
 * Runs in the page. The processor does the drawing, and is shared by many tests. So the page draws
 * about 15 frames a second, and uses no more pictures at once than any WebGL supports, since each
 * of them costs time for every pixel.
 */
export function drawLightly(): void {
  const next = window.requestAnimationFrame.bind(window);
  window.requestAnimationFrame = (draw) => window.setTimeout(() => next(draw), 50);
  for (const { prototype } of [WebGLRenderingContext, WebGL2RenderingContext]) {
    const read = prototype.getParameter;
    prototype.getParameter = function (name: number) {
      return name === this.MAX_TEXTURE_IMAGE_UNITS ? 8 : read.call(this, name);
    };
  }
}
