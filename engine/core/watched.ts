/**
 * Defines properties that pass each new value to `changed`. The class declares them (`declare
 * spacingX: number`) and keeps the values in fields prefixed with "_".
 */
export function watched<Owner extends object>(
  type: { readonly prototype: Owner },
  names: readonly (keyof Owner & string)[],
  changed: (owner: Owner) => void,
): void {
  for (const name of names) {
    const field = `_${name}`;
    Object.defineProperty(type.prototype, name, {
      configurable: true,
      get(this: Owner) {
        return Reflect.get(this, field);
      },
      set(this: Owner, value: unknown) {
        if (value === Reflect.get(this, field)) return;
        Reflect.set(this, field, value);
        changed(this);
      },
    });
  }
}
