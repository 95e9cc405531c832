/*
 * Checks that a hidden game keeps its timers but drops its frames for good.
 */
import { expect, test } from 'vitest';
import { clock } from '../../engine';
import { useManualTime } from '../../engine/testing';

test("in the background, timers run but frames don't, and none are made up for", () => {
  const time = useManualTime();
  time.frames();
  const { frame } = clock;
  let ticks = 0;
  const timer = clock.every(100, () => ticks++);
  time.hidden = true;
  time.step(1050);
  expect([ticks, clock.frame]).toEqual([10, frame]);
  time.hidden = false;
  time.step(51);
  // Three frames of about 17 ms fit into 51 ms; catching up would have added some sixty more.
  expect(clock.frame).toBe(frame + 3);
  timer.cancel();
});
