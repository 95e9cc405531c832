import { type Component, Node } from '../../engine';

/** For helpers that accept either a component or its node. */
export const nodeOf = (target: Node | Component): Node =>
  target instanceof Node ? target : target.node;
