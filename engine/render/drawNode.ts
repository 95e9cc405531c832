import { Graphics as PixiGraphics } from 'pixi.js';
import { Graphics } from '../visual/Graphics';
import { Mask } from '../visual/Mask';
import type { Material } from '../visual/Material';
import { Sprite } from '../visual/Sprite';
import { colorShift, GREY_SHIFT } from './ColorShift';
import { drawShapes } from './drawShapes';
import { drawSprite } from './drawSprite';
import { applyMask } from './mask';
import type { NodeView } from './NodeView';
import type { Part } from './Part';

const uniform = (material: Material, name: string) => Number(material.get(name) ?? 0);

/** Materials that change colours; all others draw a picture as it is. */
const shifts: Record<string, (material: Material) => number> = {
  grey: () => GREY_SHIFT,
  hsl: (material) =>
    colorShift(uniform(material, 'u_dH'), uniform(material, 'u_dS'), uniform(material, 'u_dL')),
  flash: (material) =>
    colorShift(0, 0, Math.max(0, Math.sin(uniform(material, 'playTime') * 4)) * 0.6),
};

function paint(part: Part, material: Material, rgb: number): void {
  const shift = shifts[material.name];
  part.batcherName = shift ? 'shift' : 'default';
  part.shift = shift ? shift(material) : 0;
  part.tint = ((rgb & 0xff) << 16) | (rgb & 0xff00) | (rgb >> 16);
}

/** Brings a view's own pictures and shapes in line with the components of its node. */
export function drawNode(view: NodeView): void {
  const { node } = view;
  let parts = 0;
  let graphics: Graphics | null = null;
  let mask: Mask | null = null;
  for (const component of node.components) {
    if (!component.enabled) continue;
    if (component instanceof Sprite) {
      const { frame } = component;
      if (!frame) continue;
      const part = view.part(parts++);
      drawSprite(part, component, frame);
      paint(part, component.material, node.color.rgb);
    } else if (component instanceof Graphics) graphics = component;
    else if (component instanceof Mask) mask = component;
  }
  view.finishParts(parts);
  drawGraphics(view, graphics);
  if (mask || view.masked) applyMask(view, mask);
}

function drawGraphics(view: NodeView, graphics: Graphics | null): void {
  if (!graphics) {
    view.setExtra('shapes', null);
    return;
  }
  const shapes = view.extra('shapes') ?? new PixiGraphics();
  drawShapes((shapes as PixiGraphics).context, graphics.drawing);
  view.setExtra('shapes', shapes);
}
