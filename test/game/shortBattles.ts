import { type Mode, searched } from '../../server/battle/modes';
import type { MatchType } from '../../src/proto/codes';

const LIVES = 2;
/** The course of a long battle in a hurry: 20 seconds with lost lives, bosses and rounds. */
const hurry = {
  firstMonster: 300,
  round: 8000,
  pause: [900, 0, 900],
  hp: 60,
  hpGrowth: 5,
} as const;
const WALK_MS = 6000;
/** The factor on the monsters' energy, so that there is some to spend on cards. */
const ENERGY = 3;

const shorten = (mode: Mode, other: Mode['other']): Mode => ({
  ...mode,
  lives: LIVES,
  other,
  plan(cards) {
    const plan = mode.plan(cards);
    return {
      ...plan,
      tempo: { ...plan.tempo, ...hurry },
      leastHp: 0,
      kindsOf: (round, random) =>
        plan
          .kindsOf(round, random)
          .map((kind) => ({ ...kind, walk: WALK_MS, energy: ENERGY * (kind.energy ?? 1) })),
      bossOf(round, random) {
        const boss = plan.bossOf(round, random);
        return boss && { ...boss, walk: WALK_MS };
      },
    };
  },
});

/**
 * From now on, searches for this kind of battle lead into a short one, at once and with one of the
 * server's players.
 */
export function shortenBattles(type: MatchType, other: Mode['other'] = 'neighbour'): void {
  const mode = searched.get(type);
  if (mode) (searched as Map<number, Mode>).set(type, shorten(mode, other));
}
