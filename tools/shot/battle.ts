import { adventure } from '../../server/battle/modes';
import { enterMode } from '../../test/game/fighting';
import { engage, game } from '../page/play';
import { fight } from './hands';

const buttons: Readonly<Record<string, string>> = {
  versus: 'FightMain/fightNode/startBtn',
  coop: 'FightMain/teamNode/startBtn',
};

/** Looks for a battle, which somebody then fights while time passes. He merges once so many plants stand. */
export function begin(battle: string, mergeFrom: number): void {
  const button = buttons[battle];
  if (button) game.tap(button);
  else enterMode(game, adventure(Number(battle)));
  engage(fight(game, mergeFrom));
}
