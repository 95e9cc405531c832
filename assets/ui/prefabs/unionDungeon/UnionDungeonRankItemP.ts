/*
 * Lays out a player's row in the dungeon ranking, which serves both as the list's prefab and,
 * imported as a spec, as `person` in `myInfo`.
 */
import { UnionDungeonRankItemPCP } from '../../../../src/features/events/unionDungeon/UnionDungeonRankItemPCP';
import { label, row, sprite, title } from '../../kit';
import { playerCard } from '../../playerCard';

export default row(
  { size: [588, 108], with: UnionDungeonRankItemPCP },
  {
    rankIcon: sprite('', { size: [54, 54], at: [-254, 0] }),
    rankNum: title(24, { at: [-254, 0], width: 54 }),
    player: playerCard({ at: [-178, 0] }, 200),
    num: label(28, { align: 'right', at: [268, 0], width: 170 }),
  },
);
