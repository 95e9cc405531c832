/*
 * Turns a drawing, whose y axis points up, into Pixi instructions with y down, replacing whatever
 * the context held before.
 */
import type { GraphicsContext } from 'pixi.js';
import type { Drawing, PathStep } from '../visual/Drawing';

function follow(context: GraphicsContext, { op, args }: PathStep): void {
  // For a rectangle, y is the lower edge, but Pixi wants the upper one: y 10 with height 30 starts
  // at -40 and ends at -10.
  const [x, y, width = 0, height = 0, radius = 0] = args;
  if (op === 'moveTo') context.moveTo(x, -y);
  else if (op === 'lineTo') context.lineTo(x, -y);
  else if (op === 'circle') context.circle(x, -y, width);
  else if (op === 'rect') context.rect(x, -y - height, width, height);
  else context.roundRect(x, -y - height, width, height, radius);
}

export function drawShapes(context: GraphicsContext, drawing: Drawing): void {
  context.clear();
  for (const { steps, fill, stroke } of drawing.shapes) {
    // Skipped before its steps are followed, or its path would be painted along with the next
    // shape.
    if (!fill && !stroke) continue;
    for (const step of steps) follow(context, step);
    if (fill) context.fill({ color: fill.rgb, alpha: fill.alpha / 255 });
    if (!stroke) continue;
    const { color, width } = stroke;
    context.stroke({ color: color.rgb, alpha: color.alpha / 255, width });
  }
}
