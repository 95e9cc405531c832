import type { Page } from 'playwright-core';

/** Two taps that follow sooner are one double tap, whose second one reaches nothing new. */
const PAUSE_MS = 300;

/** Plays the game in a browser's page, through the page's `game`. */
export class PagePlayer {
  constructor(readonly page: Page) {}

  async untilOpen(view: string): Promise<void> {
    await this.page.waitForFunction((view) => window.game?.views().includes(view), view);
  }

  /** Until the main screen is there, and complete. The answer is how long that took, in ms since the page was opened. */
  async untilReady(): Promise<number> {
    const mark = await this.page.waitForFunction(
      () => performance.getEntriesByName('MAIN_SHOWN')[0]?.startTime,
    );
    return Number(await mark.jsonValue());
  }

  /** Looks for an opponent. The answer is how many ms pass from then on until a plant can be called. */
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

  /** Opens a view with its arguments, from wherever the game is. */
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

  /** Until the node shows the text, or something that has it in it. */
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

  sees(path: string): Promise<boolean> {
    return this.page.evaluate((path) => window.game.find(path).live, path);
  }

  text(path: string): Promise<string> {
    return this.page.evaluate((path) => window.game.text(path), path);
  }

  async tap(path: string): Promise<void> {
    await this.page.waitForTimeout(PAUSE_MS);
    await this.page.evaluate((path) => window.game.tap(path), path);
  }

  /** Taps the text itself, as soon as it can be read. */
  async tapText(text: string): Promise<void> {
    await this.page.waitForTimeout(PAUSE_MS);
    await this.page.waitForFunction((text) => window.game.reads(text), text);
    await this.page.evaluate((text) => window.game.tapText(text), text);
  }

  /** With the keyboard, in place of what stands there. */
  async type(path: string, text: string): Promise<void> {
    await this.tap(path);
    await this.page.keyboard.press('ControlOrMeta+A');
    await this.page.keyboard.type(text);
  }

  /** From the opened page into the game, by the account that the browser keeps or a new one. */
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

  /** On a first visit: a new account, its name, the login rewards. */
  async register(account: string): Promise<void> {
    await this.login(account);
    await this.untilOpen('UILoginCreateRole');
    // Two players may be offered the same one.
    await this.type('LoginCreateRoleView/editBox', `Young ${account}`);
    await this.tap('LoginCreateRoleView/confirmNode');
    // It closes when the server has taken the name.
    await this.untilClosed('UILoginCreateRole');
    await this.untilReady();
    await this.passGreeting();
  }

  /** Reads the notice, and wants no more of it for some days. */
  async putOffNotice(): Promise<void> {
    await this.untilOpen('UINoticeText');
    await this.tap('NoticeTextView/toggle');
    await this.tap('NoticeTextView/confirmBtn');
    await this.untilClosed('UINoticeText');
  }

  /** Closes the login rewards, which open by themselves while there is one to claim. */
  async passGreeting(): Promise<void> {
    await this.untilOpen('UILoginWelfareWin');
    await this.tap('LoginWelfare/closeNode');
    await this.untilClosed('UILoginWelfareWin');
  }
}
