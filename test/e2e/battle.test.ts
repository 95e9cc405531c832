/*
 * Plays one whole battle through touches in the built client, from the start button to the entry
 * in the fight record. A `Gardener` reads cards and plants, calls and merges, while its `hand`
 * does the tapping. The chests are read before and after, so the win must fill the fourth slot.
 */
import { expect, test } from 'vitest';
import type { FightBoxCP } from '../../src/features/battle/fightBox/FightBoxCP';
import { Gardener } from './Gardener';
import { enter, openGarden } from './garden';

/** Which slots on the main screen hold a chest. */
const readChests = () =>
  window.game
    .find('FightMain/boxLayout')
    .children.map((slot) => !!slot.getComponent<FightBoxCP>('FightBoxCP')?.icon.frame);

test('a first battle by finger: calls, merges, raises and wins, and the chest reaches its slot', async () => {
  const player = await enter(await openGarden({ restful: true }), 'Rose');
  const { page } = player;
  const gardener = new Gardener(player, 'MapPVP');
  const { hand } = gardener;
  expect(await page.evaluate(readChests)).toEqual([true, true, true, false]);
  await hand.tap('FightMain/fightNode/startBtn');
  await player.untilOpen('UIFightMatchView');
  await gardener.untilMap();

  // Returns the level from before the tap, so a raise is seen in the next round of the poll at the
  // earliest.
  const raise = async () => {
    const [card] = await gardener.cards();
    if (card?.level === 1) await hand.tap(card);
    return card?.level;
  };
  await expect.poll(raise, { interval: 2000 }).toBe(2);
  const highest = async () => Math.max(...(await gardener.plants()).map(({ level }) => level));
  // Merges until some plant is above level 1, and from then on only calls. It also calls when
  // `merge` reports false. Without plants, `highest` is -Infinity, so a merge is tried first.
  while (!(await player.isOpen('UIResultPVP'))) {
    if ((await highest()) > 1 || !(await gardener.merge())) await gardener.call();
    await page.waitForTimeout(250);
  }
  expect(await highest()).toBeGreaterThan(1);

  expect(await player.text('PVPResult/winFlagNode/titleLabel')).toBe('Victory!');
  await player.close('UIResultPVP', 'PVPResult/btns/okBtn');
  await expect.poll(() => page.evaluate(readChests)).toEqual([true, true, true, true]);
  await player.untilClosed('UIFightBoxPushView');
  // A victory within half a minute earns fewer.
  const trophies = async () => Number.parseInt(await player.text('IntegraldNode/bar'), 10);
  await expect.poll(trophies).toBeGreaterThan(50);

  await hand.tap('Main/topMenu');
  await player.untilOpen('UIApplyBtnList');
  await hand.tap('ApplyBtnNode/fightRecordBtn');
  await player.untilText('fightRecordView/resultLab', 'Won');
});
