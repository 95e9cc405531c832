import type { Node } from '../scene/Node';
import type { TextBase } from '../visual/TextBase';
import type { TextPiece } from '../visual/text/TextLayout';
import { type Box, boxOf, drawFrame } from './drawSprite';
import type { NodeView } from './NodeView';
import type { Part } from './Part';
import type { TextStore } from './TextStore';

const WHITE = 0xffffff;
/** Up to this enlargement, texts still look sharp. */
const SHARP = 1.1;

/** How much larger a node's text must be painted to look sharp. In steps, which animations share. */
export function zoomOf(node: Node): number {
  let area = 1;
  for (let at: Node | null = node; at; at = at.parent) area *= at.scaleX * at.scaleY;
  const scale = Math.sqrt(Math.abs(area));
  return scale > SHARP ? Math.round(scale * 20) / 20 : 1;
}

/** Draws a text starting at part `first` of the view; returns the index of the next free part. */
export function drawText(
  view: NodeView,
  text: TextBase,
  texts: TextStore,
  first: number,
  paint: (part: Part, rgb: number) => void,
): number {
  const { pieces } = text.layout;
  const nodeColor = text.node.color.rgb;
  const box = boxOf(text.node);
  let index = first;
  for (const piece of pieces) {
    const part = view.part(index++);
    if (piece.kind === 'text') {
      const rgb = piece.style.color?.rgb ?? nodeColor;
      paint(part, drawPiece(view, part, piece, texts, rgb, box));
      continue;
    }
    const { frame, x, y, width, height } = piece;
    drawFrame(part, frame, { left: box.left + x, top: box.top + y, width, height });
    part.roundPixels = 0;
    paint(part, piece.glyph ? nodeColor : WHITE);
  }
  return index;
}

/** Returns the tint still to be applied to the part. */
function drawPiece(
  view: NodeView,
  part: Part,
  { text, style, x, baseline }: TextPiece,
  texts: TextStore,
  rgb: number,
  box: Box,
): number {
  const painted = texts.get(text, style, rgb, zoomOf(view.node));
  view.texts.push(painted);
  const left = box.left + x + painted.left;
  const top = box.top + baseline + painted.top;
  part.texture = painted.texture;
  part.setRectangle(left, top, left + painted.width, top + painted.height);
  // Letters are only sharp when aligned with screen pixels.
  part.roundPixels = 1;
  return painted.plain ? rgb : WHITE;
}
