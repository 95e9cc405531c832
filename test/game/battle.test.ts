import { expect, test } from 'vitest';
import { lobbyOf } from '../../server/battle/requests';
import { Game } from './Game';

/** The battle's books, once the player stands on the map. */
function enterBattle(game: Game) {
  game.tap('FightMain/fightNode/startBtn');
  game.untilOpen('UILoad');
  const seat = lobbyOf(game.server).seatOf(game.player);
  const battle = seat?.room?.battle;
  const [own, other] = battle?.sides ?? [];
  if (!seat || !battle || !own || !other) throw new Error('No battle');
  game.until('the map', () => seat.isIn);
  return { seat, battle, own, other };
}

test('a player looks for an opponent, calls plants that shoot, wins, and finds a chest', async () => {
  const game = await Game.enter();
  const { battle, own, other } = enterBattle(game);
  for (let calls = 0; calls < 4; calls++) {
    game.step(1000);
    game.tap('controls/callButton');
  }
  game.until('a kill', () => own.energy > 100);
  game.step(300);
  expect(game.modules.assetsMgr.getCharacterData()?.sp).toBe(own.energy);
  expect(own.plants.size).toBe(4);
  battle.giveUp(other);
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

test('a battle outlives lost lines and a restart of the client', async () => {
  const game = await Game.enter();
  const { seat, battle, own } = enterBattle(game);
  game.step(1000);
  game.tap('controls/callButton');
  const seen = (client: Game) => {
    const side = client.modules.assetsMgr.getCharacterData();
    return [side?.sp, side?.callTime];
  };
  for (const lost of [1, 2]) {
    for (const line of game.network.sockets.connections.slice(-lost)) line.drop();
    expect(seat.isHere).toBe(false);
    game.until('the line', () => seat.isHere);
    game.step(200);
    expect(seen(game)).toEqual([own.energy, 1]);
  }

  const again = await game.restart();
  again.login();
  again.chooseServer();
  again.until('the battle', () => seat.isHere);
  const { time } = battle;
  again.step(3000);
  expect(battle.time).toBeGreaterThan(time + 2000);
  expect(again.views()).not.toContain('UIMain');
  expect(seen(again)).toEqual([own.energy, 1]);
});
