/**
 * Defines properties that hand over each new value to `changed`. A class declares them
 * (`declare spacingX: number`) and keeps their values in fields with a "_" before the name.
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
