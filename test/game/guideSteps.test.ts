/*
 * Tests the tutorial's steps in the running client: operations called by name from its data, the
 * arrows that show a path on the map, and the text of its tips. Each test enters a game of its own
 * and reaches the steps through `GuideManager` or by opening the view directly.
 */
import { expect, test, vi } from 'vitest';
import { event } from '../../engine';
import { searched } from '../../server/battle/modes';
import type { GuideSteps } from '../../src/features/start/guide/GuideSteps';
import { enterMode } from './fighting';
import { Game } from './Game';

test("the tutorial's data call its operations by name, and unknown names are reported", async () => {
  const game = await Game.enter();
  const { log } = await import('../../engine');
  const { EventMgr, EDataUtil, GuideManager } = game.modules;
  const answers = {
    true: { callback: { fun: 'forceDoStep', args: [99, 2] } },
    false: { callback: { fun: 'constructor' } },
  };
  const waits = [
    { name: 'asked', fun: 'answered', val: answers },
    { name: 'ended', fun: 'checkCallGuideEvent', val: {} },
  ];
  const steps = {
    1: { events: [{ action: 'guide_add_events', val: waits }] },
    2: { events: [{ action: 'guide_emit_events', val: [{ name: 'done', args: 2 }] }] },
  };
  // Chapter 99 is added to the data in place, so `start` finds it like the others.
  Object.assign(EDataUtil.getEData('GuideEData', 'chapterEData') ?? {}, {
    99: { id: 99, cons: [], steps },
  });
  const guide = GuideManager.getInstance() as unknown as { steps: { start(id: number): void } };
  guide.steps.start(99);
  const done = vi.fn();
  const error = vi.spyOn(log, 'error').mockImplementation(() => {});
  EventMgr.on(event<[step: number]>('done'), done);
  const ended = event<[name: string, fun: string, isWin: boolean]>('ended');
  // True selects `forceDoStep` with 99 and 2; step 2 then emits `done` with 2, and nothing is
  // logged.
  EventMgr.emit(ended, 'asked', 'answered', true);
  expect([done.mock.calls, error.mock.calls]).toEqual([[[2]], []]);
  EventMgr.emit(ended, 'asked', 'answered', false);
  expect(error.mock.calls).toEqual([['The tutorial has no operation constructor']]);
});

test.each([
  ['versus', 1, { isSelf: true, delayTime: 120, playTimes: 2 }],
  // The first co-op battle uses it like this.
  ['co-op', 2, undefined],
])(
  'in %s, arrows run along the whole path, and every lap starts like the first',
  async (_, type, args) => {
    const game = await Game.enter();
    const mode = searched.get(type);
    if (!mode) throw new Error('There is no such battle');
    enterMode(game, mode);
    game.step(500);
    const { steps } = game.modules.GuideManager.getInstance() as unknown as { steps: GuideSteps };
    // With arguments, the action is run directly; without them, chapter 4 is started and has to
    // bring up the arrows itself.
    if (args) steps.excuseAction('guide_play_arrow', undefined, args);
    else steps.start(4);
    game.until('the arrows', () => steps.onMap.length > 0);
    const [chain] = steps.onMap;
    const head = chain?.find('arrowBg0');
    if (!chain || !head) throw new Error('There are no arrows');
    // Copied as numbers, since the arrow moves on and its start is needed for comparison.
    const [x, y] = [head.x, head.y];
    const angles = new Set<number>();
    let walked = 0;
    for (let ms = 0; ms < 9000 && chain.active; ms += 30) {
      // Whenever the first arrow is back at its start, its angle is noted; otherwise 30 ms of
      // walking are added. A lap that began with the angle of the last bend would add a second
      // value to the set.
      if (head.x === x && head.y === y) angles.add(Math.round(head.angle));
      else walked += 30;
      game.step(30);
    }
    expect([...angles]).toEqual([0]);
    // More than 900 ms away from the start, at least 31 steps of 30, shows that the arrow really
    // ran.
    expect(walked).toBeGreaterThan(900);
  },
);

test('text wraps at the width set by a step', async () => {
  const game = await Game.enter();
  const { uiManager, UIID } = game.modules;
  const text = 'Two equal plants make a stronger one. Drag one onto the other.';
  // A width of 0 leaves the text at its natural width, and 200 forces it to wrap: the tip must
  // become narrower and taller.
  const [natural, narrow] = [0, 200].map((width) => {
    const tip = { text, node: 'Canvas', width };
    uiManager.open(UIID.UIGuideMask, { isNormal: true, attr: { guide_tip: tip } });
    game.step(1000);
    const { width: wide, height } = game.find('GuideMaskView/tip');
    // Closed before the next round, so that the second tip is opened afresh with its own width.
    uiManager.close(UIID.UIGuideMask);
    game.step(500);
    return { wide, height };
  });
  expect(narrow?.wide).toBeLessThan(natural?.wide ?? 0);
  expect(narrow?.height).toBeGreaterThan(natural?.height ?? 0);
});
