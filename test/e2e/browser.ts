import { type Browser, type BrowserContextOptions, chromium, type Page } from 'playwright-core';
import { expect, inject, onTestFinished } from 'vitest';
import { PATIENCE_MS } from '../../tools/chromium';
import { ageBrowser } from './ageBrowser';
import { drawLightly } from './drawLightly';

let browser: Promise<Browser> | undefined;

/**
 * Opens the built client in a fresh profile, in a browser as large and as old as a phone's. The
 * profile is deleted with the test, and an uncaught error in the page fails it.
 */
export async function openPage(path = '', options: BrowserContextOptions = {}): Promise<Page> {
  browser ??= chromium.connect(inject('browser'));
  const context = await (await browser).newContext({
    viewport: { width: 390, height: 844 },
    ...options,
  });
  const errors: string[] = [];
  onTestFinished(async () => {
    await context.close();
    expect(errors, 'errors in the page').toEqual([]);
  });
  context.setDefaultTimeout(PATIENCE_MS);
  await context.addInitScript(ageBrowser);
  await context.addInitScript(drawLightly);
  const page = await context.newPage();
  page.on('pageerror', (error) => errors.push(error.stack ?? error.message));
  await page.goto(inject('site') + path);
  return page;
}
