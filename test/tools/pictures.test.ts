/*
 * Builds small sets of pictures into a temporary folder and checks errors, the cache and the
 * resulting index.
 */
import { mkdtempSync, readFileSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { afterAll, expect, test } from 'vitest';
import { icon } from '../../assets/pictures/icon';
import type { Pictures } from '../../assets/pictures/Picture';
import { buildPictures } from '../../tools/pictures/buildPictures';

const folder = mkdtempSync(join(tmpdir(), 'pictures-'));
afterAll(() => rmSync(folder, { recursive: true }));

/**
 * All builds share one cache and one output, so a build finds what earlier ones have rendered.
 */
const build = (pictures: Pictures) =>
  buildPictures({
    sets: [[pictures]],
    animations: {},
    fonts: {},
    output: join(folder, 'output'),
    cache: join(folder, 'cache'),
  });

test('an unknown icon fails with the path of its picture', async () => {
  await expect(build({ 'ui/icons/item/4': icon('no-such-thing') })).rejects.toThrow(
    /"ui\/icons\/item\/4".*"no-such-thing"/,
  );
});

test('only changed pictures are rendered again', async () => {
  const pictures = { 'a/apple': icon('red-apple'), 'a/pear': icon('pear'), 'b/pear': icon('pear') };
  // Both pears look the same, so they are rendered once: 3 pictures, 2 renderings.
  expect(await build(pictures)).toEqual({ total: 3, rendered: 2 });
  expect(await build(pictures)).toEqual({ total: 3, rendered: 0 });
  // Only the pear with a new hue is rendered; the apple and the other pear come from the cache.
  expect(await build({ ...pictures, 'a/pear': icon('pear', { hue: 90 }) })).toMatchObject({
    rendered: 1,
  });
  const { frames } = JSON.parse(readFileSync(join(folder, 'output/pictures.json'), 'utf8'));
  // Each path keeps its own entry, even where two share a rendering, and the order stays as given.
  expect(Object.keys(frames)).toEqual(Object.keys(pictures));
});
