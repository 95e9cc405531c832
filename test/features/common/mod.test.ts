/*
 * Checks how features open through bits from the server and checks in the client, and how
 * openings, arrivals and counts are announced. The models are shared by the whole module, so each
 * test starts with cleared models, zero counts and fresh listeners that write what they hear into
 * `heard`. The tests then feed in words of bits, mostly through `open`, emit the events that the
 * checks are bound to, and compare the models and the order of the announcements.
 */
import { beforeAll, beforeEach, expect, test } from 'vitest';
import { event, log } from '../../../engine';
import { useManualTime } from '../../../engine/testing';
import { EventMgr } from '../../../src/core/EventMgr';
import { CliModIndex as Mod } from '../../../src/dataEnum/ModEDataEnum';
import { ModEvent } from '../../../src/features/common/unlocks/ModEvent';
import { ModModel } from '../../../src/features/common/unlocks/ModModel';
import { ModRPModel } from '../../../src/features/common/unlocks/ModRPModel';
import { Setting } from '../../../src/features/common/unlocks/Setting';
import { installData } from '../../data/installData';

beforeAll(() => {
  useManualTime();
  installData();
  // One test makes a listener throw on purpose; this keeps logged errors out of the output.
  Object.assign(log, { error() {} });
});

const offers = event('offers');
const arrivals = event('arrivals');
const letters = event('letters');

/** All feature events since the test began, as "ENABLED_3". */
let heard: string[];
const listener = {};
const watched = [3, 5, 7, 32];

beforeEach(() => {
  ModModel.clearData();
  ModModel.visibleCheck.clear();
  // Counts are reset before the listeners are attached, so the reset itself leaves no trace in
  // `heard`.
  for (const id of watched) ModRPModel.updateMod(id, 0);
  heard = [];
  for (const [name, told] of Object.entries(ModEvent)) {
    // A string names a general event, while a function makes the event of one feature: ENABLED_
    // with 7 is noted as ENABLED_7.
    if (typeof told === 'string') EventMgr.on(told, () => heard.push(name), listener);
    else {
      for (const id of watched) EventMgr.on(told(id), () => heard.push(name + id), listener);
    }
  }
  // Vitest runs the returned function after the test, so listeners do not pile up.
  return () => EventMgr.offTarget(listener);
});

const open = (...mods: Mod[]) => {
  const words = [0, 0, 0, 0];
  for (const mod of mods) {
    // The last word holds features 1 to 32, the one before it 33 to 64, and so on. Feature 5 sets
    // bit 4 of word 3, which is 16; feature 33 sets bit 0 of word 2. Features not passed get a 0
    // and are thereby closed.
    const word = 3 - Math.floor((mod - 1) / 32);
    words[word] = (words[word] ?? 0) | (1 << ((mod - 1) % 32));
  }
  ModModel.updateMods({ mod_bits: words });
};

// 5 is binary 101, hence features 1 and 3. The negative number has just its sign bit set, which
// stands for feature 32. Each word makes 32 features known, whether open or not, and this first
// message announces nothing.
test.each([
  [[5], [1, 3], 32],
  [[0, 0, 0, 1], [1], 128],
  [[-2147483648], [32], 32],
  [[1, 0], [33], 64],
  [[], [], 0],
])('the words %j unlock %j', (mod_bits, unlocked, known) => {
  ModModel.updateMods({ mod_bits });
  const bits = [...ModModel.serverMod];
  expect(bits.filter(([, on]) => on).map(([mod]) => mod)).toEqual(unlocked);
  expect(bits.length).toBe(known);
  expect(heard).toEqual([]);
});

test('an unlocked feature is new, then open; an error in one listener stops no other', () => {
  // The first message after clearing is taken silently, so an empty one has to come before
  // openings can be heard.
  open();
  EventMgr.once(ModEvent.ENABLED_(3), () => {
    throw new Error('A listener fails');
  });
  open(3, 5);
  const opened = (mod: number) => [
    ...[`ADD_NEW_MOD_${mod}`, 'ADD_NEW_MOD', `ENABLED_${mod}`],
    ...['ENABLED', `UPDATE_${mod}`, 'UPDATE'],
  ];
  // The failing listener was added after the one that takes notes, so ENABLED_3 is still heard.
  // The rest of the news about 3 is lost, but 5 is announced in full.
  expect(heard).toEqual([...opened(3).slice(0, 3), ...opened(5)]);
  expect(ModModel.isOpenAll([3, 5])).toBe(true);
  // A shorter list says nothing about the others.
  open(3, 5, 33);
  // One word covers features 1 to 32, so 3 and 5 close and 33 keeps its state.
  ModModel.updateMods({ mod_bits: [0] });
  expect([3, 5, 33].filter((mod) => ModModel.isOpen(mod))).toEqual([33]);
  open(3);
  // Reopening 3 does not list it a second time, and closing a feature does not take it off the
  // list.
  expect(ModModel.newMods).toEqual([3, 5, 33]);
});

test("a check opens and closes its feature and the feature's views on its events", () => {
  let live = false;
  ModModel.bindVisible(7, [offers], () => live);
  ModModel.bindUIID(7, [900]);
  open(7);
  const state = () => [ModModel.isOpen(7), ModModel.enabledUIID(900)];
  // The server's bit alone is not enough: the check must agree as well.
  expect(state()).toEqual([false, false]);
  live = true;
  EventMgr.emit(offers);
  expect(state()).toEqual([true, true]);
  // Nothing has changed, so this must add no events.
  EventMgr.emit(offers);
  live = false;
  ModModel.refreshClientAll();
  expect(state()).toEqual([false, false]);
  const told = (how: string) => [`${how}_7`, how, 'UPDATE_7', 'UPDATE'];
  expect(heard).toEqual([...told('ENABLED'), ...told('DISABLED')]);
  // View 0 is never enabled, while a view bound to no feature is not held back.
  expect([ModModel.enabledUIID(0), ModModel.enabledUIID(901)]).toEqual([false, true]);
});

test('arrivals are queued once each; those of closed features are skipped', () => {
  let arrives = true;
  for (const mod of [5, 7, 32]) ModModel.bindAnim(mod, [arrivals], () => arrives);
  open(5, 7, 32);
  EventMgr.emit(arrivals);
  EventMgr.emit(arrivals);
  // Closes 5 after it was queued, so it is passed over when its turn comes. The check turning
  // false afterwards does not remove 7 and 32.
  open(7, 32);
  arrives = false;
  EventMgr.emit(arrivals);
  const next = () => ModModel.animDequeue();
  expect([next(), next(), next()]).toEqual([7, 32, undefined]);
});

test("a feature's count includes all open features within it", () => {
  const counts = { [Mod.STAR]: 2, [Mod.EDU_FIGHT]: 3 };
  for (const [mod, count] of Object.entries(counts)) ModRPModel.updateMod(Number(mod), count);
  const within = ModModel.getModDepends(Mod.MAIN_EDU) ?? [];
  const sum = () => ModRPModel.getModsRPNum(within);
  expect(new Set(within)).toEqual(
    new Set([Mod.MAIN_EDU, Mod.EDU, Mod.EDU_FIGHT, Mod.EDU_FOSSIL, Mod.STAR, Mod.EDU_COMB]),
  );
  // The counts are already set, but closed features add nothing. Opening STAR gives 2, and
  // EDU_FIGHT then makes it 2 + 3 = 5, although EDU itself stays closed.
  expect(sum()).toBe(0);
  open(Mod.MAIN_EDU, Mod.STAR);
  expect(sum()).toBe(2);
  open(Mod.MAIN_EDU, Mod.STAR, Mod.EDU_FIGHT);
  expect(sum()).toBe(5);
});

test('`true` counts as 1, and only changes are reported', () => {
  let waiting = true;
  ModRPModel.bindVisible(5, [letters], () => waiting);
  open(5);
  EventMgr.emit(letters);
  EventMgr.emit(letters);
  expect(ModRPModel.getModRPNum(5)).toBe(1);
  waiting = false;
  EventMgr.emit(letters);
  const told = (how: string) => [`${how}_5`, how, 'RP_UPDATE_5', 'RP_UPDATE'];
  expect(heard).toEqual([...told('RP_ENABLED'), ...told('RP_DISABLED')]);
});

test('openings are checked before counts; some rules apply only on WeChat', () => {
  const news = event('news');
  let live = false;
  // The count of 5 depends on 7 being open, and both listen to the same event. If the count ran
  // first it would still see 7 closed and stay 0. Feature 5 is added first to show that the order
  // of adding does not matter.
  Setting.add(5, { redPoint: { on: [news], count: () => ModModel.isOpen(7) } });
  Setting.add(7, { open: { on: [news], check: () => live } });
  Setting.add(3, { onWechat: true, open: { check: () => false }, redPoint: {} });
  Setting.onInit();
  open(3, 5, 7);
  live = true;
  EventMgr.emit(news);
  expect(ModRPModel.getModRPNum(5)).toBe(1);
  expect([ModModel.isOpen(3), ModRPModel.getRPURL(3)]).toEqual([true, null]);
});
