import type { Row } from '../../../dataEnum/tables';

type Table = Readonly<Record<string, Row<'UnionEData', 'UnionDungRewardEData'>>> | undefined;

/** The reward for a place; the last row covers all places beyond it. */
export function rewardAt(table: Table, place: number): readonly [item: number, count: number] {
  const rows = Object.values(table ?? {});
  const row = rows.find(({ rank_range }) => place <= (rank_range.at(-1) ?? 0)) ?? rows.at(-1);
  const [item, , count] = row?.items[0] ?? [0, 0, 0];
  return [item, count];
}
