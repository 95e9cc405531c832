import { CliModIndex } from '../../../src/dataEnum/ModEDataEnum';
import { type Item, SC16300, SC16301, SC16302, SC16303 } from '../../../src/proto/ProtoMessages';
import { pay } from '../../assets';
import { Code } from '../../Code';
import type { Charge } from '../../charges';
import type { Feature } from '../../Feature';
import type { Player } from '../../Player';
import { endOf, numberOf } from '../../periods';
import { give } from '../../rewards';
import { isOpen } from '../../unlocks';
import { CLAIMABLE } from './claims';
import { MedalPass, ROUND } from './MedalPass';

/** Sends the medals, the next lock and these levels, by default those with something to claim. */
function tell(player: Player, levels?: readonly Item<SC16301, 'medal_list'>[]): void {
  const { medals, hasPrivilege, lock, records } = new MedalPass(player);
  const claimable = records.filter(({ gain }) => gain.some(({ status }) => status === CLAIMABLE));
  player.send(
    SC16301.of({
      total_medals: medals,
      privilege: hasPrivilege ? 1 : 0,
      ...lock,
      medal_list: [...(levels ?? claimable)],
    }),
  );
}

function wholePass(player: Player): SC16300 {
  const { medals, hasPrivilege, records } = new MedalPass(player);
  return SC16300.of({
    round: ROUND,
    total_medals: medals,
    privilege: hasPrivilege ? 1 : 0,
    end_season: String(endOf(player.server, 'season')),
    medal_list: records,
  });
}

/** The code that refuses the level, or undefined once it has been bought. */
function buyLevel(player: Player, level: number): Code | undefined {
  const pass = new MedalPass(player);
  const price = pass.priceOf(level);
  if (!price) return Code.BAD_REQUEST;
  if (!pay(player, { diamond: price })) return Code.TOO_FEW_DIAMONDS;
  pass.buy(level);
  return undefined;
}

const seasonOf = ({ day }: Player): number => numberOf('season', day);

/** Opens the second lane, and all levels that the medals have reached. */
const privilege: Charge = {
  id: 'medalPass',
  feature: CliModIndex.BOSS_MEDAL_SEASON,
  pos: 1,
  price: 68,
  name: 'charge_medal_pass',
  gives: [],
  limit: [1, 'season'],
  packOf: seasonOf,
  // A payment for another season isn't worth the same in this one.
  isSold: (player, pack) =>
    isOpen(player, CliModIndex.BOSS_MEDAL_SEASON) && (!pack || pack === seasonOf(player)),
  deliver(player) {
    new MedalPass(player).openPrivilege();
    tell(player);
  },
};

/** The medal pass: medals from killed bosses unlock its levels. */
export const bossBox: Feature = {
  charges: [privilege],

  // Starts counting a season's medals on its first day.
  enter: (player) => void new MedalPass(player),

  newDay(player) {
    player.send(wholePass(player));
    tell(player);
  },

  hears(player, { kind }) {
    if (kind === 'battle') tell(player);
  },

  requests: {
    16300(player) {
      tell(player);
      return wholePass(player);
    },

    16302(player, { privilege: lane, lev }) {
      if (!isOpen(player, CliModIndex.BOSS_MEDAL_SEASON))
        return SC16302.of({ code: Code.NOT_OPEN });
      const rewards = new MedalPass(player).claim(lane, lev);
      if (typeof rewards === 'number') return SC16302.of({ code: rewards });
      tell(player, [new MedalPass(player).record(lev)]);
      give(player, rewards);
      return SC16302.of({ code: Code.DONE });
    },

    16303(player, { lev }) {
      if (!isOpen(player, CliModIndex.BOSS_MEDAL_SEASON))
        return SC16303.of({ code: Code.NOT_OPEN });
      const fault = buyLevel(player, lev);
      if (!fault) tell(player);
      return SC16303.of({ code: fault ?? Code.DONE });
    },
  },
};
