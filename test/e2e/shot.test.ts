/*
 * Runs the picture tool and judges it by the files it writes or the error it throws. Pictures go
 * to a temporary folder, which is removed when the test ends.
 */
import { mkdtempSync, readFileSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import sharp from 'sharp';
import { expect, onTestFinished, test, vi } from 'vitest';
import shot from '../../tools/shot';

test('a battle looks the same every time its pictures are taken', async () => {
  const out = mkdtempSync(join(tmpdir(), 'shots-'));
  onTestFinished(() => rmSync(out, { recursive: true }));
  const take = async (...options: string[]) => {
    await shot(['battle', '--size', '320x568', '--seconds', '30', '--out', out, ...options]);
    return (name: string) => readFileSync(`${out}/battle-320x568/${name}.png`);
  };
  const series = await take('--every', '10');
  const [search, fight] = [series('001'), series('003')];
  // Picture 003 of a series taken every 10 seconds shows second 30, as does picture 000 of a run
  // from 30. Both earlier pictures are already in memory, for the second run writes to the same
  // folder.
  expect((await take('--from', '30'))('000').equals(fight)).toBe(true);
  // There is something in the picture, and it has changed since.
  expect((await sharp(fight).stats()).entropy).toBeGreaterThan(4);
  expect(fight.equals(search)).toBe(false);
});

test('there is no picture of a view that lacks its data', async () => {
  const error = vi.spyOn(console, 'error').mockImplementation(() => {});
  await expect(shot(['UIPlantTip'])).rejects.toThrow('--data');
  error.mockRestore();
});
