/*
 * Starts the web server and then the browser server before the tests, and hands their addresses to
 * the workers as plain strings, since live objects can't cross processes. The returned teardown
 * closes both, browser first.
 */
import { chromium } from 'playwright-core';
import type { TestProject } from 'vitest/node';
import { launchOptions } from '../../tools/chromium';
import { serveBuild } from '../../tools/serve';

declare module 'vitest' {
  export interface ProvidedContext {
    browser: string;
    site: string;
  }
}

/** One browser and one web server for all files. */
export default async function setup(project: TestProject): Promise<() => Promise<void>> {
  const site = await serveBuild(0);
  const browser = await chromium.launchServer(launchOptions());
  project.provide('site', site.url);
  project.provide('browser', browser.wsEndpoint());
  return async () => {
    await browser.close();
    await site.close();
  };
}
