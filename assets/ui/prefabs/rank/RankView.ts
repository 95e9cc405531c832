/*
 * Lays out the ranking page with three tabs: a podium and list for single players, a team list and
 * a reward list. Below them lies the player's own row or the season's text and reward button. The
 * blocks overlap and mostly start switched on, so RankView has to show only what belongs to the
 * open tab.
 */
import { use } from '../../../../engine';
import { PlayerCP } from '../../../../src/features/common/components/PlayerCP';
import { DeckCards } from '../../../../src/features/people/rank/DeckCards';
import { RankView } from '../../../../src/features/people/rank/RankView';
import { rankItem } from '../../../../src/features/people/rank/rankItem';
import { button, i18n, label, line, node, sprite, stretched, tab, tabs, title } from '../../kit';
import { peopleList } from '../../peopleList';
import { standing } from '../../standing';

type Name = Parameters<typeof i18n>[0];

/**
 * Three tabs of 200 with two gaps of 14 fill the 628 exactly.
 */
const choice = (name: Name, checked = false) =>
  tab({ text: i18n(name), checked, click: 'onTab', size: [200, 70] });

/** On one of the three steps. `foot` is the upper edge of its face. */
const best = (x: number, foot: number, size: number) =>
  node(
    {
      size: [size, size],
      at: [x, foot + 64 + size / 2],
      with: use(PlayerCP, { headScale: size / 96 }),
    },
    {
      headContent: node({ size: [size, size] }),
      lvSp: sprite('', { size: [34, 34], at: [-size / 2, 6 - size / 2] }),
      nameLab: title(26, { at: [0, -size / 2 - 19], size: [180, 40] }),
      score: line(
        { height: 24, gap: 4, at: [0, -size / 2 - 50] },
        { cup: sprite('ui/icons/item/4', { size: [24, 24] }), scoreLab: title(22) },
      ),
      deck: line({
        gap: -57,
        height: 36,
        at: [0, -size / 2 - 88],
        with: use(DeckCards, { cardScale: 0.34 }),
      }),
    },
  );

/**
 * List 1 spans -397 to 83, just below the podium, while lists 2 and 3 span -400 to 436 and cover
 * both. In best, the size cancels out below the head: the name lies at foot + 45, the score at
 * foot + 14 and the deck at foot - 24. First place, with foot -51 and size 130, has its head at
 * -51 + 64 + 65 = 78. The reward button covers the season's end time, so it starts hidden.
 */
export default node(
  { size: [628, 1040], with: RankView },
  {
    tabs: tabs(
      { gap: 14, height: 70, at: [0, 482] },
      {
        fightBtn: choice('UI_RANK_FIGHT', true),
        teamBtn: choice('UI_RANK_TEAM'),
        rewardBtn: choice('UI_RANK_REWARD'),
      },
    ),
    podium: sprite(
      'ui/atlas/rank/podium',
      { size: [628, 338], at: [0, 262] },
      { place1: best(0, -51, 130), place2: best(-193, -59, 92), place3: best(193, -76, 92) },
    ),
    listView1: peopleList('rank/rankItem', [636, 480], -157, 'listView1'),
    listView2: peopleList('rank/TeamRankItem', [636, 836], 18, 'listView2'),
    listView3: peopleList('rank/rewardRankItem', [636, 836], 18, 'listView3'),
    own: node(
      { size: [628, 108], at: [0, -462], with: rankItem },
      { ground: stretched('ui/atlas/rank/own', { size: [628, 108] }), ...standing },
    ),
    season: node(
      { at: [0, -462] },
      {
        rounds: label(20, { align: 'left', at: [-152, -9], width: 260 }),
        stall: label(20, { align: 'left', at: [-152, -32], width: 260 }),
        end: node(
          {},
          {
            words: label(20, {
              text: i18n('UI_TEAMRANKTIMEDESC'),
              align: 'right',
              at: [296, 2],
              width: 190,
            }),
            timeLabel: label(26, { align: 'right', at: [296, -28], width: 190 }),
          },
        ),
      },
    ),
    rankReard: button('green', {
      size: [170, 76],
      at: [212, -462],
      text: i18n('UI_GET_BTN'),
      click: 'take',
      active: false,
    }),
  },
);
