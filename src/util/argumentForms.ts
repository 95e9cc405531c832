import { Component, Node } from '../../engine';

type Test = (value: unknown) => boolean;

function isComponentClass(value: unknown): boolean {
  return (
    typeof value === 'function' && (value === Component || value.prototype instanceof Component)
  );
}

const tests: Record<string, Test> = {
  text: (value) => typeof value === 'string',
  number: (value) => typeof value === 'number',
  function: (value) => typeof value === 'function' && !isComponentClass(value),
  node: (value) => value instanceof Node,
  class: isComponentClass,
  any: () => true,
};

interface Slot {
  readonly name: string;
  readonly fits: Test;
}

/** Possible argument lists; the first that fits is used. */
export type Forms = readonly (readonly Slot[])[];

/** One form per line: `'dir anim frame:number'`. Names without a kind accept any value. */
export function forms(...lines: string[]): Forms {
  return lines.map((line) =>
    line.split(' ').map((part) => {
      const [name = '', kind = 'any'] = part.split(':');
      return { name, fits: tests[kind] as Test };
    }),
  );
}

const fits = (form: readonly Slot[], args: readonly unknown[]) =>
  form.length <= args.length && form.every((slot, i) => slot.fits(args[i]));

function named<T>(form: readonly Slot[], args: readonly unknown[]): Partial<T> {
  return Object.fromEntries(form.map(({ name }, i) => [name, args[i]])) as Partial<T>;
}

/** The values by name, from the first form with exactly this many arguments. */
export function sortArguments<T>(all: Forms, args: readonly unknown[]): Partial<T> {
  const form = all.find((each) => each.length === args.length && fits(each, args));
  return form ? named<T>(form, args) : {};
}

/** Like `sortArguments`, but allows further arguments, returned as `rest`. */
export function sortFirst<T>(
  all: Forms,
  args: readonly unknown[],
): { found: Partial<T>; rest: readonly unknown[] } {
  const form = all.find((each) => fits(each, args)) ?? [];
  return { found: named<T>(form, args), rest: args.slice(form.length) };
}
