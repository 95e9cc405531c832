import { resources } from '../../../engine';
import type { DataFile, DataFiles, Row } from '../../dataEnum/tables';
import { BATTLE_PACK } from '../../dataEnum/tables/packs';
import { Base64Util } from '../Base64Util';

export type Id = number | string;

const DATA_FOLDER = 'data/eData/';

type Content = Record<string, unknown>;

/** Own members only, so that an id such as "constructor" finds nothing. */
function member(holder: unknown, name: Id): unknown {
  return typeof holder === 'object' && holder !== null && Object.hasOwn(holder, name)
    ? (holder as Content)[name]
    : undefined;
}

function unpack(path: string): Content | null {
  const packed = resources.cached(path);
  return typeof packed === 'string' ? JSON.parse(Base64Util.decode(packed)) : null;
}

function getEData<File extends DataFile>(file: File): DataFiles[File] | undefined;
function getEData<File extends DataFile, Table extends keyof DataFiles[File]>(
  file: File,
  table: Table,
): DataFiles[File][Table] | undefined;
function getEData<File extends DataFile, Table extends keyof DataFiles[File]>(
  file: File,
  table: Table,
  id: Id,
  prefix?: string,
): Row<File, Table> | undefined;
function getEData(file: string, table?: Id, id?: Id, prefix = DATA_FOLDER): unknown {
  const content = reader.readFile(file, prefix);
  if (table === undefined) return content;
  return id === undefined ? member(content, table) : member(member(content, table), id);
}

/**
 * The game's data tables. They must be loaded first: until then, and for a file, table or row that
 * doesn't exist, the result is undefined. Without an id the whole table is returned, so check ids
 * that may be missing. Rows are shared, not copied.
 */
export const reader = {
  /** The text file that contains all data files. If empty, each file is read separately. */
  PACK_JSON: 'PackJson',
  /** Its content once found. From then on, nothing else is read. */
  packData: null as Content | null,

  /** The same for the data files of battles. */
  battleData: null as Content | null,

  readFile(file: string, prefix: string): unknown {
    if (reader.PACK_JSON) reader.packData ??= unpack(prefix + reader.PACK_JSON);
    if (!reader.packData) return resources.cached(prefix + file, 'json') ?? undefined;
    if (Object.hasOwn(reader.packData, file)) return reader.packData[file];
    reader.battleData ??= unpack(BATTLE_PACK);
    return member(reader.battleData, file);
  },

  getEData,
};
