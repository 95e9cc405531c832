export interface Box {
  w: number;
  h: number;
}

export interface Place {
  page: number;
  x: number;
  y: number;
}

export const pageSize = 2048;
/**
 * The space around each picture, filled with its own edge, so that neighbours never shine through,
 * even at small sizes.
 */
export const gap = 4;

/** Puts boxes on shelves, tallest first, filling page after page from `firstPage` on. */
export function pack<T extends Box>(boxes: Iterable<T>, firstPage: number): Map<T, Place> {
  const places = new Map<T, Place>();
  const shelf = { page: firstPage, x: 0, y: 0, height: 0 };
  for (const box of [...boxes].sort((a, b) => b.h - a.h || b.w - a.w)) {
    const [w, h] = [box.w + gap * 2, box.h + gap * 2];
    if (w > pageSize || h > pageSize)
      throw new Error('larger than a page; give it a file of its own');
    if (shelf.x + w > pageSize)
      Object.assign(shelf, { x: 0, y: shelf.y + shelf.height, height: 0 });
    if (shelf.y + h > pageSize)
      Object.assign(shelf, { page: shelf.page + 1, x: 0, y: 0, height: 0 });
    shelf.height ||= h;
    places.set(box, { page: shelf.page, x: shelf.x + gap, y: shelf.y + gap });
    shelf.x += w;
  }
  return places;
}
