/*
 * Plays whole battles through the client's own buttons and compares what it shows with the state
 * that the server holds in the same process. `enterBattle` gives the tests the server's battle and
 * both its sides, so they can read the truth from them and also steer play, for instance by adding
 * energy or making a side give up. After such a change the client needs some steps before it can
 * show it. The later tests disturb the course of a battle with dropped connections, restarts, slow
 * or withheld files, a change of account and a second player.
 */
import { expect, test } from 'vitest';
import type { Node, Sprite } from '../../engine';
import type { Card } from '../../server/battle/cards';
import { adventure } from '../../server/battle/modes';
import type { Side } from '../../server/battle/Side';
import { UnitType } from '../../src/dataEnum/scriptArguments';
import { MapType } from '../../src/fight/enums';
import { PoolType } from '../../src/util/PoolType';
import {
  answerResult,
  battleOf,
  enterMode,
  leaveResult,
  plantsOf,
  seatOf,
  sideOf,
  untilIn,
} from './fighting';
import { Game } from './Game';
import { slowDown, withhold } from './withhold';

/** Goes from the main view onto the map, and returns the server's state of the battle. */
function enterBattle(game: Game) {
  game.tap('FightMain/fightNode/startBtn');
  untilIn(game);
  const battle = battleOf(game);
  const own = sideOf(game);
  // The cast tells the compiler that there are two sides; a battle with a single one would yield
  // undefined here.
  return { battle, own, other: battle.sides.find((side) => side !== own) as Side };
}

test('a player searches for an opponent, calls plants that shoot, wins, and finds a chest', async () => {
  const game = await Game.enter();
  const { battle, own, other } = enterBattle(game);
  for (let calls = 0; calls < 4; calls++) {
    game.step(1000);
    game.tap('controls/callButton');
  }
  // Energy above 100 on the server's side is taken as the sign of a kill. The 300 ms that follow
  // let the client catch up before its `sp` is compared.
  game.until('a kill', () => own.energy > 100);
  game.step(300);
  expect(game.modules.assetsMgr.getCharacterData()?.sp).toBe(own.energy);
  expect(own.plants.size).toBe(4);

  // Any touch closes the picker, even one on a button.
  game.tap('emojiTalk/emojiButton');
  game.step(500);
  expect(game.find('emojiTalk/emojiPanel').live).toBe(true);
  // This tap only closes the picker. The same button calls a plant again once the picker is gone.
  game.tap('controls/callButton');
  game.step(500);
  expect(game.find('emojiTalk/emojiPanel').live).toBe(false);

  game.tap('emojiTalk/emojiButton');
  game.step(500);
  game.modules.tapNode(game.find('emojiTalk/emojiPanel').children[3] as Node);
  game.step(500);
  const companion = game.find('selectReflectSprite').getComponent<Sprite>('Sprite');
  // The `&&` passes on the frame, so this demands both a live node and a picture that has been
  // loaded.
  expect(companion?.node.live && companion.frame).toBeTruthy();
  expect(game.modules.resources.cached('audios/sound/emojiLove', 'audio')).toBeTruthy();

  // Holding a plant shows what it does, and it can still be merged.
  const { finger } = game.modules;
  // Two plants of the same card and level are sown directly on the server, so that a pair to merge
  // exists whatever the calls brought.
  for (const cell of own.freeCells.slice(0, 2)) own.sow(cell, own.cards[0] as Card, 3);
  game.step(300);
  const [held, twin] = plantsOf(game).filter((plant) => plant.getLev() === 3);
  finger.down(held?.node as Node);
  // The finger stays down all the while: 600 ms of holding open the tip, moving away closes it,
  // and letting go over the twin merges the two. Two plants of level 3 become one of level 4.
  game.step(600);
  expect(game.views()).toContain('UIPlantTip');
  const note = game.words(game.find('PlantNote'));
  expect(note.length).toBeGreaterThan(10);
  expect(note).toContain(String(held?.getData()?.attr?.atk));
  finger.move(twin?.node as Node);
  game.step(200);
  expect(game.views()).not.toContain('UIPlantTip');
  finger.up(twin?.node as Node);
  game.step(300);
  expect([...own.plants.values()].map(({ lev }) => lev)).toContain(4);
  // Counted after the merge, which has taken one plant away, so that the next call has to add
  // exactly one.
  const plants = own.plants.size;

  // The next boss is shown once this one has arrived, without interrupting play.
  own.gain(500);
  game.step(35_000);
  game.until('the strip of bosses', () => game.views().includes('UIRandomBoss'));
  expect(game.find('MapPVP/tipBgNode').scaleY).toBe(0);
  expect([...own.path.monsters.values()].some(({ kind }) => kind.type === UnitType.BOSS)).toBe(
    true,
  );
  // With the strip of bosses open, the waves still run and a call still works, which the tap below
  // proves.
  expect(battle.waves.isHeld).toBe(false);
  game.tap('controls/callButton');
  game.step(300);
  expect(own.plants.size).toBe(plants + 1);
  battle.giveUp(other);
  game.untilOpen('UIResultPVP');
  expect(game.player.assets.score).toBe(80);
  leaveResult(game);
  game.step(3000);
  // The text means "5 minutes" and is looked for on the main view after the win.
  expect(game.words(game.find('FightMain'))).toContain('5分钟');
});

test('both names meet at the start of a battle, and its end shows who got into the house', async () => {
  const game = await Game.enter();
  const { own, other } = enterBattle(game);
  game.step(1500);
  const meeting = game.find('MapPVP/meeting');
  expect(game.words(meeting)).toEqual([own.player.name, other.player.name]);
  game.step(2000);
  expect(game.words(meeting)).toEqual([]);

  // One life is left on the server and, set separately, in the client's own figures, so the next
  // monster to get through ends the battle.
  own.lives = 1;
  const character = game.modules.assetsMgr.getCharacterData();
  if (character) character.hp = 1;
  const sight = game.find('MapPVP/lastSight');
  // Looks every 50 ms, since the scene is to be examined as soon as its mask appears. After 90
  // seconds without it the expectation fails instead of looping on.
  for (let ms = 0; sight.find('mask')?.active === false; ms += 50) {
    expect(ms).toBeLessThan(90_000);
    game.step(50);
  }
  expect(sight.find('guest')?.opacity).toBe(255);
  // The mask has to lie exactly on the last point of the player's path.
  expect(game.find('selfPanel/pathNodes').children.at(-1)?.toWorld()).toEqual(
    sight.find('mask')?.toWorld(),
  );
  game.untilOpen('UIResultPVP');
  leaveResult(game);
});

test('a battle survives lost connections and a restart of the client', async () => {
  const game = await Game.enter();
  const { battle, own } = enterBattle(game);
  const isHere = () => seatOf(game)?.isHere === true;
  game.step(1000);
  game.tap('controls/callButton');
  const seen = (client: Game) => {
    const side = client.modules.assetsMgr.getCharacterData();
    // Energy and number of calls as the client knows them, to be compared with the server's energy
    // and the single call made above.
    return [side?.sp, side?.callTime];
  };
  // The first round drops only the newest connection, the second the newest two.
  for (const lost of [1, 2]) {
    for (const line of game.network.sockets.connections.slice(-lost)) line.drop();
    expect(isHere()).toBe(false);
    untilIn(game);
    game.step(200);
    expect(seen(game)).toEqual([own.energy, 1]);
  }

  const again = await game.restart();
  // Has to come before the login: the slowed battle files stretch the loading, during which the
  // main view could wrongly show up.
  slowDown(again, 'fight/', 1500);
  again.login();
  again.chooseServer();
  // The expectation runs at each check of the condition, so even a main view that closes again
  // before the battle is there can fail the test.
  again.until('the battle', () => {
    expect(again.views()).not.toContain('UIMain');
    return !!again.modules.assetsMgr.getMapNode();
  });
  untilIn(again);
  // The server's clock has to advance by more than 2000 ms in the next 3000, which shows that the
  // battle goes on after the return.
  const { time } = battle;
  again.step(3000);
  expect(battle.time).toBeGreaterThan(time + 2000);
  expect(again.views()).not.toContain('UIMain');
  expect(seen(again)).toEqual([own.energy, 1]);
});

test('after a restart during a battle, the main screen is complete when it appears', async () => {
  const former = await Game.enter();
  const { battle, own } = enterBattle(former);
  const game = await former.restart();
  game.login();
  game.chooseServer();
  untilIn(game);
  slowDown(game, 'ui/prefabs/fightMain/', 500);
  battle.giveUp(own);
  game.untilOpen('UIResultPVP');
  // The condition also acts: it answers the result whenever that is open, since the main screen
  // comes only afterwards. No step separates its success from the search for the parts below, so
  // they must be there at once.
  game.until('the main screen', () => {
    const views = game.views();
    if (views.includes('UIResultPVP')) answerResult(game);
    return views.includes('UIMain') && !views.includes('UILoad');
  });
  for (const part of ['ModeLock', 'IntegraldNode']) {
    expect(game.find('FightMain').find(part), part).toBeTruthy();
  }
});

test('a battle that ends during a long absence shows its result, and leads home', async () => {
  const game = await Game.enter();
  const { battle, own } = enterBattle(game);
  game.hide();
  // The side gives up while the client is hidden, so the client learns of the end only in its
  // absence or after it.
  battle.giveUp(own);
  game.step(30_000);
  game.show();
  game.untilOpen('UIResultPVP');
  expect(game.views()).not.toContain('UITopNotify');
  leaveResult(game);
});

test('a battle that ends before its map is ready shows its result, and leads home', async () => {
  const game = await Game.enter();
  const { assetsMgr, underWay } = game.modules;
  // An entry of its own among the pending loads keeps the map from becoming ready. The battle then
  // has a `dungId` but no map node, and it ends in just that state.
  underWay.add('a slow picture');
  game.tap('FightMain/fightNode/startBtn');
  game.until('the battle', () => assetsMgr.dungId > 0);
  expect(assetsMgr.getMapNode()).toBeNull();
  const battle = battleOf(game);
  battle.giveUp(battle.sides[1] as Side);
  game.step(8000);
  // No time passes between this and the next check, so the result must have opened while the
  // picture was still pending.
  underWay.delete('a slow picture');
  expect(game.views()).toContain('UIResultPVP');
  expect(game.find('winFlagNode/itemNode').childCount).toBe(5);
  leaveResult(game);
  expect(game.views()).not.toContain('UIResultPVP');
});

test('a battle whose files fail is entered when they arrive, or else after a restart', async () => {
  const game = await Game.enter();
  // Each call gives back a function that lets the files of its folder through: `release` for the
  // prefabs, `draw` for the maps. They are used one after the other, so the battle is first
  // entered without its ground.
  const [release, draw] = ['fight/prefabs/', 'fight/maps/'].map((folder) => withhold(game, folder));
  game.tap('FightMain/fightNode/startBtn');
  // The text means "network unstable". The search view has to stay open with it, since the battle
  // can still be entered once the prefabs arrive.
  game.until('a word', () => game.modules.gameConsole.reads('网络不稳定'));
  expect(game.views()).toContain('UIFightMatchView');
  release?.();
  untilIn(game);
  const ground = game.find('selfPanel/bgSprite').getComponent<Sprite>('Sprite');
  expect(ground?.frame).toBeNull();
  draw?.();
  game.step(5000);
  expect(ground?.frame).toBeTruthy();

  const other = await Game.enter();
  const giveBack = withhold(other, 'fight/prefabs/risk/');
  enterMode(other, adventure(1));
  expect(other.find('riskNode/panel').childCount).toBeGreaterThan(0);
  other.modules.assetsMgr.getMapNode()?.doSurrend();
  other.untilOpen('UIRiskResult');
  leaveResult(other);
  giveBack();
  // Nothing is given back this time, so the waiting has to end in a notice.
  withhold(other, 'fight/prefabs/');
  other.tap('FightMain/fightNode/startBtn');
  other.untilOpen('UITopNotify');
});

test('another account fights in the same session, unaffected by the first', async () => {
  const game = await Game.enter();
  const { own } = enterBattle(game);
  for (let calls = 0; calls < 3; calls++) {
    game.step(500);
    game.tap('controls/callButton');
  }
  expect(own.plants.size).toBe(3);
  // Confirming this notice leads back to the login without a new client, so anything left over
  // from the first account's three plants would show up below.
  game.modules.assetsMgr.showDisconnectTips();
  game.untilOpen('UITopNotify');
  game.tap('Notify/confirmBtn');
  game.enter('Basil', 'Basil');
  const { own: next } = enterBattle(game);
  game.step(1000);
  expect(game.text('selfNameLabel')).toBe('Basil');
  expect(plantsOf(game)).toEqual([]);
  game.tap('controls/callButton');
  game.step(300);
  expect([plantsOf(game).length, next.plants.size]).toEqual([1, 1]);
});

test('two players meet, and both see the same battle', async () => {
  const rose = await Game.enter();
  const basil = await rose.beside();
  basil.enter('Basil', 'Basil');
  const both = [rose, basil];
  for (const game of both) game.tap('FightMain/fightNode/startBtn');
  const pass = (ms: number) => {
    // Both clients advance in turns of 50 ms, so neither gets far ahead of the other. For 4000 ms
    // that makes 80 turns each.
    for (let left = ms; left > 0; left -= 50) for (const game of both) game.step(50);
  };
  pass(4000);
  for (const game of both) game.tap('controls/callButton');
  pass(8000);
  const { sides } = battleOf(rose);
  expect(sides.map(({ plants }) => plants.size)).toEqual([1, 1]);
  const known = () => sides.map(({ path }) => path.monsters.size);
  const seen = ({ modules }: Game) =>
    [MapType.MAP_SELF, MapType.MAP_TARGET].map(
      (side) => modules.assetsMgr._mapRoles[side]?.[PoolType.TYPE_ROLE_MONSTER]?.length,
    );
  // Each client lists its own side first, so the second one's list is reversed to match the
  // server's order. With 3 and 5 monsters, one sees [3,5] and the other [5,3], which becomes
  // [3,5].
  const views = () => JSON.stringify([seen(rose), seen(basil).toReversed()]);
  const books = () => JSON.stringify([known(), known()]);
  // The latest change is still on its way to one of them.
  for (let tries = 0; tries < 20 && views() !== books(); tries++) pass(50);
  expect(views()).toBe(books());
  // At least two monsters on each path, since two empty lists would agree without proving
  // anything.
  expect(Math.min(...known())).toBeGreaterThan(1);
});
