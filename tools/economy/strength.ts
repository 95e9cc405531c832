import { PlantEData } from '../../assets/data/PlantEData';
import { PlantSubEData } from '../../assets/data/PlantSubEData';
import { bonusesOf } from '../../server/bonuses';
import { deckOf, type OwnedPlant } from '../../server/garden';
import type { Player } from '../../server/Player';
import { ATTR_RATIO, AttrVOCodeType } from '../../src/proto/codes';
import { cardAttributes } from '../../src/rules/attributes';
import { cardStrength } from '../../src/rules/strength';
import { mean } from '../balance/figures';

/** The strength of each plant, unevolved and evolved, relative to a common one at level 1. */
const strengths = new Map(
  Object.entries(PlantSubEData.PlantEData ?? {}).map(([bid, row]) => {
    const group = PlantEData.PlantAttrGroupEData?.[row.group] ?? { card_attr: {} };
    const [plain, evolved] = [false, true].map((each) => cardAttributes(row, group, each).atk);
    const strength = cardStrength(row);
    return [Number(bid), [strength, strength * (plain && evolved ? evolved / plain : 1)]];
  }),
);

export const strengthOf = ({ bid, evolved }: OwnedPlant): number =>
  strengths.get(bid)?.[evolved] ?? 0;

/** Includes what gems and the player's level add to all attacks. */
export function deckStrength(player: Player): number {
  const [, more = 0] = bonusesOf(player).find(([code]) => code === AttrVOCodeType.HURT) ?? [];
  return mean(deckOf(player).map(strengthOf)) * (1 + more / ATTR_RATIO);
}
