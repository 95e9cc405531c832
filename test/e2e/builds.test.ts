/*
 * Looks for traces of other platforms in the built code, and for gaps in the licence texts. The
 * players' build is read from `dist`, which has to exist before these tests run, while other modes
 * are built in memory. Both kinds go through `signsIn`, which keeps the order of `SIGNS`.
 */
import { readdirSync, readFileSync } from 'node:fs';
import { join } from 'node:path';
import { build, type Rolldown } from 'vite';
import { expect, test } from 'vitest';

/**
 * Strings that occur only in the code for mini-game platforms: their classes, their files, their
 * promotion, and the stand-ins for them.
 */
const SIGNS = ['getLaunchOptionsSync', 'garden-wx-1', 'PROMO init', 'token-of-'];

const signsIn = (code: string) => SIGNS.filter((sign) => code.includes(sign));

/**
 * With `write: false` the result stays in memory, so `dist` remains as the other tests need it.
 */
async function codeFor(mode: string): Promise<string> {
  const built = await build({
    mode,
    logLevel: 'silent',
    build: { write: false, copyPublicDir: false },
  });
  const { output } = built as Rolldown.RolldownOutput;
  return output.map((file) => (file.type === 'chunk' ? file.code : '')).join('\n');
}

test("players' builds contain nothing for other platforms, and a platform's build only its own class", async () => {
  const built = readdirSync('dist/assets').filter((file) => file.endsWith('.js'));
  const code = built.map((file) => readFileSync(join('dist/assets', file), 'utf8')).join('\n');
  expect(signsIn(code)).toEqual([]);
  expect(signsIn(await codeFor('phone'))).toEqual([]);
  // The first three signs must be there and the fourth must not.
  expect(signsIn(await codeFor('oppo'))).toEqual(SIGNS.slice(0, 3));
});

test('the licence text of each package comes with the game, even if only pictures are drawn from it', () => {
  const { dependencies, devDependencies } = JSON.parse(readFileSync('package.json', 'utf8'));
  const packages = Object.keys({ ...dependencies, ...devDependencies });
  const drawn = packages.filter((name) => /^@(fontsource|iconify-json)\//.test(name));
  // Splits at the headings of second level; `slice(1)` drops what stands before the first.
  const licences = readFileSync('dist/licenses.md', 'utf8').split(/^## /m).slice(1);
  // The name has to be followed by a space: a section that begins with "sharp " gives "sharp".
  const nameOf = (licence: string) => licence.slice(0, licence.indexOf(' '));
  const complete = licences.filter((licence) => /^Copyright /m.test(licence)).map(nameOf);
  // Drawn packages are added by name, so one without any section is reported too.
  const expected = new Set([...drawn, ...licences.map(nameOf)]);
  expect([...expected].filter((name) => !complete.includes(name))).toEqual([]);
});
