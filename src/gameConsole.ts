import { Label, type Node, RichText, scene } from '../engine';
import { finger, spotOf } from '../engine/testing/touch';
import { UIID } from './ui/UIID';
import { uiManager } from './ui/uiManager';

const frame = () => new Promise((resolve) => requestAnimationFrame(resolve));

const topmost = (text: string) =>
  scene
    .getComponentsInChildren(Label)
    .findLast((label) => label.node.live && label.text.startsWith(text));

/** Taps its middle as a finger does: what lies over it gets the touch. */
async function tapNode(node: Node): Promise<void> {
  // A view that has just opened listens from the next frame on, then grows for a moment.
  let spot = spotOf(node);
  for (let frames = 0, still = 0; still < 3 && frames < 30; frames++) {
    await frame();
    const next = spotOf(node);
    still = next.x === spot.x && next.y === spot.y ? still + 1 : 0;
    spot = next;
  }
  finger.down(spot);
  await frame();
  finger.up(spot);
}

/**
 * The game as seen from the browser's console and from browser tests, as `game`. Paths begin at the
 * scene, like "Canvas/Main/bottom"; names may be left out: "Main/bottom".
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

  /** The text of a node, or the first one below it. */
  text(path: string): string {
    const node = gameConsole.find(path);
    const label = node.getComponentInChildren(Label) ?? node.getComponentInChildren(RichText);
    if (!label) throw new Error(`There is no text at '${path}'.`);
    return label.text;
  },

  /** What shows a text that begins so, the topmost of several. */
  findText(text: string): Node {
    const label = topmost(text);
    if (!label) throw new Error(`Nobody can read '${text}'.`);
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

  /** The open views, the topmost last. */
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
