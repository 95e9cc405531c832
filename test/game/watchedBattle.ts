import { expect } from 'vitest';
import { careerOf } from '../../server/battle/career';

import { ChestRow } from '../../server/features/battle/ChestRow';
import { fightsOf } from '../../server/features/battle/fightRecord';
import { keepers } from '../../server/kept';
import type { Player } from '../../server/Player';
import { sendUnlocks } from '../../server/unlocks';
import { MapType } from '../../src/fight/enums';
import { MatchType } from '../../src/proto/codes';
import { SC16400 } from '../../src/proto/ProtoMessages';
import { PoolType } from '../../src/util/PoolType';
import { type Books, seenBooks, trueBooks } from './books';
import { Dispute } from './Dispute';
import { act, answerResult, isHome, resultOf, seatOf } from './fighting';
import type { Game } from './Game';

const STEP_MS = 50;
const ACT_MS = 400;
const MOST_MS = 120_000;
/**
 * How long client and server may differ: while a message is on its way, while a boss gathers its
 * monsters, or while everybody watches it arrive before the next one is announced.
 */
const patience = { message: 200, gathering: 1500, entrance: 4500 } as const;

function patienceWith(place: string): number {
  if (place === 'boss') return patience.entrance;
  return place.includes('monsters') ? patience.gathering : patience.message;
}

const BUTTONS = {
  [MatchType.BATTLE_TYPE_AGAINST]: 'FightMain/fightNode/startBtn',
  [MatchType.BATTLE_TYPE_COORDINATION]: 'FightMain/teamNode/startBtn',
} as const;
export type Sought = keyof typeof BUTTONS;

/** What no outage may change. */
const possessions = ({ coming, own: { calls, lives, cards, plants } }: Books) => ({
  calls,
  coming,
  lives,
  cards,
  plants,
});

/** Checks that the client has the server's state of the battle whenever they are connected. */
class Watch {
  private readonly dispute = new Dispute(patienceWith);
  /**
   * The server's state when it noticed the outage: until then the battle continues, and a plant may
   * be given as help.
   */
  private before: Books | null = null;
  private wasHere = false;

  constructor(private readonly game: Game) {}

  look(time: number): void {
    const { dispute, game } = this;
    const seat = seatOf(game);
    if (!seat?.room || seat.isOver || !seat.hasMap) return;
    const real = trueBooks(game);
    if (seat.isHere && game.modules.protoLib.checkSocketIsOpen(true)) {
      dispute.hear(time, seenBooks(game), real);
      return;
    }
    dispute.forget();
    if (seat.isHere || this.wasHere || !this.before) this.before = real;
    this.wasHere = seat.isHere;
  }

  /** The player's map is open again. From now on monsters get through, and bosses play tricks. */
  comeBack(): void {
    if (!this.before) return;
    const real = trueBooks(this.game);
    expect(possessions(real)).toEqual(possessions(this.before));
    // Some plants bring more energy by themselves.
    expect(real.own.energy).toBeGreaterThanOrEqual(this.before.own.energy);
    this.before = null;
  }
}

/** Raises a card, calls or merges. */
function play(game: Game, turn: number): void {
  const { assetsMgr, tapNode } = game.modules;
  const cards = assetsMgr.getMapRoleTypeRoles(MapType.MAP_SELF, PoolType.TYPE_ROLE_LEV) ?? [];
  const energy = assetsMgr.getCharacterData()?.sp ?? 0;
  const card = cards.find((each) => Number(each?.getData()?.levCost) <= energy);
  if (card && turn % 3 === 0) tapNode(card.node);
  else act(game);
}

const shelfOf = keepers.get('chests') as unknown as (player: Player) => { row: ChestRow };

/** As if the player had never fought, and with room for a chest. */
function forgetBattles(game: Game): void {
  const { player } = game;
  const { co_max: co_times } = player.assets;
  Object.assign(player.assets, { score: 500, max_score: 500, co_times });
  Object.assign(careerOf(player), { battles: 0, streak: 0, chests: 0, bosses: 0, met: [] });
  const row = new ChestRow();
  shelfOf(player).row = row;
  sendUnlocks(player);
  player.send(SC16400.of({ vip: 0, chest_list: row.records }));
  game.step(100);
}

/** A win earns a chest only after half a minute. */
function makeCount(game: Game): void {
  const battle = seatOf(game)?.room?.battle;
  if (battle && battle.time < 30_000) battle.time += 30_000;
}

/**
 * Searches for a battle, fights it to its end and returns to the main view. What the player sees
 * and owns must be right all the time, whatever happens to the connections, and the player must
 * never be disconnected for good.
 */
export function fightWatched(game: Game, type: Sought): void {
  forgetBattles(game);
  const { player } = game;
  const { co_times, win, loss } = player.assets;
  const records = fightsOf(player).records;
  const watch = new Watch(game);
  const { carry } = game.network;
  game.network.carry = (deliver, line, message) => {
    if (message === 'CS10202') watch.comeBack();
    carry(deliver, line, message);
  };
  let hasResult = false;
  let paid: object | null = null;
  for (let time = 0, turn = 0; !hasResult || !isHome(game); time += STEP_MS) {
    const view = game.views().findLast((name) => name !== 'UIMessage');
    if (time > MOST_MS || view === 'UITopNotify') {
      throw new Error(`After ${time} ms it led to ${game.views()}; a result came: ${hasResult}`);
    }
    if (resultOf(game)) {
      hasResult = true;
      paid ??= structuredClone(player.assets);
      answerResult(game);
    } else if (game.views().includes('UIRevengeGift')) game.tap('RevengeGift/closeNode');
    else if (isHome(game)) game.tap(BUTTONS[type]);
    else if (game.modules.assetsMgr.getMapNode() && time % ACT_MS === 0) play(game, turn++);
    game.step(STEP_MS);
    makeCount(game);
    watch.look(time);
  }
  game.network.carry = carry;
  game.step(2000);
  const isVersus = type === MatchType.BATTLE_TYPE_AGAINST;
  const { assets } = player;
  const isNew = (record: (typeof records)[number]) => !records.includes(record);
  const chests = shelfOf(player).row.records;
  expect({
    entries: co_times - assets.co_times,
    battles: assets.win + assets.loss - win - loss,
    records: fightsOf(player).records.filter(isNew).length,
    chests: chests.filter(({ chest_id }) => chest_id > 0).length,
  }).toEqual({
    entries: isVersus ? 0 : 1,
    battles: isVersus ? 1 : 0,
    records: 1,
    chests: assets.win - win,
  });
  // Nothing has been added after the result.
  expect(structuredClone(assets)).toEqual(paid);
  const { FightBoxModel, RoleModel } = game.modules;
  expect({ ...RoleModel.asset }).toEqual({ ...assets });
  // The chests arrive once the main view is ready, over a connection that may still have to be
  // restored.
  game.until('the chests', () => JSON.stringify(FightBoxModel.boxData) === JSON.stringify(chests));
}
