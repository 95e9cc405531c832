import { expect, test } from 'vitest';
import { lobbyOf } from '../../server/battle/requests';
import { Game } from './Game';

test('a player looks for an opponent, calls plants that shoot, wins, and finds a chest', async () => {
  const game = await Game.enter();
  game.tap('FightMain/fightNode/startBtn');
  game.untilOpen('UILoad');
  const seat = lobbyOf(game.server).seatOf(game.player);
  const [own, other] = seat?.room?.battle.sides ?? [];
  if (!own || !other) throw new Error('No battle');
  game.until('the map', () => seat?.isIn === true);
  for (let calls = 0; calls < 4; calls++) {
    game.step(1000);
    game.tap('controls/callButton');
  }
  game.until('a kill', () => own.energy > 100);
  game.step(300);
  expect(game.modules.assetsMgr.getCharacterData()?.sp).toBe(own.energy);
  expect(own.plants.size).toBe(4);
  seat?.room?.battle.giveUp(other);
  game.untilOpen('UIResultPVP');
  expect(game.player.assets.score).toBe(80);
  for (let pages = 0; pages < 2; pages++) {
    game.step(3000);
    game.tap('PVPResult/btns/okBtn');
  }
  game.untilOpen('UIMain');
  game.step(3000);
  expect(game.words(game.find('FightMain'))).toContain('30分钟');
});
