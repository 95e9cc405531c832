import { rm } from 'node:fs/promises';
import { resolve } from 'node:path';
import { type Browser, type BrowserContextOptions, chromium, type Page } from 'playwright-core';
import { build, type Plugin, preview } from 'vite';
import buildAssets from '../assets';
import { launchOptions, PATIENCE_MS } from '../chromium';

const PAGE = 'tools/page/page.html';
const MODULES = 'page-modules';

/** They let the game from the headless tests run and be drawn in a page. */
const standIns: readonly [RegExp, string][] = [
  [/^node:/, 'node.ts'],
  [/^vitest$/, 'vitest.ts'],
  [/\/startClient$/, 'startClient.ts'],
];

/** Puts the modules into the page, by path. */
const pageModules = (paths: readonly string[]): Plugin => ({
  name: MODULES,
  enforce: 'pre',
  resolveId(id) {
    if (id === MODULES) return id;
    const standIn = standIns.find(([wanted]) => wanted.test(id));
    return standIn ? resolve('tools/page/standIns', standIn[1]) : null;
  },
  load(id) {
    if (id !== MODULES) return null;
    const imports = paths.map(
      (path, i) => `import * as m${i} from ${JSON.stringify(resolve(path))};`,
    );
    const entries = paths.map((path, i) => `${JSON.stringify(path)}: m${i}`);
    return `${imports.join('\n')}\nglobalThis.modules = { ${entries} };`;
  },
});

/**
 * Runs functions of this project's modules inside a page of a real Chromium, for screenshots and
 * benchmarks. The page is empty, and its code is built like the game's.
 */
export class Workbench {
  /** Messages already printed: many pages have the same complaints. */
  private readonly told = new Set<string>();

  private constructor(
    private readonly browser: Browser,
    private readonly url: string,
    private readonly end: () => Promise<void>,
  ) {}

  /** The modules are paths from the project's root. */
  static async open(...modules: string[]): Promise<Workbench> {
    await buildAssets();
    const outDir = `.build/pages/${process.pid}`;
    const built = build({
      logLevel: 'warn',
      // Leaves out what only mini-games need, as in the players' build.
      mode: 'page',
      plugins: [pageModules(modules)],
      // A single file, since all of it is needed, with function names for errors in the page.
      build: {
        outDir,
        minify: false,
        rolldownOptions: { input: PAGE, output: { codeSplitting: false } },
      },
    });
    const [browser] = await Promise.all([chromium.launch(launchOptions()), built]);
    const site = await preview({ logLevel: 'error', build: { outDir }, preview: { port: 0 } });
    return new Workbench(browser, site.resolvedUrls?.local[0] ?? '', async () => {
      await browser.close();
      await site.close();
      await rm(outDir, { recursive: true, force: true });
    });
  }

  async page(options: BrowserContextOptions = {}): Promise<Page> {
    const page = await this.browser.newPage(options);
    page.setDefaultTimeout(PATIENCE_MS);
    page.on('pageerror', (error) => console.error(`Error in the page: ${error.stack ?? error}`));
    page.on('console', (message) => {
      if (message.type() !== 'error' || this.told.has(message.text())) return;
      this.told.add(message.text());
      console.error(`Page: ${message.text()}`);
    });
    await page.goto(this.url + PAGE);
    return page;
  }

  close(): Promise<void> {
    return this.end();
  }
}

/** Calls `name` of `module` (a path from the project's root) in the page, with plain data. */
export function call<Result>(
  page: Page,
  module: string,
  name: string,
  ...values: unknown[]
): Promise<Result> {
  // Passed as a string, which no tool rewrites on its way into the page.
  const [path, key, data] = [module, name, values].map((value) => JSON.stringify(value));
  return page.evaluate(`modules[${path}][${key}](...${data})`);
}
