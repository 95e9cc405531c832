import { spawnSync } from 'node:child_process';
import { accessSync, constants } from 'node:fs';
import { delimiter, join } from 'node:path';
import type { LaunchOptions } from 'playwright-core';

const names = ['chromium', 'chromium-browser', 'google-chrome', 'google-chrome-stable'];

function executable(path: string): boolean {
  try {
    accessSync(path, constants.X_OK);
    return true;
  } catch {
    return false;
  }
}

/** The first of these programs that is installed. */
export function onPath(...names: readonly string[]): string | undefined {
  const folders = (process.env.PATH ?? '').split(delimiter);
  return names.flatMap((name) => folders.map((folder) => join(folder, name))).find(executable);
}

/** Systems other than Linux always have one. */
function hasChineseFont(): boolean {
  if (process.platform !== 'linux') return true;
  return Boolean(spawnSync('fc-list', [':lang=zh'], { encoding: 'utf8' }).stdout);
}

function aptInstall(packages: string[]): void {
  console.log(`Installing ${packages.join(' ')} …`);
  const apt = (...options: string[]) =>
    spawnSync('apt-get', ['-q', ...options], {
      stdio: ['ignore', 'ignore', 'inherit'],
      env: { ...process.env, DEBIAN_FRONTEND: 'noninteractive' },
    });
  apt('update');
  apt('install', '-y', '--no-install-recommends', ...packages);
}

/** Finds Chromium and a font with Chinese characters, or installs them if permitted. */
export function findChromium(): string {
  const chosen = process.env.CHROMIUM;
  if (chosen && !executable(chosen)) throw new Error(`CHROMIUM is not a program: ${chosen}`);

  const missing: string[] = [];
  if (!chosen && !onPath(...names)) missing.push('chromium');
  if (!hasChineseFont()) missing.push('fontconfig', 'fonts-noto-cjk');
  if (missing.length > 0 && process.getuid?.() === 0 && executable('/usr/bin/apt-get')) {
    aptInstall(missing);
  }

  const path = chosen ?? onPath(...names);
  if (!path) {
    throw new Error('Chromium is missing. Install it, or set CHROMIUM to its path.');
  }
  if (!hasChineseFont()) {
    throw new Error(
      'A font with Chinese characters is missing. Install one, such as fonts-noto-cjk.',
    );
  }
  return path;
}

/** Every step in a page must be over by then, even on a very busy machine. */
export const PATIENCE_MS = 180_000;

/** For Playwright. The processor draws WebGL, so that this works on any machine. */
export function launchOptions(): LaunchOptions {
  return {
    executablePath: findChromium(),
    args: ['--enable-unsafe-swiftshader', '--autoplay-policy=no-user-gesture-required'],
  };
}

/** `node tools/run.mjs chromium` installs it, if permitted. */
export default function install(): void {
  findChromium();
}
