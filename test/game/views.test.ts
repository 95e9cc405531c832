/*
 * Opens the client's views one after another on a shared game and checks that they fill with text,
 * close when tapped outside, leave no listeners or timers behind and survive taps on whatever they
 * offer. `views()` picks the candidates, `open()` and `close()` drive them in simulated time, and
 * `readable()` or `tappable()` measures the outcome. All tests work on the module's `game`, which
 * the last one replaces by a restarted client. For that reason the helpers look up its modules and
 * nodes at every call instead of keeping them.
 */
import { beforeAll, expect, test } from 'vitest';
import type { Node } from '../../engine';
import { UIID } from '../../src/ui/UIID';
import { rich } from '../../tools/players';
import { Game } from './Game';
import { slowDown } from './withhold';

let game: Game;

/** The arguments of views that need some. Bubbles point at the node. */
const argsAt = (node: Node): Partial<Record<keyof typeof UIID, unknown>> => ({
  UIBoxTip: { bid: 1001 },
  UIChatPlayerInfo: { node, msg: { from_id: '5', name: 'Basil' } },
  UICostTip: { desc: '?', costType: 1, costNum: 5 },
  UIDescTip: { node, desc: '?' },
  UIFightBoxTipView: { bid: 1001, data: game.modules.FightBoxModel.boxData[0] },
  UIFightRecord: [],
  UIFossilBox: 6003,
  UIITEMDESC: { arg: [[2, 100]], confirmText: '?' },
  UIItemCostTip: { bid: 10101, num: 5 },
  UINotify: { desc: '?' },
  UIObtainPlantSkin: 8001,
  UIPlantDescTipView: { node },
  UIPlantDirBuy: { bid: 10101, num: 1 },
  UIPlantMainReplace: { bid: 10101, num: 1 },
  UIPlantShowTip: { node, title: '', items: [[10101]] },
  UIPlantTip: { bid: 10101 },
  UIRewardPanel: { bid: 1001 },
  UIUnionOption: { node, id: '5', post: 0 },
});
/** They belong to a sequence, a battle, or something that has just arrived. */
const others = new Set<string>([
  ...['UILauncher', 'UILoad', 'UILoginSDK', 'UILoginSelectSrv', 'UIReconnection', 'UITopNotify'],
  ...['UIMain', 'UIMessage', 'UIAnnounceMent', 'UIFightMatchView'],
  ...['UIBoxGain', 'UIPlantUpgrade', 'UIWishBoxTip', 'UIChat', 'UIChatInviteGame', 'UIJumpGuide'],
  ...['UIConRechargeOpen', 'UIPushGain', 'UIPushGiftOpen', 'UIFightBoxPushView', 'UIMilestone'],
  'UIGuideTalk',
]);
/** All cells and views except those loaded from the login on. */
const LATE = /^ui\/prefabs\/(?!common\/|plant\/PlantItem$|shop\/ShopSubItem$|chat\/ChatMainItem$)/;

// The player is prepared on a first client. Wealth, level 6 and the union request come before the
// restart, so the client that the tests share logs in with them already in place.
beforeAll(async () => {
  const newcomer = await Game.enter();
  rich(newcomer.player);
  newcomer.player.level = 6;
  newcomer.step(1000);
  newcomer.modules.UnionController.send15702('Rose Garden', 10_003, true, 1);
  newcomer.step(1000);
  game = await newcomer.restart();
  game.enter();
});

function views(): [name: string, id: number][] {
  const { uiManager } = game.modules;
  return Object.entries(UIID).filter(([name, id]) => !others.has(name) && uiManager.canOpen(id));
}

const open = (name: string, id: number, ms: number) => {
  const { uiManager } = game.modules;
  // The arguments are built anew for each opening, because the nodes and box data in them belong
  // to the current `game`. A view without an entry gets undefined.
  const given = argsAt(game.find('Main/topMenu'))[name as keyof typeof UIID];
  uiManager.open(id, given as object);
  game.step(ms);
};

/** Also closes what the view itself has opened. */
function close(): void {
  const { uiManager } = game.modules;
  const { UIMain, UIMessage, UIAnnounceMent } = UIID;
  // The loop runs over a copy, so closing a view cannot disturb it by changing the list. The main
  // view and its two companions stay open.
  for (const { uiId } of [...uiManager.UIInfos]) {
    if (![UIMain, UIMessage, UIAnnounceMent].some((id) => id === uiId)) uiManager.close(uiId);
  }
  game.step(300);
}

/** The number of readable texts there. */
function readable(id: number): number {
  // A view that is missing or has no node counts as 0 texts, so it falls short of any complete
  // view it is compared with.
  const node = game.modules.uiManager.getUI(id)?.getNode();
  return node ? game.words(node).length : 0;
}

test('every view becomes complete, however late its files are and whatever the connection loses', () => {
  const { network } = game;
  const { carry } = network;
  // Each view is measured three times: after an outage, with late files, and undisturbed. The last
  // count is the yardstick for the other two.
  for (const [name, id] of views()) {
    // Comes first, because the client keeps what it has received.
    network.carry = () => {};
    // For 300 ms whatever is sent gets lost. The real `carry` is back before the newest connection
    // drops, so the client can reconnect and ask again within the next 3000 ms.
    open(name, id, 300);
    network.carry = carry;
    network.sockets.connections.at(-1)?.drop();
    game.step(3000);
    const afterLostLine = readable(id);
    close();
    game.modules.uiManager.clearCache();

    slowDown(game, LATE, 200);
    // With files that take 200 ms, closing after 100 ms lets a file requested at the opening
    // arrive when its view is already gone. After 300 ms that file is there, but one requested in
    // turn at 200 ms is still on its way.
    for (const ms of [100, 300]) {
      open(name, id, ms);
      close();
    }
    open(name, id, 3000);
    const withLateFiles = readable(id);
    close();

    open(name, id, 2000);
    // Without this check a view that stays shut would pass, as all three counts would be 0.
    expect(game.modules.uiManager.isOpen(id), `${name} opens`).toBe(true);
    const whole = readable(id);
    close();
    // More texts than in the undisturbed view are fine, fewer are not: if that one has 12, then 13
    // pass and 11 fail.
    expect(afterLostLine, `${name}, on a lost line`).toBeGreaterThanOrEqual(whole);
    expect(withLateFiles, `${name}, with late files`).toBeGreaterThanOrEqual(whole);
  }
});

test.each([
  ...(['UIEmail', 'UIUnionShop', 'UIUnionBuildShop', 'UIDaily'] as const),
  ...(['UIGrowthFund', 'UILoginWelfareWin'] as const),
])('a tap outside %s closes it, one inside does not', (name) => {
  const { finger, uiManager } = game.modules;
  open(name, UIID[name], 3000);
  const isOpenAfterTap = (x: number, y: number) => {
    finger.down({ x, y });
    finger.up({ x, y });
    game.step(500);
    return uiManager.isOpen(UIID[name]);
  };
  // The order matters: the first tap has to leave the view open, or the second would have nothing
  // to close.
  expect([isOpenAfterTap(50, 640), isOpenAfterTap(360, 10)]).toEqual([true, false]);
});

test('no view leaves anything behind', () => {
  const { EventMgr, engineEvents } = game.modules;
  for (const [name, id] of views()) {
    const rounds = Array.from({ length: 5 }, () => {
      open(name, id, 600);
      close();
      game.step(500);
      const { waiting: timers } = game.client.time;
      return { listeners: EventMgr.size + engineEvents.size, timers };
    });
    for (const what of ['listeners', 'timers'] as const) {
      const held = rounds.map((round) => round[what]);
      // Only growth in every round counts as a leak. Counts of 10, 12, 14, 16, 18 fail, while 10,
      // 14, 14, 15, 16 pass because one round added nothing. What a view sets up once and keeps is
      // therefore tolerated.
      const always = held.every((count, i) => i === 0 || count > Number(held[i - 1]));
      expect(always, `${name} leaves ${what}: ${held}`).toBe(false);
    }
  }
});

/** They lead into battles, which have tests of their own. */
const BATTLES = /startBtn|adBtn|playBtn|roomBtn|\(level\)/;
/** How many taps lead from the main view to the last buttons. */
const DEEPEST = 3;

/** The nodes that a finger can hit in their middle, by path. Of equal ones, the first. */
function tappable(): Map<string, Node> {
  const { scene, touchDispatcher } = game.modules;
  const found = new Map<string, Node>();
  const look = (node: Node): void => {
    if (!node.live) return;
    const { path, anchorX, anchorY, width, height } = node;
    // Local coordinates start at the anchor. With a width of 100, an anchor of 0 puts the middle
    // at 50 and an anchor of 0.5 puts it at 0.
    const middle = node.toWorld((0.5 - anchorX) * width, (0.5 - anchorY) * height);
    // A node covered by another one at its middle is left out, since the dispatcher names a
    // different owner there. Its children are still searched.
    if (node.touches && !found.has(path) && touchDispatcher.ownerOf(middle) === node) {
      found.set(path, node);
    }
    node.children.forEach(look);
  };
  look(scene);
  return found;
}

test('whatever is tapped in the menus, nothing breaks', async () => {
  // With all its files.
  game = await game.restart();
  game.enter();
  const seen = new Set<string>();
  // A stack of tap sequences, taken from the front and refilled at the front, which makes the
  // search depth-first. The empty way stands for the main view itself.
  const ways: string[][] = [[]];
  for (let way = ways.shift(); way; way = ways.shift()) {
    close();
    game.tap('Main/bottom/bottomMenus/ui_fight');
    game.step(500);
    for (const path of way) {
      const thing = tappable().get(path);
      // A page may look different when a way is repeated. The way then ends early, and what is
      // reachable at that point is searched.
      if (!thing) break;
      try {
        game.modules.tapNode(thing);
        game.step(500);
      } catch (cause) {
        throw new Error(`A tap failed: ${way.join(' > ')}`, { cause });
      }
    }
    if (way.length === DEEPEST) continue;
    const found = [...tappable().keys()].filter((path) => !seen.has(path) && !BATTLES.test(path));
    // Paths are marked when found, not when tapped, so a button that shows up on several pages is
    // followed only from the first. This keeps the search finite.
    for (const path of found) seen.add(path);
    // Whatever a page shows in place of itself stays there, so each thing is followed up before the
    // next one is tapped.
    ways.unshift(...found.map((path) => [...way, path]));
  }
  // Guards against a search that passes because it hardly found anything to tap.
  expect(seen.size).toBeGreaterThan(200);
});
