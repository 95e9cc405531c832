import { canvas, Node } from '../../engine';

// This makes the points of touches the same as those of the boxes.
canvas.setPosition(0, 0);

/** A node with a size and a position. */
export function box(
  name: string,
  size: [width: number, height: number],
  at: [x: number, y: number] = [0, 0],
  parent: Node = canvas,
): Node {
  const node = new Node(name);
  node.setSize(...size);
  node.setPosition(...at);
  parent.addChild(node);
  return node;
}
