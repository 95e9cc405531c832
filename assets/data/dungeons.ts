import type { Data } from '../../src/dataEnum/tables';
import { MatchType } from '../../src/proto/codes';

/** The numbers of the tutorial's adventures follow this one. */
export const TUTORIAL_LEVELS = 9900;

/** Tutorial battles with the cells where plants go first. The others have no fixed order. */
const tutorials: Record<number, number[]> = {
  [MatchType.BATTLE_TYPE_TUTORIAL_A1]: [7, 9, 8, 3, 13],
  [MatchType.BATTLE_TYPE_TUTORIAL_A2]: [7, 8, 9],
  [MatchType.BATTLE_TYPE_TUTORIAL_A3]: [],
  [MatchType.BATTLE_TYPE_TUTORIAL_C1]: [7, 8, 9],
  [TUTORIAL_LEVELS + 1]: [7, 8, 9],
};

export const DungEData: Data<'DungEData'> = {
  DungEData: Object.fromEntries(Object.keys(tutorials).map((id) => [id, { bid: Number(id) }])),
  DungTutorialEData: Object.fromEntries(
    Object.entries(tutorials).map(([id, grids]) => [id, { grids }]),
  ),
};
