/**
 * What a field in the data tables contains. Each table is declared only once: the types of its rows
 * are derived from it, and the packing step checks the authored rows against it.
 */
export interface Field<Value = unknown> {
  readonly kind: Kind;
  readonly optional?: boolean;
  /** Never set; only carries the type. */
  readonly value?: Value;
}

export type Kind =
  | { is: 'any' | 'number' | 'string' | 'json' | 'text' | 'item' | 'itemOrText' }
  | { is: 'row'; table: string }
  | { is: 'file'; folders: readonly string[]; ending?: string }
  | { is: 'list'; of: Field; atLeast: number }
  | { is: 'tuple'; of: readonly Field[] }
  | { is: 'map'; of: Field; keys?: Range }
  | { is: 'record'; fields: Fields };

/** Minimum and maximum for numeric keys. */
type Range = readonly [number, number];
export type Fields = Readonly<Record<string, Field>>;
export type ValueOf<F> = F extends Field<infer Value> ? Value : never;

interface Optional<Value> extends Field<Value> {
  readonly optional: true;
}

type Simplify<T> = { [Key in keyof T]: T[Key] };
type RecordOf<F extends Fields> = Simplify<
  { [Key in keyof F as F[Key] extends Optional<unknown> ? never : Key]: ValueOf<F[Key]> } & {
    [Key in keyof F as F[Key] extends Optional<unknown> ? Key : never]?: ValueOf<F[Key]>;
  }
>;

const field = <Value>(kind: Kind): Field<Value> => ({ kind });

export const num = field<number>({ is: 'number' });
export const flag = field<0 | 1>({ is: 'number' });
/** A name or a literal text. */
export const str = field<string>({ is: 'string' });
/** JSON as text, or an empty text. */
export const json = field<string>({ is: 'json' });
/** The key of a text that exists in every language, or an empty text. */
export const text = field<string>({ is: 'text' });
/** An amount, or the key of a text shown instead. */
export const amountOrText = field<number | string>({ is: 'text' });
/** The id of anything that can be owned: item, plant, currency, skin, gem or adornment. 0 means none. */
export const item = field<number>({ is: 'item' });
/** The same, or the key of a text for a choice of several. */
export const itemOrText = field<number | string>({ is: 'itemOrText' });
/** The name of a picture in one of these folders. */
export const picture = (...folders: string[]) => field<string>({ is: 'file', folders });
/** The name of a battle sound. */
export const fightSound = field<string>({ is: 'file', folders: ['audios/fight/'] });
/** A battle effect. */
export const effect = field<string>({
  is: 'file',
  folders: ['autoAnim/effect/'],
  ending: '_play',
});
/** The number at the end of a picture's name. */
export const pictureNumber = (start: string) => field<number>({ is: 'file', folders: [start] });
export const any = <Value>(): Field<Value> => field({ is: 'any' });

/** The id of a row in another table, such as "JumpEData/JumpEData". 0 means none. */
export const row = (table: string): Field<number> => field({ is: 'row', table });
export const asset = row('GameEData/Asset');
export const attr = row('GameEData/AttachAttr');
export const jump = row('JumpEData/JumpEData');
export const plant = row('PlantSubEData/PlantEData');
export const skill = row('SkillEData/SkillEData');

export const list = <Value>(of: Field<Value>, atLeast = 0): Field<Value[]> =>
  field({ is: 'list', of, atLeast });
export const tuple = <const F extends readonly Field[]>(
  ...of: F
): Field<{ -readonly [Place in keyof F]: ValueOf<F[Place]> }> => field({ is: 'tuple', of });
export const record = <F extends Fields>(fields: F): Field<RecordOf<F>> =>
  field({ is: 'record', fields });
export const optional = <Value>(of: Field<Value>): Optional<Value> => ({ ...of, optional: true });

/** Pairs of item id and amount. */
export const items = list(tuple(item, num));
export const prices = list(tuple(asset, num));
export const attrs = list(tuple(attr, num));
export const pair = tuple(num, num);

/** A table with entries keyed by id or name. */
export const map = <Value>(of: Field<Value>, keys?: Range): Field<Record<number | string, Value>> =>
  field({ is: 'map', of, ...(keys && { keys }) });
/** A table of rows keyed by id. */
export const rows = <F extends Fields>(fields: F, keys?: Range) => map(record(fields), keys);
/** A table of named constants. */
export const constants = <F extends Fields>(fields: F): Field<Partial<RecordOf<F>>> =>
  field({
    is: 'record',
    fields: Object.fromEntries(Object.entries(fields).map(([name, of]) => [name, optional(of)])),
  });
