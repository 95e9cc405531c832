/*
 * Lays out the dungeon's ranking, with a tab for unions and one for players. Each has its own
 * headings and list, and these lie on top of each other, so only one set can be shown at a time.
 * Both tabs call the same `updateView`.
 */
import { asset, call, ref, ScrollView, use } from '../../../../engine';
import { UnionDungeonRankView } from '../../../../src/features/events/unionDungeon/UnionDungeonRankView';
import { ListView2 } from '../../../../src/ui/lists/ListView2';
import { dungeonUnion } from '../../dungeonUnion';
import { i18n, label, node, scroll, tab, tabs } from '../../kit';
import { theme } from '../../theme';
import person from './UnionDungeonRankItemP';

type Name = Parameters<typeof i18n>[0];

/**
 * `name` has to be the key under which the list is placed below, because ListView2 finds its
 * ScrollView by it. The rows are 588 wide, which leaves 6 on either side.
 */
const list = (name: string, item: string, render: string) =>
  scroll(
    {
      size: [600, 700],
      at: [0, 10],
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

/**
 * At this width a middle heading reaches from -170 to -10, and one that ends at 152 starts at -8,
 * so the two barely miss each other.
 */
const heading = { color: theme.secondText, width: 160 };

/** The headings of a list. `right` is where its scores end. */
const headings = (name: Name, right: number) =>
  node(
    { at: [0, 380] },
    {
      leftLab: label(20, { text: i18n('UI_UNION_DUNGEON_DESC4'), at: [-252, 0], ...heading }),
      midLab: label(20, { text: i18n(name), align: 'left', at: [-170, 0], ...heading }),
      rightLab: label(20, {
        text: i18n('UI_UNION_DUNGEON_DESC5'),
        align: 'right',
        at: [right, 0],
        ...heading,
      }),
    },
  );

/**
 * The 268 is also where the number in UnionDungeonRankItemP ends, so change both together.
 * `myInfo` uses the same row specs as the lists.
 */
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
    headings0: headings('UI_UNION_INFO_TITLE', 152),
    headings1: headings('UI_UNION_NAME2', 268),
    listView0: list('listView0', 'UnionDungeonRankItemU', 'renderHandler0'),
    listView1: list('listView1', 'UnionDungeonRankItemP', 'renderHandler1'),
    desc: label(24, { at: [0, -366], width: 500 }),
    myInfo: node({ at: [0, -438] }, { union: dungeonUnion([588, 84]), person }),
  },
);
