import { clock, Label, type Node, RichText, scene, screen } from '../../engine';
import { finger, spotOf } from '../../engine/testing/touch';
import { UIID } from '../ui/UIID';
import { uiManager } from '../ui/uiManager';

/** Waits until the game has run a frame; the screen may refresh more often. */
async function frame(): Promise<void> {
  const { frame } = clock;
  while (clock.frame === frame) await new Promise(requestAnimationFrame);
}

const topmost = (text: string) =>
  scene
    .getComponentsInChildren(Label)
    .findLast((label) => label.node.live && label.text.startsWith(text));

/**
 * Taps the middle of a node like a finger would: anything on top of it gets the touch. Waits until
 * the node has a size, as views grow when they open, some of them from nothing, and keeps the
 * finger on the node as it moves.
 */
async function tapNode(node: Node): Promise<void> {
  do await frame();
  while (node.live && node.worldBox().width === 0);
  finger.down(node);
  await frame();
  finger.up(node);
}

/**
 * The game as seen from the browser's console and from browser tests, as `game`. Paths start at the
 * scene, e.g. "Canvas/Main/bottom"; names can be left out: "Main/bottom".
 */
export const gameConsole = {
  find(path: string): Node {
    const names = path.split('/');
    const node =
      scene.find(path) ??
      names.reduce<Node | null>((above, name) => above?.find(name) ?? null, scene);
    if (!node) throw new Error(`There is no node '${path}'.`);
    return node;
  },

  /** Where to touch the middle of a node, in page pixels. */
  place(target: string | Node): { x: number; y: number } {
    const { x, y } = spotOf(typeof target === 'string' ? gameConsole.find(target) : target);
    const { width, height } = screen.visibleSize;
    const page = document.querySelector('canvas')?.getBoundingClientRect() ?? new DOMRect();
    return { x: page.left + (x / width) * page.width, y: page.bottom - (y / height) * page.height };
  },

  /** The text on a node, or the first one below it. */
  text(path: string): string {
    const node = gameConsole.find(path);
    const label = node.getComponentInChildren(Label) ?? node.getComponentInChildren(RichText);
    if (!label) throw new Error(`There is no text at '${path}'.`);
    return label.text;
  },

  /** The topmost node with a text that starts like this. */
  findText(text: string): Node {
    const label = topmost(text);
    if (!label) throw new Error(`There is no text '${text}' on the screen.`);
    return label.node;
  },

  reads: (text: string): boolean => topmost(text) !== undefined,

  tap(path: string): Promise<void> {
    const node = gameConsole.find(path);
    if (!node.live) throw new Error(`'${path}' is hidden.`);
    return tapNode(node);
  },

  tapText(text: string): Promise<void> {
    return tapNode(gameConsole.findText(text));
  },

  /** Opens a view by its name in `UIID`. */
  open(view: string, args?: object): void {
    const id = Object.entries(UIID).find(([name]) => name === view)?.[1];
    if (typeof id !== 'number') throw new Error(`There is no view '${view}'.`);
    uiManager.open(id, args);
  },

  /** The open views, topmost last. */
  views(): string[] {
    const names = new Map<number, string>(Object.entries(UIID).map(([name, id]) => [id, name]));
    return uiManager.UIInfos.map(({ uiId }) => names.get(uiId) ?? String(uiId));
  },
};

declare global {
  interface Window {
    game: typeof gameConsole;
  }
}
