/*
 * Keeps a player's identity and progress and answers the client's requests about them. Other
 * features add experience through `gainExp`, which raises the level, sends it and then announces a
 * rise as a deed. On entering, the client is sent the record, currencies, clock and level, and
 * last whether a name is still missing. A rename passes `faultOf` first, then payment, and only
 * then changes the account.
 */
import { LevelEData } from '../../../assets/data/LevelEData';
import { RoleEData } from '../../../assets/data/RoleEData';
import {
  SC10300,
  SC10302,
  SC10303,
  SC10310,
  SC10311,
  SC10328,
  SC10392,
  SC10393,
} from '../../../src/proto/ProtoMessages';
import { pay } from '../../assets';
import { tellBonuses } from '../../bonuses';
import { Code } from '../../Code';
import { did } from '../../deeds';
import type { Feature } from '../../Feature';
import { kept } from '../../kept';
import { isLegible, readName } from '../../names';
import type { Player } from '../../Player';
import { sendRecord } from '../../profile';

const SHORTEST_NAME = 2;
const LONGEST_NAME = 16;

const prices = LevelEData.LevelStaticEData ?? {};

const bookOf = kept('role', () => ({ renames: 0 }));

const clockOf = ({ server: { seconds, timezone } }: Player) =>
  SC10392.of({ timestamp: seconds, timezone });

const sendLevel = (player: Player) =>
  player.send(SC10303.of({ exp: player.exp, real_lev: player.level }));

/** Adds experience, which may raise the player's level up to the last one. */
export function gainExp(player: Player, exp: number): void {
  const levels = RoleEData.RoleExpEData ?? {};
  const former = player.level;
  player.exp += exp;
  // Experience is never subtracted, so each row's `exp` is a running total needed to leave that
  // level. If rows 1 and 2 hold 100 and 250, a total of 260 lifts level 1 to 3 in one call.
  // Without a next row the level stays, though experience still grows.
  while (levels[player.level + 1] && player.exp >= (levels[player.level]?.exp ?? 0)) player.level++;
  sendLevel(player);
  if (player.level === former) return;
  tellBonuses(player);
  did(player, { kind: 'level', level: player.level });
}

/** The code that refuses the name, or undefined. */
function faultOf(player: Player, name: string): number | undefined {
  // Spreading counts code points, so a character stored as a surrogate pair counts once, not
  // twice.
  const length = [...name].length;
  if (length === 0) return Code.NAME_EMPTY;
  if (length < SHORTEST_NAME) return Code.NAME_TOO_SHORT;
  if (length > LONGEST_NAME) return Code.NAME_TOO_LONG;
  if (!isLegible(name)) return Code.NAME_WITH_WRONG_SIGNS;
  if (name === player.name) return Code.NAME_UNCHANGED;
  const owner = player.server.accounts.named(name);
  return owner && owner !== player ? Code.NAME_TAKEN : undefined;
}

/** The player's name, level and currencies. */
export const role: Feature = {
  bonuses: ({ level }) => RoleEData.RoleExpEData?.[level]?.c_attr ?? [],

  enter(player) {
    sendRecord(player);
    player.send(SC10302.of({ asset: player.assets }));
    // The client's clock may have slept.
    player.send(clockOf(player));
    sendLevel(player);
    player.send(SC10328.of({ code: player.name ? 0 : 1 }));
  },

  hears(player, deed) {
    if (deed.kind === 'card' && deed.card === 'vip') sendRecord(player);
  },

  requests: {
    /** The client may repeat it if the answer was lost. After reconnecting, it gets the state. */
    10300(player) {
      // A repeated request skips entering again but still gets the same answer.
      if (!player.entered) player.server.enter(player);
      return SC10300.of({ code: Code.DONE, create_timestamp: player.created });
    },

    10302: (player) => SC10302.of({ asset: player.assets }),

    10310(player) {
      const { renames } = bookOf(player);
      return SC10310.of({ rename_times: renames, free_rename: renames === 0 ? 1 : 0 });
    },

    /** The first name and the first change are free. */
    10311(player, { name: typed, sex }) {
      const own = bookOf(player);
      const name = readName(typed);
      const fault = sex === 0 || sex === 1 ? faultOf(player, name) : Code.BAD_REQUEST;
      if (fault) return SC10311.of({ code: fault, num: own.renames });
      // Payment comes after the name check, so a refused name costs nothing.
      if (own.renames > 0 && !pay(player, { diamond: prices.re_name ?? 0 })) {
        return SC10311.of({ code: Code.TOO_FEW_DIAMONDS, num: own.renames });
      }
      // The old name is still set here, so an empty one means first naming and `renames` stays 0.
      // The next change is then free and makes it 1, and later ones cost diamonds.
      if (player.name) own.renames++;
      player.server.accounts.rename(player, name);
      player.sex = sex;
      sendRecord(player);
      did(player, { kind: 'rename' });
      return SC10311.of({ code: Code.RENAMED, num: own.renames });
    },

    10392: clockOf,

    /** Free if nothing is left to reset: the last answer may have been lost. */
    10393(player) {
      const { win, loss } = player.assets;
      // With both counts at 0, `pay` isn't called, so a repeat can't charge twice.
      if (win + loss > 0 && !pay(player, { diamond: prices.re_win ?? 0 })) {
        return SC10393.of({ code: Code.TOO_FEW_DIAMONDS });
      }
      Object.assign(player.assets, { win: 0, loss: 0 });
      player.send(SC10302.of({ asset: player.assets }));
      return SC10393.of({ code: Code.DONE });
    },
  },
};
