/*
 * Starts Firefox with a fresh profile and returns a driver that passes commands to it through
 * `Marionette`. The settings must be in the profile before the start, and the port is known only
 * once Firefox has written it there. A session must then be opened before the driver can send
 * anything. Closing runs the other way: quit, wait for the exit, delete the profile.
 */
import { spawn } from 'node:child_process';
import { once } from 'node:events';
import { existsSync, readFileSync } from 'node:fs';
import { mkdtemp, rm, writeFile } from 'node:fs/promises';
import { connect } from 'node:net';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { setTimeout } from 'node:timers/promises';
import type { Command, Driver } from './Driver';
import { Marionette } from './Marionette';

/** Firefox uses different names for them. */
const names: Readonly<Record<Command, string>> = {
  url: 'WebDriver:Navigate',
  refresh: 'WebDriver:Refresh',
  'execute/async': 'WebDriver:ExecuteAsyncScript',
  actions: 'WebDriver:PerformActions',
  'window/rect': 'WebDriver:SetWindowRect',
  screenshot: 'WebDriver:TakeScreenshot',
};

const settings = {
  // Any free port, which Firefox then writes to a file.
  'marionette.port': 0,
  'media.autoplay.default': 0,
  // The processor does the drawing here.
  'webgl.force-enabled': true,
};

export async function openFirefox(display: string): Promise<Driver> {
  const profile = await mkdtemp(join(tmpdir(), 'firefox-'));
  // Gives lines such as `user_pref('marionette.port', 0);`.
  const lines = Object.entries(settings).map(
    ([name, value]) => `user_pref('${name}', ${JSON.stringify(value)});\n`,
  );
  await writeFile(join(profile, 'user.js'), lines.join(''));
  const browser = spawn('firefox', ['--marionette', '--no-remote', '--profile', profile], {
    env: { ...process.env, DISPLAY: display, HOME: profile },
    stdio: 'ignore',
  });
  // Listens from the start, because an exit that came before `close` began to wait would be
  // missed.
  const ended = once(browser, 'exit');
  const port = join(profile, 'MarionetteActivePort');
  // Also stops when Firefox exits early; reading the port file then throws if it was never
  // written.
  while (browser.exitCode === null && !existsSync(port)) await setTimeout(100);
  const marionette = new Marionette(connect(Number(readFileSync(port, 'utf8')), '127.0.0.1'));
  const { capabilities } = (await marionette.call('WebDriver:NewSession')) as {
    capabilities: { browserVersion: string };
  };
  return {
    version: capabilities.browserVersion,
    async send(command, values) {
      const answer = await marionette.call(names[command], values);
      // An answer that is null or has no `value` gives undefined.
      return (answer as { value?: unknown } | null)?.value;
    },
    async close() {
      await marionette.call('Marionette:Quit', { flags: ['eForceQuit'] });
      await ended;
      // Firefox has the profile as its home too, so it must have ended before the folder goes.
      await rm(profile, { recursive: true, force: true });
    },
  };
}
