import type { Label } from '../../engine';

/** Text styles for buttons that call for a tap, and for calm ones. */
const LOUD = { color: '#ffffff', outline: 2, shadow: 3 };
const CALM = { color: '#8a5527', outline: 0, shadow: 0 };

/** Text on green needs an outline, text on cream doesn't. */
export function showLoud(label: Label, isLoud: boolean): void {
  const { color, ...edge } = isLoud ? LOUD : CALM;
  label.node.color = color;
  Object.assign(label, edge);
}
