import { register } from '../core/registry';
import type { Color } from '../math/Color';
import { Component } from '../scene/Component';
import { Change } from '../scene/changes';
import { Drawing } from './Drawing';

/** Shows shapes that code draws. The drawing reads `drawing.shapes`. */
export class Graphics extends Component {
  readonly drawing = new Drawing(() => this.node.mark(Change.CONTENT));

  get fillColor(): Color {
    return this.drawing.fillColor;
  }

  set fillColor(value: Color) {
    this.drawing.fillColor = value;
  }

  get strokeColor(): Color {
    return this.drawing.strokeColor;
  }

  set strokeColor(value: Color) {
    this.drawing.strokeColor = value;
  }

  get lineWidth(): number {
    return this.drawing.lineWidth;
  }

  set lineWidth(value: number) {
    this.drawing.lineWidth = value;
  }

  clear(): void {
    this.drawing.clear();
  }

  moveTo(x: number, y: number): void {
    this.drawing.moveTo(x, y);
  }

  lineTo(x: number, y: number): void {
    this.drawing.lineTo(x, y);
  }

  rect(x: number, y: number, width: number, height: number): void {
    this.drawing.rect(x, y, width, height);
  }

  roundRect(x: number, y: number, width: number, height: number, radius: number): void {
    this.drawing.roundRect(x, y, width, height, radius);
  }

  circle(x: number, y: number, radius: number): void {
    this.drawing.circle(x, y, radius);
  }

  fill(): void {
    this.drawing.fill();
  }

  stroke(): void {
    this.drawing.stroke();
  }

  override onEnable(): void {
    this.node.mark(Change.CONTENT);
  }

  override onDisable(): void {
    this.node.mark(Change.CONTENT);
  }
}

register({ Graphics });
