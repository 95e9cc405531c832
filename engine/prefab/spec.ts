import type { Color } from '../math/Color';
import type { Component, ComponentClass } from '../scene/Component';

/** A node of a prefab: its own properties, its components and its children. */
export interface NodeSpec {
  name?: string;
  at?: readonly [x: number, y: number];
  size?: readonly [width: number, height: number];
  anchor?: number | readonly [x: number, y: number];
  scale?: number | readonly [x: number, y: number];
  angle?: number;
  opacity?: number;
  color?: Color | string;
  active?: boolean;
  z?: number;
  with?: ComponentSpec | readonly ComponentSpec[];
  /** In drawing order, back to front. Names that look like integers need the list form. */
  children?: Readonly<Record<string, NodeSpec>> | readonly NodeSpec[];
}

/** A class, its registered name, or either of them with stored values. */
export type ComponentSpec = ComponentClass | string | ComponentWithValues;

export class ComponentWithValues {
  constructor(
    readonly type: ComponentClass | string,
    readonly values: Readonly<Record<string, unknown>>,
  ) {}
}

/** Placeholders may also be inside lists. */
type StoredValue<V> =
  | V
  | Reference
  | AssetReference
  | HandlerReference
  | LateValue
  | (V extends readonly unknown[] ? readonly unknown[] : never);
type Values<T> = { [K in keyof T]?: StoredValue<T[K]> };

/** A component with values for its stored fields. */
export function use<T extends Component>(
  type: ComponentClass<T> | string,
  values: Values<T> & Readonly<Record<string, unknown>>,
): ComponentWithValues {
  return new ComponentWithValues(type, values);
}

/** Placeholder for a node of the same prefab, or for a component on it. An empty path is the root. */
export class Reference {
  constructor(
    readonly path: string,
    readonly type?: ComponentClass | string,
    /** Resolved from the component's own node instead of the root. */
    readonly near = false,
  ) {}
}

export function ref(path: string, type?: ComponentClass | string): Reference {
  return new Reference(path, type);
}

/** Like `ref`, but relative to the component's own node, so that parts of a prefab can be reused anywhere. */
export function below(path: string, type?: ComponentClass | string): Reference {
  return new Reference(path, type, true);
}

/** Placeholder for a value that is computed at each instantiation. */
export class LateValue {
  constructor(readonly get: () => unknown) {}
}

export function late(get: () => unknown): LateValue {
  return new LateValue(get);
}

/** Placeholder for an asset, which must be loaded when the prefab is instantiated. */
export class AssetReference {
  constructor(
    readonly kind: string,
    readonly path: string,
  ) {}
}

export function asset(kind: string, path: string): AssetReference {
  return new AssetReference(kind, path);
}

/** Placeholder for a handler record: a method of a component on the root, or on the node at `on`. */
export class HandlerReference {
  constructor(
    readonly method: string,
    readonly data?: unknown,
    readonly component = '',
    readonly on = '',
  ) {}
}

export function call(
  method: string,
  options: { data?: unknown; component?: string; on?: string } = {},
): HandlerReference {
  return new HandlerReference(method, options.data, options.component, options.on);
}
