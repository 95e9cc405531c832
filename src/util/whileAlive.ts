import type { Component } from '../../engine';

/** For callbacks that run later: does nothing if the node has been returned to its pool since. */
export function whileAlive<A extends unknown[]>({ node }: Component, run: (...args: A) => void) {
  const { life } = node;
  return (...args: A): void => {
    if (node.life === life) run(...args);
  };
}
