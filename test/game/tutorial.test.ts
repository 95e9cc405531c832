/*
 * Plays the tutorial with untaught players, from the story to the first opponent, and disturbs it
 * on the way. Each test starts a game of its own, lets learn follow the hints until a condition
 * holds, and then taps, drags or wins by itself where the exact moment matters. Waiting happens in
 * game time, through step, until and their relatives. Some tests reach past the client: they
 * change energy and plants, remove monsters, take names, hold back files or replace network.carry.
 * Battles of type 4 are the tutorial's first, those of type 5 its second.
 */
import { expect, test } from 'vitest';
import { event } from '../../engine';
import { deckOf } from '../../server/garden';
import { keepers } from '../../server/kept';
import { battleOf, pairOf, plantsOf, sideOf, untilIn, win } from './fighting';
import { Game } from './Game';
import {
  backToLauncher,
  GIFT,
  gifts,
  isAtMain,
  isInBattle,
  learn,
  stepsOf,
  tellName,
  untilSaid,
} from './pupil';
import { slowDown, withhold } from './withhold';

/** How many actions. */
function afterActs(acts: number): () => boolean {
  // The counter belongs to one condition and counts its checks, so each learn needs a new one.
  // With 4 acts the checks see 0, 1, 2 and 3 and say no, and the fifth sees 4 and ends the wait.
  let done = 0;
  return () => done++ >= acts;
}

/**
 * For children that are addressed by their position. A missing one is an error that names the path
 * and index.
 */
function tapChild(game: Game, path: string, index: number): void {
  const child = game.find(path).child(index);
  if (!child) throw new Error(`'${path}' has no child ${index}`);
  game.modules.tapNode(child);
  game.step(100);
}

test('a new player is led from the first frame to the first opponent, one thing at a time', async () => {
  const game = await Game.startUntaught();
  tellName(game);
  learn(game, 'the first battle', isInBattle(game, 4));
  untilSaid(game, '点这里');
  expect(game.player.name).not.toBe('');
  game.tap('controls/callButton');
  untilSaid(game, '再来一株');
  game.tap('controls/callButton');
  untilSaid(game, '把它拖到');
  const pair = pairOf(game);
  if (pair) game.modules.drag(...pair, 3);
  game.untilOpen('UIGuideCompose');
  untilSaid(game, '先种满');
  const isPointing = () => game.views().includes('UIGuideMask');
  // The hand goes away, comes back and goes away again. Without the wait in between, the second
  // learn would end at once, as no hand is there yet.
  learn(game, 'some more plants', () => !isPointing());
  // From then on, only players without an idea of their own are shown what they could do.
  game.until('the hand', isPointing);
  learn(game, 'an idea', () => !isPointing());
  // Counts the checks at which a hand is visible, not separate hints, so only zero is a meaningful
  // expectation: a player who has just acted alone is left alone until the next battle.
  let hands = 0;
  learn(game, 'the second battle', () => {
    if (isPointing()) hands++;
    return game.modules.assetsMgr.dungType === 5;
  });
  expect(hands).toBe(0);
  untilSaid(game, '怪物沿着');
  const side = sideOf(game);
  // Counts plants instead of taps, since a tap need not lead to a plant. The energy is only topped
  // up to 100: a side with 30 gains 70, and one with 130 gains 0 instead of losing 30.
  while (plantsOf(game).length < 4) {
    side.gain(Math.max(100 - side.energy, 0));
    game.step(100);
    game.tap('controls/callButton');
    game.step(600);
  }
  // Whoever merges early may have no plant of the first card left.
  const [first, second] = side.cards;
  // Turns all plants of the first card into plants of the second, which makes the situation of an
  // early merge certain instead of leaving it to chance.
  for (const plant of side.plants.values()) {
    if (plant.card === first && second) side.change(plant, second);
  }
  // The last plant has left too little energy for a card, so the explanation comes later.
  game.until('the card', () => game.modules.gameConsole.reads('点一下'));
  expect(side.energy).toBeGreaterThanOrEqual(100);
  game.step(300);
  game.tap('GuideMaskView/ring');
  game.step(300);
  // The raised card is recognized by its level alone, so a card that began the battle above level
  // 2 would be mistaken for it. If none was raised, this is undefined and the next expectation
  // fails. Together they demand that the hand pointed at a card with plants on the field.
  const raised = side.cards.find(({ lev }) => lev > 2);
  expect([...side.plants.values()].map(({ card }) => card)).toContain(raised);
  expect(game.modules.gameConsole.reads('点一下')).toBe(false);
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
  // The upgrade needs its time before the server's deck holds the new plant.
  game.step(2000);
  expect(deckOf(game.player).map(({ bid }) => bid)).toContain(10102);
  game.tap('PlantUpgrade');
  untilSaid(game, '准备好了');
  game.tap('fightNode/startBtn');
  untilIn(game);
  game.step(2000);
  // The tutorial ends with this search: two seconds into the battle no hand may appear any more.
  expect(game.views()).not.toContain('UIGuideMask');
});

test.each([30, 60])(
  'players who watch the hand for %i seconds before they copy it learn everything and never lose',
  async (patience) => {
    const game = await Game.startUntaught();
    const ends: boolean[] = [];
    // Listens before the lessons begin, so that neither battle's end is missed.
    game.modules.EventMgr.on(event<[isWon: boolean]>('dung_complete'), (isWon) => ends.push(isWon));
    learn(game, 'the main view', isAtMain(game), { patience });
    // The exact list also rules out a defeat that was made good later, which would show up as
    // false, true, true.
    expect(ends).toEqual([true, true]);
    // The merge, and the boss.
    expect([...stepsOf(game)]).toEqual(expect.arrayContaining([203, 304]));
  },
);

test('players who merge late still read what follows, even if no monster is left', async () => {
  const game = await Game.startUntaught();
  learn(game, 'the first battle', isInBattle(game, 4));
  for (const words of ['点这里', '再来一株']) {
    untilSaid(game, words);
    game.tap('controls/callButton');
  }
  untilSaid(game, '把它拖到');
  // A minute without the merge brings monsters along the path. They are then taken away directly,
  // so the next text can't depend on one being there.
  game.step(60_000);
  const pair = pairOf(game);
  if (pair) game.modules.drag(...pair, 3);
  const { path } = sideOf(game);
  for (const monster of path.monsters.values()) path.remove(monster);
  untilSaid(game, '先种满');
});

test('a lesson goes on after a phone call of some minutes', async () => {
  const game = await Game.startUntaught();
  learn(game, 'the first battle', isInBattle(game, 4));
  untilSaid(game, '点这里');
  game.tap('controls/callButton');
  untilSaid(game, '再来一株');
  // The app goes to the background first, and the line breaks while it is there, as in a real
  // call. After five minutes the same text has to return, because the second plant was still not
  // called.
  game.hide();
  for (const line of game.network.sockets.connections) line.drop();
  game.step(300_000);
  game.show();
  untilIn(game);
  untilSaid(game, '再来一株');
});

test('the boss waits for the first merge, and is announced while it is there', async () => {
  const game = await Game.startUntaught();
  learn(game, 'the second battle', isInBattle(game, 5));
  untilSaid(game, '怪物沿着');
  // The second battle gets just the two plants that a merge needs.
  for (let calls = 2; calls > 0; calls--) {
    game.tap('controls/callButton');
    game.step(600);
  }
  const isAnnounced = () => game.modules.gameConsole.reads('BOSS来袭');
  // A whole minute passes without the merge, so a boss that came by time alone would be announced
  // here.
  game.step(60_000);
  expect(isAnnounced()).toBe(false);
  const pair = pairOf(game);
  if (pair) game.modules.drag(...pair, 3);
  game.until('the announcement', isAnnounced);
  game.step(15_000);
  // Leaving for five seconds while the boss is there must not bring back the label's usual text.
  game.hide();
  game.step(5000);
  game.show();
  game.step(3000);
  expect(game.text('remainLabel')).toBe('BOSS来袭');
});

test('impatient taps on a stop of the journey search for one battle', async () => {
  const game = await Game.startUntaught();
  tellName(game);
  learn(game, 'the first battle', isInBattle(game, 4));
  win(game);
  game.untilOpen('UIGuideMain');
  game.step(2000);
  const { network } = game;
  // A frame now travels for 800 ms and the taps are 400 ms apart, so the second tap comes before
  // any answer to the first.
  network.sockets.latency = 800;
  const searches: string[] = [];
  // The server looks up carry for each frame, so replacing it works in the middle of a game. It
  // has to call deliver, or the frame is lost. The name comes from the second and third byte: 40
  // and 10 give 40 * 256 + 10, thus CS10250.
  network.carry = (deliver, _line, message) => {
    if (message === 'CS10250') searches.push(message);
    deliver();
  };
  for (let taps = 3; taps > 0; taps--) {
    tapChild(game, 'GuideMainView/content', 1);
    game.step(400);
  }
  game.until('the second battle', isInBattle(game, 5));
  expect(searches).toHaveLength(1);
});

test('while the connection is lost, but not during a question, the tutorial is hidden', async () => {
  const game = await Game.startUntaught();
  tellName(game);
  learn(game, 'the first battle', isInBattle(game, 4));
  untilSaid(game, '点这里');
  // A question on top leaves the hint readable, in contrast to the lost connection below.
  game.modules.gameConsole.open('UITopNotify', { desc: '确定要退出游戏吗？' });
  game.untilOpen('UITopNotify');
  expect(game.modules.gameConsole.reads('点这里')).toBe(true);
  game.step(1000);
  game.tap('Notify/confirmBtn');
  const { sockets } = game.network;
  // Has to be set before the lines drop, or the client could be connected again before the view
  // opens.
  sockets.offline = true;
  for (const line of sockets.connections) line.drop();
  game.untilOpen('UIReconnection');
  expect(game.modules.gameConsole.reads('点这里')).toBe(false);
  sockets.offline = false;
  untilSaid(game, '点这里');
});

test.each([
  ['its first battle', 4, false],
  ['its second battle', 5, false],
  ['a battle just as the connection breaks', 4, true],
])('skipping the tutorial in %s leads to the main view, now and later', async (_, type, isCut) => {
  const game = await Game.startUntaught();
  learn(game, 'the battle', isInBattle(game, type));
  game.until('the button', () => !!game.find('Canvas').child('GuideSkipBtn'));
  game.tap('GuideSkipBtn/button');
  game.untilOpen('UINotify');
  const { network } = game;
  const { carry } = network;
  // In the third case the first CS11314 never arrives and its line is cut. The former carry is put
  // back before that, so a repeated request gets through.
  network.carry = (deliver, line, message) => {
    if (!isCut || message !== 'CS11314') return deliver();
    network.carry = carry;
    line.drop();
  };
  game.tap('Notify/confirmBtn');
  game.untilOpen('UIMain');
  game.passGreeting();
  game.step(5000);
  backToLauncher(game);
  game.enter();
  const later = await game.restart();
  later.enter();
  // Checks the same session after a new login and a restarted client. The exact number of gifts
  // shows that skipping gives them, and that coming back doesn't give them twice.
  for (const run of [game, later]) {
    expect([gifts(run), run.views()]).toEqual([GIFT, expect.not.arrayContaining(['UIGuideMask'])]);
  }
});

test('a lost battle, or one that the server has forgotten, is fought again', async () => {
  const game = await Game.startUntaught();
  learn(game, 'the first battle', isInBattle(game, 4));
  game.step(3000);
  await game.restartServer();
  untilSaid(game, '差一点点');
  learn(game, 'the first battle again', isInBattle(game, 4));
  win(game);
  // Players who tap a slowly loading battle again aren't told that it has already begun.
  learn(game, 'the second battle', () => game.views().includes('UIGuideMain'));
  // The battle's files are held back while four more actions go by, so the player keeps tapping in
  // a battle that the server may already have begun.
  const release = withhold(game, 'fight/');
  learn(game, 'the search', afterActs(4));
  expect(game.modules.gameConsole.reads('你正在战斗中')).toBe(false);
  release();
  learn(game, 'the second battle', isInBattle(game, 5));
  // At once, before the first hint, and late.
  for (const seconds of [0, 40]) {
    learn(game, 'the second battle again', isInBattle(game, 5));
    untilIn(game);
    // Measured by the server's clock. With 0 seconds the condition holds at its first check, so
    // the player gives up at once; with 40, the hints are followed until then.
    const end = game.server.time.now() + seconds * 1000;
    learn(game, 'that moment', () => game.server.time.now() >= end);
    battleOf(game).giveUp(sideOf(game));
    untilSaid(game, '差一点点');
  }
  learn(game, 'the main view', isAtMain(game));
  // Two defeats and a forgotten battle must not multiply the gift.
  expect(gifts(game)).toBe(GIFT);
});

test('fighting instead of opening the chest shows the result, and no hints in the battle', async () => {
  const game = await Game.startUntaught();
  learn(game, 'the second battle', isInBattle(game, 5));
  win(game);
  // Two taps are enough for the gift.
  for (const view of ['GuideEffectView', 'GuideGainView']) {
    // Taps a view only once it is fully faded in.
    game.until(view, () => game.find('Canvas').find(view)?.opacity === 255);
    game.step(300);
    game.tap(view);
  }
  game.step(300);
  expect(game.views()).not.toContain('UIGuideGain');
  learn(game, 'the main view', isAtMain(game));
  game.passGreeting();
  untilSaid(game, '礼物宝箱');
  // The first touch only closes the hint.
  game.tap('fightNode/startBtn');
  game.step(500);
  game.tap('fightNode/startBtn');
  untilIn(game);
  game.step(2000);
  expect(game.views()).not.toContain('UIGuideMask');
  // This battle no longer belongs to the tutorial, so it ends with the ordinary result view.
  win(game);
  game.untilOpen('UIResultPVP');
});

test('another player in the same session has a tutorial of their own', async () => {
  const game = await Game.startUntaught();
  learn(game, 'the first battle', isInBattle(game));
  game.step(2000);
  backToLauncher(game);
  game.login('Violet');
  game.chooseServer();
  // The story opens again for Violet, though the same client has just played it for somebody else.
  game.untilOpen('UIGuideDramaView');
  learn(game, 'the first battle', isInBattle(game));
  untilSaid(game, '点这里');
  expect(game.player.account).toBe('Violet');
});

test('a player disconnected by a second device during the tutorial is told so', async () => {
  const first = await Game.startUntaught();
  // Neither login names an account, so both devices use the same one and the second displaces the
  // first.
  first.login();
  first.chooseServer();
  first.untilOpen('UIGuideDramaView');
  const second = await first.beside();
  second.login();
  second.chooseServer();
  second.untilOpen('UIGuideDramaView');
  first.untilOpen('UITopNotify');
  expect(first.text('Notify/desc')).toContain('重复登录');
});

test('a name that is taken has to be chosen again', async () => {
  const game = await Game.startUntaught();
  const { accounts } = game.server;
  // Takes the name Basil on the server, for the attempt further down.
  accounts.rename(accounts.create('Basil'), 'Basil');
  game.login();
  game.chooseServer();
  game.until('the sign', () => !!game.find('Canvas').find('confim'));
  // Players who hurry through the story haven't read the name yet.
  game.step(500);
  game.tap('GuideDramaView/confim');
  game.step(500);
  expect(game.player.name).toBe('');
  // The sign has fewer names than there are players.
  const offered = () =>
    game.find('GuideDramaView/editBox').getComponent(game.modules.EditBox)?.text;
  const first = offered() ?? '';
  // Somebody else takes the offered name between the offer and the tap on the sign.
  accounts.rename(accounts.create('Sage'), first);
  game.tap('GuideDramaView/confim');
  game.step(1000);
  // The new offer ends in two digits, which sets it apart from names that are used up.
  expect(offered()).toMatch(/..\d\d$/);
  // A taken name and an empty one both leave the player at the sign.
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

test('slow files hold up the tutorial, but no longer than necessary', async () => {
  const game = await Game.startUntaught();
  for (const moment of ['UIGuideDramaView', 'UIGuideTalk', 'UIGuideMask', 'UIGuideTip']) {
    const release = withhold(game, 'ui/prefabs/guide/');
    learn(game, moment, afterActs(12));
    release();
    // A view may have come and gone during the twelve actions, and the main view then ends the
    // wait for it.
    learn(game, moment, () => game.views().includes(moment) || isAtMain(game)());
  }
  learn(game, 'the main view', isAtMain(game));
});

test('players who skip the story faster than it loads are asked for their name', async () => {
  const game = await Game.startUntaught();
  slowDown(game, 'ui/prefabs/guide/drama/', 2000);
  // This release isn't kept, so the view stays away to the end and the sign has to appear without
  // it.
  withhold(game, 'ui/prefabs/guide/GuideTalkView');
  const release = withhold(game, /drama3$/);
  game.login();
  game.chooseServer();
  game.untilOpen('UIGuideDramaView');
  // Five taps take 1.5 seconds, less than the 2 seconds by which each file of the story is
  // delayed.
  for (let taps = 0; taps < 5; taps++) {
    game.tap('GuideDramaView/skip');
    game.step(300);
  }
  untilSaid(game, '网络不稳定');
  release();
  game.until('the sign', () => !!game.find('Canvas').find('confim'));
});

test('players from before the tutorial existed are not taught', async () => {
  const game = await Game.startUntaught();
  const player = game.server.accounts.create('Rose');
  game.server.accounts.rename(player, 'Rosemary');
  const steps = keepers.get('tutorial')?.(player as never) as Set<number>;
  // Chapters number their steps from 100 upwards, so 1 belongs to none of them. It is the only
  // trace of progress that this player has.
  steps.add(1);
  game.enter();
  expect(game.views()).toEqual(expect.not.arrayContaining(['UIGuideMask', 'UIGuideMain']));
  expect(gifts(game)).toBe(0);
});

test('a step can send something, show how to merge, and offer to skip; declining continues', async () => {
  const game = await Game.startUntaught();
  game.login();
  game.chooseServer();
  game.untilOpen('UIGuideDramaView');
  const story = game.modules.EDataUtil.getEData('GuideEData', 'chapterEData', 1);
  const events = [
    { action: 'guide_send', val: { ctr: 'CS10311', args: { name: 'Sage', sex: 1 } } },
    { action: 'guide_open_ui', val: 'GuideComposeTipView' },
    { action: 'guide_skip' },
  ];
  // Replaces the whole second step in the data that the running client reads. This has to happen
  // before the story gets there, which is why it follows the opening of the view directly.
  Object.assign(story?.steps ?? {}, { 2: { events } });
  learn(game, 'the question', () => game.views().includes('UINotify'));
  // By the time of the question, the two events before it have taken effect: the server knows the
  // name and the tip is open.
  expect([game.player.name, game.views().includes('UIGuideComposeTip')]).toEqual(['Sage', true]);
  game.step(1000);
  game.tap('Notify/cancelBtn');
  learn(game, 'the first battle', isInBattle(game, 4));

  const { ServerTime, assetsMgr, uiManager, UIID } = game.modules;
  const map = assetsMgr.getMapNode();
  // With at most 2.5 seconds left the label reads 3, and the view has to close by itself when they
  // are over.
  if (map) map._bossBornSec = ServerTime.now + 2.5;
  uiManager.open(UIID.UIGuideBossView);
  game.untilOpen('UIGuideBossView');
  expect(game.text('GuideBossView/timeLabel')).toBe('3');
  game.step(2500);
  expect(game.views()).not.toContain('UIGuideBossView');
});
