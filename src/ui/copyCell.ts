import { copyNode, type Node } from '../../engine';

/** Copies a hidden template from a view's nodes. The copy is placed next to it unless a parent is given. */
export function copyCell(template: Node, parent: Node | null = template.parent): Node {
  const cell = copyNode(template);
  cell.active = true;
  parent?.addChild(cell);
  return cell;
}
