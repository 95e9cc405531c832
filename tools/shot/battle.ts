import { adventure, type Mode, searched } from '../../server/battle/modes';
import { MatchType } from '../../src/proto/codes';
import { enterMode } from '../../test/game/fighting';
import { engage, game } from '../page/play';
import { fight } from './hands';

/** Looks for a battle, which somebody then fights while time passes. He merges once so many plants stand. */
export function begin(battle: string, mergeFrom: number): void {
  if (battle === 'versus') game.tap('FightMain/fightNode/startBtn');
  else enterMode(game, modeOf(battle));
  engage(fight(game, mergeFrom));
}

/** Its button may be locked still. */
const modeOf = (battle: string): Mode =>
  (battle === 'coop' && searched.get(MatchType.BATTLE_TYPE_COORDINATION)) ||
  adventure(Number(battle));
