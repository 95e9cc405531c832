import * as battle from './battle';
import * as common from './common';
import * as events from './events';
import type { Field, ValueOf } from './field';
import { GuideEData } from './guide';
import * as plants from './plants';
import * as shop from './shop';

/**
 * All data files with their tables. The rows are in `assets/data` and are read with `getEData`.
 * Declare new tables and fields here first.
 */
export const dataTables = { ...common, ...plants, ...battle, ...shop, ...events, GuideEData };

type Tables = typeof dataTables;
export type DataFile = keyof Tables;
export type DataFiles = {
  [File in DataFile]: Tables[File] extends Field<infer Content>
    ? Content
    : { [Table in keyof Tables[File]]: ValueOf<Tables[File][Table]> };
};

/** A data file as authored: tables without rows can be left out. */
export type Data<File extends DataFile> = Partial<DataFiles[File]>;

/** A single row, constant or list entry of a table. */
export type Row<
  File extends DataFile,
  Table extends keyof DataFiles[File],
> = DataFiles[File][Table] extends readonly (infer Entry)[]
  ? Entry
  : DataFiles[File][Table] extends Record<number | string, infer Entry>
    ? Entry
    : never;
