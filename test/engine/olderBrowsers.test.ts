/*
 * Runs the same snippets in two separate realms and compares their answers as JSON. One realm
 * first loses the newer methods and gets them back from `complete`; the other keeps its native
 * ones and serves as the reference.
 */
import { createContext, runInContext } from 'node:vm';
import { expect, test } from 'vitest';
import { complete } from '../../engine/platform/olderBrowsers';

const ofLists = [
  '[0, -1, 3, -4, 1.5].map((index) => list.at(index))',
  '[1, 9].map((least) => list.findLast((n, i, all) => n > least && all[i] === n))',
  '[1, 9].map((least) => list.findLastIndex((n) => n > least))',
  '[list.toReversed(), list]',
  '[list.toSorted(), list.toSorted((a, b) => b - a), list]',
  '[list.with(-1, 9), list]',
  'try { list.with(3, 9) } catch (error) { error.name }',
];
/**
 * Arrays and typed arrays differ: without a comparator, [3, 1, 12] sorts as text to [1, 12, 3] in
 * an array, but by number in a Uint8Array. The last snippet fails to match if an added method is
 * enumerable.
 */
const uses = [
  ...ofLists.map((use) => `list = [3, 1, 12]; ${use}`),
  ...ofLists.map((use) => `list = new Uint8Array([3, 1, 12]); ${use}`),
  '[3, 1, 12].toSpliced(1, 1, 7, 8)',
  "'abc'.at(-1)",
  "['a', 'toString'].map((name) => Object.hasOwn({ a: 1 }, name))",
  "const names = []; for (const name in ['a']) names.push(name); names",
];

test('anything missing in an older browser is added, and works as in a newer one', () => {
  const answers = (realm: object) =>
    uses.map((use) => JSON.stringify(runInContext(`{ let list; ${use} }`, realm)));
  const older = createContext();
  // The prototype of `Uint8Array.prototype` is the one that all typed arrays share. The final
  // `globalThis` hands the realm's own global object to `complete`.
  const lacking = runInContext(
    `for (const holder of [Object, String.prototype, Array.prototype, Object.getPrototypeOf(Uint8Array.prototype)])
      for (const name of ['hasOwn', 'at', 'findLast', 'findLastIndex', 'toReversed', 'toSorted', 'toSpliced', 'with'])
        delete holder[name];
    globalThis`,
    older,
  );
  expect(() => answers(older)).toThrow('not a function');
  complete(lacking);
  expect(answers(older)).toEqual(answers(createContext()));
});
