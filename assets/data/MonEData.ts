import type { Data } from '../../src/dataEnum/tables';
import { numbered } from './curve';

/** The skills of the five bosses, counted. */
const skills = [1, 1, 1, 3, 2];

export const MonEData: Data<'MonEData'> = {
  PlantMonsterEData: {
    ...numbered(2001, 2010, (bid) => ({
      bid,
      type: 1,
      lev: 1,
      res_bid: String(bid),
      die_sound: bid === 2002 ? 'dieGhost' : 'die',
    })),
    ...numbered(2101, 2105, (bid) => {
      const boss = bid - 2100;
      const texts = (what: string) =>
        Array.from({ length: skills[boss - 1] ?? 0 }, (_, i) => `b${boss}_skill${i + 1}_${what}`);
      return {
        bid,
        type: 2,
        lev: 1,
        res_bid: String(bid),
        die_sound: 'dieBoss',
        name: `boss_name${boss}`,
        s_name: texts('name'),
        s_desc: texts('desc'),
      };
    }),
  },
};
