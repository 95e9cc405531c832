/*
 * Runs the real linter with the project's configuration on tiny files in a temporary folder, one
 * for each import to be judged. The files it reports must be exactly those listed as wrong.
 */
import { spawnSync } from 'node:child_process';
import { cpSync, mkdirSync, mkdtempSync, rmSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { dirname, join, resolve } from 'node:path';
import { afterAll, expect, test } from 'vitest';

const folder = mkdtempSync(join(tmpdir(), 'import-rule-'));
afterAll(() => rmSync(folder, { recursive: true }));

/**
 * Pairs of a file and what it imports. The imported modules aren't created, as the rule judges the
 * path alone.
 */
const wrong = [
  ['engine/scene/a.ts', '../../src/util/x'],
  ['engine/scene/b.ts', '../../assets'],
  ['engine/scene/c.ts', 'pixi.js'],
  ['engine/render/a.ts', '../../src/util/x'],
  ['src/a.ts', '../assets'],
  ['src/features/mail/a.ts', '../../../assets/ui/kit'],
  ['src/features/mail/b.ts', '../../../server/mail'],
  ['src/features/mail/c.ts', 'pixi.js'],
  ['assets/ui/a.ts', '../../server/mail'],
  ['assets/ui/b.ts', 'pixi.js/app'],
  ['server/a.ts', '../src/util/x'],
  ['server/b.ts', '../src/features/mail/MailModel'],
  ['server/c.ts', '../assets/ui/kit'],
  ['server/d.ts', '../engine/scene/Node'],
] as const;

/**
 * File names differ from those above, or one file would overwrite the other. resourceIndex.ts has
 * its real name because it may import assets, which src/a.ts may not.
 */
const right = [
  ['engine/scene/z.ts', '../core/registry'],
  ['engine/render/z.ts', 'pixi.js'],
  ['src/z.ts', '../engine/scene/Node'],
  ['src/core/resourceIndex.ts', '../../assets/ui/kit'],
  ['assets/ui/z.ts', '../../src/features/mail/EmailItem'],
  ['server/x.ts', '../src/proto/mail'],
  ['server/y.ts', '../src/util/ByteBuffer'],
  ['server/z.ts', '../assets/data/item'],
] as const;

test('the linter refuses imports that point the wrong way, and only those', () => {
  cpSync('biome.json', join(folder, 'biome.json'));
  for (const [file, source] of [...wrong, ...right]) {
    mkdirSync(dirname(join(folder, file)), { recursive: true });
    writeFileSync(join(folder, file), `export { a } from '${source}';\n`);
  }
  const biome = resolve('node_modules/.bin/biome');
  // The folder is no repository, hence no version control. The github reporter puts rule and file
  // next to each other, which the pattern below needs.
  const options = ['--only=style/noRestrictedImports', '--vcs-enabled=false', '--reporter=github'];
  const { stdout } = spawnSync(biome, ['lint', ...options, '.'], {
    cwd: folder,
    encoding: 'utf8',
  });
  const refused = [...stdout.matchAll(/noRestrictedImports,file=([^,]+)/g)].map(([, file = '']) =>
    file.replace(`${folder}/`, ''),
  );
  // Sorted because the order of the reports doesn't matter. Equality catches missing refusals as
  // well as needless ones.
  expect(refused.sort()).toEqual(wrong.map(([file]) => file).sort());
});
