/**
 * Adds what ES2023 has but the browsers of older phones lack: those stuck at iOS 15, or not updated
 * since 2022. Runs before all other code.
 */
interface List<T> {
  readonly length: number;
  readonly [index: number]: T;
  slice(): T[];
}

type Fits<T> = (value: T | undefined, index: number, list: List<T>) => unknown;

/**
 * A negative index counts from the end: with length 5, -1 becomes 4. NaN becomes 0. -9 becomes -4,
 * which names no element, so `at` gives undefined and `with` throws.
 */
const indexIn = ({ length }: List<unknown>, index: number) => {
  const whole = Math.trunc(index) || 0;
  return whole < 0 ? length + whole : whole;
};

const ofStrings = {
  at<T>(this: List<T>, index: number): T | undefined {
    return this[indexIn(this, index)];
  },
};

const ofLists = {
  ...ofStrings,
  findLast<T>(this: List<T>, fits: Fits<T>): T | undefined {
    // Without a match the index is -1, and reading that yields undefined.
    return this[ofLists.findLastIndex.call(this, fits as Fits<unknown>)];
  },
  findLastIndex<T>(this: List<T>, fits: Fits<T>): number {
    let i = this.length - 1;
    while (i >= 0 && !fits(this[i], i, this)) i--;
    return i;
  },
  toReversed<T>(this: List<T>): T[] {
    // `slice` makes the copy that is reversed, so the original keeps its order and a typed array
    // yields a typed array.
    return this.slice().reverse();
  },
  toSorted<T>(this: List<T>, compare?: (a: T, b: T) => number): T[] {
    return this.slice().sort(compare);
  },
  with<T>(this: List<T>, index: number, value: T): T[] {
    const place = indexIn(this, index);
    if (!(place in this)) throw new RangeError(`Invalid index: ${index}`);
    const list = this.slice();
    list[place] = value;
    return list;
  },
};

/**
 * Kept apart from `ofLists` because typed arrays have a fixed length and no `splice`.
 */
const ofArrays = {
  toSpliced<T>(this: List<T>, ...changes: [start: number, count: number, ...added: T[]]): T[] {
    const list = this.slice();
    list.splice(...changes);
    return list;
  },
};

const ofObjects = {
  hasOwn: (object: object, name: PropertyKey) =>
    Object.getOwnPropertyDescriptor(object, name) !== undefined,
};

function add(holder: object, functions: object): void {
  for (const [name, value] of Object.entries(functions)) {
    if (name in holder) continue;
    // Not enumerable by default, so `for...in` over an array doesn't come across these functions.
    Object.defineProperty(holder, name, { value, writable: true, configurable: true });
  }
}

/** Existing members are kept. */
export function complete(realm: typeof globalThis): void {
  add(realm.Object, ofObjects);
  add(realm.String.prototype, ofStrings);
  add(realm.Array.prototype, { ...ofLists, ...ofArrays });
  // The prototype shared by all kinds of typed array has no global name, so it is reached through
  // one of them.
  add(realm.Object.getPrototypeOf(realm.Uint8Array.prototype), ofLists);
}

complete(globalThis);
