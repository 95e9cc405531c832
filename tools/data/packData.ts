/*
 * Completes the authored tables, checks them, and writes them as two packs along with one file per
 * language. `checkedFiles` throws if there is any fault, so `packFiles` gets only tables that
 * passed when `packData` calls it. All contents are gathered in memory before the first write,
 * which means that faulty tables leave the files on disk as they were.
 */
import { mkdir } from 'node:fs/promises';
import { dirname, join } from 'node:path';
import { Goods } from '../../assets/data/goods';
import { dataFiles } from '../../assets/data/index';
import { languageTable, rowTexts } from '../../assets/data/lang/index';
import { languages } from '../../assets/data/lang/Text';
import { animations } from '../../assets/pictures/effects/index';
import { pictureSets } from '../../assets/pictures/index';
import { sounds } from '../../assets/sounds/index';
import type { DataFile } from '../../src/dataEnum/tables';
import { BATTLE_PACK, battleFiles } from '../../src/dataEnum/tables/packs';
import { writeWhole } from '../files';
import { findFaults } from './faults';
import { completeFiles, type Files } from './tables';

const folder = '.build/assets';

/** Reports a fault shared by several rows of a table only once, with the first row. */
function summary(faults: readonly string[]): string {
  const first = new Map<string, string>();
  for (const fault of faults) {
    // Drops the first number that follows a slash, normally the row. `A / B / 5 / name: is
    // missing` and `A / B / 9 / name: is missing` both become `A / B / name: is missing`, and only
    // the one for row 5 is shown. Faults that quote different values stay apart.
    const cause = fault.replace(/ \/ \d+/, '');
    if (!first.has(cause)) first.set(cause, fault);
  }
  return [...first.values()].join('\n');
}

/** The checked data files. */
export function checkedFiles(): Files {
  // Must come before the check, since derived and empty tables are declared too and would count as
  // missing.
  const files = completeFiles(dataFiles);
  const drawn = pictureSets.flat().flatMap((set) => Object.keys(set));
  const faults = findFaults(files, {
    texts: new Set(Object.keys(rowTexts)),
    paths: new Set([...drawn, ...Object.keys(animations), ...Object.keys(sounds)]),
    goods: Object.values(Goods).flat(),
  });
  if (faults.length > 0) throw new Error(`Errors in the data tables:\n${summary(faults)}`);
  return files;
}

/**
 * Keeps the files whose membership in `battleFiles` equals `forBattles`, so the two calls below
 * put each file into exactly one pack.
 */
const pack = (files: Files, forBattles: boolean) =>
  Buffer.from(
    JSON.stringify(
      Object.fromEntries(
        Object.entries(files).filter(
          ([name]) => battleFiles.includes(name as DataFile) === forBattles,
        ),
      ),
    ),
  ).toString('base64');

/** The packed data files by path: those needed from the start, and those for battles. */
export const packFiles = (files: Files): Map<string, string> =>
  new Map([
    ['data/eData/PackJson', pack(files, false)],
    [BATTLE_PACK, pack(files, true)],
  ]);

/** Checks and writes the data tables and the language files. */
export async function packData(): Promise<void> {
  const contents = new Map<string, string>();
  for (const [path, text] of packFiles(checkedFiles())) contents.set(`${path}.txt`, text);
  for (const language of languages) {
    contents.set(`data/lang/${language}.json`, JSON.stringify(languageTable(language)));
  }
  for (const [file, content] of contents) {
    const path = join(folder, file);
    await mkdir(dirname(path), { recursive: true });
    await writeWhole(path, content);
  }
}
