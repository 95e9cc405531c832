import { beforeEach, expect, test, vi } from 'vitest';
import { plantNumber } from '../../../assets/data/plants';
import { gain } from '../../../server/assets';
import { battleOf, leaveResult, sideOf, untilIn } from '../../game/fighting';
import { Game } from '../../game/Game';
import { random } from '../../game/random';

const ARENA = 3;

let game: Game;

beforeEach(async () => {
  vi.spyOn(Math, 'random').mockImplementation(random(1));
  game = await Game.enter();
  gain(game.player, { score: 700, arena_tickets: 1 });
  game.step(1000);
});

const run = () => game.modules.ActivityModel.arena;

/** Fights a battle that ends as is wished. */
function fight(isWon: boolean): void {
  const { assetsMgr, ActivityModel } = game.modules;
  ActivityModel.nowActivityId = ARENA;
  assetsMgr.doBattle(ARENA);
  untilIn(game);
  game.step(500);
  const battle = battleOf(game);
  const other = battle.sides.find((side) => side !== sideOf(game));
  expect(sideOf(game).cards.map(({ bid }) => bid)).toEqual(run()?.plant_bids);
  battle.giveUp(isWon || !other ? (other ?? sideOf(game)) : sideOf(game));
  game.untilOpen('UIResultPVP');
  leaveResult(game);
}

function begin(): void {
  const { ActivityController } = game.modules;
  ActivityController.send12204(ARENA);
  game.step(200);
  ActivityController.send12201(ARENA);
  game.step(200);
  while ((run()?.plant_bids.length ?? 5) < 5) {
    const [first = 0, second = 0] = run()?.plants_shows ?? [];
    ActivityController.send12202(first);
    ActivityController.send12202(second);
    game.step(200);
  }
}

test('a run in the arena is won with five different plants, and pays for each win once', () => {
  const { ActivityController, ActivityModel } = game.modules;
  begin();
  expect(game.player.assets.arena_tickets).toBe(0);
  expect(new Set(run()?.plant_bids.map(plantNumber)).size).toBe(5);
  for (let wins = 1; wins <= 9; wins++) {
    fight(true);
    ActivityController.send12201(ARENA);
    game.step(200);
    expect(run()?.show_win).toBe(wins);
  }
  const { gold } = game.player.assets;
  for (let taps = 0; taps < 2; taps++) {
    ActivityController.send12203(1);
    game.step(200);
  }
  expect(game.player.assets.gold).toBe(gold + 100);
  const { diamond } = game.player.assets;
  ActivityController.send12204(ARENA, 2);
  game.step(500);
  expect(ActivityModel.arenaEntry).toMatchObject({ status: 0 });
  expect(game.player.assets.diamond).toBe(diamond + 15);
});

test('three losses end a run; without a ticket there is no other', () => {
  const { ActivityController, ActivityModel } = game.modules;
  begin();
  for (let losses = 1; losses <= 3; losses++) {
    ActivityController.send12204(ARENA, 2);
    game.step(200);
    fight(false);
    expect(ActivityModel.arenaEntry?.status).toBe(2);
  }
  ActivityController.send12204(ARENA, 2);
  game.step(200);
  ActivityController.send12204(ARENA);
  game.step(200);
  expect(ActivityModel.arenaEntry).toMatchObject({ status: 0, show_loss: 3 });
});
