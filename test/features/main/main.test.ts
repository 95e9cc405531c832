/*
 * Drives the main screen as a player would: taps, swipes and server messages go in, and the
 * highlighted tab, the visible page and the counters are read back. Time moves on through
 * game.step and through helpers that call it, such as unlock, so an animation has to be given its
 * steps before its result is checked. The bar and the page view are read separately, by chosen and
 * seen, and comparing both catches one changing without the other. Before each test the previous
 * game is handed over to be entered anew.
 */
import { beforeEach, expect, test } from 'vitest';
import type { Node } from '../../../engine';
import { gain } from '../../../server/assets';
import { give } from '../../../server/rewards';
import { CliModIndex as Mod } from '../../../src/dataEnum/ModEDataEnum';
import { SC10303, SC11350 } from '../../../src/proto/ProtoMessages';
import { Game } from '../../game/Game';

/**
 * Undefined before the first test. Helpers read it when they are called, so they follow a test
 * that replaces it by a restarted game.
 */
let game: Game;
beforeEach(async () => {
  game = await Game.enterAnew(game);
  const { fitScreen } = await import('../../../engine');
  // Vitest runs a function returned by beforeEach after the test, so a test that changes the
  // screen's shape doesn't hand it on to the next one.
  return () => fitScreen(720, 1280);
});

/** The last word holds the lowest numbers. */
const bits = (...mods: Mod[]) =>
  [32, 0].map((first) =>
    mods.reduce(
      (word, mod) => word | (mod > first && mod <= first + 32 ? 1 << (mod - first - 1) : 0),
      0,
    ),
  );
/**
 * Sends the whole set, not an addition: a module left out of a later call is closed again. Modules
 * 1 to 32 go to the second word and 33 to 64 to the first, so module 33 is bit 0 of the first
 * word. The half second is part of the call, and most callers need no step of their own.
 */
const unlock = (...mods: Mod[]) => {
  game.player.send(SC11350.of({ mod_bits: bits(...mods) }));
  game.step(500);
};

/** The tab highlighted on the bar. */
function chosen(): string {
  // The chosen tab is recognised by its width alone, so a bar still in motion can fail the check
  // below: 200 beside 150 passes, 200 beside 170 doesn't. toSorted copies, which leaves the order
  // of the real children as it is.
  const [widest, second] = game
    .find('Main/bottomMenus')
    .children.toSorted((a, b) => b.width - a.width);
  expect(widest?.width).toBeGreaterThan((second?.width ?? 0) + 40);
  return widest?.name ?? '';
}

/** The pages visible to the player. */
function seen(): string[] {
  // A page counts when its left edge is within one unit of the view's and it is fully opaque. One
  // that is halfway through a swipe or still fading is left out, so the list can also be empty.
  const view = game.find('Main/pageView').worldBox();
  const pages = game.find('Main/pageView/content').children;
  return pages
    .filter((page) => page.active && Math.abs(page.worldBox().x - view.x) < 1)
    .filter(({ opacity }) => opacity === 255)
    .map(({ name }) => name);
}

test('the game opens on the fight page; a closed tab says when it opens', () => {
  expect([chosen(), seen()]).toEqual(['ui_fight', ['3']]);
  game.tap('Main/ui_shop');
  expect(game.text('Canvas/Message')).toContain('商店');
  // The message has to be there right after the tap. The half second then shows that the closed
  // tab doesn't open late either.
  game.step(500);
  expect([chosen(), seen()]).toEqual(['ui_fight', ['3']]);
});

test('a tab unlocked by the server opens, and its page takes its place', () => {
  unlock(Mod.MAIN_SHOP, Mod.MAIN_FIGHT, Mod.MAIN_SOCIAL);
  expect([chosen(), seen()]).toEqual(['ui_fight', ['3']]);
  game.tap('Main/ui_shop');
  game.step(500);
  expect([chosen(), seen()]).toEqual(['ui_shop', ['1']]);
  // The neighbouring tab was not in the set, so its lock has to stay.
  expect(game.find('Main/ui_plant/ModLock1').live).toBe(true);
});

test('a tab that closes again is locked as before', () => {
  const lock = game.find('bottomMenus/ui_shop/ModLock1');
  // Takes position, angle and opacity of each part of the lock, because opening the tab may leave
  // them moved, turned or faded.
  const look = () =>
    lock.children.map(({ x, y, angle, opacity }) => [lock.live, x, y, angle, opacity]);
  const before = look();
  unlock(Mod.MAIN_SHOP, Mod.MAIN_FIGHT);
  game.step(1500);
  expect(lock.live).toBe(false);
  unlock(Mod.MAIN_FIGHT);
  expect(look()).toEqual(before);
});

/**
 * The finger moves 500 to the left at a constant height, which asks for the page on the right.
 * Nothing is checked here, so that it also serves where a swipe must have no effect.
 */
function swipeLeft(): void {
  const { x, y } = game.find('Main/pageView').worldBox();
  game.modules.drag({ x: x + 600, y: y + 600 }, { x: x + 100, y: y + 600 });
  game.step(500);
}

/** Goes to the first tab; the plants' tab next to it is closed. */
function toShop(): void {
  unlock(Mod.MAIN_SHOP, Mod.MAIN_FIGHT);
  game.tap('Main/ui_shop');
  game.step(500);
  expect(chosen()).toBe('ui_shop');
}

test('a swipe goes to the next open page', () => {
  toShop();
  swipeLeft();
  // The shop is page 1, and the swipe lands on 3: the page of the closed tab between them is
  // skipped.
  expect([chosen(), seen()]).toEqual(['ui_fight', ['3']]);
});

test('without swiping, tabs still lead to their pages', async () => {
  const { MainModel } = await import('../../../src/features/main/main/MainModel');
  toShop();
  // Stops swipes only. The taps below must still change the page while it is off.
  MainModel.isScroll = false;
  swipeLeft();
  expect(chosen()).toBe('ui_shop');
  game.tap('Main/ui_fight');
  game.step(500);
  expect([chosen(), seen()]).toEqual(['ui_fight', ['3']]);
  game.tap('Main/ui_shop');
  game.step(500);
  // Switched on with the shop open again, so the same swipe that did nothing above now has to
  // work.
  MainModel.isScroll = true;
  swipeLeft();
  expect([chosen(), seen()]).toEqual(['ui_fight', ['3']]);
});

test("on the friends' page, friendship points replace the diamonds", () => {
  // The result follows the order of this list, not the order on the screen.
  const shown = () => ['diamond', 'gold', 'friendValue'].filter((n) => game.find(`Main/${n}`).live);
  unlock(Mod.MAIN_FIGHT, Mod.MAIN_SOCIAL);
  expect(shown()).toEqual(['diamond', 'gold']);
  game.tap('Main/ui_friend');
  game.step(500);
  expect([shown(), game.find('Main/roleName').live]).toEqual([['gold', 'friendValue'], false]);
  expect(game.text('Main/friendValue/num')).toBe('0');
  game.tap('Main/ui_fight');
  game.step(500);
  expect([shown(), game.find('Main/roleName').live]).toEqual([['diamond', 'gold'], true]);
});

test('when the chosen tab closes, the nearest open one takes over', () => {
  unlock(Mod.MAIN_FIGHT, Mod.MAIN_SOCIAL);
  game.tap('Main/ui_friend');
  game.step(500);
  expect(chosen()).toBe('ui_friend');
  // Closes the tab the player is on. The fight tab is the only one left open, and the half second
  // inside unlock is enough for the move.
  unlock(Mod.MAIN_FIGHT);
  expect([chosen(), seen()]).toEqual(['ui_fight', ['3']]);
});

test('gold flies to its counter, which then rolls', () => {
  const amount = () => game.count('Main/gold/num');
  const before = amount();
  gain(game.player, { gold: 500 });
  game.step(1000);
  // After one second 30 nodes are in the air and the counter still shows the old amount. At 1.7
  // seconds it has begun to rise, and at 3.7 it agrees with the server.
  expect([amount(), game.find('Canvas/sky').childCount]).toEqual([before, 30]);
  game.step(700);
  expect(amount()).toBeGreaterThan(before);
  game.step(2000);
  expect([amount(), game.player.assets.gold]).toEqual([before + 500, before + 500]);
});

test('trophies won here are counted up', () => {
  const bar = () => game.text('IntegraldNode/bar');
  // Copied as a number before the gain, so the sum below starts from the old value.
  const { score } = game.player.assets;
  expect(bar()).toContain(`${score} /`);
  gain(game.player, { score: 10 });
  game.step(1500);
  expect(bar()).toContain(`${score + 10} /`);
});

test('friendship points show while they grow', () => {
  const shown = () => ['diamond', 'friendValue'].filter((name) => game.find(`Main/${name}`).live);
  const { friend_value: before } = game.player.assets;
  gain(game.player, { friend_value: 5 });
  // On the fight page the points take the place of the diamonds only for a while: they are shown
  // at 1 second, hold the new sum at 2.8, and have given way again at 3.8.
  game.step(1000);
  expect(shown()).toEqual(['friendValue']);
  game.step(1800);
  expect(game.text('Main/friendValue/num')).toBe(String(before + 5));
  game.step(1000);
  expect(shown()).toEqual(['diamond']);
});

test('while the shop is closed, the way to more gold says what opens it', () => {
  unlock(Mod.MAIN_FIGHT);
  game.step(3000);
  game.tap('Main/gold');
  expect(game.text('Canvas/Message')).toContain('商店');
});

test('a feature shows its icon while it is open, with the time left for its offer', async () => {
  const { ModModel } = await import('../../../src/features/common/unlocks/ModModel');
  const { ServerTime } = await import('../../../src/util/ServerTime');
  unlock(Mod.MAIN_FIGHT);
  const end = ServerTime.now + 10;
  // The first function decides whether the icon may show, the second gives the end of the offer in
  // seconds of server time.
  ModModel.bindVisible(
    Mod.RANK,
    null,
    () => ServerTime.now < end,
    () => end,
  );
  const path = `Main/FightMain/${Mod.RANK}`;
  const icon = game.find(path);
  unlock(Mod.MAIN_FIGHT, Mod.RANK);
  // Being open on the server is not enough: the icon waits for the next refresh.
  expect(icon.live).toBe(false);
  ModModel.refreshClientAll();
  game.step(1000);
  // Of the ten seconds, unlock used half a second and the step one more. That leaves 8.5, shown as
  // 8.
  expect([icon.live, game.text(`${path}/time`)]).toEqual([true, '00:00:08']);
  game.step(11_000);
  // The offer is over and its time is gone, but the icon stays until a refresh asks the condition
  // again.
  expect([icon.live, game.find(`${path}/time`).live]).toEqual([true, false]);
  ModModel.refreshClientAll();
  expect(icon.live).toBe(false);
});

test('after an arena battle the view opens on the activities', () => {
  const { uiManager, UIID } = game.modules;
  unlock(Mod.MAIN_FIGHT, Mod.MAIN_ACTIVITY);
  for (const [battle, tab] of [
    [1, 'ui_fight'],
    [3, 'ui_activity'],
  ] as const) {
    // Closed first, so that each round opens the view with its own battle: 1 leads to the fight
    // tab, 3 to the activities.
    uiManager.close(UIID.UIMain);
    uiManager.open(UIID.UIMain, battle, null, null);
    game.step(500);
    expect(chosen()).toBe(tab);
  }
});

test('the level shows how much is left to the next one, except at the last', () => {
  // The server sends the experience gained in total, and the label shows the part within the
  // level. Level 1 takes 18, so a total of 40 at level 2 reads 40 - 18 = 22 of 59.
  const level = (lev: number, exp: number) => {
    game.player.send(SC10303.of({ real_lev: lev, exp }));
    game.step(50);
    return ['lev', 'expLabel'].map((name) => game.text(`Main/${name}`));
  };
  expect([level(1, 9), level(2, 40), level(30, 30_000)]).toEqual([
    ['1', '9/18'],
    ['2', '22/59'],
    ['30', 'Max'],
  ]);
});

test('tabs and pages adapt when the screen changes its shape', async () => {
  const { fitScreen } = await import('../../../engine');
  unlock(Mod.MAIN_FIGHT, Mod.MAIN_ACTIVITY);
  game.tap('Main/ui_activity');
  for (const [width, height] of [
    [768, 1024],
    [390, 844],
  ] as const) {
    fitScreen(width, height);
    game.step(300);
    const { width: wide, height: high } = game.find('Canvas');
    const tabs = game.find('Main/bottomMenus').children;
    // The chosen tab is wider than the others, yet together they must fill the bar exactly, on a
    // squat screen as on a tall one.
    expect(tabs.reduce((sum, tab) => sum + tab.width, 0)).toBeCloseTo(wide);
    // This is not the page being shown, so pages out of sight have to be resized too.
    const page = game.find('Main/pageView/content/3');
    expect([page.width, page.height]).toEqual([wide, high]);
    expect(chosen()).toBe('ui_activity');
  }
});

test('however the phone was held at first, nothing is behind its notch', async () => {
  const { fitScreen } = await import('../../../engine');
  // Measures how far the top edge of each part lies below the top of the canvas.
  const gaps = () => {
    game.step(300);
    const { top } = game.find('Canvas').worldBox();
    return ['top', 'assets', 'FightMain'].map((name) => {
      return Math.round(top - game.find(`Main/${name}`).worldBox().top);
    });
  };
  fitScreen(720, 1280);
  expect(gaps()).toEqual([0, 0, 0]);
  fitScreen(390, 844);
  expect(gaps()).toEqual([50, 50, 50]);
  // An island covers more than the space kept free on every tall screen.
  fitScreen(390, 844, { top: 65, bottom: 0 });
  // The inset is in units of the screen, the gap in units of the canvas: 65 * 720 / 390 = 120.
  expect(gaps()).toEqual([120, 120, 120]);
});

test('red points are the same after changes during the game as after a restart', async () => {
  gain(game.player, { score: 1000 });
  give(game.player, [
    [10601, 50],
    [10701, 50],
  ]);
  game.step(1000);
  game.takeGains();
  // Gives path and words of each live red point, a parent before its children, so that a failed
  // comparison names the point that differs.
  const pointsIn = (node: Node): string[] => [
    ...(node.live && node.name.startsWith('RedPoint') ? [`${node.path} ${game.words(node)}`] : []),
    ...node.children.flatMap(pointsIn),
  ];
  const all = () => ['Main/bottomMenus', 'Main/player'].flatMap((bar) => pointsIn(game.find(bar)));
  const before = all();
  // The first list is already stored as strings. Assigning the shared variable makes the second
  // call of all look at the restarted game.
  game = await game.restart();
  game.enter();
  expect(before).toEqual(all());
});
