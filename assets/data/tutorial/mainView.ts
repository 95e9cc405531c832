/*
 * Describes a tutorial chapter as data: numbered steps that mostly pair a pointer with a wait, so
 * that a step ends when the game reports the result and not merely when the screen is touched.
 * Each pointer relies on what the step before it opened: step 7 waits for the plant's window, and
 * step 8 points at a button inside it. Steps 3, 5 and 10 are the same shared object, so a change
 * to its delay affects all three.
 */
import { MainMenuID } from '../../../src/features/main/main/MainEnum';
import { UIID } from '../../../src/ui/UIID';
import { close, emit, pointer, Told, waitFor } from './acts';

/** Waits a moment after the last view has closed: views that open by themselves come first. */
const whenFree = {
  delay: 800,
  events: [waitFor(Told.MAIN_FREE, 'onStepMainFree', [], { emit: true })],
};
/**
 * Unlike the wait in `whenFree`, this one doesn't set `emit`, so a view that was closed before the
 * step began isn't noticed. Step 2 also sets `autoFinish`; steps 4 and 8 don't, and depend on the
 * closing alone.
 */
const closed = (view: UIID) => waitFor(Told.CLOSED, 'onStepUIClose', [view]);

/** The first chest, the first plant upgrade, and the way to opponents. */
export const mainView = {
  id: 10,
  cons: [{ name: Told.BEGIN, args: 'INIT_GAME', fun: 'onFirstEnterGame' }],
  allIds: 1 as const,
  steps: {
    1: {
      events: [
        waitFor(Told.MAP, 'stop', [], { isChapter: true }),
        waitFor(Told.MAIN, 'doNextStep'),
      ],
    },
    // The login rewards are open then.
    2: { events: [closed(UIID.UILoginWelfareWin)], autoFinish: 20_000 },
    3: whenFree,
    4: {
      events: [
        pointer(
          { node: 'boxLayout', childIndex: 0 },
          ['礼物宝箱，打开看看！', 'A gift! Open it.'],
          { y: 96 },
          { x: 330 },
        ),
        closed(UIID.UIBoxGain),
      ],
    },
    5: whenFree,
    6: {
      events: [
        pointer(
          { node: 'bottomMenus', childIndex: 1 },
          ['去看看你的植物。', "Let's see your plants."],
          { y: 80 },
          { y: 240 },
        ),
        waitFor(Told.TAB, 'onStepMainSelect', [{ id: MainMenuID.Plant }]),
      ],
    },
    7: {
      delay: 500,
      events: [
        pointer(
          { node: 'PlantMain/deck/battleDeck>PlantExpItem' },
          ['雏菊可以升级了！', 'Daisy can level up!'],
          { y: 90 },
          { y: -150 },
        ),
        waitFor(`${Told.OPENED}${UIID.UIPlantTip}`, 'doNextStep'),
      ],
    },
    8: {
      delay: 600,
      events: [
        pointer(
          { node: 'PlantTip>upgradeBtn' },
          ['点一下，变厉害。', "One tap, and she's stronger."],
          { y: 70 },
          { y: 230 },
        ),
        closed(UIID.UIPlantUpgrade),
      ],
    },
    9: {
      events: [close(UIID.UIPlantTip), emit([Told.TAB, { id: MainMenuID.Fight }])],
      autoFinish: 500,
    },
    10: whenFree,
    11: {
      events: [
        pointer(
          { node: 'fightNode/startBtn' },
          ['准备好了？去对战吧！', 'Ready? Find an opponent!'],
          { y: 90 },
          { y: 250 },
        ),
      ],
    },
  },
};
