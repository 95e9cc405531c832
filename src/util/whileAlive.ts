import type { Component } from '../../engine';

/** For what comes later: runs only while the node lives the life in which it was asked for. */
export function whileAlive<A extends unknown[]>({ node }: Component, run: (...args: A) => void) {
  const { life } = node;
  return (...args: A): void => {
    if (node.life === life) run(...args);
  };
}
