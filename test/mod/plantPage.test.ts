/*
 * Drives the plant page through its nodes: the two lists of the library, the choice of a deck and
 * the exchange of plants. The page is opened once and stays open, so the tests build on each other
 * in their order. The last one works on the deck that the one before it has selected.
 */
import { beforeAll, expect, test } from 'vitest';
import type { Node } from '../../engine';
import { gainCards } from '../../server/garden';
import { Game } from '../game/Game';

const [BLOSSOM, PEPPER, PEA] = [10101, 10301, 11001];

let game: Game;
beforeAll(async () => {
  game = await Game.enter();
  game.tap('Main/ui_plant');
  game.step(1500);
});

const deck = () => game.modules.PlantModel.getGroups(game.modules.PlantModel.groupID);
const layer = (list: string, name: string) => game.find(`PlantMain/${list}Items/${name}`);
const texts = (list: string) => layer(list, 'label').children.map((part) => game.words(part));
const slots = () => game.find('PlantMain/battleDeck/items').children;

test('the library lists what the player owns and what is still to find, the rarest first', () => {
  expect(game.text('PlantMain/libray')).toBe('获得的植物：8');
  expect(game.text('PlantMain/libray2')).toBe('未获得的植物：28');
  expect(texts('collect')).toHaveLength(8);
  expect(texts('collect').at(-1)).toEqual(['1级', '4/2']);
  expect(texts('notCollect')[0]).toEqual(['传说']);
  // One can level up, and glints.
  expect(layer('collect', 'anim').children).toHaveLength(1);

  game.tap('PlantMain/sortNode');
  game.step(200);
  expect(texts('notCollect')[0]).toEqual(['普通']);
  // The second tap restores the first order for the tests that follow on the same page.
  game.tap('PlantMain/sortNode');
});

test('a plant that changes shows it at once, in the deck and in the library', () => {
  gainCards(game.player, PEPPER, 1);
  game.takeGains();
  expect(layer('collect', 'anim').children).toHaveLength(2);
  // The pepper stands in the third slot of the deck, hence index 2.
  expect(game.words(slots()[2] as Node)).toContain('1/1');
});

test('a tap on a deck makes it the current one', () => {
  game.tapText('卡组2');
  game.step(1000);
  expect(game.modules.PlantModel.groupID).toBe(2);
});

test('a plant is dragged or put into the deck; beside the slots it is given up', () => {
  // The target is passed as a function, because it may lie in the replacement view, which exists
  // only after `plantUse`.
  const put = (to: () => Node, byTap = false) => {
    game.modules.PlantController.plantUse({ group: PEA });
    game.untilOpen('UIPlantMainReplace');
    expect(game.find('PlantMain/librayNode').live).toBe(false);
    if (byTap) game.modules.tapNode(to());
    else game.modules.drag(game.find('PlantMainReplace/itemNode'), to());
    game.step(500);
    expect(game.views()).not.toContain('UIPlantMainReplace');
    expect(game.find('PlantMain/librayNode').live).toBe(true);
    return deck();
  };
  // A copy, so that later changes to the deck cannot alter what it is compared with.
  const before = [...(deck() ?? [])];
  const slot = (index: number) => () => slots()[index] ?? game.find('PlantMain');
  // Dropping the plant on the description, away from the slots, leaves the deck unchanged.
  expect(put(() => game.find('PlantMainReplace/desc'))).toEqual(before);
  expect(put(slot(1))).toEqual([BLOSSOM, PEA, ...before.slice(2)]);
  // The pea is in the deck by now, so it trades places: it moves from slot 1 to slot 4, and the
  // plant from there goes to slot 1.
  expect(put(slot(4), true)).toEqual([BLOSSOM, before[4], ...before.slice(2, 4), PEA]);
});
