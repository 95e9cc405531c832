/*
 * Compares a value from the data tables with its declared field and returns the faults as texts.
 * `checkValue` deals with missing values and picks the check for the kind; checks of lists,
 * tuples, maps and records call it again for their entries, extending the position each time.
 * Nothing is thrown for a fault, so one run finds them all. References are looked up through
 * `Known`, which the caller supplies.
 */
import type { Field, Kind } from '../../src/dataEnum/tables/field';

/** What the values in the tables may refer to. */
export interface Known {
  hasText(key: string): boolean;
  hasFile(path: string): boolean;
  hasRow(table: string, id: string | number): boolean;
  hasItem(id: number): boolean;
}

type Check<K extends Kind> = (kind: K, value: unknown, at: string, known: Known) => string[];

const fault = (at: string, what: string) => [`${at}: ${what}`];
const isMap = (value: unknown): value is Record<string, unknown> =>
  typeof value === 'object' && value !== null && !Array.isArray(value);

/** One check per kind of value, each returning the faults it finds. */
const checks: { [Is in Kind['is']]: Check<Extract<Kind, { is: Is }>> } = {
  any: () => [],
  // A number written as a text, such as "5", is a fault, as are NaN and the infinities.
  number: (_, value, at) => (Number.isFinite(value) ? [] : fault(at, `${value} is not a number`)),
  string: (_, value, at) => (typeof value === 'string' ? [] : fault(at, `${value} is not a text`)),
  // An empty text is allowed and stands for no JSON.
  json: (_, value, at) => {
    try {
      if (value !== '') JSON.parse(String(value));
      return [];
    } catch {
      return fault(at, `${value} is not JSON`);
    }
  },
  // Numbers pass unchecked, and so does an empty text.
  text: (_, value, at, known) =>
    typeof value === 'number' || value === '' || known.hasText(String(value))
      ? []
      : fault(at, `no text "${value}"`),
  // 0 refers to no item, and likewise to no row in `row`.
  item: (_, value, at, known) =>
    value === 0 || known.hasItem(Number(value)) ? [] : fault(at, `no item ${value}`),
  itemOrText: (_, value, at, known) =>
    checkValue({ kind: { is: typeof value === 'number' ? 'item' : 'text' } }, value, at, known),
  row: ({ table }, value, at, known) =>
    value === 0 || known.hasRow(table, Number(value)) ? [] : fault(at, `no ${table} ${value}`),
  // One folder that has the file is enough. The folder, value and ending are joined as they are,
  // so a folder must bring its own slash.
  file: ({ folders, ending = '' }, value, at, known) =>
    folders.some((folder) => known.hasFile(`${folder}${value}${ending}`))
      ? []
      : fault(at, `no file ${folders.join(' or ')}${value}`),
  list: ({ of, atLeast }, value, at, known) => {
    if (!Array.isArray(value)) return fault(at, 'is not a list');
    if (value.length < atLeast) return fault(at, `needs at least ${atLeast}`);
    return value.flatMap((entry, i) => checkValue(of, entry, `${at}[${i}]`, known));
  },
  tuple: ({ of }, value, at, known) => {
    if (!Array.isArray(value) || value.length !== of.length) return fault(at, `needs ${of.length}`);
    return of.flatMap((field, i) => checkValue(field, value[i], `${at}[${i}]`, known));
  },
  map: ({ of, keys }, value, at, known) => {
    if (!isMap(value)) return fault(at, 'is not a map');
    const [lowest, highest] = keys ?? [-Infinity, Infinity];
    // With keys from 1 to 5, the key "7" is a fault. So is "x": it becomes NaN, for which both
    // comparisons are false, and therefore they are negated as a whole. The entry is checked even
    // if its key is wrong.
    return Object.entries(value).flatMap(([key, entry]) => [
      ...(keys && !(Number(key) >= lowest && Number(key) <= highest)
        ? fault(`${at} / ${key}`, `the key must be from ${lowest} to ${highest}`)
        : []),
      ...checkValue(of, entry, `${at} / ${key}`, known),
    ]);
  },
  record: ({ fields }, value, at, known) => {
    if (!isMap(value)) return fault(at, 'is not a record');
    // Goes through the declared fields, so an undeclared one in the value isn't reported.
    return Object.entries(fields).flatMap(([name, field]) =>
      checkValue(field, value[name], `${at} / ${name}`, known),
    );
  },
};

/** The faults in a value, each with its position. */
export function checkValue(field: Field, value: unknown, at: string, known: Known): string[] {
  // Only undefined counts as missing; null goes on to the check of its kind.
  if (value === undefined) return field.optional ? [] : fault(at, 'is missing');
  return checks[field.kind.is](field.kind as never, value, at, known);
}
