/*
 * Positions a node's active children in a row, a column or a wrapped grid, and can size the node
 * to fit them. Enabling the component or changing a watched field queues a layout; `settle` then
 * runs `updateNow`, which can also be called directly. Each arrangement sets the container's size
 * first, because `xOf` and `yOf` measure from its edges, and then walks the children with a
 * running offset.
 */
import { register } from '../core/registry';
import { watched } from '../core/watched';
import { Component } from '../scene/Component';
import type { Node } from '../scene/Node';
import { dropSettler, layoutLater, type Settler } from '../scene/settle';

export const LayoutType = {
  NONE: 'none',
  HORIZONTAL: 'row',
  VERTICAL: 'column',
  GRID: 'grid',
} as const;
export const LayoutResize = { NONE: 'none', CONTAINER: 'container' } as const;
/** The direction in which the children of a grid are placed before wrapping. */
export const LayoutAxis = { HORIZONTAL: 'row', VERTICAL: 'column' } as const;
export const DirectionX = { LEFT_TO_RIGHT: 'right', RIGHT_TO_LEFT: 'left' } as const;
export const DirectionY = { TOP_TO_BOTTOM: 'down', BOTTOM_TO_TOP: 'up' } as const;

export type LayoutType = (typeof LayoutType)[keyof typeof LayoutType];
export type LayoutResize = (typeof LayoutResize)[keyof typeof LayoutResize];
export type LayoutAxis = (typeof LayoutAxis)[keyof typeof LayoutAxis];
export type DirectionX = (typeof DirectionX)[keyof typeof DirectionX];
export type DirectionY = (typeof DirectionY)[keyof typeof DirectionY];

/** Arranges the active children of its node whenever they or a field change. */
export class Layout extends Component implements Settler {
  static override readonly stored = [
    '_type',
    '_resize',
    '_startAxis',
    '_directionX',
    '_directionY',
    '_paddingLeft',
    '_paddingRight',
    '_paddingTop',
    '_paddingBottom',
    '_spacingX',
    '_spacingY',
  ] as const;

  protected _type: LayoutType = 'none';
  protected _resize: LayoutResize = 'none';
  protected _startAxis: LayoutAxis = 'row';
  protected _directionX: DirectionX = 'right';
  protected _directionY: DirectionY = 'down';
  protected _paddingLeft = 0;
  protected _paddingRight = 0;
  protected _paddingTop = 0;
  protected _paddingBottom = 0;
  protected _spacingX = 0;
  protected _spacingY = 0;

  declare type: LayoutType;
  /** Whether the container adapts to the size of its contents; a grid grows across its start axis. */
  declare resize: LayoutResize;
  declare startAxis: LayoutAxis;
  declare directionX: DirectionX;
  declare directionY: DirectionY;
  declare paddingLeft: number;
  declare paddingRight: number;
  declare paddingTop: number;
  declare paddingBottom: number;
  declare spacingX: number;
  declare spacingY: number;

  override onEnable(): void {
    this.node.arranger = this;
    layoutLater(this);
  }

  override onDisable(): void {
    // Another component may have taken the slot since, and must keep it.
    if (this.node.arranger === this) this.node.arranger = null;
    dropSettler(this);
  }

  depth(): number {
    return this.node.depth;
  }

  settle(): void {
    // Unlike `updateNow`, which arranges in any state, this does nothing unless the component is
    // running.
    if (this.running) this.updateNow();
  }

  updateNow(): void {
    if (this._type !== 'none') {
      // Inactive children take up no space and keep their position.
      const children = this.node.children.filter((child) => child.active);
      if (this._type === 'row') this.layRow(children);
      else if (this._type === 'column') this.layColumn(children);
      else this.layGrid(children);
    }
    // The layout's own changes don't require another round.
    dropSettler(this);
  }

  private layRow(children: readonly Node[]): void {
    const length = extent(children, 'width', this._spacingX);
    // Children 30 and 50 wide with a spacing of 10 and paddings of 5 make the node 100 wide.
    // Without children, only the paddings remain.
    if (this._resize === 'container') {
      this.node.width = this._paddingLeft + length + this._paddingRight;
    }
    let at = 0;
    for (const child of children) {
      // Only x is set; a row leaves the y of its children alone.
      child.x = this.xOf(child, at);
      at += child.width + this._spacingX;
    }
  }

  private layColumn(children: readonly Node[]): void {
    const length = extent(children, 'height', this._spacingY);
    if (this._resize === 'container') {
      this.node.height = this._paddingTop + length + this._paddingBottom;
    }
    let at = 0;
    for (const child of children) {
      child.y = this.yOf(child, at);
      at += child.height + this._spacingY;
    }
  }

  private layGrid(children: readonly Node[]): void {
    const { node } = this;
    const rows = this._startAxis === 'row';
    // Children advance by their `along` side, and lines stack by their `across` side. The rest of
    // the method works for both start axes through these two names.
    const [along, across] = rows ? (['width', 'height'] as const) : (['height', 'width'] as const);
    const spacing = rows ? this._spacingX : this._spacingY;
    const lineSpacing = rows ? this._spacingY : this._spacingX;
    const paddingX = this._paddingLeft + this._paddingRight;
    const paddingY = this._paddingTop + this._paddingBottom;
    // The node's size along the start axis must be set beforehand: it decides where lines wrap,
    // and the grid never changes it.
    const lines = wrap(children, along, spacing, node[along] - (rows ? paddingX : paddingY));
    // A line is as deep as its deepest child. `wrap` returns no empty lines, for which `Math.max`
    // would give -Infinity.
    const depths = lines.map((line) => Math.max(...line.map((child) => child[across])));
    if (this._resize === 'container') {
      const depth = depths.reduce((sum, next) => sum + next, 0);
      const gaps = Math.max(0, lines.length - 1) * lineSpacing;
      node[across] = depth + gaps + (rows ? paddingY : paddingX);
    }
    let lineAt = 0;
    for (const [i, line] of lines.entries()) {
      let at = 0;
      for (const child of line) {
        child.setPosition(this.xOf(child, rows ? at : lineAt), this.yOf(child, rows ? lineAt : at));
        at += child[along] + spacing;
      }
      lineAt += (depths[i] as number) + lineSpacing;
    }
  }

  /** Position of a child's anchor point when its near edge is `at` units inside the padding. */
  private xOf(child: Node, at: number): number {
    const { width, anchorX } = this.node;
    // Zero is the node's own anchor, so its near edge lies at -anchorX * width. With width 100,
    // padding 5, both anchors 0.5 and a child 30 wide at 0, x is -50 + 5 + 15 = -30. From the
    // right it is 50 - 5 - 15 = 30.
    return this._directionX === 'right'
      ? -anchorX * width + this._paddingLeft + at + child.anchorX * child.width
      : (1 - anchorX) * width - this._paddingRight - at - (1 - child.anchorX) * child.width;
  }

  private yOf(child: Node, at: number): number {
    const { height, anchorY } = this.node;
    return this._directionY === 'up'
      ? -anchorY * height + this._paddingBottom + at + child.anchorY * child.height
      : (1 - anchorY) * height - this._paddingTop - at - (1 - child.anchorY) * child.height;
  }

  /** Schedules a layout after a field has changed. */
  later(): void {
    // A change made while not running needs no queueing, as `onEnable` asks for a layout anyway.
    if (this.running) layoutLater(this);
  }
}

watched(Layout, ['type', 'resize', 'startAxis', 'directionX', 'directionY'], (it) => it.later());
watched(Layout, ['paddingLeft', 'paddingRight', 'paddingTop', 'paddingBottom'], (it) => it.later());
watched(Layout, ['spacingX', 'spacingY'], (it) => it.later());

type Side = 'width' | 'height';

function extent(children: readonly Node[], side: Side, spacing: number): number {
  // Gaps lie only between children. `Math.max` keeps an empty list at 0 instead of minus one
  // spacing.
  const gaps = Math.max(0, children.length - 1) * spacing;
  return children.reduce((sum, child) => sum + child[side], gaps);
}

/** Splits children into lines no longer than `limit`, with at least one child each. */
function wrap(children: readonly Node[], side: Side, spacing: number, limit: number): Node[][] {
  const lines: Node[][] = [];
  let line: Node[] = [];
  let length = 0;
  for (const child of children) {
    // `length` already includes the gap before this child. With limit 100 and spacing 10, two
    // children of 45 fit exactly (55 + 45) and a third starts a new line. The small tolerance
    // keeps rounding errors from wrapping an exact fit. A child longer than the limit gets its own
    // line.
    if (line.length > 0 && length + child[side] > limit + 0.001) line = [];
    if (line.length === 0) {
      // The line is added while still empty and filled afterwards through the same array, so the
      // last one needs no extra step after the loop.
      lines.push(line);
      length = 0;
    }
    line.push(child);
    length += child[side] + spacing;
  }
  return lines;
}

register({ Layout });
