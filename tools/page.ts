import { rm } from 'node:fs/promises';
import { type Browser, type BrowserContextOptions, chromium, type Page } from 'playwright-core';
import buildAssets from './assets';
import { launchOptions } from './chromium';
import { type Served, serveSources } from './serve';

/**
 * Runs functions of this project's modules inside a page of real Chromium: for screenshots and
 * for benchmarks. The page is empty; what a module imports is served from the sources.
 */
export class Workbench {
  private constructor(
    private readonly browser: Browser,
    private readonly sources: Served,
    private readonly cacheDir: string,
  ) {}

  static async open(): Promise<Workbench> {
    await buildAssets();
    const options = launchOptions();
    // Another server that prepares packages at the same time must not pull them from under the page.
    const cacheDir = `node_modules/.cache/workbench-${process.pid}`;
    // Nor may the page reload when somebody saves a file meanwhile.
    const server = { hmr: false, watch: null };
    const [browser, sources] = await Promise.all([
      chromium.launch(options),
      serveSources(0, { logLevel: 'error', cacheDir, server }),
    ]);
    return new Workbench(browser, sources, cacheDir);
  }

  /** The empty page, or the game at the path ''. */
  async page(options: BrowserContextOptions = {}, path = 'tools/page.html'): Promise<Page> {
    const page = await this.browser.newPage(options);
    page.on('pageerror', (error) => console.error(`Error in the page: ${error.stack ?? error}`));
    page.on('console', (message) => {
      if (message.type() === 'error') console.error(`Page: ${message.text()}`);
    });
    await page.goto(this.sources.url + path);
    return page;
  }

  async close(): Promise<void> {
    await this.browser.close();
    await this.sources.close();
    await rm(this.cacheDir, { recursive: true, force: true });
  }
}

/** Calls `name` of `module` (a path from the project's root) in the page, with plain data. */
export function call<Result>(
  page: Page,
  module: string,
  name: string,
  ...values: unknown[]
): Promise<Result> {
  // As text, which no tool rewrites on its way into the page.
  const [address, key, data] = [`/${module}`, name, values].map((value) => JSON.stringify(value));
  return page.evaluate(`import(${address}).then((module) => module[${key}](...${data}))`);
}
