import { isDeepStrictEqual } from 'node:util';
import { beforeAll, expect, test, vi } from 'vitest';
import type { ServerSocket } from '../../engine/testing';
import { adventure, searched } from '../../server/battle/modes';
import { careerOf } from '../../server/battle/rewards';
import { MapType } from '../../src/fight/enums';
import { MatchType } from '../../src/proto/codes';
import { PoolType } from '../../src/util/PoolType';
import {
  act,
  battleOf,
  enterMode,
  fightOn,
  leaveResult,
  plantsOf,
  seatOf,
  sideOf,
  untilIn,
} from './fighting';
import { Game } from './Game';
import { playOn } from './playOn';
import { random } from './random';

let game: Game;

beforeAll(async () => {
  vi.spyOn(Math, 'random').mockImplementation(random(1));
  game = await Game.enter();
  Object.assign(game.player.assets, { score: 500, max_score: 500 });
}, 120_000);

/** All that a player would miss: energy, price, cells and what stands on them. */
function expectSameBooks(): void {
  const { assetsMgr } = game.modules;
  const seen = () => {
    const side = assetsMgr.getCharacterData();
    const plants = plantsOf(game).map((plant) => plant.getData());
    const grid = plants.map((plant) => [plant?.gridId, plant?.getUid(), plant?.lev].join());
    return [side?.sp, side?.callTime, assetsMgr._gridIndices.length, grid.sort()];
  };
  const booked = () => {
    const { energy, calls, freeCells, plants } = sideOf(game);
    const grid = [...plants.values()].map(({ cell, tid, lev }) => [cell, tid, lev].join());
    return [energy, calls, freeCells.length, grid.sort()];
  };
  // A line that has just been lost has to be restored first.
  game.until('what the server has booked', () => isDeepStrictEqual(seen(), booked()));
}

const isAtMain = () => game.views().join().startsWith('UIMain,UIMessage');

function begin(): void {
  game.tap('FightMain/fightNode/startBtn');
  untilIn(game);
  for (let acts = 0; acts < 8; acts++) {
    if (game.modules.assetsMgr.getMapNode()) act(game);
    game.step(600);
  }
}

function giveUp(): void {
  const { loss } = game.player.assets;
  game.modules.assetsMgr.getMapNode()?.doSurrend();
  game.untilOpen('UIResultPVP');
  expect(game.player.assets.loss).toBe(loss + 1);
  leaveResult(game);
}

const { BATTLE_TYPE_AGAINST, BATTLE_TYPE_COORDINATION, BATTLE_TYPE_CHAIN } = MatchType;

test.each([
  ['versus', searched.get(BATTLE_TYPE_AGAINST), 'UIResultPVP'],
  ['co-op', searched.get(BATTLE_TYPE_COORDINATION), 'UIResultPVE'],
  ['an adventure level', adventure(1), 'UIRiskResult'],
  ['a union dungeon', searched.get(BATTLE_TYPE_CHAIN), 'UIResultPVP'],
])(
  '%s is fought to its end, and lost by who does nothing',
  (_, mode, result) => {
    if (!mode) throw new Error('No such mode');
    for (const fights of [true, false]) {
      enterMode(game, { ...mode, lives: fights ? mode.lives : 1 });
      const battle = battleOf(game);
      const side = sideOf(game);
      expect(fightOn(game, fights)).toBe(result);
      expect(battle.isOver).toBe(true);
      if (!fights) expect([side.lives, battle.winners?.includes(side)]).toEqual([0, false]);
      leaveResult(game);
    }
  },
  120_000,
);

const cuts: Readonly<Record<string, (deliver: () => void, line: ServerSocket) => void>> = {
  after(deliver, line) {
    deliver();
    line.close();
  },
  // The server doesn't notice.
  with(_deliver, line) {
    line.onClose = null;
    line.drop();
  },
};

test.each(Object.entries(cuts))(
  'whenever the line is cut %s a message of the battle, the player comes back to all he had',
  (_, cut) => {
    const { network } = game;
    const { carry } = network;
    // The first ones lead into the battle.
    for (const last of [1, 2, 3, 4, 5, 6, 7, 8, 12, 17, 25, 34, 45]) {
      const { connections } = network.sockets;
      const lines = connections.length;
      let count = 0;
      network.carry = (deliver, line) => {
        const isOfBattle = connections.indexOf(line) >= lines;
        if (isOfBattle && ++count === last) cut(deliver, line);
        else deliver();
      };
      begin();
      // The line that was cut, and the one in its place.
      game.until('a new line', () => connections.length >= lines + 2);
      game.until('the battle', () => seatOf(game)?.isHere === true);
      game.step(300);
      expect(count).toBeGreaterThanOrEqual(last);
      expectSameBooks();
      giveUp();
    }
    network.carry = carry;
  },
);

test('a search that is lost with its line is taken up again', () => {
  const { network } = game;
  const { carry } = network;
  for (const last of [1, 2, 3]) {
    let count = 0;
    network.carry = (deliver, line) => {
      if (++count === last) cuts.with?.(deliver, line);
      else deliver();
    };
    begin();
    giveUp();
  }
  network.carry = carry;
});

test('without the normal line the battle goes on', () => {
  begin();
  const battle = battleOf(game);
  const { time } = battle;
  game.network.sockets.connections.at(-2)?.drop();
  game.until('the line', () => !!game.player.connection);
  game.step(2000);
  expect(battle.time).toBeGreaterThan(time + 1500);
  expectSameBooks();
  giveUp();
});

test.each([3000, 8000, 30_000, 90_000])(
  'who looks away for %i ms finds his battle, or its end',
  (ms) => {
    begin();
    const battle = battleOf(game);
    const { loss } = game.player.assets;
    game.hide();
    game.step(ms);
    game.show();
    game.step(1500);
    const isBack = () => (battle.isOver ? isAtMain() : seatOf(game)?.isHere === true);
    playOn(game, 'the battle', isBack, { UIResultPVP: leaveResult });
    expect(battle.isOver).toBe(ms > 60_000);
    if (battle.isOver) {
      expect(game.player.assets.loss).toBe(loss + 1);
      game.step(3000);
    } else {
      game.step(500);
      expectSameBooks();
      giveUp();
    }
  },
);

test('a search that is given up just when somebody is found leads into the battle, or back', () => {
  for (let ms = 4400; ms < 5200; ms += 100) {
    game.network.sockets.latency = 100;
    game.tap('FightMain/fightNode/startBtn');
    game.until('the search', () => seatOf(game) !== undefined);
    game.step(ms);
    if (game.find('FightMatchNode/cancelButton').live) game.tap('FightMatchNode/cancelButton');
    game.step(4000);
    const isIn = seatOf(game) !== undefined;
    expect([!!game.modules.assetsMgr.getMapNode(), game.views().includes('UIMain')]).toEqual([
      isIn,
      !isIn,
    ]);
    if (isIn) giveUp();
  }
  game.network.sockets.latency = 0;
});

test('a lost level can be fought again, whatever is lost with the line', () => {
  const { modules, network } = game;
  const { carry } = network;
  const loseLevel = () => {
    untilIn(game);
    game.modules.assetsMgr.getMapNode()?.doSurrend();
    game.untilOpen('UIRiskResult');
    game.step(3000);
  };
  modules.RiskController.chanlenge(1);
  loseLevel();
  // That the result has been read, the challenge, and the ways to the next battle.
  for (const last of [1, 2, 3, 4, 5, 6]) {
    let count = 0;
    network.carry = (deliver, line) => {
      if (++count === last) cuts.with?.(deliver, line);
      else deliver();
    };
    const tryAgain = () => {
      if (game.find('RiskResult/lossBtn1').live) game.tap('RiskResult/lossBtn1');
    };
    playOn(game, 'the battle', () => seatOf(game)?.isHere === true, { UIRiskResult: tryAgain });
    network.carry = carry;
    loseLevel();
  }
  leaveResult(game);
});

test('the chest of a won battle comes, also when the line is lost with the word that the result is read', () => {
  begin();
  const battle = battleOf(game);
  battle.giveUp(battle.sides.find((side) => side !== sideOf(game)) ?? sideOf(game));
  game.untilOpen('UIResultPVP');
  const { network } = game;
  const { carry } = network;
  network.carry = () => {};
  leaveResult(game);
  expect(careerOf(game.player).owedChest).toBeGreaterThan(0);
  network.carry = carry;
  for (const line of network.sockets.connections) line.drop();
  game.step(5000);
  expect(careerOf(game.player).owedChest).toBe(0);
});

test("the server's end counts for nobody", async () => {
  begin();
  const { loss, score } = game.player.assets;
  await game.restartServer(1000);
  game.step(15_000);
  playOn(game, 'the main view', isAtMain);
  game.step(3000);
  const { assets } = game.player;
  expect([assets.loss, assets.score, game.modules.assetsMgr.getMapNode()]).toEqual([
    loss,
    score,
    null,
  ]);
  begin();
  giveUp();
});

/** By uid. */
function monstersOf({ modules: { assetsMgr } }: Game): Set<number> {
  const sides = [MapType.MAP_SELF, MapType.MAP_TARGET];
  const all = sides.flatMap(
    (side) => assetsMgr.getMapRoleTypeRoles(side, PoolType.TYPE_ROLE_MONSTER) ?? [],
  );
  return new Set(
    all.flatMap((each) => (each?.getIsValid() ? (each.getData()?.getUid() ?? []) : [])),
  );
}

const livesOf = ({ modules: { assetsMgr } }: Game) =>
  [MapType.MAP_SELF, MapType.MAP_TARGET].map((side) => assetsMgr.getCharacterData(side)?.hp);

test('two players far from the server see the same battle, also when the one who leads it leaves', async () => {
  const basil = await game.beside();
  basil.enter('Basil', 'Basil');
  const both = [game, basil];
  const pass = (ms: number) => game.stepBeside([basil], ms);
  for (const device of both) {
    device.network.sockets.latency = 150;
    device.modules.assetsMgr.doBattle();
  }
  for (let waited = 0; !both.every((device) => seatOf(device)?.isHere); waited += 50) {
    expect(waited).toBeLessThan(10_000);
    pass(50);
  }
  const battle = battleOf(game);
  const own = sideOf(game);
  expect(battleOf(basil)).toBe(battle);
  const seat = seatOf(game);
  // No client has such an emoji.
  if (seat) seat.room?.emote(seat, 250);
  /** How long each monster has been seen by one of them only. */
  const alone = new Map<number, number>();
  for (let time = 0; time < 60_000; time += 500) {
    for (const device of both) if (time % 1000 === 0) act(device);
    pass(500);
    const [here, there] = both.map(monstersOf);
    for (const uid of new Set([...(here ?? []), ...(there ?? []), ...alone.keys()])) {
      if (here?.has(uid) === there?.has(uid)) alone.delete(uid);
      else alone.set(uid, (alone.get(uid) ?? 0) + 500);
    }
    // By then the leader has told where all are.
    expect(Math.max(0, ...alone.values())).toBeLessThan(7000);
  }
  pass(400);
  expect(livesOf(game)).toEqual(livesOf(basil).toReversed());
  game.hide();
  for (let waited = 0; !battle.isOver && waited < 70_000; waited += 1000) pass(1000);
  pass(500);
  expect(battle.winners?.includes(own)).toBe(false);
  expect(basil.modules.assetsMgr.isWin).toBe(true);
});
