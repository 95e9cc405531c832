import type { ViewKey } from '../../../src/dataEnum/viewKeys';

/** The language files, by the name used in the setting and the resource path. */
export const languages = ['ch', 'en'] as const;

/** The same text in each language, in the order of `languages`. */
export type Text = readonly [ch: string, en: string];
export type Texts = Readonly<Record<string, Text>>;
export type ViewTexts = Partial<Record<ViewKey, Text>>;
