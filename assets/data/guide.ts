/*
 * Assembles the tutorial's tables from chapters defined elsewhere. Each chapter is stored under
 * its own `id`, and the two entries of `MainEData` take their `mainId` from the same chapter
 * objects, so the references still match if an id changes. Both entries also name a battle type
 * and a background.
 */
import type { Data } from '../../src/dataEnum/tables';
import { MatchType } from '../../src/proto/codes';
import { emit, open, Told } from './tutorial/acts';
import { assistant } from './tutorial/assistant';
import { callAndMerge, keepThemOut } from './tutorial/battles';
import { firstAdventure, firstCoop } from './tutorial/later';
import { mainView } from './tutorial/mainView';
import { story } from './tutorial/story';

/**
 * Chinese first, then English, as in the language tables; the tip of sub-guide 90 shows it for
 * 2000 ms.
 */
const again = ['差一点点，再来一次！', 'So close! Try again.'];

/** The tutorial. Its chapters are in `tutorial/`. */
export const GuideEData: Data<'GuideEData'> = {
  chapterEData: Object.fromEntries(
    [story, callAndMerge, keepThemOut, firstCoop, firstAdventure, mainView].map((chapter) => [
      chapter.id,
      chapter,
    ]),
  ),
  MainEData: [
    {
      id: '1001',
      mainId: callAndMerge.id,
      dung: { id: 4, type: MatchType.BATTLE_TYPE_TUTORIAL_A1 },
      bg: 'ui/images/journey/night',
    },
    {
      id: '1003',
      mainId: keepThemOut.id,
      dung: { id: 5, type: MatchType.BATTLE_TYPE_TUTORIAL_A2 },
      bg: 'ui/images/journey/dawn',
    },
  ],
  subGuideEData: {
    // A battle that was lost, or whose connection was.
    90: {
      steps: {
        1: {
          events: [
            emit(Told.QUIT_BATTLE, Told.CHECK_WAY),
            open('GuideTipView', { text: again, time: 2000, flashTime: 4000 }),
          ],
        },
      },
    },
  },
  NormalEData: assistant,
};
