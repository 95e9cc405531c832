import { canvas, type Node } from '../../../../engine';

interface Step {
  readonly symbol: string;
  readonly name: string;
}

const SEPARATORS = /[/.>#,]/;

/** Splits "Main/bottom>icon"; each name keeps the sign in front of it. */
export function parse(path: string): Step[] {
  let at = 0;
  return path.split(SEPARATORS).map((name) => {
    const symbol = at === 0 ? '>' : (path[at - 1] ?? '>');
    at += name.length + 1;
    return { symbol, name: name.trim() };
  });
}

/** The node itself or the first match below it, depth first. */
export function seekNodeByName(node: Node | null, name: string): Node | null {
  if (!node || node.name === name) return node;
  for (const child of node.children) {
    const found = seekNodeByName(child, name);
    if (found) return found;
  }
  return null;
}

/** The names that lead to a node from the canvas, without the canvas itself. */
export function getNodeFullPath(node: Node | null): string {
  const names: string[] = [];
  for (let at = node; at && (at === node || at.name !== canvas.name); at = at.parent) {
    names.unshift(at.name);
  }
  return names.join('/');
}

/**
 * Finds the node at a path from the tutorial's data: "/" leads to a child, ">" to any descendant,
 * "#" and "," nowhere. The data name only nodes, so "." finds nothing.
 */
export function locateNode(path: string, start: Node | null = canvas): Node | null {
  let node = start;
  for (const { symbol, name } of parse(path)) {
    if (symbol === '/') node = node?.children.find((child) => child.name === name) ?? null;
    else if (symbol === '>') node = seekNodeByName(node, name);
    else if (symbol === '.') return null;
    if (!node) return null;
  }
  return node;
}
