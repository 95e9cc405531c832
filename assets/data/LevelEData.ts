import type { Data, Row } from '../../src/dataEnum/tables';
import { numbered, round } from './curve';

const TIERS = 25;
/** At the end of a season, trophies are cut down to the start of this tier. */
const RESET_TIER = 16;

/** The first steps are short; each later one is slightly longer. */
const condition = (tier: number) => (tier === 1 ? 0 : round(40 * (tier - 1) ** 1.55));

function tier(id: number): Row<'LevelEData', 'LevelDuanEData'> {
  const star = ((id - 1) % 5) + 1;
  const name = `level_${10000 + id}s`;
  return {
    id,
    condition: condition(id),
    reset: id >= RESET_TIER ? condition(RESET_TIER) : 0,
    star,
    icon: String(star),
    icon1: String(id),
    icon2: String(star),
    name,
    name1: name,
  };
}

/** For all rounds of a co-op battle up to this one: each pays one more than the last. */
const coopCards = (rounds: number): number => (rounds * (rounds + 1)) / 2;

export const LevelEData: Data<'LevelEData'> = {
  LevelDuanEData: numbered(1, TIERS, tier),
  LevelCardboxConfigEData: numbered(1, TIERS, () => ({ 1: { id: 1005 } })),
  LevelPasstimesConfigEData: numbered(0, 60, (round) => ({ add: coopCards(round) })),
  LevelStaticEData: { re_name: 50, re_win: 100 },
};
