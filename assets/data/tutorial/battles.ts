import { GUIDE_ACTION_TYPE } from '../../../src/features/start/guide/GuideEnum';
import { MatchType } from '../../../src/proto/codes';
import {
  close,
  closeMask,
  dragging,
  emit,
  hint,
  next,
  open,
  reminder,
  Told,
  waitFor,
} from './acts';

const CALL = 'controls/callButton';
/** Next to the button's text. */
const BESIDE = { x: 84, y: -16 };
const LOST = 90;
/** The level of a card after its first tap. */
const TAPPED = 3;

const begin = (type: MatchType) => [{ name: Told.MAP, args: type, fun: 'onMainEnterDung' }];

/**
 * Active from the start: after a victory the tutorial continues behind step `key`, after a defeat
 * it starts again.
 */
const ends = (key: number) => [
  waitFor(Told.END, 'onStepDungComplete1', [true], {
    isChapter: true,
    callback: { fun: 'onSkipRunStep', args: [key] },
  }),
  waitFor(Told.END, 'onStepDungComplete2', [false], {
    isChapter: true,
    callback: { fun: 'onStepRunSub', args: [LOST] },
  }),
];

/** Players who hold a plant slightly longer want to drag it, not open its window. */
const noTips = emit([Told.TIPS, false]);

const plants = (count: number) =>
  waitFor(Told.PLANT, 'onStepBattleItemChange', [count], { emit: true });

/** The first battle: calling and merging two plants. */
export const callAndMerge = {
  id: 2,
  cons: begin(MatchType.BATTLE_TYPE_TUTORIAL_A1),
  byMainDung: 1 as const,
  breakResult: 1 as const,
  steps: {
    1: {
      pre_events: [...ends(7), noTips],
      delay: 1000,
      events: [
        hint(['点这里，叫醒一株植物。', 'Tap here to wake a plant.'], { node: CALL }, BESIDE),
        plants(1),
      ],
    },
    // The light shows what has just been done.
    2: {
      pre_events: [closeMask, plants(2)],
      delay: 1000,
      events: [hint(['再来一株！', 'One more, please!'], { node: CALL }, BESIDE)],
    },
    3: {
      pre_events: [closeMask, waitFor(Told.MERGE, 'onStepHasMerged', [], { emit: true })],
      delay: 1000,
      events: [dragging(['把它拖到同伴身上。', 'Drag it onto its twin.'], 7, 9)],
    },
    4: {
      events: [closeMask, open('GuideComposeView', { id1: 1001, id2: 1001, id3: 1003 })],
      autoFinish: 3500,
    },
    5: {
      events: [
        close('GuideComposeView'),
        reminder(['先种满，再合成！', 'Fill the garden, then merge!'], CALL, BESIDE),
        plants(4),
      ],
    },
    6: { events: [closeMask, emit(Told.ASSIST)] },
    // Only marks where to continue after the victory.
    7: { events: [] },
    8: {
      events: [open('GuideTipView', { text: ['赢啦！', 'You won!'], time: 1800, flashTime: 4000 })],
      autoFinish: 1900,
    },
    9: { events: [emit(Told.QUIT_BATTLE, [Told.CHECK_WAY, true]), next] },
  },
};

/** The second battle: the path, the cards, a boss, and a gift. */
export const keepThemOut = {
  id: 3,
  cons: begin(MatchType.BATTLE_TYPE_TUTORIAL_A2),
  byMainDung: 1 as const,
  breakResult: 1 as const,
  steps: {
    1: {
      pre_events: [...ends(7), noTips],
      // Until then, the announcement of the boss is in the way.
      delay: 3500,
      events: [
        {
          action: GUIDE_ACTION_TYPE.PLAY_ARROW_ANIM,
          args: { isSelf: true, delayTime: 120, playTimes: 3 },
        },
        reminder(
          ['怪物沿着小路走，别让它们进屋！', 'Monsters follow the path. Keep them out!'],
          CALL,
          BESIDE,
        ),
        plants(4),
      ],
    },
    2: {
      pre_events: [closeMask],
      // The price of the last plant is deducted shortly after it appears.
      delay: 200,
      events: [waitFor(Told.ENERGY, 'onStepBattleSPChange', [100], { emit: true })],
    },
    3: {
      events: [
        hint(
          ['点一下卡片，同类都变强！', 'Tap the card to boost its plants!'],
          { card: 1 },
          { x: 24, y: -10 },
        ),
        waitFor(Told.ENERGY, 'onStepCardRaised', [TAPPED], { emit: true }),
      ],
      autoFinish: 6000,
    },
    4: {
      events: [closeMask, emit(Told.ASSIST), waitFor(Told.BOSS, 'onStepBattleMonsterBorn')],
    },
    5: { events: [hint(['大块头来了，快合成！', 'A big one! Quick, merge!'])], autoFinish: 2500 },
    6: { events: [closeMask] },
    7: { events: [] },
    8: {
      events: [
        open('GuideGainView', {
          id: 1003,
          name: ['火爆小椒', 'Hotshot Pepper'],
          text: ['谢谢你！这是给你的。', 'Thank you! This is for you.'],
        }),
      ],
    },
    9: { events: [open('GuideEffectView', { id: 1003, from: { y: 300 }, to: {} })] },
    10: {
      events: [emit(Told.QUIT_BATTLE, Told.CHECK_WAY, Told.BEGIN)],
    },
  },
};
