import { type Browser, type BrowserContextOptions, chromium, type Page } from 'playwright-core';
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
  ) {}

  static async open(): Promise<Workbench> {
    const options = launchOptions();
    // The page must not reload when somebody saves a file meanwhile.
    const server = { hmr: false, watch: null };
    const [browser, sources] = await Promise.all([
      chromium.launch(options),
      serveSources(0, { logLevel: 'error', server }),
    ]);
    return new Workbench(browser, sources);
  }

  async page(options: BrowserContextOptions = {}): Promise<Page> {
    const page = await this.browser.newPage(options);
    page.on('pageerror', (error) => console.error(`Error in the page: ${error.stack ?? error}`));
    page.on('console', (message) => {
      if (message.type() === 'error') console.error(`Page: ${message.text()}`);
    });
    await page.goto(`${this.sources.url}tools/page.html`);
    return page;
  }

  async close(): Promise<void> {
    await this.browser.close();
    await this.sources.close();
  }
}

/** Calls `name` of `module` (a path from the project's root) in the page, with plain data. */
export function call<Result>(
  page: Page,
  module: string,
  name: string,
  ...values: unknown[]
): Promise<Result> {
  return page.evaluate(
    async ([module, name, values]) => (await import(`/${module}`))[name](...values),
    [module, name, values] as const,
  );
}
