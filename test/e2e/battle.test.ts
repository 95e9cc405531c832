import { expect, onTestFinished, test, vi } from 'vitest';
import type { Trial } from '../../server/GameServer';
import type { FightBoxCP } from '../../src/features/battle/fightBox/FightBoxCP';
import { PagePlayer } from '../../tools/PagePlayer';
import { serveBuild } from '../../tools/serve';
import { openPage } from './browser';
import { Gardener } from './Gardener';

/** Battles take their time, and a busy machine draws few frames of them. */
const patience = { timeout: 60_000 };
vi.setConfig({ testTimeout: 300_000 });

/** A garden in which nobody has played yet. */
async function openGarden(trial: Trial): Promise<string> {
  const site = await serveBuild(0, undefined, { isTaught: true, ...trial });
  onTestFinished(() => site.close());
  return site.url;
}

/** A newcomer at the main screen. */
async function enter(garden: string, account: string): Promise<PagePlayer> {
  const viewport = { width: 320, height: 568 };
  const page = await openPage('sounds.json', { locale: 'en', hasTouch: true, viewport });
  page.setDefaultTimeout(patience.timeout);
  await page.goto(garden);
  const player = new PagePlayer(page);
  await player.register(account);
  return player;
}

/** Which slots at the main screen hold a chest. */
const readChests = () =>
  window.game
    .find('FightMain/boxLayout')
    .children.map((slot) => !!slot.getComponent<FightBoxCP>('FightBoxCP')?.icon.frame);

test('a first battle with fingers: called, merged, raised, won, and the chest finds its slot', async () => {
  const player = await enter(await openGarden({ lives: 1, restful: true }), 'Rose');
  const { page } = player;
  const gardener = new Gardener(player, 'MapPVP');
  const { hand } = gardener;
  expect(await page.evaluate(readChests)).toEqual([true, true, true, false]);
  await hand.tap('FightMain/fightNode/startBtn');
  await player.untilOpen('UIFightMatchView');
  await gardener.untilMap();

  const raise = async () => {
    const [card] = await gardener.cards();
    if (card?.level === 1) await hand.tap(card);
    return card?.level;
  };
  await expect.poll(raise, { ...patience, interval: 2000 }).toBe(2);
  const highest = async () => Math.max(...(await gardener.plants()).map(({ level }) => level));
  while (!(await player.isOpen('UIResultPVP'))) {
    if ((await highest()) > 1 || !(await gardener.merge())) await gardener.call();
    await page.waitForTimeout(250);
  }
  expect(await highest()).toBeGreaterThan(1);

  expect(await player.text('PVPResult/winFlagNode/titleLabel')).toBe('Victory!');
  while (await player.isOpen('UIResultPVP')) {
    await hand.tap('PVPResult/btns/okBtn');
    await page.waitForTimeout(500);
  }
  await player.untilOpen('UIFightBoxPushView');
  await player.untilClosed('UIFightBoxPushView');
  // A victory within half a minute brings fewer.
  const trophies = async () => Number.parseInt(await player.text('IntegraldNode/bar'), 10);
  await expect.poll(trophies, patience).toBeGreaterThan(50);
  expect(await page.evaluate(readChests)).toEqual([true, true, true, true]);

  await hand.tap('Main/topMenu');
  await player.untilOpen('UIApplyBtnList');
  await hand.tap('ApplyBtnNode/fightRecordBtn');
  await player.untilText('fightRecordView/resultLab', 'Won');
});

test.each([
  ['against each other', 'MapPVP', 'fightNode'],
  ['together', 'MapPVE', 'teamNode'],
])('two pages fight %s; one reloads, and comes back into the battle', async (_how, map, way) => {
  const garden = await openGarden({ trophies: 100, lives: 9 });
  const rose = new Gardener(await enter(garden, 'Rose'), map);
  const basil = new Gardener(await enter(garden, 'Basil'), map);
  const both = [rose, basil];
  await Promise.all(both.map(({ hand }) => hand.tap(`FightMain/${way}/startBtn`)));
  await Promise.all(both.map((gardener) => gardener.untilMap()));

  /** How many plants Rose and Basil have, if both pages say the same. */
  const agreed = async () => {
    const sides = [rose.plants(), basil.plants(false), basil.plants(), rose.plants(false)];
    const kinds = (await Promise.all(sides)).map((all) => all.map(({ kind }) => kind).sort());
    const [own, seen, other, otherSeen] = kinds.map(String);
    return own === seen && other === otherSeen ? [kinds[0]?.length, kinds[2]?.length] : null;
  };
  await Promise.all(both.map((gardener) => gardener.call()));
  await expect.poll(agreed, patience).toEqual([1, 1]);

  await rose.player.page.reload();
  await rose.player.login();
  await rose.untilMap();
  await expect.poll(agreed, patience).not.toBeNull();
  const [before = 0] = (await agreed()) ?? [];
  await rose.call();
  await expect.poll(async () => (await agreed())?.[0], patience).toBeGreaterThan(before);
});
