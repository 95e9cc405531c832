/*
 * Checks how items, attributes and rewards are looked up in the installed game data and turned
 * into text or into the right tip window. The data and the English texts are installed once for
 * all tests, so the expected names and numbers depend on them. The window manager is mocked where
 * tips are opened, so nothing is shown.
 */
import { beforeAll, expect, test, vi } from 'vitest';
import { log } from '../../engine';
import { ItemType } from '../../src/dataEnum/ItemType';
import { UIID } from '../../src/ui/UIID';
import { uiManager } from '../../src/ui/uiManager';
import { tipWays } from '../../src/util/data/openTip';
import { EDataUtil } from '../../src/util/EDataUtil';
import { gameUtil } from '../../src/util/gameUtil';
import { installData } from '../data/installData';

log.error = vi.fn();

beforeAll(() => {
  installData();
  gameUtil.setI18n('en');
});

// An item may be a number, a numeric string or an object; with a bid of 0 the code decides.
// 'constructor' makes sure that a lookup doesn't find what plain objects inherit.
test.each([
  // item, kind, name
  [2, ItemType.Asset, 'Gold'],
  [{ bid: 0, code: 3 }, ItemType.Asset, 'Cards'],
  ['10105', ItemType.Plant, 'Bouncy Daisy'],
  [103, ItemType.Skin, 'Golden Beach'],
  [50202, ItemType.HeadAdorn, 'Icy frame'],
  [1002, ItemType.Box, 'Iron chest'],
  [6002, ItemType.Fossil, 'Bouncy Daisy stone'],
  [6000, ItemType.FossilKey, 'Evolution key'],
  [77777, undefined, undefined],
  [undefined, undefined, undefined],
  [{}, undefined, undefined],
  ['constructor', undefined, undefined],
])('item %s', (item, kind, name) => {
  expect(EDataUtil.getItemType(item)).toBe(kind);
  expect(EDataUtil.getItemName(item)).toBe(name);
});

// The box data is split into ranges of levels, and lev[0] is where the range begins. Level 5 falls
// in the one from 1, level 6 starts the next, and 99 still gets the one from 17. Level 0 lies
// below them all.
test.each([
  [5, 1],
  [6, 6],
  [25, 17],
  [99, 17],
  [0, undefined],
])('a box at player level %s', (level, lowest) => {
  expect(EDataUtil.getItemBoxEData(1001, level)?.lev[0]).toBe(lowest);
});

// 123456 stands for 12.3456 percent and is cut, not rounded, to two decimals. An attribute without
// a unit returns its number unchanged.
test.each([
  ['crit', 123456, '12.34%'],
  [16, 0, '0%'],
  ['aspd', 1500, '1.5s'],
  [1, 35, 35],
])('attribute %s with %s', (key, value, text) => {
  expect(EDataUtil.convertAttr(key, value)).toBe(text);
});

test('attributes with their names', () => {
  const pairs = [
    ['atk', 2000],
    [2000, 2003],
    [16, 0],
    [95, 1],
  ] as const;
  // The value 2003 is itself looked up as a name. The unknown attribute 95 leaves undefined in its
  // place, so the results still line up with the input.
  expect(EDataUtil.attrArr2StrArr(pairs)).toEqual([
    ['Attack', '2,000'],
    ['Target', 'Strongest'],
    ['Critical', '0'],
    undefined,
  ]);
  expect(log.error).toHaveBeenCalledWith('attachEdata is nill', 95, [95, 1]);
  // Each list is read in pairs. The 3 has no partner and gets 0, and the later 7 replaces the 5.
  expect(
    EDataUtil.attrsArr2Obj([
      [1, 5, 3],
      [1, 7],
    ]),
  ).toEqual({ 1: 7, 3: 0 });
  expect(EDataUtil.attrArr2Obj2([1, 5])).toEqual({ 1: [1, 5] });
});

test('each reward opens its own tip; a key only leads on while there are enough', () => {
  const open = vi.spyOn(uiManager, 'open').mockImplementation(() => {});
  const opened = (reward: Parameters<typeof EDataUtil.openTip>[0]) => {
    EDataUtil.openTip(reward);
    const [id, args] = open.mock.lastCall ?? [];
    // Clearing the calls makes a reward that opens nothing return undefined instead of the
    // previous window.
    open.mockClear();
    return [id, args];
  };
  const pairs = [
    [2, 5],
    [1, 3],
  ] as const;
  expect(opened(pairs)).toEqual([UIID.UIITEMDESC, { arg: pairs, confirmText: 'OK' }]);
  expect(opened({ bid: 10101 })[0]).toBe(UIID.UIPlantTip);
  expect(opened({ bid: 1001 })[0]).toBe(UIID.UIBoxTip);
  expect(opened({ bid: 2 })).toMatchObject([UIID.UIITEMDESC, { item: { bid: 2 } }]);

  const key = { bid: 21 };
  tipWays.canOpenBox = () => true;
  tipWays.jumpToBid = vi.fn();
  expect(opened(key)).toMatchObject([UIID.UIBoxTip, { confirmText: 'Go' }]);
  // openTip puts the callback on the reward object itself. When the same key is opened again with
  // too few, neither the callback nor the button text may be left over.
  (key as { callback?: () => void }).callback?.();
  expect(tipWays.jumpToBid).toHaveBeenCalledWith(EDataUtil.getItemEData(21)?.jump);
  tipWays.canOpenBox = () => false;
  expect(opened(key)[1]).toEqual({ bid: 21 });

  // A list with a single pair opens nothing here, unlike the list of two above.
  for (const wrong of [{ bid: 0 }, { bid: 77777 }, [[2, 5]] as const]) {
    expect(opened(wrong)).toEqual([undefined, undefined]);
  }
});
