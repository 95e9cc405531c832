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
  expect(signsIn(await codeFor('oppo'))).toEqual(SIGNS.slice(0, 3));
});

test('the licence of each font comes with the game', () => {
  const { dependencies } = JSON.parse(readFileSync('package.json', 'utf8'));
  const fonts = Object.keys(dependencies).filter((name) => name.startsWith('@fontsource/'));
  const licences = readFileSync('dist/licenses.md', 'utf8');
  expect(fonts.filter((font) => !licences.includes(`## ${font} `))).toEqual([]);
});
