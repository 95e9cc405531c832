import { register } from '../core/registry';
import { watched } from '../core/watched';
import { Component } from '../scene/Component';
import type { Node } from '../scene/Node';
import { alignAlways, alignLater, dropSettler, type Settler } from '../scene/settle';

/** `once`: after activation and whenever a field or the screen changes. `always`: in every settle pass. */
export type AlignMode = 'once' | 'always';

type Margin = number | null;

const enabled = new Set<Alignment>();

/** Realigns everything in the next settle pass, because the screen size changed. */
export function alignAll(): void {
  for (const alignment of enabled) alignLater(alignment);
}

/** Keeps its node at given margins from the edges of its parent. Two opposite margins stretch it. */
export class Alignment extends Component implements Settler {
  static override readonly stored = [
    '_left',
    '_right',
    '_top',
    '_bottom',
    '_target',
    '_mode',
  ] as const;

  protected _left: Margin = null;
  protected _right: Margin = null;
  protected _top: Margin = null;
  protected _bottom: Margin = null;
  protected _target: Node | null = null;
  protected _mode: AlignMode = 'once';

  // In the parent's units; null = not aligned.
  declare left: Margin;
  declare right: Margin;
  declare top: Margin;
  declare bottom: Margin;
  /** The node to align with; null = the parent. */
  declare target: Node | null;

  get mode(): AlignMode {
    return this._mode;
  }

  set mode(value: AlignMode) {
    if (value === this._mode) return;
    this._mode = value;
    if (this.running) alignAlways(this, value === 'always');
    this.later();
  }

  override onEnable(): void {
    enabled.add(this);
    if (this._mode === 'always') alignAlways(this, true);
    alignLater(this);
  }

  override onDisable(): void {
    enabled.delete(this);
    alignAlways(this, false);
    dropSettler(this);
  }

  depth(): number {
    return this.node.depth;
  }

  settle(): void {
    if (this.running) this.alignNow();
  }

  alignNow(): void {
    const { node } = this;
    const parent = node.parent;
    const frame = this._target ?? parent;
    if (!parent || !frame || frame.destroyed) return;
    const edges = edgesIn(parent, frame);
    const x = place(edges.left, edges.right, this._left, this._right, {
      size: node.width,
      scale: node.scaleX,
      anchor: node.anchorX,
      at: node.x,
    });
    const y = place(edges.bottom, edges.top, this._bottom, this._top, {
      size: node.height,
      scale: node.scaleY,
      anchor: node.anchorY,
      at: node.y,
    });
    node.setSize(x.size, y.size);
    node.setPosition(x.at, y.at);
  }

  /** Schedules an alignment after a field has changed. */
  later(): void {
    if (this.running) alignLater(this);
  }
}

watched(Alignment, ['left', 'right', 'top', 'bottom', 'target'], (it) => it.later());

interface Edges {
  left: number;
  right: number;
  bottom: number;
  top: number;
}

/** The edges of a node's rectangle in the coordinates of `parent`. */
function edgesIn(parent: Node, node: Node): Edges {
  const left = -node.anchorX * node.width;
  const bottom = -node.anchorY * node.height;
  const right = left + node.width;
  const top = bottom + node.height;
  if (node === parent) return { left, right, bottom, top };
  const a = parent.fromWorld(node.toWorld(left, bottom));
  const b = parent.fromWorld(node.toWorld(right, top));
  return {
    left: Math.min(a.x, b.x),
    right: Math.max(a.x, b.x),
    bottom: Math.min(a.y, b.y),
    top: Math.max(a.y, b.y),
  };
}

interface Span {
  size: number;
  scale: number;
  anchor: number;
  /** Position of the anchor point. */
  at: number;
}

/** Size and position along one axis; low is left or bottom, high is right or top. */
function place(low: number, high: number, fromLow: Margin, fromHigh: Margin, span: Span): Span {
  if (fromLow === null && fromHigh === null) return span;
  const scale = Math.abs(span.scale);
  const anchor = span.scale < 0 ? 1 - span.anchor : span.anchor;
  let { size } = span;
  if (fromLow !== null && fromHigh !== null && scale > 0) {
    size = Math.max(0, high - fromHigh - low - fromLow) / scale;
  }
  const length = size * scale;
  const start = fromLow !== null ? low + fromLow : high - (fromHigh ?? 0) - length;
  return { ...span, size, at: start + anchor * length };
}

register({ Alignment });
