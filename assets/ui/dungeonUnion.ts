import type { NodeSpec } from '../../engine';
import { UnionDungeonRankItemUCP } from '../../src/features/events/unionDungeon/UnionDungeonRankItemUCP';
import { label, sprite, stretched, title } from './kit';
import { theme } from './theme';

/** A union in the dungeon: its place, its points, and the coins they earn. */
export function dungeonUnion([width, height]: readonly [number, number]): NodeSpec {
  const [left, right] = [-width / 2, width / 2];
  return {
    ...stretched('ui/atlas/dungeon/row', { size: [width, height], with: UnionDungeonRankItemUCP }),
    children: {
      rankIcon: sprite('', { size: [50, 50], at: [left + 42, 0] }),
      rankNum: title(24, { at: [left + 42, 0], width: 50 }),
      icon: sprite('', { size: [46, 46], at: [left + 94, 0] }),
      unionName: label(26, { align: 'left', at: [left + 126, 0], width: 200 }),
      /** For the player's own union: the distance to the next place. */
      gap: label(20, {
        ...{ align: 'left', at: [left + 126, -20], width: 260, active: false },
        color: theme.secondText,
      }),
      num: label(24, { align: 'right', at: [right - 142, 0], width: 130, color: theme.secondText }),
      coin: sprite('ui/icons/item/25', { size: [38, 38], at: [right - 108, 0] }),
      coins: title(26, { align: 'left', at: [right - 84, 0], width: 70 }),
    },
  };
}
