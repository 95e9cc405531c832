import { use } from '../../../../engine';
import { PlayerCP } from '../../../../src/features/common/components/PlayerCP';
import { RankView } from '../../../../src/features/people/rank/RankView';
import { rankItem } from '../../../../src/features/people/rank/rankItem';
import { button, i18n, label, line, node, sprite, stretched, tab, tabs, title } from '../../kit';
import { peopleList } from '../../peopleList';
import { standing } from '../../standing';

type Name = Parameters<typeof i18n>[0];

const choice = (name: Name, checked = false) =>
  tab({ text: i18n(name), checked, click: 'onTab', size: [188, 70] });

/** On one of the three steps, from the upper edge of its face on. */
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
      nameLab: title(26, { at: [0, -size / 2 - 20], size: [184, 44] }),
      score: line(
        { height: 26, gap: 4, at: [0, -size / 2 - 48] },
        { cup: sprite('ui/icons/item/4', { size: [24, 24] }), scoreLab: title(22) },
      ),
    },
  );

export default node(
  { size: [588, 990], with: RankView },
  {
    tabs: tabs(
      { gap: 12, height: 70, at: [0, 452] },
      {
        fightBtn: choice('UI_RANK_FIGHT', true),
        teamBtn: choice('UI_RANK_TEAM'),
        rewardBtn: choice('UI_RANK_REWARD'),
      },
    ),
    podium: sprite(
      'ui/atlas/rank/podium',
      { size: [588, 338], at: [0, 234] },
      { place1: best(0, -51, 130), place2: best(-181, -81, 92), place3: best(181, -101, 92) },
    ),
    listView1: peopleList('rank/rankItem', [600, 420], -158, 'listView1'),
    listView2: peopleList('rank/TeamRankItem', [600, 772], 20, 'listView2'),
    listView3: peopleList('rank/rewardRankItem', [600, 772], 20, 'listView3'),
    own: node(
      { size: [588, 108], at: [0, -438], with: rankItem },
      { ground: stretched('ui/atlas/rank/own', { size: [588, 108] }), ...standing },
    ),
    season: node(
      { at: [0, -438] },
      {
        rounds: label(24, { align: 'left', at: [-138, -22], width: 200 }),
        end: node(
          {},
          {
            words: label(20, {
              text: i18n('UI_TEAMRANKTIMEDESC'),
              align: 'right',
              at: [270, 18],
              width: 190,
            }),
            timeLabel: label(26, { align: 'right', at: [270, -14], width: 190 }),
          },
        ),
      },
    ),
    rankReard: button('green', {
      size: [170, 76],
      at: [194, -438],
      text: i18n('UI_GET_BTN'),
      click: 'take',
      active: false,
    }),
  },
);
