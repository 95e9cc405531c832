/*
 * Puts a made-up chapter 99 into the tutorial's data and drives it with events, to see that
 * operations named in the data are carried out and an unknown name is only logged.
 */
import { expect, test, vi } from 'vitest';
import { event } from '../../engine';
import { Game } from './Game';

test("the tutorial's data call its operations by name, and read of names that nobody knows", async () => {
  const game = await Game.enter();
  const { log } = await import('../../engine');
  const { EventMgr, EDataUtil, GuideManager } = game.modules;
  const answers = {
    true: { callback: { fun: 'forceDoStep', args: [99, 2] } },
    false: { callback: { fun: 'forceDoIt' } },
  };
  // The first entry holds the answers and the second waits for `ended`, whose arguments choose
  // among them: 'asked', 'answered' and true lead to `forceDoStep` with 99 and 2, and step 2 then
  // emits `done` with 2.
  const waits = [
    { name: 'asked', fun: 'answered', val: answers },
    { name: 'ended', fun: 'checkCallGuideEvent', val: {} },
  ];
  const steps = {
    1: { events: [{ action: 'guide_add_events', val: waits }] },
    2: { events: [{ action: 'guide_emit_events', val: [{ name: 'done', args: 2 }] }] },
  };
  Object.assign(EDataUtil.getEData('GuideEData', 'chapterEData') ?? {}, {
    99: { id: 99, cons: [], steps },
  });
  const guide = GuideManager.getInstance() as unknown as { steps: { start(id: number): void } };
  guide.steps.start(99);
  const done = vi.fn();
  const error = vi.spyOn(log, 'error').mockImplementation(() => {});
  EventMgr.on(event<[step: number]>('done'), done);
  const ended = event<[name: string, fun: string, isWin: boolean]>('ended');
  EventMgr.emit(ended, 'asked', 'answered', true);
  expect([done.mock.calls, error.mock.calls]).toEqual([[[2]], []]);
  // The same question answered with false leads to the unknown name.
  EventMgr.emit(ended, 'asked', 'answered', false);
  expect(error.mock.calls).toEqual([['The tutorial knows no forceDoIt']]);
});
