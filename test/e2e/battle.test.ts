import { expect, onTestFinished, test, vi } from 'vitest';
import type { Trial } from '../../server/GameServer';
import { PagePlayer } from '../../tools/PagePlayer';
import { serveBuild } from '../../tools/serve';
import { openPage } from './browser';
import { Gardener } from './Gardener';

/** Battles take their time, and a busy machine draws few frames of them. */
const patience = { timeout: 60_000 };
vi.setConfig({ testTimeout: 300_000 });

/** A garden in which nobody has played yet. */
async function openGarden(trial: Trial): Promise<string> {
  const site = await serveBuild(0, undefined, trial);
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

test('a first battle with fingers: called, merged, raised, won, and the chest finds its slot', async () => {
  const player = await enter(await openGarden({ lives: 1, restful: true }), 'Rose');
  const { page } = player;
  const gardener = new Gardener(player, 'MapPVP');
  const { hand } = gardener;
  await hand.tap('FightMain/fightNode/startBtn');
  await player.untilOpen('UIFightMatchView');
  await gardener.untilMap();

  await hand.tap((await gardener.cards())[0]);
  await expect.poll(async () => (await gardener.cards())[0]?.level, patience).toBe(2);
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
  await player.untilText('IntegraldNode/bar', '80 /');
  expect(await player.text('FightMain/boxLayout')).toBe('');

  await hand.tap('Main/topMenu');
  await player.untilOpen('UIApplyBtnList');
  await hand.tap('ApplyBtnNode/fightRecordBtn');
  await player.untilText('fightRecordView/resultLab', 'Win');
});

test.each([
  ['against each other', 'MapPVP', 'fightNode'],
  ['together', 'MapPVE', 'teamNode'],
])('two pages fight %s; one reloads, and comes back into the battle', async (_how, map, way) => {
  const garden = await openGarden({ trophies: 100 });
  const players = await Promise.all(['Rose', 'Basil'].map((name) => enter(garden, name)));
  const [rose, basil] = players.map((player) => new Gardener(player, map));
  if (!rose || !basil) throw new Error('Somebody is missing');
  const both = [rose, basil];
  await Promise.all(both.map(({ hand }) => hand.tap(`FightMain/${way}/startBtn`)));
  await Promise.all(both.map((gardener) => gardener.untilMap()));

  const seen = () =>
    Promise.all(both.flatMap((each) => [each.plants(true), each.plants(false)])).then((all) =>
      all.map((plants) => plants.map(({ kind }) => kind)),
    );
  await rose.call();
  await basil.call();
  await expect
    .poll(async () => (await seen()).map(({ length }) => length), patience)
    .toEqual([1, 1, 1, 1]);
  const [own, other, theirOwn, theirOther] = await seen();
  expect([own, other]).toEqual([theirOther, theirOwn]);

  await rose.player.page.reload();
  await rose.player.login();
  await rose.untilMap();
  await expect.poll(async () => (await seen()).slice(0, 2), patience).toEqual([own, other]);
  await rose.call();
  await expect.poll(async () => (await basil.plants(false)).length, patience).toBe(2);
});
