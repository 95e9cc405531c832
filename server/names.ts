/** Behind so many signs nobody reads on: that would take its time. */
const MOST_READ = 200;

/** Nobody writes over what stands above with accents upon accents. */
export const withoutTowers = (text: string): string => text.replace(/(\p{M}{5})\p{M}+/gu, '$1');

/** What was typed as a name, in the form in which it is kept. */
export const readName = (typed: string): string =>
  withoutTowers(typed.slice(0, MOST_READ).normalize('NFKC').trim());

/** Letters that nobody sees make names that look like those of others, or like none. */
export const isLegible = (name: string): boolean =>
  /^[\p{L}\p{M}\p{N}][\p{L}\p{M}\p{N} ._'-]*$/u.test(name) &&
  !/\p{Default_Ignorable_Code_Point}/u.test(name);
