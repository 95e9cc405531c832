import { readdirSync, readFileSync } from 'node:fs';
import { join } from 'node:path';
import { build, type Rolldown } from 'vite';
import { expect, test } from 'vitest';

/** What only the classes of mini-game platforms say, their files, their promotion, and what stands in for them. */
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

test('what players get holds nothing of other platforms; the build for one of them its class alone', async () => {
  const built = readdirSync('dist/assets').filter((file) => file.endsWith('.js'));
  const code = built.map((file) => readFileSync(join('dist/assets', file), 'utf8')).join('\n');
  expect(signsIn(code)).toEqual([]);
  expect(signsIn(await codeFor('phone'))).toEqual([]);
  expect(signsIn(await codeFor('oppo'))).toEqual(SIGNS.slice(0, 3));
});
