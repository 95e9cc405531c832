/*
 * Collects path steps into shapes and tests points against the filled ones. Steps gather in the
 * last shape until `fill` or `stroke` paints it, which also captures the colour and line width set
 * at that moment. The `changed` callback runs when a shape is painted or shapes are cleared;
 * adding steps alone doesn't trigger it.
 */
import { Color } from '../math/Color';

/** One step of a path, in local coordinates. */
export type PathStep =
  | { readonly op: 'moveTo' | 'lineTo'; readonly args: readonly [x: number, y: number] }
  | { readonly op: 'circle'; readonly args: readonly [x: number, y: number, radius: number] }
  | {
      readonly op: 'rect';
      readonly args: readonly [x: number, y: number, width: number, height: number];
    }
  | {
      readonly op: 'roundRect';
      readonly args: readonly [x: number, y: number, width: number, height: number, radius: number];
    };

export interface Shape {
  readonly steps: PathStep[];
  fill: Color | null;
  stroke: { color: Color; width: number } | null;
}

/** Shapes as a list of commands. The step after `fill` or `stroke` begins a new path. */
export class Drawing {
  fillColor = Color.WHITE;
  strokeColor = Color.WHITE;
  lineWidth = 1;
  readonly shapes: Shape[] = [];

  constructor(private readonly changed: () => void) {}

  clear(): void {
    if (this.shapes.length === 0) return;
    // Emptied in place, so whoever holds the `shapes` array sees the change too.
    this.shapes.length = 0;
    this.changed();
  }

  moveTo(x: number, y: number): void {
    this.add({ op: 'moveTo', args: [x, y] });
  }

  lineTo(x: number, y: number): void {
    this.add({ op: 'lineTo', args: [x, y] });
  }

  /** (x, y) is the lower left corner. */
  rect(x: number, y: number, width: number, height: number): void {
    this.add({ op: 'rect', args: [x, y, width, height] });
  }

  roundRect(x: number, y: number, width: number, height: number, radius: number): void {
    this.add({ op: 'roundRect', args: [x, y, width, height, radius] });
  }

  circle(x: number, y: number, radius: number): void {
    this.add({ op: 'circle', args: [x, y, radius] });
  }

  fill(): void {
    const shape = this.shapes.at(-1);
    if (!shape) return;
    // A `stroke` right after this paints the same shape, since only a new step opens another one.
    shape.fill = this.fillColor;
    this.changed();
  }

  stroke(): void {
    const shape = this.shapes.at(-1);
    if (!shape) return;
    shape.stroke = { color: this.strokeColor, width: this.lineWidth };
    this.changed();
  }

  /** Whether a point is inside one of the filled shapes. */
  contains(x: number, y: number): boolean {
    return this.shapes.some((shape) => shape.fill !== null && inside(shape.steps, x, y));
  }

  private add(step: PathStep): void {
    const last = this.shapes.at(-1);
    if (last && !last.fill && !last.stroke) last.steps.push(step);
    else this.shapes.push({ steps: [step], fill: null, stroke: null });
  }
}

/**
 * The steps form a union: a point inside any one of them is enough. Corners gather until the next
 * `moveTo` or the end, where they are tested as one closed polygon.
 */
function inside(steps: readonly PathStep[], x: number, y: number): boolean {
  let corners: (readonly [number, number])[] = [];
  for (const step of steps) {
    if (step.op === 'lineTo') corners.push(step.args);
    else if (step.op === 'moveTo') {
      if (insidePolygon(corners, x, y)) return true;
      corners = [step.args];
    } else if (step.op === 'circle') {
      const [cx, cy, radius] = step.args;
      if (Math.hypot(x - cx, y - cy) <= radius) return true;
    } else if (step.op === 'rect' || step.op === 'roundRect') {
      // Dividing by the size also handles negative ones: with left 10 and width -4, x = 8 gives
      // 0.5, which is inside. A width or height of zero contains nothing. A `roundRect` is tested
      // as its full rectangle.
      const [left, bottom, width, height] = step.args;
      const dx = (x - left) / width;
      const dy = (y - bottom) / height;
      if (dx >= 0 && dx <= 1 && dy >= 0 && dy <= 1) return true;
    }
  }
  return insidePolygon(corners, x, y);
}

function insidePolygon(corners: readonly (readonly [number, number])[], x: number, y: number) {
  let isInside = false;
  // Starting from the last corner includes the closing edge. Without corners the loop doesn't run
  // and the result is false.
  let last = corners.at(-1);
  for (const corner of corners) {
    // Only edges with ends on different sides of y count, so the division below is never by zero.
    // For the square (0,0), (4,0), (4,4), (0,4) and the point (2,1), the right edge crosses at 4
    // and flips the result; the left one crosses at 0 and doesn't.
    if (last && corner[1] > y !== last[1] > y) {
      const crossing = ((last[0] - corner[0]) * (y - corner[1])) / (last[1] - corner[1]);
      if (x < crossing + corner[0]) isInside = !isInside;
    }
    last = corner;
  }
  return isInside;
}
