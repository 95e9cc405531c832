/*
 * Registers the packed tables and one JSON table for each language as instant resources, so tests
 * can read them without stepping a clock.
 */
import { dataFiles } from '../../assets/data/index';
import { languageTable } from '../../assets/data/lang/index';
import { languages } from '../../assets/data/lang/Text';
import { resources } from '../../engine';
import { packFiles } from '../../tools/data/packData';
import { completeFiles } from '../../tools/data/tables';

/** Puts the game's data tables and texts in place, already loaded. */
export function installData(): void {
  // Packing happens once, here, while a language's table is built when its resource is loaded.
  const packed = packFiles(completeFiles(dataFiles));
  resources.install([
    ...[...packed].map(([path, text]) => {
      return { kind: 'text' as const, path, instant: true, load: () => text };
    }),
    ...languages.map((name) => {
      const load = () => languageTable(name);
      return { kind: 'json' as const, path: `data/lang/${name}`, instant: true, load };
    }),
  ]);
}
