import { mkdir, rm } from 'node:fs/promises';
import { join } from 'node:path';
import { dataFiles } from '../../assets/data/index';
import { languageTable, rowTexts } from '../../assets/data/lang/index';
import { languages } from '../../assets/data/lang/Text';
import { pictureSets } from '../../assets/pictures/index';
import { sounds } from '../../assets/sounds/index';
import { writeWhole } from '../files';
import { findFaults } from './faults';
import { completeFiles, type Files } from './tables';

interface Options {
  output?: string;
  /** One JSON file for each data file in place of the packed one. */
  single?: boolean;
}

/** The checked data files. */
export function checkedFiles(): Files {
  const files = completeFiles(dataFiles);
  const drawn = pictureSets.flat().flatMap((set) => Object.keys(set));
  const faults = findFaults(files, {
    texts: new Set(Object.keys(rowTexts)),
    paths: new Set([...drawn, ...Object.keys(sounds)]),
  });
  if (faults.length > 0) throw new Error(`Faults in the data tables:\n${faults.join('\n')}`);
  return files;
}

/** The text of the packed data file. */
export const packFiles = (files: Files): string =>
  Buffer.from(JSON.stringify(files)).toString('base64');

/** Checks and writes the data tables and the language files. */
export async function packData({
  output = '.build/assets/data',
  single = false,
}: Options = {}): Promise<void> {
  const files = checkedFiles();
  const tables = join(output, 'eData');
  const texts = join(output, 'lang');
  await rm(tables, { recursive: true, force: true });
  await Promise.all([tables, texts].map((folder) => mkdir(folder, { recursive: true })));
  const written = single
    ? Object.entries(files).map(([file, content]) =>
        writeWhole(join(tables, `${file}.json`), JSON.stringify(content)),
      )
    : [writeWhole(join(tables, 'PackJson.txt'), packFiles(files))];
  const translated = languages.map((language) =>
    writeWhole(join(texts, `${language}.json`), JSON.stringify(languageTable(language))),
  );
  await Promise.all([...written, ...translated]);
}
