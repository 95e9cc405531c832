import { copyNode, type Node } from '../../engine';

/** One more of the hidden template that a view has among its nodes; beside it, if no parent is given. */
export function copyCell(template: Node, parent: Node | null = template.parent): Node {
  const cell = copyNode(template);
  cell.active = true;
  parent?.addChild(cell);
  return cell;
}
