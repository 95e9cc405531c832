/*
 * Fetches and decodes each sound of the index inside the page, with the browser's own decoder.
 * Faults come back as pairs of path and reason, so an empty list means success.
 */
import { expect, test } from 'vitest';
import type { SoundIndex } from '../../engine/resources/sounds';
import { openPage } from './browser';

test('the browser decodes every sound at its full length, and loops are gapless', async () => {
  const page = await openPage();
  const wrong = await page.evaluate(async () => {
    const index: SoundIndex = await (await fetch('sounds.json')).json();
    // The decoder resamples to this rate, so seconds times the rate give an index into the
    // samples.
    const rate = 22050;
    const context = new OfflineAudioContext(1, 1, rate);
    const faultOf = async (path: string, { file, duration, lead = 0 }: SoundIndex[string]) => {
      const sound = await context.decodeAudioData(await (await fetch(file)).arrayBuffer());
      if (lead === 0) return Math.abs(sound.duration - duration) > 0.001 && 'its length';
      if (sound.duration < lead + duration) return 'its end is missing';
      if (!path.includes('music')) return false;
      // Some start early, but all continue after the end as they began.
      const samples = sound.getChannelData(0);
      const from = Math.round(lead * rate);
      const to = Math.round((lead + duration) * rate);
      // Compares 1000 samples, about 45 ms, from the start of the loop with those that follow its
      // end. The squared difference must stay below a twentieth of the loudness; a silent start
      // fails too, as 0 < 0 is false.
      let [difference, loudness] = [0, 0];
      for (let i = 0; i < 1000; i++) {
        const [a = 0, b = 0] = [samples[from + i], samples[to + i]];
        difference += (a - b) ** 2;
        loudness += a ** 2;
      }
      return !(difference < loudness / 20) && `its end: ${difference} of ${loudness}`;
    };
    const faults = Object.entries(index).map(async ([path, sound]) => [
      path,
      await faultOf(path, sound),
    ]);
    return (await Promise.all(faults)).filter(([, fault]) => fault);
  });
  expect(wrong).toEqual([]);
});
