/*
 * Checks that rewards survive a broken connection: tasks, a boss's chest, an arena run and plants
 * sent out are each claimed while cutRounds() breaks the line at changing points. A test hands it
 * wishes, where isThere() tells from the client's model whether a wish is fulfilled and want()
 * sends the request for it, and a begin() that prepares a round. Because begin() runs before a
 * round, it is also where the outcome of the one before is checked.
 */
import { beforeEach, expect, test } from 'vitest';
import { plantId, plants } from '../../../assets/data/plants';
import { TASK_GOLD } from '../../../assets/data/tasks';
import { gain } from '../../../server/assets';
import { passedOf } from '../../../server/battle/progress';
import { type Deed, did } from '../../../server/deeds';
import { runOf } from '../../../server/features/events/arena';
import { gardenOf, setDeck } from '../../../server/garden';
import { keepers } from '../../../server/kept';
import type { Player } from '../../../server/Player';
import type { Mission } from '../../../src/features/events/adventure/AdventureModel';
import { MatchType } from '../../../src/proto/codes';
import { cutRounds } from '../../game/cutRounds';
import { Game } from '../../game/Game';
import type { Acts } from '../../game/playOn';

const HOUR = 3_600_000;
const ARENA = 3;
const [LEVELS, CHEST] = [40, 5];
/**
 * Reached through the keepers' registry by name. The cast through unknown states the record's
 * shape by hand, so the compiler won't notice if that shape changes on the server.
 */
const claimedOf = keepers.get('adventureBoxes') as unknown as (player: Player) => {
  levels: Set<number>;
};

let game: Game;
beforeEach(async () => {
  game = await Game.enterAnew(game);
  gain(game.player, { score: 1000, arena_tickets: 1000 });
  game.passMilestone();
  game.step(3000);
  game.network.sockets.latency = 20;
});

/** A new day. The silence has ended the connection, which is then restored. */
function passDay(): void {
  game.pass(24 * HOUR);
  game.step(15_000);
}

const battle: Deed = {
  kind: 'battle',
  type: MatchType.BATTLE_TYPE_AGAINST,
  won: true,
  rounds: 5,
  bosses: 2,
  score: 0,
  others: [],
};

test('wherever the connection breaks, tasks and their boxes pay once, and the client knows it', () => {
  const { TaskController, TaskModel } = game.modules;
  const task = (id: number) => ({
    isThere: () => TaskModel.getTask(id)?.status === 1,
    want: () => TaskController.send13001(id),
  });
  const box = {
    isThere: () => TaskModel.isGetReward(1),
    want: () => TaskController.send13002(1),
  };
  let gold = 0;
  const begin = () => {
    // At the first call gold is still 0 and there is no round to check. Later the sum must be
    // exactly two tasks and 100 for the box, so a reward paid twice or lost fails here.
    if (gold > 0) expect(game.player.assets.gold).toBe(gold + 2 * TASK_GOLD + 100);
    passDay();
    for (let fights = 0; fights < 3; fights++) did(game.player, battle);
    game.step(500);
    ({ gold } = game.player.assets);
  };
  const games = cutRounds(game, () => [task(1), task(2), box], begin);
  expect(games).toBeGreaterThan(20);
});

const openBox: Acts = {
  UIBoxGain(game) {
    game.tap(game.find('BoxGain/okNode').live ? 'BoxGain/okNode' : 'BoxGain/box');
  },
};

/** The client shows the right number of cards for each plant. */
function expectSameCards(): void {
  const seen = [...game.modules.PlantModel.plants2.values()].map(({ bid, num }) => [bid, num]);
  const real = [...gardenOf(game.player).plants.values()].map(({ bid, num }) => [bid, num]);
  // sort() compares the pairs as text, which isn't numerical order, but it is the same for both
  // lists and that is all the comparison needs.
  expect(seen.sort()).toEqual(real.sort());
}

test("wherever the connection breaks, a boss's chest is opened once, with all its contents", () => {
  const { RiskController, RiskModel } = game.modules;
  passedOf(game.player).set(MatchType.BATTLE_TYPE_ADVENTURE, LEVELS);
  const begin = () => {
    expectSameCards();
    // Clears the claims on the server and the client's copy, then asks for the state again, so the
    // same chest can be opened in each round.
    claimedOf(game.player).levels.clear();
    RiskModel.clearData();
    RiskController.sendCS15800();
    game.step(500);
  };
  const chest = {
    isThere: () => RiskModel.boxs.includes(CHEST),
    want: () => RiskController.sendCS15802(CHEST),
  };
  expect(cutRounds(game, () => [chest], begin, openBox)).toBeGreaterThan(10);
  expectSameCards();
});

test('wherever the connection breaks, the wins of an arena run are paid once, and it ends', () => {
  const { ActivityController, ActivityModel } = game.modules;
  let gold = 0;
  const begin = () => {
    const { player } = game;
    if (gold > 0) expect(player.assets.gold).toBe(gold + 100);
    const run = runOf(player);
    run.begin();
    // Takes the first offer each time until the line-up is ready. Two wins and three losses then
    // make a run that has a reward to claim and can be ended.
    while (!run.isReady) run.pick(run.offers[0] ?? 0);
    Object.assign(run, { wins: 2, losses: 3 });
    ActivityController.send12201(ARENA);
    game.step(500);
    ({ gold } = player.assets);
  };
  const win = {
    isThere: () => ActivityModel.arena?.gain_lists[0]?.get_status === 2,
    want: () => ActivityController.send12203(1),
  };
  const end = {
    isThere: () => ActivityModel.arenaEntry?.status === 0,
    want: () => ActivityController.send12204(ARENA, 2),
  };
  expect(cutRounds(game, () => [win, end], begin)).toBeGreaterThan(15);
});

test('wherever the connection breaks, plants set out once, and bring their reward once', () => {
  const { AdventureController, AdventureModel } = game.modules;
  const [Open, Back] = [1, 3];
  // The third one's reward includes no gold.
  const missions = () => AdventureModel.missionList.slice(0, 2);
  const goldOf = [300, 200];
  const setOut = ({ task_id, pos_list }: Mission) => {
    const chosen: number[] = [];
    for (const { plant } of pos_list) {
      // One plant can't fill two places, so those already chosen for this mission are passed over.
      const free = AdventureModel.filterUse(plant).find((each) => !chosen.includes(each));
      if (free) chosen.push(free);
    }
    AdventureController.send12501(task_id, chosen);
  };
  // With few plants, the second mission may need the one that is away on the first.
  setDeck(
    game.player,
    plants.map((_, i) => ({ bid: plantId(i + 1, 1), evolved: 0 })),
  );
  passDay();
  setOut(missions()[0] as Mission);
  game.step(500);
  let due = game.player.assets.gold;
  const begin = () => {
    expect(game.player.assets.gold).toBe(due);
    passDay();
  };
  /** Claims finished missions, and sends out the other plants. */
  const wishesOf = () =>
    missions().map(({ task_id, task_state }, place) => {
      const mission = () => AdventureModel.getData(task_id) as Mission;
      const isBack = task_state === Back;
      // The expected gold rises when the wish is made, not when it is granted, so this function
      // has to run once a round. With the first mission back, due grows by 300 and the next
      // begin() expects that sum.
      if (isBack) due += goldOf[place] ?? 0;
      return {
        isThere: () => mission().task_state > (isBack ? Back : Open),
        want: () => (isBack ? AdventureController.send12502(task_id, 1) : setOut(mission())),
      };
    });
  expect(cutRounds(game, wishesOf, begin)).toBeGreaterThan(15);
});
