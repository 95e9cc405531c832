/*
 * Brings the pictures, shapes and mask of one view in line with the components of its node. A
 * single pass over the enabled components hands out consecutive parts: a sprite takes one, a text
 * one for each of its pieces. Shapes and mask wait until the pass is over, since a view holds one
 * of each and the last enabled component of a kind wins. Sprites and text pieces get batcher,
 * colour shift and tint in the same way.
 */
import { Graphics as PixiGraphics } from 'pixi.js';
import { Graphics } from '../visual/Graphics';
import { Mask } from '../visual/Mask';
import type { Material } from '../visual/Material';
import { Sprite } from '../visual/Sprite';
import { TextBase } from '../visual/TextBase';
import { colorShift, GREY_SHIFT } from './ColorShift';
import { drawShapes } from './drawShapes';
import { drawSprite } from './drawSprite';
import { drawText } from './drawText';
import { applyMask } from './mask';
import type { NodeView } from './NodeView';
import type { Part } from './Part';
import type { TextStore } from './TextStore';

const uniform = (material: Material, name: string) => Number(material.get(name) ?? 0);

/** Materials that change colours; with all others, a picture is drawn as it is. */
const shifts: Record<string, (material: Material) => number> = {
  grey: () => GREY_SHIFT,
  hsl: (material) =>
    colorShift(uniform(material, 'u_dH'), uniform(material, 'u_dS'), uniform(material, 'u_dL')),
  // The negative half of the sine is cut to 0, so the picture brightens and then rests: 'playTime'
  // 0.39 gives nearly the full 0.6, 'playTime' 1 gives 0.
  flash: (material) =>
    colorShift(0, 0, Math.max(0, Math.sin(uniform(material, 'playTime') * 4)) * 0.6),
};

function paint(part: Part, material: Material, rgb: number): void {
  const shift = shifts[material.name];
  part.batcherName = shift ? 'shift' : 'default';
  part.shift = shift ? shift(material) : 0;
  // Swaps red and blue, as the part's tint has blue in the highest byte: 0xff8000 becomes
  // 0x0080ff.
  part.tint = ((rgb & 0xff) << 16) | (rgb & 0xff00) | (rgb >> 16);
}

/** Updates a view's own pictures and shapes from the components of its node. */
export function drawNode(view: NodeView, texts: TextStore): void {
  const { node } = view;
  let parts = 0;
  let graphics: Graphics | null = null;
  let mask: Mask | null = null;
  view.texts.length = 0;
  for (const component of node.components) {
    if (!component.enabled) continue;
    if (component instanceof Sprite) {
      const { frame, material } = component;
      if (!frame) continue;
      const part = view.part(parts++);
      drawSprite(part, component, frame);
      part.roundPixels = 0;
      paint(part, material, node.color.rgb);
    } else if (component instanceof TextBase) {
      const { material } = component;
      parts = drawText(view, component, texts, parts, (part, rgb) => paint(part, material, rgb));
    } else if (component instanceof Graphics) graphics = component;
    else if (component instanceof Mask) mask = component;
  }
  view.finishParts(parts);
  // Also runs without a Graphics if shapes remain from an earlier call; they are then replaced by
  // null. The mask below is handled alike.
  if (graphics || view.extra('shapes')) drawGraphics(view, graphics);
  if (mask || view.masked) applyMask(view, mask);
}

function drawGraphics(view: NodeView, graphics: Graphics | null): void {
  const shapes = graphics && ((view.extra('shapes') ?? new PixiGraphics()) as PixiGraphics);
  if (graphics && shapes) drawShapes(shapes.context, graphics.drawing);
  view.setExtra('shapes', shapes);
}
