/**
 * Runs in the page: the processor has to draw, and shares itself between many tests. So the page draws some 15
 * frames a second, and no more pictures at once than each WebGL can, since every one of them costs at each pixel.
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
