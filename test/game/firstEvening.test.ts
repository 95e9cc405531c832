/*
 * Plays a new player's first two wins through the buttons, then collects the rewards and checks
 * them in the client's models. The wins have to come first, since the chest, the task and the step
 * of the road all depend on them.
 */
import { expect, test } from 'vitest';
import { ChestState } from '../../src/dataEnum/ChestEnum';
import { battleOf, leaveResult, sideOf, untilIn } from './fighting';
import { Game } from './Game';

/** A battle that ends sooner counts for no task. */
const BATTLE_MS = 31_000;
const CLAIMED = 2;

/**
 * Lets the battle last long enough to count for tasks before the opponent gives up, and returns to
 * the main view, so that it can be called again at once.
 */
function win(game: Game): void {
  game.tap('FightMain/fightNode/startBtn');
  untilIn(game);
  game.step(BATTLE_MS);
  const other = battleOf(game).sides.find((side) => side !== sideOf(game));
  if (other) battleOf(game).giveUp(other);
  game.untilOpen('UIResultPVP');
  leaveResult(game);
}

test('two wins earn a new player a chest, their first task and a step of the road', async () => {
  const game = await Game.enter();
  const { FightBoxModel, IntegralModel, RoleModel, TaskModel } = game.modules;
  const chests = () => FightBoxModel.boxData.filter((box) => box.chest_state > ChestState.EMPTY);
  expect(chests()).toHaveLength(3);
  win(game);
  win(game);
  expect(chests()).toHaveLength(4);
  // Read after the wins, so that the difference of 100 comes from the task alone.
  const { gold } = RoleModel.asset;
  game.tap('TaskMainEntry/btnNode');
  game.step(1000);
  expect(RoleModel.asset.gold).toBe(gold + 100);
  expect(TaskModel.getCurMainTask()?.task_id).toBe(2);

  game.tap('IntegraldNode/trophy');
  game.untilOpen('UIIntegral');
  game.step(1000);
  game.tapText('领取');
  game.step(1000);
  const claimed = IntegralModel.getAwardArr().filter(({ gain }) => gain[0]?.status === CLAIMED);
  expect(claimed).toHaveLength(1);
});
