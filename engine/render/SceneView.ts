import type { Container } from 'pixi.js';
import { clock } from '../core/clock';
import { Change, changes } from '../scene/changes';
import type { Node } from '../scene/Node';
import { drawNode } from './drawNode';
import { zoomOf } from './drawText';
import { checkMasks, rectangleMasks } from './mask';
import { NodeView } from './NodeView';
import { isInSight, windowOf } from './sight';
import type { TextPage } from './TextPage';
import { TextStore } from './TextStore';

const LOOK = Change.SIZE | Change.COLOR | Change.CONTENT | Change.VISIBLE;
/** Ms between two searches for blurred texts: animations mustn't repaint them in every frame. */
const SHARPEN = 200;

function viewOf(node: Node): NodeView | null {
  return node.view as NodeView | null;
}

/** Keeps the pixi.js objects in sync with the nodes, based on the changes since the last drawing. */
export class SceneView {
  readonly root: NodeView;
  readonly texts: TextStore;
  private sharpenAt = 0;

  constructor(scene: Node, preparePage: (page: TextPage) => void) {
    changes.collecting = true;
    this.texts = new TextStore(
      preparePage,
      () => new Set(this.written().flatMap((view) => view.texts)),
    );
    this.root = new NodeView(scene);
    this.fill(this.root);
  }

  follow(): void {
    this.texts.nextTurn();
    const { nodes } = changes;
    for (let i = 0; i < changes.count; i++) {
      const node = nodes[i] as Node;
      nodes[i] = null;
      const bits = node.changed;
      node.changed = 0;
      const view = viewOf(node);
      if (bits === Change.TRANSFORM) view?.moved();
      else if (bits !== 0) this.update(node, view, bits);
    }
    changes.count = 0;
    checkMasks();
    for (const view of rectangleMasks.keys()) if (view.node.live) this.lookInto(view);
    this.sharpen();
  }

  /** Call after the painted texts were cleared. */
  redrawTexts(): void {
    for (const view of this.written()) drawNode(view, this.texts);
  }

  /** Repaints the texts that have been enlarged, or no longer are. */
  private sharpen(): void {
    if (clock.now < this.sharpenAt) return;
    this.sharpenAt = clock.now + SHARPEN;
    for (const view of this.written()) {
      if (view.texts[0]?.zoom !== zoomOf(view.node)) drawNode(view, this.texts);
    }
  }

  private update(node: Node, view: NodeView | null, bits: number): void {
    if (!view) {
      // Hidden nodes get their views when they are first shown.
      const parent = node.parent && viewOf(node.parent);
      if (bits & Change.VISIBLE && node.active && parent) this.arrange(parent);
      return;
    }
    if (bits & Change.TRANSFORM) view.moved();
    if (bits & Change.VISIBLE) view.visible = node.active;
    if (bits & Change.OPACITY) this.setOpacity(view);
    if (bits & LOOK) view.outdated = true;
    // Anything out of sight is drawn when it comes into sight, which is reported as a change of its
    // own.
    if (view.outdated && view.renderable && node.live) this.draw(view);
    if (bits & Change.CHILDREN) this.arrange(view);
  }

  private makeView(node: Node): NodeView {
    const view = new NodeView(node);
    this.fill(view);
    return view;
  }

  /** Brings a new view up to date with its node. */
  private fill(view: NodeView): void {
    const { node } = view;
    node.view = view;
    node.changed = 0;
    view.visible = node.active;
    this.setOpacity(view);
    if (node.live) drawNode(view, this.texts);
    this.arrange(view);
  }

  private setOpacity(view: NodeView): void {
    const { opacity } = view.node;
    view.alpha = opacity / 255;
    view.renderable = opacity > 0;
  }

  private draw(view: NodeView): void {
    view.outdated = false;
    const wasMasked = rectangleMasks.has(view);
    drawNode(view, this.texts);
    if (wasMasked && !rectangleMasks.has(view)) this.lookInto(view);
  }

  /** Long contents are only drawn where their mask shows them. */
  private lookInto(frame: NodeView): void {
    for (const content of frame.children) if (content instanceof NodeView) this.cull(content);
  }

  private cull(content: NodeView): void {
    const window = windowOf(content.node);
    let missing = false;
    for (const child of content.node.children) {
      const view = viewOf(child);
      const seen = isInSight(child, window);
      if (view) view.culled = !seen;
      else if (seen && child.active) missing = true;
    }
    if (missing) this.arrange(content);
  }

  /** Puts the views of a node's children into their order. */
  private arrange(view: NodeView): void {
    const wanted: Container[] = [...view.extras.values()];
    const window = windowOf(view.node);
    for (const child of view.node.children) {
      const due = child.active && isInSight(child, window);
      const childView = viewOf(child) ?? (due ? this.makeView(child) : null);
      if (childView) wanted.push(childView);
    }
    const { children } = view;
    if (same(children, wanted)) return;
    for (const child of [...children]) {
      if (child instanceof NodeView && child.node.parent !== view.node) view.removeChild(child);
    }
    for (const child of wanted) {
      if (child.parent === view) continue;
      view.addChild(child);
      if (!(child instanceof NodeView)) continue;
      child.culled = !isInSight(child.node, window);
      this.cull(child);
    }
    if (same(children, wanted)) return;
    for (const [i, child] of wanted.entries()) children[i] = child;
    view.restructure();
  }

  /** All visible views with texts. */
  private written(view = this.root, found: NodeView[] = []): NodeView[] {
    if (!view.visible) return found;
    if (view.texts.length > 0) found.push(view);
    for (const child of view.children) if (child instanceof NodeView) this.written(child, found);
    return found;
  }
}

function same(a: readonly Container[], b: readonly Container[]): boolean {
  return a.length === b.length && a.every((item, i) => item === b[i]);
}
