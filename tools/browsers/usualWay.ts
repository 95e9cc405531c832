/*
 * Plays one session from the first visit to a reload, including a battle, a broken connection and
 * code that fails to load. The steps share one page and one account and build on each other, so
 * their order matters. Nothing more is tapped after a `yield` until the caller asks for the next
 * step. A step that fails throws and so ends the whole run.
 */
import type { SoundIndex } from '../../engine/resources/sounds';
import { Gardener } from '../../test/e2e/Gardener';
import { PagePlayer } from '../PagePlayer';
import { DrivenHand } from './DrivenHand';
import type { DrivenPage } from './DrivenPage';
import type { Line } from './Line';

const ACCOUNT = 'Rose';
/** The code of a window, and of something it imports. */
const CODE = ['LangView', 'LangItem'];
const TRIES = 15;

/**
 * Runs inside the page, like `decode`, so neither may use anything from this module.
 */
const listSounds = async () => {
  const index: SoundIndex = await (await fetch('sounds.json')).json();
  return Object.values(index).map(({ file }) => file);
};

const decode = async (file: string) => {
  const data = await (await fetch(file)).arrayBuffer();
  const context = new OfflineAudioContext(1, 1, 22050);
  // Rejects when the browser can't decode the file, which ends the run.
  await context.decodeAudioData(data);
};

/** What most players do, and what happens to them. Each step ends with its name, and with something to look at. */
export async function* usualWay(page: DrivenPage, line: Line): AsyncGenerator<string> {
  const player = new PagePlayer(page.asPage);
  const gardener = new Gardener(player, 'MapPVP', new DrivenHand(page));
  const { hand } = gardener;

  await page.goto(line.url);
  await player.untilOpen('UILoginSDK');
  yield 'first visit';

  for (const file of await page.evaluate(listSounds)) await page.evaluate(decode, file);
  yield 'sounds';

  await player.register(ACCOUNT);
  yield 'login';

  await player.tap('Main/topMenu');
  await player.untilOpen('UIApplyBtnList');
  await player.tap('ApplyBtnNode/mailBtn');
  await player.untilOpen('UIEmail');
  yield 'a window';
  await player.tap('EmailView/closeNode');
  await player.untilClosed('UIEmail');

  await hand.tap('Main/ui_plant');
  await player.untilText('PlantMain/libray', '8');
  yield 'a page';
  await hand.tap('Main/ui_fight');

  await player.enterBattle();
  // The neighbour here gives up after a merge.
  while (!(await player.isOpen('UIResultPVP'))) {
    // Calls only when `merge` reports that it did nothing.
    if (!(await gardener.merge())) await gardener.call();
    await page.waitForTimeout(250);
  }
  yield 'a battle';
  // One tap need not be enough, so it is repeated every half second while the window is open.
  while (await player.isOpen('UIResultPVP')) {
    await hand.tap('PVPResult/btns/okBtn');
    await page.waitForTimeout(500);
  }
  await player.untilOpen('UIFightBoxPushView');
  await player.untilClosed('UIFightBoxPushView');

  line.cut();
  await player.untilOpen('UIReconnection');
  line.mend();
  await player.untilClosed('UIReconnection');
  yield 'a lost line';

  line.lose(...CODE);
  // `Line` drops requests for a file until a second after the first one, so an early try fails and
  // a later one can succeed. If the second file is requested only after the first has arrived, its
  // own second starts then, which takes further tries.
  for (let tries = 0; !(await player.isOpen('UILang')); tries++) {
    if (tries === TRIES) throw new Error('A window whose code was lost once no longer opens');
    await page.evaluate(() => window.game.open('UILang'));
    await page.waitForTimeout(1000);
  }
  // A window that opened without requesting these files would prove nothing about lost code.
  if (line.unasked.length > 0) throw new Error(`Never requested: ${line.unasked}`);
  yield 'lost code';

  await page.reload();
  await player.putOffNotice();
  // The name must still be in the field after the reload, without being typed again.
  await player.untilText('LoginSDK/input', ACCOUNT);
  await player.login();
  await player.untilReady();
  yield 'a reload';
}
