import { asset, call, ref, ScrollView, use } from '../../../../engine';
import { UnionDungeonRankView } from '../../../../src/features/events/unionDungeon/UnionDungeonRankView';
import { ListView2 } from '../../../../src/ui/ListView2';
import { dungeonUnion } from '../../dungeonUnion';
import { i18n, label, node, scroll, tab, tabs } from '../../kit';
import person from './UnionDungeonRankItemP';

const list = (name: string, item: string, render: string) =>
  scroll(
    {
      size: [600, 720],
      at: [0, 20],
      with: use(ListView2, {
        scrollView: ref(name, ScrollView),
        _prefab: asset('prefab', `ui/prefabs/unionDungeon/${item}`),
        renderHandler: call(render),
        column: 1,
        spacingY: 12,
        margin: { x: 6, y: 6, z: 4, w: 4 },
      }),
    },
    { content: {} },
  );

export default node(
  { size: [600, 990], with: UnionDungeonRankView },
  {
    toggles: tabs(
      { gap: 14, height: 66, at: [0, 440] },
      {
        unions: tab({
          size: [280, 66],
          text: i18n('UI_UNION_DUNG_RANK_TITLEU2'),
          checked: true,
          click: 'updateView',
        }),
        players: tab({
          size: [280, 66],
          text: i18n('UI_UNION_DUNG_RANK_TITLEP1'),
          click: 'updateView',
        }),
      },
    ),
    listView0: list('listView0', 'UnionDungeonRankItemU', 'renderHandler0'),
    listView1: list('listView1', 'UnionDungeonRankItemP', 'renderHandler1'),
    desc: label(24, { at: [0, -366], width: 500 }),
    myInfo: node({ at: [0, -438] }, { union: dungeonUnion([588, 84]), person }),
  },
);
