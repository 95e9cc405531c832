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

type Values<T> = { [K in keyof T]?: T[K] | Reference | AssetReference };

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
  ) {}
}

export function ref(path: string, type?: ComponentClass | string): Reference {
  return new Reference(path, type);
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
