import { GUIDE_ACTION_TYPE } from '../../../src/features/start/guide/GuideEnum';
import { MatchType } from '../../../src/proto/codes';
import { closeMask, next, open, Told, type Words } from './acts';

/** A few words at the start of the first battle of a kind. */
const hello = (id: number, type: MatchType, text: Words, y: number, more: object[] = []) => ({
  id,
  cons: [{ name: Told.MAP, args: type, fun: 'onMainEnterDung' }],
  allIds: 1 as const,
  steps: {
    1: {
      // Until then, the announcement of the round is in the way.
      delay: 3200,
      events: [
        ...(more as { action: string }[]),
        open('GuideMaskView', {
          isNormal: true,
          maskHide: true,
          attr: { guide_tip: { node: 'fighterNode', offset: { y }, text } },
        }),
      ],
      autoFinish: 4000,
    },
    2: { events: [closeMask, next] },
  },
});

export const firstCoop = hello(
  4,
  MatchType.BATTLE_TYPE_COORDINATION,
  ['两条小路在这里会合。', 'Both paths meet here.'],
  48,
  [
    {
      action: GUIDE_ACTION_TYPE.PLAY_ARROW_ANIM,
      args: { isSelf: true, playTimes: 2 },
    },
  ],
);

export const firstAdventure = hello(
  5,
  MatchType.BATTLE_TYPE_ADVENTURE,
  ['守住所有回合就过关。', 'Survive all rounds to win.'],
  512,
);
