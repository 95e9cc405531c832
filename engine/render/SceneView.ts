import type { Container } from 'pixi.js';
import { Change, changes } from '../scene/changes';
import type { Node } from '../scene/Node';
import { drawNode } from './drawNode';
import { checkMasks } from './mask';
import { NodeView } from './NodeView';

const LOOK = Change.SIZE | Change.COLOR | Change.CONTENT;

/** Keeps the objects of pixi.js in line with the nodes, by what changed since the last drawing. */
export class SceneView {
  readonly root: NodeView;

  constructor(scene: Node) {
    changes.collecting = true;
    this.root = makeView(scene);
  }

  follow(): void {
    const { nodes } = changes;
    for (let i = 0; i < nodes.length; i++) {
      const node = nodes[i] as Node;
      const bits = node.changed;
      node.changed = 0;
      const view = viewOf(node);
      if (bits === Change.TRANSFORM) view?.moved();
      else if (bits !== 0) update(node, view, bits);
    }
    nodes.length = 0;
    checkMasks();
  }
}

function viewOf(node: Node): NodeView | null {
  return node.view as NodeView | null;
}

function update(node: Node, view: NodeView | null, bits: number): void {
  if (!view) {
    // Hidden nodes get their views when they are first shown.
    const parent = node.parent && viewOf(node.parent);
    if (bits & Change.VISIBLE && node.active && parent) arrange(parent);
    return;
  }
  if (bits & Change.TRANSFORM) view.moved();
  if (bits & Change.VISIBLE) view.visible = node.active;
  if (bits & Change.OPACITY) view.alpha = node.opacity / 255;
  if (bits & LOOK) drawNode(view);
  if (bits & Change.CHILDREN) arrange(view);
}

function makeView(node: Node): NodeView {
  const view = new NodeView(node);
  node.view = view;
  node.changed = 0;
  view.visible = node.active;
  view.alpha = node.opacity / 255;
  drawNode(view);
  arrange(view);
  return view;
}

/** Gives the view of a node those of its children, in their order. */
function arrange(view: NodeView): void {
  const wanted: Container[] = [...view.extras.values()];
  for (const child of view.node.children) {
    const childView = viewOf(child) ?? (child.active ? makeView(child) : null);
    if (childView) wanted.push(childView);
  }
  const { children } = view;
  if (same(children, wanted)) return;
  for (const child of [...children]) {
    if (child instanceof NodeView && child.node.parent !== view.node) view.removeChild(child);
  }
  for (const child of wanted) if (child.parent !== view) view.addChild(child);
  if (same(children, wanted)) return;
  for (const [i, child] of wanted.entries()) children[i] = child;
  view.restructure();
}

function same(a: readonly Container[], b: readonly Container[]): boolean {
  return a.length === b.length && a.every((item, i) => item === b[i]);
}
