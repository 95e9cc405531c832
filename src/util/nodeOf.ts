import { type Component, Node } from '../../engine';

/** For helpers that take a component as well as its node. */
export const nodeOf = (target: Node | Component): Node =>
  target instanceof Node ? target : target.node;
