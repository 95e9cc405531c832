/** Only this many characters are processed, because more would take too long. */
const MOST_READ = 200;

/** Stacked accents could cover the text above. */
export const withoutTowers = (text: string): string => text.replace(/(\p{M}{5})\p{M}+/gu, '$1');

/** A typed name, in the form in which it is stored. */
export const readName = (typed: string): string =>
  withoutTowers(typed.slice(0, MOST_READ).normalize('NFKC').trim());

/** With invisible characters, a name could look like somebody else's, or like none. */
export const isLegible = (name: string): boolean =>
  /^[\p{L}\p{M}\p{N}][\p{L}\p{M}\p{N} ._'-]*$/u.test(name) &&
  !/\p{Default_Ignorable_Code_Point}/u.test(name);
