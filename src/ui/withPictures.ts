import { clock, type Node, Sprite, Texture } from '../../engine';

/** A short wait is better than a window with holes, but it has an end. */
const MOST_MS = 500;
const STEP_MS = 16;

function* pagesOf(node: Node): Generator<Texture> {
  if (!node.active) return;
  const frame = node.getComponent(Sprite)?.frame;
  if (frame) yield frame.page;
  for (const child of node.children) yield* pagesOf(child);
}

/** Asks for the pictures that a view shows, and calls back once they are there. */
export function withPictures(view: Node, done: () => void): void {
  const pages = [...new Set(pagesOf(view))];
  const end = clock.now + MOST_MS;
  const look = () => {
    // All are asked for at once.
    const areHere = pages.map(Texture.fetch).every(Boolean);
    if (areHere || clock.now >= end) done();
    else clock.after(STEP_MS, look);
  };
  look();
}
