import { plantsOf } from '../../../assets/data/plants';
import {
  COMMON,
  cards,
  DIAMONDS,
  EPIC,
  GOLD,
  GOLD_KEYS,
  LEGENDARY,
  of,
  type Prize,
  RARE,
  SILVER_KEYS,
} from '../../../assets/data/prizes';
import { AdTypeEnum } from '../../../src/dataEnum/AdEDataEnum';
import { EVOLUTION_KEY } from '../../../src/dataEnum/FossilEnum';
import { CliModIndex } from '../../../src/dataEnum/ModEDataEnum';
import { SC13300, SC13301, SC13302 } from '../../../src/proto/ProtoMessages';
import { pay } from '../../assets';
import { Code } from '../../Code';
import type { Feature } from '../../Feature';
import { isComplete } from '../../garden';
import { kept } from '../../kept';
import type { Player } from '../../Player';
import { keptFor } from '../../periods';
import { rewardFor } from '../../prizes';
import { give, type Rewards } from '../../rewards';
import { isOpen } from '../../unlocks';

/** Clockwise. All are equally likely. */
const slots: readonly Prize[] = [
  cards(EPIC, 3),
  of(GOLD, 500),
  cards(COMMON, 15),
  of(EVOLUTION_KEY, 1),
  of(DIAMONDS, 5),
  of(GOLD, 100),
  of(GOLD_KEYS, 1),
  of(SILVER_KEYS, 1),
  of(GOLD, 200),
  of(DIAMONDS, 30),
  cards(RARE, 8),
  of(DIAMONDS, 10),
];
/** Won when luck is full. */
const grand = cards(LEGENDARY, 5);
const GRAND = 0;

const DRAWS = 5;
/** For each spin except the day's first. */
const PRICE = 30;
const LUCK = 5;
const MOST_LUCK = 100;

/** See `DialType`. */
const [NORMAL, VIDEO] = [0, 1];

const todayOf = keptFor('day', 'wheel', () => ({
  draws: 0,
  /** The plants whose cards the prizes are, by slot number. */
  plants: new Map<number, number>(),
}));

const fortuneOf = kept('fortune', () => ({
  luck: 0,
  /** The plant whose cards the grand prize is, until it is won. */
  plants: new Map<number, number>(),
  /** Won, but the wheel is still turning. */
  owed: [] as Rewards,
}));

const prizeAt = (player: Player, slot: number) =>
  rewardFor(player, slots[slot - 1] ?? grand, todayOf(player).plants, slot);

function grandPrize(player: Player): Rewards[number] {
  const { plants } = fortuneOf(player);
  // Cards that the player no longer needs are replaced, as long as others are left.
  const isNeeded = (plant: number) => !isComplete(player, plant);
  if (!isNeeded(plants.get(GRAND) ?? 0) && plantsOf(LEGENDARY).some(isNeeded)) plants.clear();
  return rewardFor(player, grand, plants, GRAND);
}

/** Luck is full: gives the grand prize and replaces it by another one. */
function takeGrandPrize(player: Player): Rewards {
  const prize = grandPrize(player);
  Object.assign(fortuneOf(player), { luck: 0, plants: new Map() });
  return [prize];
}

/** The wheel has stopped, or nobody is watching any more. */
function payOut(player: Player): void {
  const fortune = fortuneOf(player);
  const { owed } = fortune;
  fortune.owed = [];
  if (owed.length > 0) give(player, owed);
}

function wheelOf(player: Player): SC13300 {
  const [item_bid] = grandPrize(player);
  const gain = slots.map((_, i) => {
    const [bid, num] = prizeAt(player, i + 1);
    return { bid, num, index: i + 1 };
  });
  return SC13300.of({
    code: Code.DONE,
    menu: {
      item_bid,
      lucky_num: fortuneOf(player).luck,
      lucky_max: MOST_LUCK,
      draw_times: todayOf(player).draws,
      draw_max: DRAWS,
      cost: [{ bid: DIAMONDS, num: PRICE }],
      gain,
    },
  });
}

function faultOf(player: Player): Code | undefined {
  if (!isOpen(player, CliModIndex.DIAL)) return Code.NOT_OPEN;
  if (fortuneOf(player).owed.length > 0) return Code.REPEATED;
  return todayOf(player).draws >= DRAWS ? Code.NO_SPINS_LEFT : undefined;
}

/** Determines the prize; the player gets it when the wheel has stopped. */
function draw(player: Player): SC13301 {
  const fortune = fortuneOf(player);
  const index = 1 + Math.floor(Math.random() * slots.length);
  todayOf(player).draws++;
  fortune.luck += LUCK;
  const isFull = fortune.luck >= MOST_LUCK;
  fortune.owed = [prizeAt(player, index), ...(isFull ? takeGrandPrize(player) : [])];
  return SC13301.of({ code: Code.DONE, index });
}

/** The lucky wheel. */
export const dial: Feature = {
  enter: payOut,
  newDay: (player) => player.send(wheelOf(player)),

  videos: { [AdTypeEnum.DIAL]: { faultOf, give: (player) => player.send(draw(player)) } },

  requests: {
    13300(player) {
      payOut(player);
      return wheelOf(player);
    },

    13301(player, { type }) {
      const fault = type === NORMAL || type === VIDEO ? faultOf(player) : Code.BAD_REQUEST;
      if (fault) return SC13301.of({ code: fault });
      const isFree = type === VIDEO || todayOf(player).draws === 0;
      if (isFree || pay(player, { diamond: PRICE })) return draw(player);
      return SC13301.of({ code: Code.TOO_FEW_DIAMONDS });
    },

    13302(player) {
      const { luck } = fortuneOf(player);
      const { draws } = todayOf(player);
      // Sent before the prize, whose display covers the wheel.
      player.send(SC13302.of({ code: Code.DONE, lucky_num: luck, draw_times: draws }));
      payOut(player);
      // The grand prize was won: a new one is now in the middle.
      if (luck === 0) player.send(wheelOf(player));
    },
  },
};
