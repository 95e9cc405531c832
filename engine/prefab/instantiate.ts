/*
 * Turns a prefab's spec into live nodes in three steps: build the nodes, add their components,
 * then resolve and write the stored values. Values wait until the end because a reference may
 * point to a component anywhere in the tree. The list of built nodes carries each node with its
 * spec from the first step to the second, and its order decides the order in which components are
 * added.
 */
import { raise } from '../core/errors';
import { classByName, classNameOf } from '../core/registry';
import { Color } from '../math/Color';
import type { Component, ComponentClass } from '../scene/Component';
import { Node } from '../scene/Node';
import { HandlerRecord } from './handler';
import { Prefab } from './Prefab';
import {
  AssetReference,
  type ComponentSpec,
  ComponentWithValues,
  HandlerReference,
  LateValue,
  type NodeSpec,
  Reference,
} from './spec';
import { mapStored, storedFields, writeStored } from './stored';

/** Looks up the assets that prefabs name, null if missing. The resources module puts itself here. */
export const prefabAssets: { get(kind: string, path: string): unknown } = {
  get: () => null,
};

type Built = readonly [node: Node, spec: NodeSpec];

interface Value {
  readonly component: Component;
  readonly name: string;
  readonly value: unknown;
}

/** Creates a tree of nodes from a prefab. No lifecycle hook runs until the tree enters the scene. */
export function instantiate(prefab: Prefab): Node {
  try {
    const built: Built[] = [];
    const root = build(prefab.spec, prefab.spec.name ?? prefab.name, built);
    // Set before the values are resolved, since the report of a missing asset names the prefab by
    // it.
    root.source = prefab.path;
    const values = built.flatMap(equip);
    for (const { component, name, value } of values) {
      writeStored(component, name, resolveValue(value, root, component.node));
    }
    return root;
  } catch (error) {
    // Wrapped so that the message names the prefab; the first error stays available as the cause.
    const cause = error instanceof Error ? error.message : String(error);
    throw new Error(`Prefab '${prefab.path}': ${cause}`, { cause: error });
  }
}

function childSpecs(spec: NodeSpec): [string, NodeSpec][] {
  const { children } = spec;
  if (!children) return [];
  // In the list form a child may go unnamed and gets an empty name. In the record form below, the
  // key is the name and the child's own `name` isn't read.
  if (Array.isArray(children)) return children.map((child: NodeSpec) => [child.name ?? '', child]);
  return Object.entries(children as Record<string, NodeSpec>);
}

/** Adds each node to `built` after its descendants, so that components find those complete. */
function build(spec: NodeSpec, name: string, built: Built[]): Node {
  const node = new Node(name);
  if (spec.anchor !== undefined) {
    // A single number counts for both axes: 0.5 becomes (0.5, 0.5).
    const [x, y] = typeof spec.anchor === 'number' ? [spec.anchor, spec.anchor] : spec.anchor;
    node.setAnchor(x, y);
  }
  if (spec.size) node.setSize(...spec.size);
  if (spec.at) node.setPosition(...spec.at);
  if (spec.scale !== undefined) {
    const [x, y] = typeof spec.scale === 'number' ? [spec.scale, spec.scale] : spec.scale;
    node.setScale(x, y);
  }
  if (spec.angle) node.angle = spec.angle;
  // Compared with undefined, because 0 is a meaningful opacity that a plain truth test would skip.
  if (spec.opacity !== undefined) node.opacity = spec.opacity;
  if (spec.color !== undefined) node.color = Color.from(spec.color);
  if (spec.z !== undefined) node.z = spec.z;
  if (spec.active === false) node.active = false;
  for (const [childName, child] of childSpecs(spec)) node.addChild(build(child, childName, built));
  // For a root with children a and b, the list ends up as a, b, root.
  built.push([node, spec]);
  return node;
}

/** Adds the node's components. Returns the values they are to store. */
function equip([node, spec]: Built): Value[] {
  const parts = spec.with ?? [];
  return ((Array.isArray(parts) ? parts : [parts]) as ComponentSpec[]).flatMap((part) => {
    const own = part instanceof ComponentWithValues ? part : new ComponentWithValues(part, {});
    const component = node.addComponent(componentClass(own.type, node));
    const fields = storedFields(component);
    return Object.entries(own.values).map(([name, value]) => {
      // A misspelt name fails here instead of silently creating a property that nothing reads.
      if (!fields.has(name)) {
        throw new Error(
          `${classNameOf(component)} on '${node.path}' has no stored field '${name}'`,
        );
      }
      return { component, name, value };
    });
  });
}

function componentClass(type: ComponentClass | string, node: Node): ComponentClass {
  if (typeof type === 'function') return type;
  const found = classByName(type);
  if (!found) throw new Error(`unknown component '${type}' on '${node.path}'`);
  return found as ComponentClass;
}

function resolveValue(value: unknown, root: Node, own: Node): unknown {
  // What a placeholder resolves to is stored as it is: `mapStored` doesn't look inside a
  // replacement, so placeholders within the result of a `LateValue` stay unresolved.
  return mapStored(value, (item) => {
    if (item instanceof Reference) return resolveReference(item, item.near ? own : root);
    if (item instanceof LateValue) return item.get();
    if (item instanceof AssetReference) return assetFor(item, root);
    if (item instanceof Prefab) return item;
    if (item instanceof HandlerReference) {
      // The path counts from the prefab's root, not from the node that holds the component. The
      // method itself isn't checked here, as the record looks it up when called.
      return new HandlerRecord(nodeAt(item.on, root), item.component, item.method, item.data);
    }
    return item;
  });
}

/** A missing asset leaves the field empty. */
function assetFor({ kind, path }: AssetReference, root: Node): unknown {
  const asset = prefabAssets.get(kind, path);
  // Reported without stopping the loop over the values, unlike a missing node or component, which
  // makes the whole instantiation fail.
  if (asset === null) raise(new Error(`Prefab '${root.source}': no ${kind} '${path}'`));
  return asset;
}

function nodeAt(path: string, root: Node): Node {
  // An empty path means the starting node itself.
  const node = path ? root.find(path) : root;
  if (!node) throw new Error(`no node '${path}' to refer to`);
  return node;
}

/**
 * `root` is where the path starts: the component's own node for a near reference, otherwise the
 * prefab's root.
 */
function resolveReference(reference: Reference, root: Node): Node | Component {
  const node = nodeAt(reference.path, root);
  if (!reference.type) return node;
  const component = node.getComponent(reference.type as ComponentClass);
  if (!component) throw new Error(`no such component on '${reference.path}' to refer to`);
  return component;
}
