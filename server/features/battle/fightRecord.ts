import { type Item, SC10900, SC10901 } from '../../../src/proto/ProtoMessages';
import { kindOf } from '../../../src/rules/battleKinds';
import { pace } from '../../Allowance';
import { Code } from '../../Code';
import type { Deed } from '../../deeds';
import type { Feature } from '../../Feature';
import { kept } from '../../kept';
import type { Player } from '../../Player';
import { tierOf } from '../../profile';

type Record = Item<SC10900, 'role'>;

/** For each kind of battle. */
const MOST = 10;

/** Somebody has to read the reports: a few at once, then one a minute. */
const mayReport = pace(5, 1 / 60);

/** Newest first. */
export const fightsOf = kept('fightRecords', () => ({ records: [] as Record[] }));

/** Records whom the player has fought against or with. */
function note(player: Player, { type, won, rounds, others }: Deed & { kind: 'battle' }): void {
  const [other] = others;
  if (!other || !kindOf(type).isNoted) return;
  const { id, name, sex, level, assets } = other.player;
  const record: Record = {
    id,
    lv: level,
    name,
    score_max: assets.max_score,
    lev: tierOf(other.player),
    score: assets.score,
    type,
    is_win: won ? 1 : 0,
    round: rounds,
    sex,
    plants: other.cards.map(({ bid, evo }) => ({ bids: bid, evo })),
  };
  const shelf = fightsOf(player);
  const same = shelf.records.filter((each) => each.type === type).slice(0, MOST - 1);
  const rest = shelf.records.filter((each) => each.type !== type);
  shelf.records = [record, ...same, ...rest];
}

/** The latest battles, with everybody's plants. */
export const fightRecord: Feature = {
  hears(player, deed) {
    if (deed.kind === 'battle') note(player, deed);
  },

  requests: {
    10900: (player) => SC10900.of({ role: fightsOf(player).records }),

    /** The player suspects somebody of cheating. */
    10901(player, { id }) {
      const suspect = player.server.accounts.player(id);
      if (suspect && mayReport(player))
        console.warn(`Player ${player.id} reports player ${suspect.id} for cheating.`);
      return SC10901.of({ code: Code.DONE });
    },
  },
};
