import { type DataFile, dataTables } from '../../src/dataEnum/tables';
import type { Field } from '../../src/dataEnum/tables/field';
import { checkValue, type Known } from './check';
import { findSkillFaults } from './skillFaults';
import { declaredTables, type Files } from './tables';

/** Tables that determine what an id is: each id may be in only one of them. */
const kinds = [
  'PlantSubEData/PlantEData',
  'PlantEData/PlantSkinEData',
  'GameEData/Asset',
  'SkillEData/SkillTalentEData',
  'ChatAdornEData/ChatAdornChatBoxEData',
  'TalentGemEData/TalentGemTalentEData',
];

/** Levels and tiers, numbered from 1 without gaps. In some tables a column must rise. */
const series: readonly (readonly [table: string, rising?: string])[] = [
  ['RoleEData/RoleExpEData', 'exp'],
  ['LevelEData/LevelDuanEData', 'condition'],
  ['RiskEData/RiskMainEData'],
  ['UnionEData/UnionLevEData'],
  ['RankEData/RankRankRewardEData'],
  ['ChestEData/ChestGainWayEData'],
];

/** What is defined outside of the data files. */
interface Named {
  readonly texts: ReadonlySet<string>;
  readonly paths: ReadonlySet<string>;
  /** The goods that the server sells. */
  readonly goods: readonly number[];
}

/** Everything that is wrong in the data files, each fault with its file, table, row and field. */
export function findFaults(files: Files, { texts, paths, goods }: Named): string[] {
  const rowsOf = (table: string) => {
    const [file = '', name = ''] = table.split('/');
    return files[file]?.[name] ?? {};
  };
  const known: Known = {
    hasText: (key) => texts.has(key),
    hasFile: (path) => paths.has(path),
    hasRow: (table, id) => Object.hasOwn(rowsOf(table), id),
    // A tip opens for anything with an item row, and for plants.
    hasItem: (id) =>
      known.hasRow('ItemEData/ItemEData', id) || known.hasRow('PlantSubEData/PlantEData', id),
  };
  const faults = (Object.keys(dataTables) as DataFile[]).flatMap((file) => {
    const declared = dataTables[file];
    if ('kind' in declared) return checkValue(declared as Field, files[file], file, known);
    return declaredTables(file).flatMap(([table, field]) =>
      checkValue(field, files[file]?.[table], `${file} / ${table}`, known),
    );
  });
  for (const id of goods) {
    if (!known.hasRow('ShopEData/ShopGoodsEData', id)) {
      faults.push(`ShopEData/ShopGoodsEData / ${id}: is missing, but the server sells it`);
    }
  }
  const owners = new Map<string, string>();
  for (const table of kinds) {
    for (const id of Object.keys(rowsOf(table))) {
      const owner = owners.get(id);
      if (owner) faults.push(`${table} / ${id}: the id is also in ${owner}`);
      owners.set(id, table);
    }
  }
  for (const [table, column] of series) {
    let last = -1;
    for (const [i, [id, row]] of Object.entries(rowsOf(table)).entries()) {
      if (Number(id) !== i + 1) faults.push(`${table} / ${id}: row ${i + 1} is missing`);
      if (!column) continue;
      const value = (row as Record<string, number>)[column] ?? 0;
      if (value <= last)
        faults.push(`${table} / ${id} / ${column}: isn't higher than in the row before`);
      last = value;
    }
  }
  return [...faults, ...findSkillFaults(files)];
}
