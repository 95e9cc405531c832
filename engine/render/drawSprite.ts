import type { Frame } from '../visual/Frame';
import type { Sprite } from '../visual/Sprite';
import type { Cut, Part } from './Part';
import { frameTexture, pageTexture } from './textures';

export function drawSprite(part: Part, sprite: Sprite, frame: Frame): void {
  const { node } = sprite;
  const { width, height } = node;
  const left = -node.anchorX * width;
  const top = (node.anchorY - 1) * height;
  const sliced = sprite.type === 'sliced' && frame.border !== undefined;
  if (!sliced && !sprite.filled) {
    const { area } = frame;
    const x = sprite.trim ? 0 : area.left / frame.width;
    const y = sprite.trim ? 0 : area.top / frame.height;
    const w = sprite.trim ? 1 : frame.trimmedWidth / frame.width;
    const h = sprite.trim ? 1 : frame.trimmedHeight / frame.height;
    part.texture = frameTexture(frame);
    part.setRectangle(
      left + x * width,
      top + y * height,
      left + (x + w) * width,
      top + (y + h) * height,
    );
    return;
  }
  const { x, y, w, h } = frame.area;
  const { page } = frame;
  const [borderLeft = 0, borderTop = 0, borderRight = 0, borderBottom = 0] =
    (sliced && frame.border) || [];
  let columns = cuts(left, width, borderLeft, borderRight, x, w, page.width, page.scale);
  const rows = cuts(top, height, borderTop, borderBottom, y, h, page.height, page.scale);
  if (sprite.filled) columns = cutOff(columns, left + width * sprite.fill);
  part.texture = pageTexture(page);
  part.setGrid(columns, rows);
}

/** Borders keep their size as long as there is room for both. */
function cuts(
  start: number,
  length: number,
  before: number,
  after: number,
  pixel: number,
  pixels: number,
  pagePixels: number,
  scale: number,
): Cut[] {
  const from = pixel / pagePixels;
  const to = (pixel + pixels) / pagePixels;
  const fit = Math.min(1, length / (before + after || 1));
  const list: Cut[] = [[start, from]];
  if (before > 0) list.push([start + before * fit, from + (before * scale) / pagePixels]);
  if (after > 0) list.push([start + length - after * fit, to - (after * scale) / pagePixels]);
  list.push([start + length, to]);
  return list;
}

function cutOff(list: Cut[], end: number): Cut[] {
  const kept: Cut[] = [];
  let last: Cut | undefined;
  for (const cut of list) {
    if (cut[0] > end) {
      if (!last) return [];
      const share = (end - last[0]) / (cut[0] - last[0]);
      kept.push([end, last[1] + share * (cut[1] - last[1])]);
      break;
    }
    kept.push(cut);
    last = cut;
  }
  return kept;
}
