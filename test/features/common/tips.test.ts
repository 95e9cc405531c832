/*
 * Opens the small windows used across the game, such as tips, reward lists, purchase questions and
 * boxes, and compares what they show and how they close with what is expected. One game is entered
 * for the whole group, so its windows, player and models carry over from test to test. A test
 * therefore closes the window it opened and puts back the functions it replaced. The player's VIP
 * level and one message listener do stay changed.
 */
import { beforeAll, expect, test, vi } from 'vitest';
import { MessageEvent } from '../../../src/core/MessageEvent';
import { Game } from '../../game/Game';

let game: Game;
beforeAll(async () => {
  game = await Game.enter();
});

/**
 * Names a window by its key in UIID. The cast lets a plain string through the compiler, so a
 * misspelt key shows up only when the test runs. Waiting for the window here lets callers look for
 * its nodes right after the call.
 */
const open = (view: string, args: object) => {
  const { uiManager, UIID } = game.modules;
  uiManager.open(UIID[view as keyof typeof UIID], args);
  game.untilOpen(view);
};

test.each([
  ['Main/gold', false],
  ['Main/topMenu', false],
  ['Main/ui_shop', true],
])('a bubble for %s stays on the screen and points at it', (path, isUp) => {
  const target = game.find(path);
  open('UIDescTip', { node: target, isUp, desc: 'Some words about this, more than there is room' });
  const screen = game.find('Canvas').worldBox();
  const [bubble, arrow, box] = ['DescTip/win', 'DescTip/arrow', path].map((name) =>
    game.find(name).worldBox(),
  ) as [typeof screen, typeof screen, typeof screen];
  expect(bubble.x).toBeGreaterThanOrEqual(screen.x - 0.1);
  expect(bubble.right).toBeLessThanOrEqual(screen.right + 0.1);
  expect(arrow.x + arrow.width / 2).toBeCloseTo(box.x + box.width / 2, 1);
  // With isUp the arrow's lower edge meets the target's top; otherwise the arrow's own top meets
  // the target's lower edge. With 1 as its second argument, toBeCloseTo accepts a difference below
  // 0.05.
  expect(isUp ? arrow.y : arrow.top).toBeCloseTo(isUp ? box.top : box.y, 1);
  game.tap('DescTip/win');
  expect(game.views()).not.toContain('UIDescTip');
});

test('rewards of any kind can be listed, and each explains itself', () => {
  const plant = 10101;
  open('UIITEMDESC', {
    arg: [
      [1, 100],
      [plant, 3],
    ],
    confirmText: 'OK',
  });
  const [gems, cards] = game.find('ItemDescTip/layout').children;
  // Gems show an icon and a plant shows a card in its place, so each reward is read as its number
  // and both of these flags. A missing label or icon gives undefined, which fails the comparison
  // below instead of throwing, while a missing PlantItem counts as hidden.
  const shown = [gems, cards].map((reward) => [
    reward?.child('num')?.getComponent(game.modules.Label)?.text,
    reward?.child('icon')?.active,
    reward?.child('PlantItem')?.active ?? false,
  ]);
  expect(shown).toEqual([
    ['x100', true, false],
    ['x3', false, true],
  ]);
  game.modules.tapNode(gems ?? game.find('Canvas'));
  game.step(300);
  expect(game.text('ItemDescTip/title')).toBe('钻石');
  game.tap('ItemDescTip/confirmBtn');
  expect(game.views()).not.toContain('UIITEMDESC');
});

test('a tap on a reward that is part of a button clicks once', async () => {
  const { UITouchListener } = await import('../../../src/ui/UITouchListener');
  const play = UITouchListener.PLAY_SOUND;
  const click = vi.fn();
  // Counts clicks by their sound. The original function goes back before the count is checked, so
  // a wrong count doesn't leave the mock behind for the other tests.
  UITouchListener.PLAY_SOUND = click;
  game.tap('IntegraldNode/general/item/RewardItem');
  UITouchListener.PLAY_SOUND = play;
  expect(click).toHaveBeenCalledTimes(1);
  game.untilOpen('UIIntegral');
  game.modules.uiManager.close(game.modules.UIID.UIIntegral);
});

test('a row of rewards reuses its cells', async () => {
  const { RewardRow } = await import('../../../src/features/common/components/RewardRow');
  const { Node } = await import('../../../engine');
  const row = new Node('row').addComponent(RewardRow);
  row.show([[10101, 3], { bid: 2, num: 5 }]);
  // The second call turns the first cell from a plant into an icon, and needs one cell less. The
  // spare cell stays a child of the row but is inactive, so a stale PlantItem or a visible
  // leftover would fail here.
  row.show([[1, 100]]);
  const [first, second] = row.node.children;
  const parts = ['bg', 'icon', 'PlantItem'].map((name) => first?.child(name)?.active);
  expect([parts, second?.active]).toEqual([[true, true, false], false]);
});

test('payments need confirmation, and only the button confirms', () => {
  let paid = 0;
  const ask = (costType: number) => {
    open('UICostTip', { desc: 'Really?', costType, costNum: 6, callback: () => paid++ });
    return game.text('CostTip/confirmBtn');
  };
  expect(ask(1)).toBe('6');
  expect(game.text('CostTip/title')).toBe('系统信息');
  game.tap('CostTip/closeNode');
  expect(paid).toBe(0);
  // Real money.
  expect(ask(7)).toBe('6 元');
  game.tap('CostTip/confirmBtn');
  expect([paid, game.views().includes('UICostTip')]).toEqual([1, false]);
});

test('plant cards are bought with a button that shows their price', () => {
  let bought = 0;
  const ask = (args: object) => {
    // The arguments of each case come last, so they add to these defaults or replace them. Without
    // a price the button falls back to 确定.
    open('UIItemCostTip', { bid: 10101, num: 10, callback: () => bought++, ...args });
    return [game.text('ItemCostTip/num'), game.text('ItemCostTip/confirmBtn')];
  };
  expect(ask({ costType: 2, costNum: 150 })).toEqual(['X10', '150']);
  expect(game.find('ItemCostTip/assetIcon').active).toBe(true);
  game.tap('ItemCostTip/closeNode');
  expect(ask({})).toEqual(['X10', '确定']);
  game.tap('ItemCostTip/confirmBtn');
  expect([bought, game.views().includes('UIItemCostTip')]).toEqual([1, false]);
});

test.each([
  ['a text of its own', { confirmText: 'Go' }, 'Go', false],
  ['a price in diamonds', { costType: 1, costNum: 60 }, '60', true],
  ['a price in money', { costType: 7, costNum: 6 }, '6 元', false],
  ['a video', { isAd: true }, '确定', true],
])("a box's button shows %s", (_, args, text, hasIcon) => {
  open('UIBoxTip', { bid: 1002, ...args });
  const button = 'BoxTip/confirmNode';
  expect([game.text(`${button}/label`), game.find(`${button}/assetIcon`).active]).toEqual([
    text,
    hasIcon,
  ]);
  game.tap('BoxTip/closeNode');
});

test('the currency in a box has its own place, next to everything else', () => {
  open('UIBoxTip', { bid: 1003 });
  expect(game.text('BoxTip/itemNum')).toMatch(/^\d+-\d+$/);
  const [slot, list] = ['slot', 'list'].map((name) => game.find(`BoxTip/${name}`).worldBox());
  expect(slot?.right).toBeLessThan(list?.x ?? 0);
  expect(game.words(game.find('BoxTip/list'))).not.toContain('金币');
  game.tap('BoxTip/closeNode');
});

test('what the shop can hold: any plant of a quality, an amount of items, a box', async () => {
  const { EDataUtil } = await import('../../../src/util/EDataUtil');
  const goods = { name: 'item2', num: 5, asset_type: 2, asset_num: 100 };
  // The three rows differ in icon, which picks the look of the goods: 0 shows a question mark with
  // the amount, 2 shows the item's background with the amount, and 1001 shows neither and leaves
  // the amount empty although num is 5. A price of 0 is spelled out as free.
  const rows = {
    1: { ...goods, qult: 1, icon: 0 },
    2: { ...goods, qult: 9, icon: 2, asset_num: 0 },
    3: { ...goods, qult: 3, icon: 1001 },
  };
  type Id = keyof typeof rows;
  const table = vi.spyOn(EDataUtil, 'getShopCheckEData');
  table.mockImplementation(((id?: Id) => (id ? rows[id] : rows)) as never);
  open('UILIMITCHECK', {});
  const { LimitCheckItemCP } = await import('../../../src/features/market/shop/LimitCheckItemCP');
  const shown = game
    .find('LimitCheck/content')
    .getComponentsInChildren(LimitCheckItemCP)
    .map(({ bg, frames, num, que, itemBG, assetNum }) => [
      frames.indexOf(bg.frame as never),
      ...[num.text, que.active, itemBG.active, assetNum.text],
    ]);
  expect(shown).toEqual([
    [0, 'x5', true, false, '100'],
    [2, 'x5', false, true, '免费获得'],
    [1, '', false, false, '100'],
  ]);
  table.mockRestore();
  game.tap('LimitCheck/closeNode');
});

test('a key shows the contents of its box; each way to close has its own result', () => {
  const answers: string[] = [];
  const args = {
    bid: 21,
    callback: () => answers.push('button'),
    closeNodeCallback: () => answers.push('closed'),
  };
  // Both rounds use the same arguments, and the final list holds one answer for each. A way that
  // called both callbacks, or the wrong one, would change it.
  for (const way of ['closeNode', 'confirmNode']) {
    open('UIBoxTip', args);
    expect(game.text('BoxTip/title')).toContain('钥匙');
    expect(game.find('BoxTip/list').childCount).toBeGreaterThan(3);
    game.tap(`BoxTip/${way}`);
    game.step(300);
  }
  expect(answers).toEqual(['closed', 'button']);
});

test('a reward for VIPs is locked for everybody else', async () => {
  const { RewardItemCP } = await import('../../../src/features/common/components/RewardItemCP');
  const reward = RewardItemCP.create();
  const marks = (vip: boolean) => {
    reward.initArg({ bid: 2, vip });
    return [reward.tag, reward.lock].map(({ node }) => node.active);
  };
  expect([marks(false), marks(true)]).toEqual([
    [false, false],
    [true, true],
  ]);
  game.modules.RoleModel.vip = 1;
  expect(marks(true)).toEqual([true, false]);
});

test("a server's text is shown for successes as well as refusals", async () => {
  const { messageClasses } = await import('../../../src/proto/ProtoMessages');
  const read: number[] = [];
  game.modules.EventMgr.on(MessageEvent.MESSAGE_CODE, (code) => read.push(Number(code)));
  const replies =
    `10691 10806 11007 11307 11308 11501 11502 12000 12001 12002 12100 12102 12103 12104
    12107 12108 12109 12112 13001 13002 15702 15703 15704 15705 15706 15707 15708 15709 15711 15712
    15714 15719 16201 16302 16303`.split(/\s+/);
  for (const id of replies) {
    // Each reply gets a code that holds its own id: 10691 is sent as 21383, and (21383 - 1) / 2
    // gives 10691 again. An id without a message class is skipped and then missing from the list,
    // so the comparison fails.
    const reply = messageClasses.get(`SC${id}`)?.of({ code: Number(id) * 2 + 1 } as object);
    if (reply) game.player.send(reply as Parameters<typeof game.player.send>[0]);
  }
  game.step(1000);
  expect(read.map((code) => String((code - 1) / 2))).toEqual(replies);
});
