import { UnionEData } from '../../../assets/data/union';
import { CliModIndex } from '../../../src/dataEnum/ModEDataEnum';
import { MatchType } from '../../../src/proto/codes';
import { SC11104, SC15725, SC15726 } from '../../../src/proto/ProtoMessages';
import { kindOf } from '../../../src/rules/battleKinds';
import { gain, pay } from '../../assets';
import type { Fight } from '../../battle/fights';
import { Code } from '../../Code';
import type { Feature } from '../../Feature';
import { kept } from '../../kept';
import type { Player } from '../../Player';
import { endOf, keptFor } from '../../periods';
import { LONGEST_LIST, rowsFor } from '../../ranking';
import { isOpen } from '../../unlocks';
import { isOnline } from '../people/friendBooks';
import { unionOf } from '../people/unionBooks';
import { personOf } from '../people/unionRecords';
import {
  bestFighters,
  bestUnions,
  dungeonOf,
  noteScore,
  scoreOf,
  settleWeek,
  unionPoints,
} from './DungeonWeek';

const {
  dung_free_times: FREE = 0,
  dung_enter_times: ENTRIES = 0,
  dung_enter_cost: [[, PRICE] = [0, 0]] = [],
} = UnionEData.UnionStaticEData ?? {};

const todayOf = keptFor('day', 'dungeonEntries', () => ({ used: 0 }));
/** The price of the last fight. */
const priceOf = kept('dungeonPrice', () => ({ diamond: 0 }));

/** Without a union there is no dungeon. */
function stateOf(player: Player): SC15725 {
  const { server } = player;
  const union = unionOf(player);
  return SC15725.of({
    id: union ? dungeonOf(server) : 0,
    num: todayOf(player).used,
    score: scoreOf(player),
    index: union ? bestUnions(server).placeOf(union) : 0,
    time: endOf(server, 'week'),
  });
}

/** The last fight doesn't count: returns its price. */
function giveBack(player: Player): void {
  const today = todayOf(player);
  // The uses may belong to a new day.
  today.used = Math.max(0, today.used - 1);
  gain(player, priceOf(player));
}

const fight = (type: MatchType): Fight => ({
  faultOf(player) {
    const { used } = todayOf(player);
    if (!isOpen(player, CliModIndex.UNION_DUNG)) return Code.NOT_OPEN;
    if (!unionOf(player)) return Code.NO_UNION;
    if (type !== dungeonOf(player.server)) return Code.DUNGEON_CLOSED;
    if (used >= ENTRIES) return Code.NO_DUNGEON_ENTRY;
    const isPoor = used >= FREE && player.assets.diamond < PRICE;
    return isPoor ? Code.TOO_FEW_DIAMONDS : undefined;
  },

  begin(player) {
    const today = todayOf(player);
    const price = priceOf(player);
    price.diamond = today.used >= FREE ? PRICE : 0;
    pay(player, price);
    today.used++;
  },

  giveBack,
});

function unionRanking(player: Player, size: number): SC11104 {
  const { server } = player;
  const best = bestUnions(server);
  const own = unionOf(player);
  return SC11104.of({
    type: 5,
    page_num: 1,
    page_size: size,
    my_index: own ? best.placeOf(own) : 0,
    my_value: own ? unionPoints(server, own) : 0,
    roles: best.list.slice(0, size).map((union, i) => {
      const { id, name, icon } = union;
      return { index: i + 1, first: unionPoints(server, union), second: '', id, name, icon };
    }),
  });
}

function playerRanking(player: Player): SC15726 {
  const best = bestFighters(player.server);
  return SC15726.of({
    index: best.placeOf(player),
    dung_score: scoreOf(player),
    roles: best.list.slice(0, LONGEST_LIST).map((other, i) => ({
      ...personOf(other),
      index: i + 1,
      is_online: isOnline(other) ? 1 : 0,
      dung_score: scoreOf(other),
    })),
  });
}

/** A weekly battle for each union, which counts damage. */
export const unionDungeon: Feature = {
  enter: ({ server }) => settleWeek(server),
  beforeProgress: settleWeek,

  hears(player, deed) {
    if (deed.kind !== 'battle' || kindOf(deed.type).form !== 'dungeon') return;
    // Another week has begun meanwhile.
    if (deed.type !== dungeonOf(player.server)) giveBack(player);
    else if (unionOf(player)) noteScore(player, deed.score);
    // Players who have lost their union get only the price back: otherwise, they could leave it and
    // return to repeat any fight that goes badly.
    else gain(player, priceOf(player));
  },

  newDay: (player) => player.send(stateOf(player)),

  fights: {
    [MatchType.BATTLE_TYPE_CHAIN]: fight(MatchType.BATTLE_TYPE_CHAIN),
    [MatchType.BATTLE_TYPE_LIFE]: fight(MatchType.BATTLE_TYPE_LIFE),
  },

  requests: {
    11104: (player, { page_size }) => unionRanking(player, rowsFor(page_size)),
    15725: stateOf,
    15726: playerRanking,
  },
};
