/*
 * Lets code written for a Playwright page drive a browser through WebDriver commands instead.
 * Functions are sent to the page as source text with their argument as JSON, and the answer comes
 * back as either a result or an error. Waiting, reading errors and similar calls build on that one
 * path, while keys and touches go through WebDriver's actions.
 */
import { setTimeout } from 'node:timers/promises';
import type { Page } from 'playwright-core';
import type { Spot } from '../../test/e2e/Hand';
import type { Driver } from './Driver';

const PATIENCE_MS = 60_000;
const CONTROL = '\uE009';

type InPage = (value: unknown) => unknown;

/**
 * Passes a value to the page and returns the answer. Compiled functions may refer to others through
 * `__name`.
 */
const wrap = (run: InPage) => `
  const __name = (named) => named;
  const [text, done] = arguments;
  const value = JSON.parse(text, (_, value) => value ?? undefined);
  Promise.resolve(value).then(${run}).then(
    (result) => done({ result }),
    (error) => done({ error: String(error) }),
  );`;

/**
 * It runs in the page from its source text, so it can't use anything from this module.
 */
const watch = () => {
  const errors: string[] = [];
  Object.assign(window, { errors });
  window.addEventListener('error', ({ message }) => errors.push(message));
  window.addEventListener('unhandledrejection', ({ reason }) => errors.push(String(reason)));
};

/** The part of Playwright's page interface that is needed to play the game in it. */
export class DrivenPage {
  readonly keyboard = {
    press: (keys: string) => {
      if (keys !== 'ControlOrMeta+A') throw new Error(`Pressing ${keys} is not supported`);
      // Control goes down first and comes up last, so that the letter is pressed while it is held.
      return this.type([CONTROL, 'a'], ['a', CONTROL]);
    },
    type: async (text: string) => {
      for (const key of text) await this.type([key], [key]);
    },
  };

  constructor(private readonly driver: Driver) {}

  /**
   * The cast tells the compiler nothing about gaps: only the members defined in this class exist
   * at run time.
   */
  get asPage(): Page {
    return this as unknown as Page;
  }

  async goto(url: string): Promise<void> {
    await this.driver.send('url', { url });
    await this.evaluate(watch);
  }

  async reload(): Promise<void> {
    // Loading drops the old window along with its listeners and its list of errors, so watching
    // has to begin again.
    await this.driver.send('refresh', {});
    await this.evaluate(watch);
  }

  /** Uncaught errors since the page was loaded. */
  errors(): Promise<string[]> {
    return this.evaluate(() => (window as unknown as { errors: string[] }).errors);
  }

  async evaluate<Value, Result>(
    run: (value: Value) => Result | Promise<Result>,
    value?: Value,
  ): Promise<Result> {
    // JSON has no undefined, so a missing value travels as null and the script turns it back. A
    // null passed on purpose therefore arrives as undefined too.
    const values = { script: wrap(run as InPage), args: [JSON.stringify(value ?? null)] };
    const answer = await this.driver.send('execute/async', values);
    const { error, result } = answer as { error?: string; result: Result };
    // The script reports a failure as ordinary data, and only here does it become an exception.
    if (error) throw new Error(`In the page: ${error}`);
    return result;
  }

  async waitForFunction<Value, Result>(run: (value: Value) => Result, value?: Value) {
    // Asks again 100 ms after each answer, for up to a minute. Falsy results such as 0 or an empty
    // string count as not yet there.
    for (const end = Date.now() + PATIENCE_MS; Date.now() < end; await setTimeout(100)) {
      const result = await this.evaluate(run, value);
      // Mimics the handle that Playwright returns, as far as reading its value.
      if (result) return { jsonValue: async () => result };
    }
    throw new Error(`Waited in vain for ${run} with ${JSON.stringify(value)}`);
  }

  async waitForTimeout(ms: number): Promise<void> {
    await setTimeout(ms);
  }

  async screenshot(): Promise<Buffer> {
    return Buffer.from(String(await this.driver.send('screenshot')), 'base64');
  }

  /** A finger touches the first spot, moves along the others and is lifted at the last. */
  async touch([down, ...way]: readonly Spot[]): Promise<void> {
    // Coordinates are rounded to whole pixels. The first move takes no time, the others 20 ms
    // each, so ten further spots make a stroke of 200 ms.
    const move = (spot: Spot | undefined, duration: number) => ({
      type: 'pointerMove',
      duration,
      x: Math.round(spot?.x ?? 0),
      y: Math.round(spot?.y ?? 0),
    });
    await this.act({
      type: 'pointer',
      id: 'finger',
      parameters: { pointerType: 'touch' },
      actions: [
        move(down, 0),
        { type: 'pointerDown', button: 0 },
        ...way.map((spot) => move(spot, 20)),
        { type: 'pointerUp', button: 0 },
      ],
    });
  }

  private type(down: string[], up: string[]): Promise<void> {
    // All keys go down in the given order before the first is released.
    const actions = [
      ...down.map((value) => ({ type: 'keyDown', value })),
      ...up.map((value) => ({ type: 'keyUp', value })),
    ];
    return this.act({ type: 'key', id: 'keys', actions });
  }

  private async act(source: object): Promise<void> {
    await this.driver.send('actions', { actions: [source] });
  }
}
