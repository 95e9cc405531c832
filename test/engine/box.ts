import { canvas, Node } from '../../engine';

// Points of touches are then those of the boxes.
canvas.setPosition(0, 0);

/** A node with a size, put in its place. */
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
