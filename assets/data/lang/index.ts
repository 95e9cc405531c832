/*
 * Merges the texts of all features and builds one flat table per language from them. View texts
 * keep their keys, while row texts are first moved from their readable keys to the numbers in
 * `configKeys`. Every text holds all languages side by side, and a single position picks the
 * wanted one. Missing numbers or texts stop the build of the table with an error instead of
 * leaving gaps.
 */
import { configKeys } from '../../../src/dataEnum/configKeys';
import { extraKeys, type ViewKey, viewKeys } from '../../../src/dataEnum/viewKeys';
import { builtInTexts } from '../../../src/util/text/builtIn';
import { priceTexts } from '../prices';
import { codes } from './codes';
import { accountTexts } from './rows/account';
import { arenaTexts } from './rows/arena';
import { chatTexts } from './rows/chat';
import { featureTexts } from './rows/features';
import { friendsTexts } from './rows/friends';
import { gardenTexts } from './rows/garden';
import { guideTexts } from './rows/guide';
import { itemTexts } from './rows/items';
import { monsterTexts } from './rows/monsters';
import { noticesTexts } from './rows/notices';
import { packsTexts } from './rows/packs';
import { plantTerms, plantTexts } from './rows/plants';
import { seasonsTexts } from './rows/seasons';
import { shopTexts } from './rows/shop';
import { tasksTexts } from './rows/tasks';
import { unionTexts } from './rows/union';
import { languages, type Text, type Texts } from './Text';
import { adventure } from './views/adventure';
import { arena } from './views/arena';
import { battle } from './views/battle';
import { chat } from './views/chat';
import { common } from './views/common';
import { evolution } from './views/evolution';
import { extra } from './views/extra';
import { friends } from './views/friends';
import { gems } from './views/gems';
import { gifts } from './views/gifts';
import { guide } from './views/guide';
import { lineups } from './views/lineups';
import { mail } from './views/mail';
import { pass } from './views/pass';
import { plants } from './views/plants';
import { profile } from './views/profile';
import { ranks } from './views/ranks';
import { settings } from './views/settings';
import { shop } from './views/shop';
import { start } from './views/start';
import { tasks } from './views/tasks';
import { tips } from './views/tips';
import { union } from './views/union';
import { welfare } from './views/welfare';
import { wheel } from './views/wheel';

/**
 * The texts of the views, with one module per feature. To add one, put its key into `extraKeys` and
 * its text into the feature's module, with all languages side by side.
 */
const views: Record<ViewKey, Text> = {
  ...builtInTexts,
  ...adventure,
  ...arena,
  ...battle,
  ...chat,
  ...common,
  ...evolution,
  ...extra,
  ...friends,
  ...gems,
  ...gifts,
  ...guide,
  ...lineups,
  ...mail,
  ...pass,
  ...plants,
  ...profile,
  ...ranks,
  ...settings,
  ...shop,
  ...start,
  ...tasks,
  ...tips,
  ...union,
  ...welfare,
  ...wheel,
};

/** Texts that rows of the data tables refer to by key, see `configKeys`. */
export const rowTexts: Texts = {
  ...accountTexts,
  ...chatTexts,
  ...friendsTexts,
  ...unionTexts,
  ...arenaTexts,
  ...packsTexts,
  ...noticesTexts,
  ...tasksTexts,
  ...seasonsTexts,
  ...guideTexts,
  ...featureTexts,
  ...gardenTexts,
  ...itemTexts,
  ...monsterTexts,
  ...plantTerms,
  ...plantTexts,
  ...priceTexts,
  ...shopTexts,
};

/**
 * Swaps the readable key of each row text for its number, keeping all languages. Numbers have to
 * be distinct, as a later row would replace an earlier one with the same number.
 */
function numbered(): Texts {
  return Object.fromEntries(
    Object.entries(rowTexts).map(([key, text]) => {
      const number = configKeys.get(key);
      // This also catches a key that was added to a rows module but not to `configKeys`.
      if (!number) throw new Error(`The text "${key}" has no number in configKeys`);
      return [number, text];
    }),
  );
}

/** The language table as loaded by the client. Throws if the language lacks a text. */
export function languageTable(language: (typeof languages)[number]): Record<string, string> {
  // The position is 0 for `ch` and 1 for `en`, so `languages` and the tuples of `Text` must keep
  // the same order.
  const place = languages.indexOf(language);
  // Where keys coincide, the later group wins: numbered rows over views, and views over codes.
  const texts: Texts = { ...codes, ...views, ...numbered() };
  // The declared keys are added to those found, so that a key without any text is noticed too.
  // Keys that occur twice do no harm, since both give the same entry.
  return Object.fromEntries(
    [...Object.keys(texts), ...viewKeys, ...extraKeys].map((key) => {
      const text = texts[key]?.[place];
      // Both a missing row and a missing translation end up here; an empty string counts as a text
      // and passes.
      if (text === undefined) throw new Error(`"${key}" has no text in the language "${language}"`);
      return [key, text];
    }),
  );
}
