import { RankView } from '../../../../src/features/people/rank/RankView';
import { button, i18n, label, node, plate, sprite, tab, tabs, title } from '../../kit';
import { peopleList } from '../../peopleList';

type Name = Parameters<typeof i18n>[0];

const choice = (name: Name, checked = false) =>
  tab({ text: i18n(name), checked, click: 'onTab', size: [188, 70] });

const list = (item: string, name: string) => peopleList(`rank/${item}`, [600, 750], 18, name);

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
    listView1: list('rankItem', 'listView1'),
    listView2: list('TeamRankItem', 'listView2'),
    listView3: list('rewardRankItem', 'listView3'),
    own: plate('cell', { size: [588, 116], at: [0, -430] }),
    currRankNum: label(26, { align: 'left', at: [-268, -410], width: 330 }),
    cup: sprite('ui/icons/item/4', { size: [34, 34], at: [-250, -452] }),
    currNumLabel: title(24, { align: 'left', at: [-222, -452], width: 200 }),
    season: node(
      { at: [120, -452] },
      {
        words: label(20, {
          text: i18n('UI_TEAMRANKTIMEDESC'),
          align: 'right',
          at: [-6, 0],
          width: 170,
        }),
        timeLabel: label(20, { align: 'left', at: [4, 0], width: 150 }),
      },
    ),
    rankReard: button('green', {
      size: [170, 76],
      at: [194, -418],
      text: i18n('UI_GET_BTN'),
      click: 'take',
      active: false,
    }),
  },
);
