import { expect, test } from 'vitest';
import { openPage } from './browser';

test('the browser decodes every sound at its full length', async () => {
  const page = await openPage();
  const wrong = await page.evaluate(async () => {
    const index: Record<string, { file: string; duration: number }> = await (
      await fetch('sounds.json')
    ).json();
    const context = new OfflineAudioContext(1, 1, 22050);
    const lengths = Object.entries(index).map(async ([path, { file, duration }]) => {
      const sound = await context.decodeAudioData(await (await fetch(file)).arrayBuffer());
      return { path, difference: Math.abs(sound.duration - duration) };
    });
    return (await Promise.all(lengths)).filter(({ difference }) => difference > 0.001);
  });
  expect(wrong).toEqual([]);
});
