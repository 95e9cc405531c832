import type { Page } from 'playwright-core';

/**
 * Two taps in quicker succession, or with fewer frames between them, count as a double tap, whose
 * second tap is ignored.
 */
const [PAUSE_MS, PAUSE_FRAMES] = [300, 3];

async function waitForFrames(frames: number): Promise<void> {
  for (let i = 0; i < frames; i++) await new Promise(requestAnimationFrame);
}

/** Taps the first of these nodes that is visible, if any. */
function tapFirst(paths: readonly string[]): Promise<void> | undefined {
  for (const path of paths) {
    try {
      return window.game.tap(path);
    } catch {}
  }
}

/** Plays the game in a browser's page, through the page's `game`. */
export class PagePlayer {
  constructor(readonly page: Page) {}

  async untilOpen(view: string): Promise<void> {
    await this.page.waitForFunction((view) => window.game?.views().includes(view), view);
  }

  /** Waits until the main screen is complete. Returns the ms since the page was opened. */
  async untilReady(): Promise<number> {
    const mark = await this.page.waitForFunction(
      () => performance.getEntriesByName('MAIN_SHOWN')[0]?.startTime,
    );
    return Number(await mark.jsonValue());
  }

  /** Searches for an opponent. Returns the ms until a plant can be called. */
  async enterBattle(): Promise<number> {
    await this.tap('FightMain/fightNode/startBtn');
    const begun = await this.page.waitForFunction(() => {
      const [found] = performance.getEntriesByName('BATTLE_FOUND');
      if (!found) return 0;
      try {
        return window.game.find('controls/callButton').live && performance.now() - found.startTime;
      } catch {
        return 0;
      }
    });
    return Number(await begun.jsonValue());
  }

  /** Opens a view with its arguments, wherever the game is. */
  async open(view: string, args?: object): Promise<void> {
    await this.page.evaluate(([view, args]) => window.game.open(view, args), [view, args] as const);
    await this.untilOpen(view);
  }

  isOpen(view: string): Promise<boolean> {
    return this.page.evaluate((view) => window.game.views().includes(view), view);
  }

  async untilClosed(view: string): Promise<void> {
    try {
      await this.page.waitForFunction((view) => !window.game.views().includes(view), view);
    } catch (cause) {
      const seen = () => [...window.game.views(), window.game.text('Canvas/Message')].join(', ');
      throw new Error(`'${view}' stays open. There is ${await this.page.evaluate(seen)}`, {
        cause,
      });
    }
  }

  /**
   * Taps the first of these nodes that is visible, until the view has closed: something that has
   * just appeared may ignore taps.
   */
  async close(view: string, ...paths: string[]): Promise<void> {
    while (await this.isOpen(view)) {
      await this.pause();
      await this.page.evaluate(tapFirst, paths);
    }
  }

  /** Waits until the node shows a text that contains this one. */
  async untilText(path: string, text: string): Promise<void> {
    const says = ([path, text]: readonly [string, string]) => {
      try {
        return window.game.text(path).includes(text);
      } catch {
        return false;
      }
    };
    await this.page.waitForFunction(says, [path, text] as const);
  }

  text(path: string): Promise<string> {
    return this.page.evaluate((path) => window.game.text(path), path);
  }

  async tap(path: string): Promise<void> {
    await this.pause();
    await this.page.evaluate((path) => window.game.tap(path), path);
  }

  /** Taps a text as soon as it is visible. */
  async tapText(text: string): Promise<void> {
    await this.pause();
    await this.page.waitForFunction((text) => window.game.reads(text), text);
    await this.page.evaluate((text) => window.game.tapText(text), text);
  }

  /** Replaces the contents, using the keyboard. */
  async type(path: string, text: string): Promise<void> {
    await this.tap(path);
    await this.page.keyboard.press('ControlOrMeta+A');
    await this.page.keyboard.type(text);
  }

  /** Goes from the opened page into the game, with the browser's stored account or a new one. */
  async login(account?: string): Promise<void> {
    await this.untilOpen('UILoginSDK');
    if (account) await this.type('LoginSDK/input', account);
    await this.tap('LoginSDK/startNode');
    // On a first visit there is no choice.
    await this.page.waitForFunction(() =>
      /SelectSrv|UILoad|UIMain/.test(window.game.views().join()),
    );
    if (!(await this.isOpen('UILoginSelectSrv'))) return;
    await this.tap('LoginSelectSrv/confirmNode');
  }

  /** For a first visit: creates an account, enters its name and claims the login rewards. */
  async register(account: string): Promise<void> {
    await this.login(account);
    await this.untilOpen('UILoginCreateRole');
    // Two players may be offered the same name.
    await this.type('LoginCreateRoleView/editBox', `Young ${account}`);
    await this.tap('LoginCreateRoleView/confirmNode');
    // It closes when the server has accepted the name.
    await this.untilClosed('UILoginCreateRole');
    await this.untilReady();
    await this.passGreeting();
  }

  /** Reads the notice and postpones the next one. */
  async putOffNotice(): Promise<void> {
    await this.untilOpen('UINoticeText');
    await this.tap('NoticeTextView/toggle');
    await this.tap('NoticeTextView/confirmBtn');
    await this.untilClosed('UINoticeText');
  }

  /** Closes the login rewards, which open by themselves while there is one to claim. */
  async passGreeting(): Promise<void> {
    await this.untilOpen('UILoginWelfareWin');
    await this.close('UILoginWelfareWin', 'LoginWelfare/closeNode');
  }

  private async pause(): Promise<void> {
    await Promise.all([
      this.page.waitForTimeout(PAUSE_MS),
      this.page.evaluate(waitForFrames, PAUSE_FRAMES),
    ]);
  }
}
