import type { Color } from '../math/Color';
import type { Component, ComponentClass } from '../scene/Component';

/** A node of a prefab: what it is, what it carries, what stands below it. */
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
  /** In drawing order, back to front. Names that look like whole numbers need the list form. */
  children?: Readonly<Record<string, NodeSpec>> | readonly NodeSpec[];
}

/** A class, its registered name, or one of both with stored values. */
export type ComponentSpec = ComponentClass | string | ComponentWithValues;

export class ComponentWithValues {
  constructor(
    readonly type: ComponentClass | string,
    readonly values: Readonly<Record<string, unknown>>,
  ) {}
}

/** Stand-ins may also lie inside lists. */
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

/** Stands for a node of the same prefab, or for a component on it. An empty path is the root. */
export class Reference {
  constructor(
    readonly path: string,
    readonly type?: ComponentClass | string,
    /** Looked for below the component's own node, not below the root. */
    readonly near = false,
  ) {}
}

export function ref(path: string, type?: ComponentClass | string): Reference {
  return new Reference(path, type);
}

/** Like `ref`, from the component's own node down: so that a part of a prefab can be used anywhere. */
export function below(path: string, type?: ComponentClass | string): Reference {
  return new Reference(path, type, true);
}

/** Stands for a value that is asked for at each instantiation. */
export class LateValue {
  constructor(readonly get: () => unknown) {}
}

export function late(get: () => unknown): LateValue {
  return new LateValue(get);
}

/** Stands for an asset, which must be loaded when the prefab is instantiated. */
export class AssetReference {
  constructor(
    readonly kind: string,
    readonly path: string,
  ) {}
}

export function asset(kind: string, path: string): AssetReference {
  return new AssetReference(kind, path);
}

/** Stands for a handler record: a method of a component on the root, or on the node at `on`. */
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
