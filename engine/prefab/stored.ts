import type { Component } from '../scene/Component';

const known = new Map<unknown, ReadonlySet<string>>();

/** All fields of a component that prefabs may set and copies take over, including inherited ones. */
export function storedFields(component: Component): ReadonlySet<string> {
  const type = component.constructor;
  let fields = known.get(type);
  if (!fields) {
    const names = new Set<string>(['_enabled']);
    for (let base: unknown = type; typeof base === 'function'; base = Object.getPrototypeOf(base)) {
      if (!Object.hasOwn(base, 'stored')) continue;
      for (const name of (base as typeof Component).stored) names.add(name);
    }
    fields = names;
    known.set(type, fields);
  }
  return fields;
}

export function writeStored(component: Component, name: string, value: unknown): void {
  (component as unknown as Record<string, unknown>)[name] = value;
}

export function readStored(component: Component, name: string): unknown {
  return (component as unknown as Record<string, unknown>)[name];
}

/**
 * Applies `replace` throughout a value. Arrays and plain objects are copied, so that no two
 * components share them; class instances are kept as they are.
 */
export function mapStored(value: unknown, replace: (value: unknown) => unknown): unknown {
  const replaced = replace(value);
  if (replaced !== value) return replaced;
  if (Array.isArray(value)) return value.map((item) => mapStored(item, replace));
  if (typeof value !== 'object' || value === null) return value;
  if (Object.getPrototypeOf(value) !== Object.prototype) return value;
  return Object.fromEntries(
    Object.entries(value).map(([key, item]) => [key, mapStored(item, replace)]),
  );
}
