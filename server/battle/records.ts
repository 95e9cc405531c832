/*
 * Keeps each player's recent battles in the noted modes, with the other side as it stood when the
 * battle was noted. Writing and reading share one array per player, in which each type has its own
 * limit, so many battles of one type can't push out another's.
 */
import { MatchType } from '../../src/proto/codes';
import type { Item, SC10900 } from '../../src/proto/ProtoMessages';
import { tierOf } from '../features/account/role';
import { kept } from '../kept';
import type { Player } from '../Player';
import type { Battle } from './Battle';

type Record = Item<SC10900, 'role'>;

/** Of each kind of battle. */
const MOST = 10;
const NOTED: readonly MatchType[] = [
  MatchType.BATTLE_TYPE_AGAINST,
  MatchType.BATTLE_TYPE_COORDINATION,
  MatchType.BATTLE_TYPE_COMPETITION,
];

const shelfOf = kept('fightRecords', () => ({ records: [] as Record[] }));

/** The newest first. */
export const recordsOf = (player: Player): readonly Record[] => shelfOf(player).records;

/** Notes against whom, or with whom, the player has fought. */
export function note(player: Player, isWin: boolean, { mode, sides, waves }: Battle): void {
  // Missing if the battle has no side of another player; then nothing is noted.
  const other = sides.find((side) => side.player !== player);
  const { type } = mode;
  if (!other || !NOTED.includes(type)) return;
  const { id, name, sex, level, assets } = other.player;
  const record: Record = {
    id,
    lv: level,
    name,
    score_max: assets.max_score,
    lev: tierOf(other.player),
    score: assets.score,
    type,
    is_win: isWin ? 1 : 0,
    round: waves.round,
    sex,
    plants: other.cards.map(({ bid, evo }) => ({ bids: bid, evo })),
  };
  const shelf = shelfOf(player);
  // Relies on newer records standing first: with ten of this type, the nine newest stay and the
  // new one makes ten again.
  const same = shelf.records.filter((each) => each.type === type).slice(0, MOST - 1);
  const others = shelf.records.filter((each) => each.type !== type);
  shelf.records = [record, ...same, ...others];
}
