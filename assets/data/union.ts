import type { Data } from '../../src/dataEnum/tables';
import { dungeonTables } from './unionDungeon';

export const UnionEData: Data<'UnionEData'> = {
  ...dungeonTables,
  UnionStaticEData: { ...dungeonTables.UnionStaticEData },
};
