import { mkdir } from 'node:fs/promises';
import { dirname, join } from 'node:path';
import { dataFiles } from '../../assets/data/index';
import { languageTable, rowTexts } from '../../assets/data/lang/index';
import { languages } from '../../assets/data/lang/Text';
import { pictureSets } from '../../assets/pictures/index';
import { sounds } from '../../assets/sounds/index';
import { writeWhole } from '../files';
import { findFaults } from './faults';
import { completeFiles, type Files } from './tables';

const folder = '.build/assets/data';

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
export async function packData(): Promise<void> {
  const contents = new Map([['eData/PackJson.txt', packFiles(checkedFiles())]]);
  for (const language of languages) {
    contents.set(`lang/${language}.json`, JSON.stringify(languageTable(language)));
  }
  for (const [file, content] of contents) {
    const path = join(folder, file);
    await mkdir(dirname(path), { recursive: true });
    await writeWhole(path, content);
  }
}
