import { adventure, type Mode, searched } from '../../server/battle/modes';
import { MatchType } from '../../src/proto/codes';
import { enterMode } from '../../test/game/fighting';
import { engage, game } from '../page/play';
import { fight } from './hands';

/** Searches for a battle, which is then played. Plants are merged once there are this many. */
export function begin(battle: string, mergeFrom: number): void {
  if (battle === 'versus') game.tap('FightMain/fightNode/startBtn');
  else enterMode(game, modeOf(battle));
  engage(fight(game, mergeFrom));
}

/** The mode's button may still be locked. */
const modeOf = (battle: string): Mode =>
  (battle === 'coop' && searched.get(MatchType.BATTLE_TYPE_COORDINATION)) ||
  adventure(Number(battle));
