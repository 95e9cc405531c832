import { raise } from '../core/errors';
import type { Component } from './Component';
import { Change } from './changes';
import type { Node } from './Node';
import { settle } from './settle';
import { lateUpdates, updates } from './updates';

type Hook = 'onLoad' | 'onEnable' | 'start' | 'onDisable' | 'onDestroy';
type ComponentType = typeof Component;

function call(component: Component, hook: Hook): void {
  try {
    component[hook]();
  } catch (error) {
    raise(error);
  }
}

let toStart: Component[] = [];

function startLater(component: Component): void {
  if (!component.started) toStart.push(component);
}

/** Repeats until nothing is left: a `start` may add new components to the scene. */
export function runStarts(): void {
  while (toStart.length > 0) {
    const batch = toStart;
    toStart = [];
    for (const component of batch) {
      if (component.started || !component.running) continue;
      component.started = true;
      call(component, 'start');
    }
  }
}

function load(component: Component): void {
  if (component.loaded || component.destroyed || !component.node.live) return;
  component.loaded = true;
  call(component, 'onLoad');
}

/** Starts a component if it is enabled and its node is live. */
export function run(component: Component): void {
  if (component.running || component.destroyed || !component.loaded) return;
  if (!component.enabled || !component.node.live) return;
  component.running = true;
  const { updateOrder, lateUpdateOrder } = component.constructor as ComponentType;
  // Most components have no `update`, and shouldn't cost anything per frame.
  if (component.updates) {
    component.updateEntry = updates.add(component, updateOrder);
  }
  if (component.lateUpdates) {
    component.lateUpdateEntry = lateUpdates.add(component, lateUpdateOrder);
  }
  startLater(component);
  call(component, 'onEnable');
}

export function halt(component: Component): void {
  if (!component.running) return;
  component.running = false;
  if (component.updateEntry) component.updateEntry.alive = false;
  if (component.lateUpdateEntry) component.lateUpdateEntry.alive = false;
  call(component, 'onDisable');
}

/** Called when a component is added to a live node. */
export function enter(component: Component): void {
  load(component);
  run(component);
}

export function end(component: Component): void {
  if (component.destroyed) return;
  component.destroyed = true;
  halt(component);
  if (component.loaded) call(component, 'onDestroy');
  component.finish();
}

function wake(node: Node, woken: Node[]): void {
  if (!node.active || node.live) return;
  node.live = true;
  node.mark(Change.VISIBLE);
  woken.push(node);
  for (const child of node.children) wake(child, woken);
}

/**
 * Called when the node becomes active in the scene: runs `onLoad` for the whole subtree, then
 * `onEnable`, then computes final sizes.
 */
export function activate(node: Node): void {
  const woken: Node[] = [];
  wake(node, woken);
  for (const each of woken) for (const component of each.components) load(component);
  for (const each of woken) for (const component of each.components) run(component);
  settle();
}

function sleep(node: Node, asleep: Node[]): void {
  node.live = false;
  node.mark(Change.VISIBLE);
  asleep.push(node);
  for (const child of node.children) if (child.live) sleep(child, asleep);
}

/** Called when the node leaves the scene or is hidden. A hook may reactivate parts of it at once. */
export function deactivate(node: Node): void {
  if (!node.live) return;
  const asleep: Node[] = [];
  sleep(node, asleep);
  for (const each of asleep) {
    for (const component of each.components) if (!each.live) halt(component);
  }
}
