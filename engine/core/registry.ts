// biome-ignore lint/suspicious/noExplicitAny: classes of every shape can be registered
type AnyClass = abstract new (...args: any[]) => object;

const classes = new Map<string, AnyClass>();
const names = new Map<AnyClass, string>();

/** Makes classes available by name: `register({ EmailItem })`. Property names survive minification. */
export function register(entries: Record<string, AnyClass>): void {
  for (const [name, value] of Object.entries(entries)) {
    const known = classes.get(name);
    if (known && known !== value) throw new Error(`Two classes are registered as '${name}'`);
    classes.set(name, value);
    names.set(value, name);
  }
}

export function classByName(name: string): AnyClass | null {
  return classes.get(name) ?? null;
}

/** The registered name of a class or of an instance, taken from its nearest registered ancestor. */
export function classNameOf(value: object): string {
  let current: unknown = typeof value === 'function' ? value : value.constructor;
  while (typeof current === 'function') {
    const name = names.get(current as AnyClass);
    if (name) return name;
    current = Object.getPrototypeOf(current);
  }
  return '';
}
