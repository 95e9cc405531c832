import { type DataFile, dataTables } from '../../src/dataEnum/tables';
import type { Field } from '../../src/dataEnum/tables/field';

export type Table = Record<string, unknown> | unknown[];
export type Files = Record<string, Record<string, Table>>;

const INDEX = /^(.*EData)(.+)BidUniqueEData$/;

/** All data files as their readers see them, with every table, including empty and derived ones. */
export function completeFiles(authored: object): Files {
  const files: Files = {};
  for (const file of Object.keys(dataTables) as DataFile[]) {
    const tables = { ...(authored as Files)[file] };
    for (const [name, field] of declaredTables(file)) {
      tables[name] ??= derive(name, tables) ?? (field.kind.is === 'list' ? [] : {});
    }
    files[file] = tables;
  }
  return files;
}

/** The declared tables of a file. A file that may hold any number of tables declares none. */
export function declaredTables(file: DataFile): [string, Field][] {
  const declared = dataTables[file];
  return 'kind' in declared ? [] : Object.entries(declared);
}

/** For example `PlantEDataGroupBidUniqueEData`: the ids in `PlantEData` by their `group`. */
function derive(name: string, tables: Record<string, Table>): Table | undefined {
  const [, source = '', column = ''] = INDEX.exec(name) ?? [];
  const rows = tables[source];
  if (!rows) return undefined;
  const index: Record<string, number[]> = {};
  for (const [id, row] of Object.entries(rows as Record<string, Record<string, string>>)) {
    const value = row[column.toLowerCase()] ?? '';
    index[value] ??= [];
    index[value].push(Number(id));
  }
  return index;
}
