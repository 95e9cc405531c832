import type { Color } from '../math/Color';
import { cssFont } from '../visual/text/fonts';
import type { TextStyle } from '../visual/text/TextLayout';
import { textCanvas } from '../visual/text/textCanvas';

/** How far the painted text reaches from the start of its baseline, in pixels. */
export interface Reach {
  left: number;
  top: number;
  right: number;
  bottom: number;
}

// Painted in software: the images are small and are uploaded at once.
const nextContext = textCanvas({ willReadFrequently: true }) as () => CanvasRenderingContext2D;

export function reachOf(text: string, style: TextStyle, scale: number): Reach {
  const context = nextContext();
  context.font = cssFont(style.font, style.size * scale, style.bold);
  const metrics = context.measureText(text);
  const line = style.outline * scale + 1;
  return {
    left: Math.ceil(metrics.actualBoundingBoxLeft + line),
    top: Math.ceil(metrics.actualBoundingBoxAscent + line),
    right: Math.ceil(metrics.actualBoundingBoxRight + line),
    bottom: Math.ceil(metrics.actualBoundingBoxDescent + line + style.shadow * scale),
  };
}

/** Paints the shadow, the outline over it, and the letters on top. The canvas is reused by the next call. */
export function paintText(
  text: string,
  style: TextStyle,
  color: Color,
  scale: number,
  reach: Reach,
): HTMLCanvasElement {
  const context = nextContext();
  const image = context.canvas;
  image.width = reach.left + reach.right;
  image.height = reach.top + reach.bottom;
  context.font = cssFont(style.font, style.size * scale, style.bold);
  context.lineJoin = 'round';
  context.lineWidth = style.outline * scale * 2;
  context.strokeStyle = context.fillStyle = style.outlineColor.toString();
  const { left, top } = reach;
  const depth = style.shadow * scale;
  // In small steps, so that there is no gap between thin letters and their shadow.
  const step = Math.max(1, style.outline * scale);
  for (let down = depth; down > 0; down -= step) {
    if (style.outline > 0) context.strokeText(text, left, top + down);
    context.fillText(text, left, top + down);
  }
  if (style.outline > 0) context.strokeText(text, left, top);
  context.fillStyle = color.toString();
  context.fillText(text, left, top);
  return image;
}
