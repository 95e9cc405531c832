import { expect, test } from 'vitest';
import { deckOf, findPlant } from '../../server/garden';
import { keepers } from '../../server/kept';
import { battleOf, canCall, pairOf, sideOf, untilIn } from './fighting';
import { Game } from './Game';
import { type Acts, usual } from './playOn';
import { withhold } from './withhold';

const untilSaid = (game: Game, words: string) => {
  game.until(`'${words}'`, () => game.modules.gameConsole.reads(words));
  // It grows in.
  game.step(300);
};

const acts: Acts = {
  ...usual,
  UIGuideDramaView(game) {
    const tick = game.find('GuideDramaView').find('confim');
    if (tick) game.modules.tapNode(tick);
  },
  UIGuideMain(game) {
    const cells = game.find('GuideMainView/list').find('content')?.children ?? [];
    const open = cells.find((cell) => cell.find('effectNode')?.live);
    if (open) game.modules.tapNode(open);
  },
  UIGuideGain: (game) => game.tap('GuideGainView'),
  UIResultPVP: (game) => game.tap('PVPResult/btns/okBtn'),
};

/** Calls a plant, or merges two. */
function fight(game: Game): void {
  const pair = pairOf(game);
  if (pair && !canCall(game)) game.modules.drag(...pair, 3);
  else game.tap('controls/callButton');
}

/** Does what lies at hand, wherever the player is, until it is so. */
function learn(game: Game, what: string, isDone: () => boolean): void {
  for (let tries = 0; !isDone(); tries++) {
    if (tries > 600) throw new Error(`The player never came to ${what}; open: ${game.views()}`);
    const { assetsMgr } = game.modules;
    const top = game
      .views()
      .findLast((view) => !/Message|AnnounceMent|GuideMask|GuideNight|Compose/.test(view));
    const act = acts[top ?? ''];
    if (act) act(game);
    else if (!top && assetsMgr.getMapNode() && !assetsMgr.isEnd) fight(game);
    game.step(700);
  }
}

/** So many acts. */
function afterActs(acts: number): () => boolean {
  let done = 0;
  return () => done++ >= acts;
}

const isAtMain = (game: Game) => () => game.views().includes('UIMain');
const GIFT = 2;
/** Cards of the plant that the tutorial gives. Newcomers have the plant, and no cards of it. */
const gifts = (game: Game) => findPlant(game.player, 10301)?.num;

/** From the first frame to the sign with the name that the game proposes. */
function tellName(game: Game): void {
  game.login();
  game.chooseServer();
  game.until('the sign', () => !!game.find('Canvas').find('confim'));
  game.step(500);
  game.tap('GuideDramaView/confim');
}

function tapChild(game: Game, path: string, index: number): void {
  const child = game.find(path).child(index);
  if (!child) throw new Error(`'${path}' has no child ${index}`);
  game.modules.tapNode(child);
  game.step(100);
}

test('a new player is led from the first frame to the first opponent, each thing in its time', async () => {
  const game = await Game.startUntaught();
  tellName(game);
  untilSaid(game, '点这里');
  expect(game.player.name).not.toBe('');
  game.tap('controls/callButton');
  untilSaid(game, '再来一株');
  game.tap('controls/callButton');
  untilSaid(game, '把它拖到');
  const pair = pairOf(game);
  if (pair) game.modules.drag(...pair, 3);
  game.untilOpen('UIGuideCompose');
  learn(game, 'the second battle', () => game.modules.assetsMgr.dungType === 5);
  untilSaid(game, '怪物沿着');
  learn(game, 'the main view', isAtMain(game));
  expect(gifts(game)).toBe(GIFT);
  expect(game.find('Canvas').find('GuideSkipBtn')).toBeNull();
  game.passGreeting();

  untilSaid(game, '礼物宝箱');
  tapChild(game, 'boxLayout', 0);
  game.untilOpen('UIBoxGain');
  game.step(1000);
  game.tap('BoxGain/box');
  game.until('all that was in it', () => game.find('BoxGain/okNode').live);
  game.step(300);
  game.tap('BoxGain/okNode');
  untilSaid(game, '去看看');
  tapChild(game, 'bottomMenus', 1);
  untilSaid(game, '雏菊');
  tapChild(game, 'PlantMain/battleDeck/items', 0);
  untilSaid(game, '点一下，');
  game.tap('PlantTip/upgradeBtn');
  game.step(2000);
  expect(deckOf(game.player).map(({ bid }) => bid)).toContain(10102);
  game.tap('PlantUpgrade');
  untilSaid(game, '准备好了');
  game.tap('fightNode/startBtn');
  untilIn(game);
  game.step(2000);
  expect(game.views()).not.toContain('UIGuideMask');
});

test('who closes the game at any step of the tutorial gets on, and has its gift once', async () => {
  let game = await Game.startUntaught();
  for (const seconds of [4, 7, 10, 14, 20, 30, 60, 20, 60, 90]) {
    const end = game.server.time.now() + seconds * 1000;
    learn(game, 'the next restart', () => game.server.time.now() >= end || isAtMain(game)());
    game = await game.restart();
  }
  learn(game, 'the main view', isAtMain(game));
  expect(gifts(game)).toBe(GIFT);
});

test('a line that breaks again and again keeps nobody from the main view', async () => {
  const game = await Game.startUntaught();
  let last = 0;
  learn(game, 'the main view', () => {
    const now = game.server.time.now();
    if (now - last > 11_000) {
      last = now;
      for (const line of game.network.sockets.connections) line.drop();
    }
    return isAtMain(game)();
  });
  expect(gifts(game)).toBe(GIFT);
});

test('who skips the tutorial in its battle is at the main view, now and later', async () => {
  const game = await Game.startUntaught();
  learn(game, 'the first battle', () => !!game.modules.assetsMgr.getMapNode());
  game.until('the button', () => !!game.find('Canvas').child('GuideSkipBtn'));
  game.tap('GuideSkipBtn/button');
  game.untilOpen('UINotify');
  game.tap('Notify/confirmBtn');
  game.untilOpen('UIMain');
  game.passGreeting();
  game.step(5000);
  const later = await game.restart();
  later.enter();
  expect([gifts(later), later.views()]).toEqual([
    GIFT,
    expect.not.arrayContaining(['UIGuideMask']),
  ]);
});

test('a lost battle, or one that the server has forgotten, is fought anew', async () => {
  const game = await Game.startUntaught();
  const { assetsMgr } = game.modules;
  const isIn = (type: number) => () => !!assetsMgr.getMapNode() && assetsMgr.dungType === type;
  learn(game, 'the first battle', isIn(4));
  game.step(3000);
  await game.restartServer();
  untilSaid(game, '差一点点');
  learn(game, 'the first battle again', isIn(4));
  learn(game, 'the second battle', isIn(5));
  // At once, before the first hint.
  untilIn(game);
  battleOf(game).giveUp(sideOf(game));
  untilSaid(game, '差一点点');
  learn(game, 'the main view', isAtMain(game));
  expect(gifts(game)).toBe(GIFT);
});

test('another player in the same run has a tutorial of his own', async () => {
  const game = await Game.startUntaught();
  learn(game, 'the first battle', () => !!game.modules.assetsMgr.getMapNode());
  game.step(2000);
  game.modules.assetsMgr.showDisconnectTips();
  game.untilOpen('UITopNotify');
  game.tap('Notify/confirmBtn');
  game.login('Violet');
  game.chooseServer();
  game.untilOpen('UIGuideDramaView');
  learn(game, 'the first battle', () => !!game.modules.assetsMgr.getMapNode());
  untilSaid(game, '点这里');
  expect(game.player.account).toBe('Violet');
});

test('a name that is taken is asked for again', async () => {
  const game = await Game.startUntaught();
  game.server.accounts.rename(game.server.accounts.create('Basil'), 'Basil');
  game.login();
  game.chooseServer();
  game.until('the sign', () => !!game.find('Canvas').find('confim'));
  game.step(500);
  for (const name of ['Basil', '']) {
    game.type('GuideDramaView/editBox', name);
    game.tap('GuideDramaView/confim');
    game.step(1000);
    expect(game.views()).toContain('UIGuideDramaView');
  }
  game.type('GuideDramaView/editBox', 'Rosemary');
  game.tap('GuideDramaView/confim');
  game.untilOpen('UIGuideTalk');
  expect(game.player.name).toBe('Rosemary');
});

test('files that come late hold the tutorial up, and no longer than that', async () => {
  const game = await Game.startUntaught();
  for (const moment of ['UIGuideDramaView', 'UIGuideTalk', 'UIGuideMask', 'UIGuideTip']) {
    const release = withhold(game, 'ui/prefabs/guide/');
    learn(game, moment, afterActs(12));
    release();
    learn(game, moment, () => game.views().includes(moment) || isAtMain(game)());
  }
  learn(game, 'the main view', isAtMain(game));
});

test('who was here before there was a tutorial is not taught', async () => {
  const game = await Game.startUntaught();
  const player = game.server.accounts.create('Rose');
  game.server.accounts.rename(player, 'Rosemary');
  const steps = keepers.get('tutorial')?.(player as never) as Set<number>;
  steps.add(1);
  game.enter();
  expect(game.views()).toEqual(expect.not.arrayContaining(['UIGuideMask', 'UIGuideMain']));
  expect(gifts(game)).toBe(0);
});
