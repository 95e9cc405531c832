/*
 * Copies a live tree in three passes that share one map from originals to their twins: nodes
 * first, then components, then stored values. The order matters because a value may refer to a
 * node or component anywhere in the tree, and its twin must exist by then.
 */
import { Component, type ComponentClass } from '../scene/Component';
import { Node } from '../scene/Node';
import { HandlerRecord } from './handler';
import { mapStored, readStored, storedFields, writeStored } from './stored';

type Twins = Map<Node | Component, Node | Component>;

/**
 * A new tree like a live one: its current transforms, stored fields and children. References within
 * the original tree point into the copy. Listeners, schedules, tweens and runtime fields aren't
 * copied.
 */
export function copyNode(original: Node): Node {
  const twins: Twins = new Map();
  const copy = copyTree(original, twins);
  copyComponents(original, twins);
  for (const [from, to] of twins) {
    if (!(from instanceof Component)) continue;
    for (const name of storedFields(from)) {
      const value = mapStored(readStored(from, name), (item) => twinOf(item, twins));
      writeStored(to as Component, name, value);
    }
  }
  return copy;
}

function twinOf(value: unknown, twins: Twins): unknown {
  if (value instanceof HandlerRecord) {
    // A target outside the copied tree has no twin, so the copy calls the same node as the
    // original.
    const target = value.target && ((twins.get(value.target) as Node | undefined) ?? value.target);
    return new HandlerRecord(target, value.component, value.method, value.data);
  }
  return twins.get(value as Node) ?? value;
}

function copyTree(from: Node, twins: Twins): Node {
  const to = new Node(from.name);
  twins.set(from, to);
  to.source = from.source;
  to.setAnchor(from.anchorX, from.anchorY);
  to.setSize(from.width, from.height);
  to.setPosition(from.x, from.y);
  to.setScale(from.scaleX, from.scaleY);
  to.angle = from.angle;
  to.opacity = from.opacity;
  to.color = from.color;
  to.z = from.z;
  to.active = from.active;
  for (const child of from.children) to.addChild(copyTree(child, twins));
  return to;
}

function copyComponents(from: Node, twins: Twins): void {
  // Children come first, so that a component is added to a node whose descendants already have
  // theirs.
  for (const child of from.children) copyComponents(child, twins);
  const to = twins.get(from) as Node;
  for (const component of from.components) {
    // Gives the twin of the node that the original component has bound at this index, the node
    // itself if it lies outside the tree, or null if none is bound.
    Component.copySource = (index) => {
      const node = component.bound[index];
      return node ? ((twins.get(node) as Node | undefined) ?? node) : null;
    };
    try {
      twins.set(component, to.addComponent(component.constructor as ComponentClass));
    } finally {
      // Cleared even if adding throws; otherwise components created later would bind to nodes of
      // this copy.
      Component.copySource = null;
    }
  }
}
