import { clock, type Node, resources, Sprite, Texture } from '../../engine';
import type { BaseView } from './BaseView';

/** A short wait is better than a window with holes, but not an endless one. */
const MOST_MS = 500;
const STEP_MS = 16;

function* pagesOf(node: Node): Generator<Texture> {
  if (!node.active) return;
  const frame = node.getComponent(Sprite)?.frame;
  if (frame) yield frame.page;
  for (const child of node.children) yield* pagesOf(child);
}

/** Requests the pictures shown by a view and calls back once they have loaded. */
export function withPictures(view: BaseView, done: () => void): void {
  const first = view.firstPictures.flatMap((path) => resources.cached(path, 'frame')?.page ?? []);
  const pages = [...new Set([...first, ...pagesOf(view.getNode())])];
  const end = clock.now + MOST_MS;
  const look = () => {
    // No short-circuiting: every page must be requested.
    const areHere = pages.map(Texture.fetch).every(Boolean);
    if (areHere || clock.now >= end) done();
    else clock.after(STEP_MS, look);
  };
  look();
}
