/*
 * Places a frame's picture in a node's box, either as one stretched rectangle or as a grid. A grid
 * is needed for sliced borders and for partly filled sprites. Each axis is then described by a
 * list of cuts, pairs of a place in the node and the matching position on the atlas page, from 0
 * to 1. Plain rectangles use the frame's own texture, grids that of the whole page, because their
 * cuts count across the page.
 */
import type { Node } from '../scene/Node';
import type { Frame } from '../visual/Frame';
import type { Sprite } from '../visual/Sprite';
import type { Cut, Part } from './Part';
import { frameTexture, pageTexture } from './textures';

/** In the node's own units, y down. */
export interface Box {
  readonly left: number;
  readonly top: number;
  readonly width: number;
  readonly height: number;
}

const NO_BORDER = [0, 0, 0, 0] as const;

/**
 * Anchors count from the bottom, the box from the top: with height 100, anchorY 0 gives top -100
 * and anchorY 1 gives top 0.
 */
export function boxOf({ width, height, anchorX, anchorY }: Node): Box {
  return { left: -anchorX * width, top: (anchorY - 1) * height, width, height };
}

/** The part of the frame's box that the picture itself covers, without its trimmed margins. */
function insideMargins(frame: Frame, box: Box): Box {
  const scaleX = box.width / frame.width;
  const scaleY = box.height / frame.height;
  return {
    left: box.left + frame.area.left * scaleX,
    top: box.top + frame.area.top * scaleY,
    width: frame.trimmedWidth * scaleX,
    height: frame.trimmedHeight * scaleY,
  };
}

function stretch(part: Part, frame: Frame, { left, top, width, height }: Box): void {
  part.texture = frameTexture(frame);
  part.setRectangle(left, top, left + width, top + height);
}

export function drawFrame(part: Part, frame: Frame, box: Box): void {
  stretch(part, frame, insideMargins(frame, box));
}

export function drawSprite(part: Part, sprite: Sprite, frame: Frame): void {
  const box = boxOf(sprite.node);
  const picture = sprite.trim ? box : insideMargins(frame, box);
  const border = sprite.type === 'sliced' ? frame.border : undefined;
  if (!border && !sprite.filled) {
    stretch(part, frame, picture);
    return;
  }
  const { page, area } = frame;
  const [left, top, right, bottom] = border ?? NO_BORDER;
  const across = { start: area.x, length: area.w, page: page.width, scale: page.scale };
  const down = { start: area.y, length: area.h, page: page.height, scale: page.scale };
  const columns = cuts(picture.left, picture.width, left, right, across);
  const rows = cuts(picture.top, picture.height, top, bottom, down);
  part.texture = pageTexture(page);
  // The fill is a share of the whole box, trimmed margins included: if the picture covers 20 to
  // 100 of a box 100 wide, a fill of 0.5 ends it at 50.
  part.setGrid(sprite.filled ? cutOff(columns, box.left + box.width * sprite.fill) : columns, rows);
}

/**
 * Borders keep their size as long as there is room for both. If the middle is squeezed between
 * them, only its centre is sampled: sampling all of it would blur it along the borders.
 */
function cuts(
  start: number,
  length: number,
  before: number,
  after: number,
  pixels: { start: number; length: number; page: number; scale: number },
): Cut[] {
  const from = pixels.start / pixels.page;
  const to = (pixels.start + pixels.length) / pixels.page;
  // Two cuts are enough here, and the division by the sum of the borders below would fail with 0.
  if (before === 0 && after === 0) {
    return [
      [start, from],
      [start + length, to],
    ];
  }
  // Page share per unit of the node: at scale 2 on a page of 1000 pixels, a border of 10 takes
  // 0.02.
  const unit = pixels.scale / pixels.page;
  // Borders of 20 and 20 in a length of 30 give 0.75, so both shrink to 15 and meet.
  const fit = Math.min(1, length / (before + after));
  const [first, last] = [start + before * fit, start + length - after * fit];
  const [firstAt, lastAt] = [from + before * unit, to - after * unit];
  // What is left out on each side of the middle: 100 source pixels shown on 40 units at scale 1,
  // page 1000, give 0.03. Two cuts at the same place then make the position on the page jump.
  const hidden = Math.max(0, lastAt - firstAt - (last - first) * unit) / 2;
  return [
    [start, from],
    [first, firstAt],
    ...(hidden > 0
      ? ([
          [first, firstAt + hidden],
          [last, lastAt - hidden],
        ] as const)
      : []),
    [last, lastAt],
    [start + length, to],
  ];
}

/**
 * Ends the list at a place between two cuts, with the page position in proportion: [0, 0.2] and
 * [100, 0.6] cut at 25 end in [25, 0.3]. An end at or before the first cut leaves an empty list.
 */
function cutOff(list: readonly Cut[], end: number): Cut[] {
  const kept = list.filter(([place]) => place < end);
  const last = kept.at(-1);
  const next = list[kept.length];
  if (!last || !next) return kept;
  const share = (end - last[0]) / (next[0] - last[0]);
  return [...kept, [end, last[1] + share * (next[1] - last[1])]];
}
