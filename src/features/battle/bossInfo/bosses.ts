import type { Row } from '../../../dataEnum/tables';
import { assetsMgr } from '../../../fight';

export type Boss = Row<'MonEData', 'PlantMonsterEData'>;

/** The boss, if it is one that is drawn at random, and one boss for each other picture. */
export function bossesBeside(bid: number): { chosen: Boss | null; others: Boss[] } {
  const all: Boss[] = [];
  const chosen = all[assetsMgr.getRandomBossInfo(all, true, bid)] ?? null;
  const pictures = new Set([chosen?.res_bid]);
  const others = all.filter(({ res_bid }) => !pictures.has(res_bid) && pictures.add(res_bid));
  return { chosen, others };
}
