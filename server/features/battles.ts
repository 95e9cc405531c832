import { AdEData } from '../../assets/data/AdEData';
import { AdTypeEnum } from '../../src/dataEnum/AdEDataEnum';
import { CliModIndex } from '../../src/dataEnum/ModEDataEnum';
import {
  SC10250,
  SC10251,
  SC10602,
  SC10603,
  SC10605,
  SC10606,
  SC10607,
  SC10686,
} from '../../src/proto/ProtoMessages';
import { alarm } from '../alarm';
import { gain, pay } from '../assets';
import { searched } from '../battle/modes';
import { lookAfterNeighbours } from '../battle/neighbours';
import { lobbyOf } from '../battle/requests';
import { careerOf } from '../battle/rewards';
import { Code } from '../Code';
import type { Feature } from '../Feature';
import { kept } from '../kept';
import type { Player } from '../Player';
import { winChest } from './chests';
import { paidRewards } from './videos';

const HOUR = 3600;
const DAY = 24 * HOUR;
/** From one bonus for a battle to the next. */
const BONUS_PAUSE = 4 * HOUR;
const settings = AdEData.AdStaticEData;

const nextMidnight = ({ server }: Player) => (server.day + 1) * DAY;

const stateOf = kept('battles', (player) => ({
  nextBonus: 0,
  /** On which the co-op entries were full last. */
  day: player.server.day,
}));

/** Adds co-op entries, as far as there is room for them. */
function addEntries(player: Player, count: number): void {
  const { co_times, co_max } = player.assets;
  gain(player, { co_times: Math.min(count, co_max - co_times) });
}

const wake = alarm(refill);

/** Every midnight the co-op entries are full again, also while the player is away. */
function refill(player: Player): void {
  const state = stateOf(player);
  const { assets, server } = player;
  if (server.day > state.day && !isFull(player)) addEntries(player, assets.co_max);
  state.day = server.day;
  wake(player, nextMidnight(player));
}

const nextBonusOf = (player: Player) => String(stateOf(player).nextBonus);
const isBonusDue = (player: Player) => player.server.seconds >= stateOf(player).nextBonus;

/** The next battle brings more. */
function giveBonus(player: Player): SC10603 {
  const state = stateOf(player);
  careerOf(player).hasBonus = true;
  state.nextBonus = player.server.seconds + BONUS_PAUSE;
  player.send(SC10686.of({ ad_status: 1 }));
  return SC10603.of({ code: Code.DONE, timestamp: nextBonusOf(player) });
}

paidRewards.set(AdTypeEnum.FIGHT, {
  isDue: isBonusDue,
  give: (player) => player.send(giveBonus(player)),
});

const isFull = ({ assets }: Player) => assets.co_times >= assets.co_max;

/** A chest flies in when the main view stands. */
const CHEST_DELAY_MS = 500;

/** Gives the chest of the last win, if there is room for it. */
function giveChest(player: Player): void {
  const career = careerOf(player);
  const kind = career.owedChest;
  career.owedChest = 0;
  if (kind > 0 && winChest(player, kind)) career.chests++;
}

/** Until the client can play battles, only those who ask for them get any: others search in vain. */
const areOpen = () => process.env.BATTLES === '1';

/** The code that keeps the player from a battle of this mode. */
function faultOf(player: Player, type: number): Code | undefined {
  if (!searched.has(type)) return Code.NOT_OPEN;
  return lobbyOf(player.server).faultOf(player);
}

/** The way into battles, and out of them. */
export const battles: Feature = {
  opens: [CliModIndex.PVP],

  start: lookAfterNeighbours,

  enter(player, isBack) {
    lobbyOf(player.server).enter(player, isBack);
    if (!isBack) giveChest(player);
    refill(player);
    player.send(SC10602.of({ timestamp: nextBonusOf(player) }));
  },

  requests: {
    10250(player, { type }) {
      const mode = searched.get(type);
      const code = faultOf(player, type) ?? Code.DONE;
      player.send(SC10250.of({ code }));
      if (mode && code === Code.DONE && areOpen()) lobbyOf(player.server).search(player, mode);
    },

    10251(player) {
      const isDone = lobbyOf(player.server).cancel(player);
      return SC10251.of({ code: isDone ? Code.DONE : Code.IN_BATTLE });
    },

    10252(player, { is_in_main }) {
      if (is_in_main !== 1 || !lobbyOf(player.server).leave(player)) return;
      player.server.time.after(CHEST_DELAY_MS, () => giveChest(player));
    },

    10602: (player) => SC10602.of({ timestamp: nextBonusOf(player) }),

    /** The player has watched a video for the next battle. */
    10603(player) {
      if (isBonusDue(player)) return giveBonus(player);
      return SC10603.of({ code: Code.VIDEO_NOT_READY, timestamp: nextBonusOf(player) });
    },

    10605(player) {
      const [count, price] = settings?.support_time_price ?? [0, 0];
      if (isFull(player)) return SC10605.of({ code: Code.FAILED });
      if (!pay(player, { diamond: price })) return SC10605.of({ code: Code.TOO_FEW_DIAMONDS });
      addEntries(player, count);
      return SC10605.of({ code: Code.BOUGHT });
    },

    10606(player) {
      if (isFull(player)) return SC10606.of({ code: Code.FAILED });
      addEntries(player, settings?.addtimes ?? 0);
      return SC10606.of({ code: Code.CLAIMED });
    },

    10607: (player) =>
      SC10607.of({ timestamp: String(player.assets.co_times > 0 ? 0 : nextMidnight(player)) }),

    10686: (player) => SC10686.of({ ad_status: careerOf(player).hasBonus ? 1 : 0 }),
  },
};
