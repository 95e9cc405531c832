import type { Label } from '../../engine';

/** Letters on what calls for a tap, and on what is calm. */
const LOUD = { color: '#ffffff', outline: 2, shadow: 3 };
const CALM = { color: '#8a5527', outline: 0, shadow: 0 };

/** Letters on green have an outline, those on cream need none. */
export function showLoud(label: Label, isLoud: boolean): void {
  const { color, ...edge } = isLoud ? LOUD : CALM;
  label.node.color = color;
  Object.assign(label, edge);
}
