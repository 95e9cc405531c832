import { AdEData } from '../../../assets/data/AdEData';
import { AdTypeEnum } from '../../../src/dataEnum/AdEDataEnum';
import { SC10302, SC10602, SC10603, SC10610, SC10686 } from '../../../src/proto/ProtoMessages';
import { credit } from '../../assets';
import { careerOf } from '../../battle/career';
import { Code } from '../../Code';
import type { Feature } from '../../Feature';
import { kept } from '../../kept';
import type { Player } from '../../Player';
import { tierOf } from '../../profile';
import { HOUR } from '../../time';

/** Seconds between two bonuses for a battle. */
const PAUSE = 4 * HOUR;

const stateOf = kept('battles', () => ({ nextBonus: 0 }));

/** When the next one is due. A clock that was once ahead must not delay anybody. */
function dueOf(player: Player): number {
  const state = stateOf(player);
  state.nextBonus = Math.min(state.nextBonus, player.server.seconds + PAUSE);
  return state.nextBonus;
}

const nextBonusOf = (player: Player) => String(dueOf(player));
const isBonusDue = (player: Player) => player.server.seconds >= dueOf(player);

/** Adds to the battle whose result is on screen if the player won it, or else to the next one. */
function giveBonus(player: Player): SC10603 {
  const state = stateOf(player);
  const career = careerOf(player);
  const { wonTier } = career;
  state.nextBonus = player.server.seconds + PAUSE;
  career.wonTier = 0;
  career.hasBonus ||= wonTier === 0;
  for (const [code, amount] of AdEData.AdGainEData?.[wonTier]?.gain ?? []) {
    credit(player, code, amount);
  }
  player.send(SC10302.of({ asset: player.assets }));
  player.send(SC10686.of({ ad_status: career.hasBonus ? 1 : 0 }));
  return bonusGiven(player);
}

/** Repeated after a lost connection, since the first answer may have been lost with it. */
const bonusGiven = (player: Player) =>
  SC10603.of({ code: Code.DONE, timestamp: nextBonusOf(player) });

/** Adds to the co-op battle that has just ended, once. */
function giveCoopBonus(player: Player): SC10610 {
  const career = careerOf(player);
  career.coopAdded = career.coopBonus;
  career.coopBonus = {};
  const answer = coopBonusAdded(player);
  for (const { item_bid, num } of answer.items) credit(player, item_bid, num);
  player.send(SC10302.of({ asset: player.assets }));
  return answer;
}

/** Repeated like `bonusGiven`. */
function coopBonusAdded(player: Player): SC10610 {
  const items = Object.entries(careerOf(player).coopAdded).map(([item, num]) => ({
    item_bid: Number(item),
    num,
  }));
  return SC10610.of({ code: items.length > 0 ? Code.DONE : Code.NO_REWARD, items });
}

const hasCoopBonus = (player: Player) => Object.keys(careerOf(player).coopBonus).length > 0;

/** What videos add to the rewards of battles. */
export const battleBonus: Feature = {
  videos: {
    [AdTypeEnum.FIGHT]: {
      faultOf: (player) => (isBonusDue(player) ? undefined : Code.VIDEO_NOT_READY),
      give: (player) => player.send(giveBonus(player)),
    },
    [AdTypeEnum.TEAMRESULT]: {
      faultOf: (player) => (hasCoopBonus(player) ? undefined : Code.VIDEO_NOT_READY),
      give: (player) => player.send(giveCoopBonus(player)),
    },
  },

  hears(player, deed) {
    if (deed.kind === 'battle') careerOf(player).wonTier = deed.won ? tierOf(player) : 0;
  },

  enter(player, isBack) {
    player.send(SC10602.of({ timestamp: nextBonusOf(player) }));
    if (isBack && !isBonusDue(player)) player.send(bonusGiven(player));
    const added = coopBonusAdded(player);
    if (isBack && added.items.length > 0) player.send(added);
  },

  requests: {
    10602: (player) => SC10602.of({ timestamp: nextBonusOf(player) }),

    /** The player has watched a video for a battle. */
    10603: (player) => (isBonusDue(player) ? giveBonus(player) : bonusGiven(player)),

    10610: (player) => (hasCoopBonus(player) ? giveCoopBonus(player) : coopBonusAdded(player)),

    10686: (player) => SC10686.of({ ad_status: careerOf(player).hasBonus ? 1 : 0 }),
  },
};
